import { useState } from 'react'
import type { PostComment } from '~/data/posts/comment-client'
import { TextButton } from '~/kit/buttons/text-button'
import { SkeletonText } from '~/kit/feedback/skeleton'
import { RichTextWithMentions } from '~/parts/mentions/rich-text-with-mentions'
import { ownLanguage, useCanTranslate, useCommentTranslation } from '~/parts/posts/cache/translations'
import { t } from '~/platform/texts/texts'
import * as styles from './comment-body.css'
import { readComment } from './comment-text'
import { FoldedText } from './folded-text'

interface Props {
  postId: string
  comment: PostComment
}

/** What a comment says, in the reader's language if they want it. */
export function CommentBody({ postId, comment: { commentId, body, baseLanguage } }: Props) {
  const canTranslate = useCanTranslate(baseLanguage)
  const [isTranslated, setIsTranslated] = useState(false)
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
      {isTranslated && !isLoading && !translation && (
        <p role="status" className={styles.note}>
          {t('COMMON.SOCIAL.NOT_TRANSLATED', 'This can’t be translated at the moment.')}
        </p>
      )}
      {canTranslate && <CommentTranslation isTranslated={isTranslated} onClick={setIsTranslated} />}
    </>
  )
}

const CommentTranslation = ({ isTranslated, onClick }: { isTranslated: boolean; onClick(wanted: boolean): void }) => (
  <TextButton className={styles.translation} onClick={() => onClick(!isTranslated)}>
    {isTranslated
      ? t('COMMON.LABELS.SEE_ORIGINAL', 'See original')
      : t('COMMON.LABELS.SEE_TRANSLATION', 'See translation')}
  </TextButton>
)
