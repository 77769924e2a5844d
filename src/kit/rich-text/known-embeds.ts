import { linksHelper } from '~/platform/router/links-helper'
import { embedProviders, filmEmbed, matchEmbedSnippet, officeViewerEmbed } from './embed-snippets'
import type { ViewerParts } from './viewer-context'

/** Whether readers see a page of another site in the text, and not only a link to it. */
export function isKnownSite(url: string, { embedSnippets = [], videoSnippets = [] }: ViewerParts): boolean {
  const known = [...embedSnippets, ...videoSnippets, ...embedProviders]
  return Boolean(matchEmbedSnippet(url, known) ?? officeViewerEmbed(url) ?? filmEmbed(url))
}

/** The same, or one of the organisation's own. */
export const canBeEmbedded = (url: string, viewer: ViewerParts): boolean =>
  isKnownSite(url, viewer) || (viewer.OwnPage !== undefined && linksHelper.isEmployeeAppUrl(url))
