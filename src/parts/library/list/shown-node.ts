import type { Content } from '~/data/library/content'
import { translateContentType } from '~/data/library/labels'
import type { Folder } from '~/data/library/library'
import { placeIds } from '~/data/library/library-places'
import { type LibraryQuery, readLibraryQuery } from '~/data/library/library-query'
import { libraryService } from '~/data/library/library-service'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'
import { createTask, type Task } from '~/platform/requests/task'
import type { ListCriteria } from '~/kit/lists/store/list-record'

/**
 * What a list shows: a node of the tree, or as much of one as an address says, so that contents don't wait for the tree.
 * The ids "shared", "recent" and "search" stand for what no library has as a folder.
 */
export interface ShownNode {
  id: string
  libraryId?: string
  /** Missing at the top of a library. */
  folderId?: string
  permission?: string
  /** It reaches the person only since somebody shares it. */
  _sharedWithMe?: boolean
}

interface Question {
  node: ShownNode
  /** One line of words and parameters, such as "type:image noodles". Only a search reads it. */
  searchQueries?: string | null
}

export const newestFirst = '-createdAt'

/** The newest come first, unless the criteria say otherwise. */
export function readContents({ node, searchQueries }: Question, criteria: ListCriteria): Task<ListPage<Content>> {
  const asked = withTypes({ ...criteria, sortBy: criteria.sortBy ?? newestFirst })
  const { id, libraryId, folderId } = node
  if (id === placeIds.shared) return libraryService.getSharedContents(asked)
  if (id === placeIds.recent) return libraryService.getContents({ ...asked, sortBy: newestFirst })
  if (id === placeIds.search) return findContents(readLibraryQuery(searchQueries), criteria)
  // Whoever has a folder because somebody shares it can't list its library.
  return folderId
    ? libraryService.getContents(criteriaHelper.withFilters(asked, { folderid: folderId }))
    : libraryService.getContents(asked, libraryId ?? id)
}

function findContents(query: LibraryQuery, criteria: ListCriteria): Task<ListPage<Content>> {
  const { words, type, tags, folderId, libraryId } = query
  const filters = {
    ...(type && { type }),
    ...(tags && { tags: tags.join(',') }),
    ...(folderId && { folderid: folderId, isincludesubfolders: true }),
  }
  const asked = { ...criteria, sortBy: criteria.sortBy ?? newestFirst, keywords: words }
  return libraryService.getContents(withTypes(criteriaHelper.withFilters(asked, filters)), libraryId)
}

/** None where there are none to show: among the newest, and in a search for a type or tags. */
export function readFolders({ node, searchQueries }: Question, criteria: ListCriteria): Task<ListPage<Folder>> {
  const { sortBy = newestFirst } = criteria
  // Folders have no size.
  const asked = { ...criteria, filters: [], sortBy: sortBy.endsWith('size') ? 'name' : sortBy }
  const { id, libraryId, folderId } = node
  if (id === placeIds.recent) return noFolders()
  if (id === placeIds.shared) return libraryService.getSharedFolders(asked)
  if (id === placeIds.search) return findFolders(readLibraryQuery(searchQueries), asked)
  return folderId
    ? libraryService.getLibraryFolders(undefined, criteriaHelper.withFilters(asked, { parentfolderids: folderId }))
    : libraryService.getLibraryFolders(libraryId ?? id, asked)
}

function findFolders(query: LibraryQuery, criteria: ListCriteria): Task<ListPage<Folder>> {
  const { words, type, tags, folderId, libraryId } = query
  if (type || tags) return noFolders()
  const filters = { isincludesubfolders: true, ...(folderId && { parentfolderids: folderId }) }
  return libraryService.getLibraryFolders(
    libraryId,
    criteriaHelper.withFilters({ ...criteria, keywords: words }, filters),
  )
}

const noFolders = (): Task<ListPage<Folder>> => createTask((work) => work.resolve({ items: [], size: 0 }))

/** People and addresses say "image" or "web"; servers know "Image" and "Web_Page". */
function withTypes(criteria: ListCriteria): ListCriteria {
  const filters = criteria.filters?.map((filter) =>
    filter.key === 'type' ? { ...filter, value: String(filter.value).split(',').flatMap(serverTypesOf) } : filter,
  )
  return { ...criteria, filters }
}

function serverTypesOf(type: string): string[] {
  const { stringValue } = translateContentType(type)
  return Object.values(RAZEnums.ContentType).filter(
    (one) => stringValue !== '' && translateContentType(one).stringValue === stringValue,
  )
}
