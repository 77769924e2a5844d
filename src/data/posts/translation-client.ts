import { contentFeed } from '~/data/feeds/feed-addresses'
import { address } from '~/platform/requests/address'
import { sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { FormattedText } from '~/platform/texts/rich-text'

export type TranslationScope = 'CaptionContent' | 'Title' | 'Caption'

/** Only the parts that were asked for. */
export interface PostTranslation {
  title?: string
  caption?: string
  captionContent?: FormattedText
}

export interface CommentTranslation {
  bodyContent?: FormattedText
}

/** The server translates what people write, into the language of whoever asks. */
export const translationClient = {
  getPostTranslation: (postId: string, targetLanguage: string, scope: TranslationScope[]): Task<PostTranslation> =>
    sendHttpRequest({
      url: address`${contentFeed()}/posts/${postId}/translate?scope=${scope}&targetLanguage=${targetLanguage}`,
    }),

  getCommentTranslation: (postId: string, commentId: string, targetLanguage: string): Task<CommentTranslation> =>
    sendHttpRequest({
      url: address`${contentFeed()}/posts/${postId}/comments/${commentId}/translate?targetLanguage=${targetLanguage}`,
    }),
}
