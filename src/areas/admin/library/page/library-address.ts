import { useCurrentStateAndParams } from '@uirouter/react'
import { isAtTop, placeIds } from '~/data/library/library-places'
import { type GoOptions, routerService } from '~/platform/router/router'
import type { StateReference } from '~/platform/router/states'
import type { ShownNode } from '~/parts/library/list/shown-node'

/** What the page shows, as far as its address says it. */
export interface LibraryAddress {
  /** Nothing while the address leaves it to the page. */
  place?: ShownNode
  contentId?: string
  /** Only in a search. */
  searchQueries?: string
}

export function useLibraryAddress(): LibraryAddress {
  const { libraryid, folderid, contentid, q } = useCurrentStateAndParams().params
  return {
    place: readPlace(libraryid, folderid, q),
    ...(contentid && { contentId: contentid }),
    ...(libraryid === placeIds.search && q && { searchQueries: q }),
  }
}

function readPlace(libraryId?: string | null, folderId?: string | null, q?: string | null): ShownNode | undefined {
  if (libraryId === placeIds.search) return q ? { id: placeIds.search } : undefined
  const isShared = libraryId === placeIds.shared
  if (folderId && !isAtTop(folderId)) {
    const library = isShared ? { _sharedWithMe: true } : { ...(libraryId && { libraryId }) }
    return { id: folderId, folderId, ...library }
  }
  return libraryId ? { id: libraryId, libraryId, ...(isShared && { _sharedWithMe: true }) } : undefined
}

/** Leads to another view of the page. The way back leads from there to the one on show, unless the new one replaces it. */
export const showInLibrary = (view: LibraryAddress, options: GoOptions = {}) =>
  routerService.goTo(toPage(view), options)

/** Completes the address of a page that is on show without one of its own. */
export const sayInAddress = (view: LibraryAddress): void =>
  routerService.makeWayFor(toPage(view), { followsDialog: true })

function toPage({ place, contentId, searchQueries }: LibraryAddress): StateReference {
  const isSearch = Boolean(searchQueries)
  const folderid = isSearch ? null : (place?.folderId ?? null)
  const params = {
    libraryid: isSearch ? placeIds.search : place?._sharedWithMe ? placeIds.shared : (place?.libraryId ?? place?.id),
    folderid,
    contentid: contentId ?? null,
    q: searchQueries ?? null,
  }
  return { state: findState(folderid !== null, contentId !== undefined), params }
}

function findState(hasFolder: boolean, hasContent: boolean): StateReference['state'] & `clm.${string}` {
  if (hasFolder) return hasContent ? 'clm.contentlibrary.browser.folder.content' : 'clm.contentlibrary.browser.folder'
  return hasContent ? 'clm.contentlibrary.browser.content' : 'clm.contentlibrary.browser'
}
