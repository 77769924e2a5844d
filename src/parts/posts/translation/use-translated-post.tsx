import type { FeedPost } from '~/data/posts/post'
import type { TranslationScope } from '~/data/posts/translation-client'
import {
  ownLanguage,
  useCanTranslate,
  useCommentTranslation,
  usePostTranslation,
} from '~/parts/posts/cache/translations'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { richTextOf } from '~/platform/texts/rich-text'
import { TranslationToggle } from './translation-toggle'
import { useShownTranslation } from './use-shown-translation'

/**
 * A post with its texts in the reader's language, once they ask for it, and the switch for that:
 *
 *     const { shownPost, toggle } = useTranslatedPost(post)
 *     return <><PostText post={shownPost} />{toggle}</>
 */
export function useTranslatedPost(post: FeedPost) {
  const scope = scopeOf(post)
  const canTranslate = useCanTranslate(post.baseLanguage) && scope.length > 0
  const [isWanted, show] = useShownTranslation(post.id)
  const isTranslated = canTranslate && isWanted
  const { data, isLoading, isError } = usePostTranslation(post.id, ownLanguage(), scope, { enabled: isTranslated })

  const { title, caption, captionContent } = (isTranslated && data) || {}
  const isFormatted = richTextOf(captionContent) !== undefined
  return {
    shownPost: {
      ...post,
      ...(title && { title }),
      ...(caption && { caption }),
      ...(isFormatted && { captionContent }),
      // The translation stands in its place.
      ...((caption || isFormatted) && { article: '' }),
    },
    isTranslated,
    toggle: canTranslate && (
      <TranslationToggle
        isTranslationVisible={isWanted}
        onToggleTranslation={show}
        isLoading={isLoading}
        hasFailed={isError || (isTranslated && data !== undefined && !title && !caption && !captionContent)}
      />
    ),
  }
}

/** The best answer to a question, translated together with the question. */
export function useTranslatedAnswer<Answer extends { commentId: string; body: string }>(
  question: Pick<FeedPost, 'id' | 'baseLanguage'>,
  answer: Answer | null | undefined,
): Answer | null | undefined {
  const canTranslate = useCanTranslate(question.baseLanguage)
  const [isWanted] = useShownTranslation(question.id)
  const enabled = canTranslate && isWanted && Boolean(answer)
  const { data } = useCommentTranslation(question.id, answer?.commentId ?? '', ownLanguage(), { enabled })
  const translation = enabled ? richTextOf(data?.bodyContent) : undefined
  return answer && translation ? { ...answer, body: JSON.stringify(translation) } : answer
}

const { Content, Page, Poll, Story } = FeedEnums.PostType

/** Articles are written in several languages. The options of a poll are translated by themselves. */
function scopeOf({ postType, title, caption, captionContent, article }: FeedPost): TranslationScope[] {
  if (postType === Page || postType === Story || postType === Content) return []
  const scope: TranslationScope[] = title ? ['Title'] : []
  if (postType === Poll) return scope
  if (richTextOf(captionContent)) return [...scope, 'CaptionContent']
  // What people write quickly. The server has its words in one of these.
  if (article) return [...scope, 'CaptionContent', 'Caption']
  return caption ? [...scope, 'Caption'] : scope
}
