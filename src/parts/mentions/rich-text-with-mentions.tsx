import type { ComponentProps } from 'react'
import { RichTextViewer } from '~/kit/rich-text/viewer'
import { useEmbedSnippets, useVideoSnippets } from '~/parts/embeds/embed-snippets'
import { LinkedPage } from '~/parts/embeds/linked-page'
import { MentionLink } from './mention-link'

type Props = Omit<ComponentProps<typeof RichTextViewer>, 'Mention' | 'OwnPage' | 'embedSnippets' | 'videoSnippets'>

/**
 * Formatted text of posts, comments and articles, whose mentions lead to people and places, and whose films and pages
 * from the library show. Only for mounted screens, which have the cache that it reads from.
 *
 *     <RichTextWithMentions content={article.content} isArticle />
 */
export function RichTextWithMentions(text: Props) {
  const { embedSnippets } = useEmbedSnippets()
  const { videoSnippets } = useVideoSnippets()
  return <RichTextViewer {...text} {...{ embedSnippets, videoSnippets }} Mention={MentionLink} OwnPage={LinkedPage} />
}

/** The same in a card that opens something itself: its links are only words, and its mentions still lead somewhere. */
export const CaptionContent = (text: Omit<Props, 'disableLinks' | 'isArticle'>) => (
  <RichTextWithMentions headingLevel={4} {...text} disableLinks />
)
