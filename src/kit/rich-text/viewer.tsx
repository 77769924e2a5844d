import { useMemo } from 'react'
import type { RichTextContent } from '~/platform/texts/rich-text'
import { RichText } from './blocks'
import { headingTypes, ViewerContext, type ViewerParts } from './viewer-context'
import * as styles from './viewer.css'

interface Props extends ViewerParts {
  /** As it is stored. */
  content: RichTextContent | null | undefined
  /** For an article, whose lines end where they are still easy to read, and whose wide pictures reach over them. */
  isArticle?: boolean
  className?: string
}

/**
 * Shows formatted text as its author wrote it. Nothing in it runs, and its links into the app open there.
 *
 *     <RichTextViewer content={article.content} isArticle />
 */
export function RichTextViewer({
  content,
  isArticle = false,
  className = '',
  disableLinks,
  Mention,
  OwnPage,
  embedSnippets,
  videoSnippets,
  headingLevel,
}: Props) {
  const largestHeading = findLargestHeading(content)
  const parts = useMemo(
    () => ({ disableLinks, Mention, OwnPage, embedSnippets, videoSnippets, headingLevel, largestHeading }),
    [disableLinks, Mention, OwnPage, embedSnippets, videoSnippets, headingLevel, largestHeading],
  )
  return (
    <ViewerContext value={parts}>
      <RichText content={content} className={`${isArticle ? styles.article : ''} ${className}`} />
    </ViewerContext>
  )
}

function findLargestHeading(content: Props['content']): number {
  const steps = (content?.blocks ?? []).map(({ type = '' }) => headingTypes.indexOf(type)).filter((step) => step >= 0)
  return steps.length > 0 ? Math.min(...steps) : 0
}
