import type { CommentTranslation, PostTranslation } from '~/data/posts/translation-client'
import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import type { FormattedText } from '~/platform/texts/rich-text'
import { aiConfiguration } from '../ai/ai-configuration'
import { hasAI } from '../ai/with-ai'
import { listOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import { findComment } from './comments'
import { findPost } from './posts'

/** This server has no machine for it: it knows the translations that are stored with the texts. */
export const translationOperations: Operations = {
  'GET /posts/:id/translate': (call): PostTranslation => {
    const post = findPost(call.params.id, call)
    const text = post.variations.find(({ languageKey }) => languageKey === wantedLanguage(call))
    const scope = listOf(call.query.scope)
    if (!text) return {}
    return {
      ...(scope.includes('Title') && { title: text.title }),
      ...(scope.includes('Caption') && { caption: text.caption }),
      ...(scope.includes('CaptionContent') && text.content && { captionContent: asRichText(text.content) }),
    }
  },
  'GET /posts/:id/comments/:commentId/translate': (call): CommentTranslation => {
    const text = findComment(call).translations?.[wantedLanguage(call)]
    return text ? { bodyContent: asRichText({ blocks: [{ text, type: 'unstyled' }], entityMap: {} }) } : {}
  },
}

function wantedLanguage(call: Call): string {
  if (!hasAI(call) || !aiConfiguration(call.data).enableTranslations) throw new Refusal(403)
  return (call.query.targetlanguage ?? '').slice(0, 2).toLowerCase()
}

const asRichText = (content: FormattedText['content']): FormattedText => ({
  contentType: FeedConnectorEnums.PostFormat.RichText,
  content,
})
