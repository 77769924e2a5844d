/*
 * Answers a query for the outside sites: for each site that the caller's connected groups reach,
 * it gives the matching documents and the time the search takes. Groups pass the audience and the
 * status check first, so one with a failing passport adds neither sites nor documents. A document
 * must then lie within one of those groups and have the words in its title or summary.
 */
import type { DocumentMetadata, ServerSearchHit } from '~/data/search/sent-hit'
import { FederatedProviderKey, FederatedUserStatus } from '~/platform/enums/federated-search-enums'
import { atOtherOrigin } from '../core/other-origin'
import type { Call } from '../core/service'
import { groupsFor, statusIn } from './connections'
import { type ConnectionGroup, listIdOf, type OutsideDocument, searchSources } from './searches'
import { hasWords, highlight, readWords } from './words'

interface SiteAnswer {
  items: ServerSearchHit[]
  /** Milliseconds; null if it never comes. */
  searchTime: number | null
}

/** What each outside site finds for somebody who is connected to it. */
export function searchSites(call: Call, query: string): SiteAnswer[] {
  const { sites, documents = [] } = searchSources(call.data)
  const groups = groupsFor(call).filter((group) => statusIn(group, call) === FederatedUserStatus.Connected)
  const words = readWords(query)
  // One group without a sourceGroup is enough to let every site through. A site where nothing
  // matches still answers, with empty items. The default of 300 stands in only for a missing
  // searchTime; null stays null.
  return sites
    .filter(({ id }) => groups.some((group) => !group.sourceGroup || group.sourceGroup.id === id))
    .map(({ id, searchTime = 300 }) => ({
      searchTime,
      items: documents
        .filter((one) => one.siteId === id && groups.some((group) => isIn(one, group)))
        .filter(({ title, summary }) => hasWords(`${title} ${summary}`, words))
        .map((one) => documentHit(one, words, call)),
    }))
}

/**
 * Both limits have to hold within the same group, so a site from one group can't be combined with
 * a list from another. Empty sources mean every list.
 */
const isIn = ({ siteId, list }: OutsideDocument, { sourceGroup, sources = [] }: ConnectionGroup): boolean =>
  (!sourceGroup || sourceGroup.id === siteId) &&
  (sources.length === 0 || sources.some(({ id }) => id === listIdOf(siteId, list)))

/**
 * The documentType is whatever follows the last dot of the file name: "clay-store-section.pdf"
 * gives "pdf".
 */
function documentHit(document: OutsideDocument, words: string[], call: Call): ServerSearchHit<DocumentMetadata> {
  const { id, title, fileName, summary, author, size, list, createdAt } = document
  const folder = '/demo/outside-service/documents'
  return {
    id,
    type: FederatedProviderKey.SharePoint,
    name: title,
    highlights: highlight({ title, summary }, words),
    metadata: {
      documentLink: atOtherOrigin(`${folder}/${id}`, call),
      documentTitle: title,
      documentName: fileName,
      createdDateTime: createdAt,
      documentSize: size,
      documentType: fileName.split('.').at(-1),
      summary,
      authorName: author,
      libraryName: list,
      libraryLink: atOtherOrigin(folder, call),
    },
  }
}
