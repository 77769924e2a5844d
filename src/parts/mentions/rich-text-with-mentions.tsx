import type { ComponentProps } from 'react'
import { RichTextViewer } from '~/kit/rich-text/viewer'
import { useViewerParts } from './viewer-parts'

type Props = Omit<ComponentProps<typeof RichTextViewer>, 'Mention' | 'OwnPage' | 'embedSnippets' | 'videoSnippets'>

/**
 * Formatted text of posts, comments and articles, whose mentions lead to people and places, and whose films and pages
 * from the library show. Only for mounted screens, which have the cache that it reads from.
 *
 *     <RichTextWithMentions content={article.content} isArticle />
 */
export const RichTextWithMentions = (text: Props) => <RichTextViewer {...text} {...useViewerParts()} />

/** The same in a card that opens something itself: its links are only words, and its mentions still lead somewhere. */
export const CaptionContent = (text: Omit<Props, 'disableLinks' | 'isArticle'>) => (
  <RichTextWithMentions headingLevel={4} {...text} disableLinks />
)
