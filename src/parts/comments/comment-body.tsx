import type { PostComment } from '~/data/posts/comment-client'
import { SkeletonText } from '~/kit/feedback/skeleton'
import { RichTextWithMentions } from '~/parts/mentions/rich-text-with-mentions'
import { ownLanguage, useCanTranslate, useCommentTranslation } from '~/parts/posts/cache/translations'
import { TranslationToggle } from '~/parts/posts/translation/translation-toggle'
import { useShownTranslation } from '~/parts/posts/translation/use-shown-translation'
import { readComment } from './comment-text'
import { FoldedText } from './folded-text'

interface Props {
  postId: string
  comment: PostComment
}

/** What a comment says, in the reader's language if they want it. */
export function CommentBody({ postId, comment: { commentId, body, baseLanguage } }: Props) {
  const canTranslate = useCanTranslate(baseLanguage)
  const [isTranslated, showTranslation] = useShownTranslation(commentId)
  const { data, isLoading } = useCommentTranslation(postId, commentId, ownLanguage(), {
    enabled: canTranslate && isTranslated,
  })
  const translation = isTranslated ? data?.bodyContent?.content : undefined
  return (
    <>
      {isTranslated && isLoading ? (
        <SkeletonText width="70%" />
      ) : (
        <FoldedText key={translation ? 'translation' : 'original'}>
          <RichTextWithMentions content={translation ?? readComment(body)} headingLevel={4} />
        </FoldedText>
      )}
      {canTranslate && (
        <TranslationToggle
          isTranslationVisible={isTranslated}
          onToggleTranslation={showTranslation}
          hasFailed={!isLoading && !translation}
        />
      )}
    </>
  )
}
