import { useMemo } from 'react'
import type { ViewerParts } from '~/kit/rich-text/viewer-context'
import { useEmbedSnippets, useVideoSnippets } from '~/parts/embeds/embed-snippets'
import { LinkedPage } from '~/parts/embeds/linked-page'
import { MentionLink } from './mention-link'

/** What the kit's viewer and editors need to show mentions, films and pages from the library. Only for mounted screens. */
export function useViewerParts() {
  const { embedSnippets } = useEmbedSnippets()
  const { videoSnippets } = useVideoSnippets()
  return useMemo(
    () => ({ embedSnippets, videoSnippets, Mention: MentionLink, OwnPage: LinkedPage }) satisfies ViewerParts,
    [embedSnippets, videoSnippets],
  )
}
