import type { Content } from '~/data/library/content'
import { translateContentType } from '~/data/library/labels'
import type { Folder } from '~/data/library/library'
import { libraryService } from '~/data/library/library-service'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { criteriaHelper, type Filters } from '~/platform/requests/criteria'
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
  /** One line of words and parameters, such as "type:image noodles". Only "search" reads it. */
  searchQueries?: string | null
}

/** The newest come first, unless the criteria say otherwise. */
export function readContents({ node, searchQueries }: Question, criteria: ListCriteria): Task<ListPage<Content>> {
  const asked = withTypes({ sortBy: newestFirst, ...criteria })
  if (node.id === 'shared') return libraryService.getSharedContents(asked)
  if (node.id === 'recent') return libraryService.getContents({ ...asked, sortBy: newestFirst })
  if (node.id !== 'search') {
    const { libraryId, folderId } = node
    // Who has a folder through sharing can't list its library.
    return folderId
      ? libraryService.getContents(criteriaHelper.withFilters(asked, { folderid: folderId }))
      : libraryService.getContents(asked, libraryId ?? node.id)
  }
  const { words, type, tags, folderId, libraryId } = readSearch(searchQueries)
  const filters: Filters = {
    type,
    tags,
    ...(folderId && { folderid: folderId, isincludesubfolders: true }),
  }
  return libraryService.getContents(
    withTypes(criteriaHelper.withFilters({ ...asked, keywords: words || undefined }, filters)),
    folderId ? undefined : libraryId,
  )
}

/** None where there are none to show: among the newest, and in a search for a type or tags. */
export function readFolders({ node, searchQueries }: Question, criteria: ListCriteria): Task<ListPage<Folder>> {
  const { sortBy = newestFirst, ...page } = criteria
  // Folders have no size.
  const asked = { ...page, filters: [], sortBy: sortBy.endsWith('size') ? 'name' : sortBy }
  if (node.id === 'recent') return noFolders()
  if (node.id === 'shared') return libraryService.getSharedFolders(asked)
  if (node.id !== 'search') {
    const { libraryId, folderId } = node
    return folderId
      ? libraryService.getLibraryFolders(undefined, criteriaHelper.withFilters(asked, { parentfolderids: folderId }))
      : libraryService.getLibraryFolders(libraryId ?? node.id, asked)
  }
  const { keywords, type, tags, folderId, libraryId, others } = readSearch(searchQueries)
  if (type || tags) return noFolders()
  const filters: Filters = { ...others, isincludesubfolders: true, ...(folderId && { parentfolderids: folderId }) }
  return libraryService.getLibraryFolders(
    folderId ? undefined : libraryId,
    criteriaHelper.withFilters({ ...asked, keywords: keywords || undefined }, filters),
  )
}

export const newestFirst = '-createdAt'

const noFolders = (): Task<ListPage<Folder>> => createTask((work) => work.resolve({ items: [], size: 0 }))

const ownParameters = ['type', 'tags', 'folderid', 'libraryid']

/** Contents know no other parameters than these: what looks like one, such as "12:30", is a word to them. */
function readSearch(text: string | null | undefined) {
  const pieces = (text ?? '').split(' ').filter(Boolean)
  const found = pieces.map((piece) => {
    const [key = '', value = '', ...more] = piece.split(':')
    const isParameter = key !== '' && piece.includes(':') && more.length === 0
    return { piece, key, value: value.replaceAll('|', ' '), isParameter }
  })
  const valueOf = (name: string) => found.findLast(({ key, isParameter }) => isParameter && key === name)?.value
  const isOwn = ({ key, isParameter }: (typeof found)[number]) => isParameter && ownParameters.includes(key)
  const textOf = (some: typeof found) => some.map(({ piece }) => piece).join(' ')
  return {
    words: textOf(found.filter((one) => !isOwn(one))),
    keywords: textOf(found.filter(({ isParameter }) => !isParameter)),
    type: valueOf('type'),
    tags: valueOf('tags'),
    folderId: valueOf('folderid'),
    libraryId: valueOf('libraryid'),
    others: Object.fromEntries(
      found.filter((one) => one.isParameter && !isOwn(one)).map(({ key, value }) => [key, value]),
    ),
  }
}

/** People and addresses say "image" or "web"; servers know "Image" and "Web_Page". */
function withTypes(criteria: ListCriteria): ListCriteria {
  const filters = criteria.filters?.map((filter) =>
    filter.key === 'type' ? { ...filter, value: String(filter.value).split(',').flatMap(serverTypesOf) } : filter,
  )
  return { ...criteria, filters }
}

const serverTypesOf = (type: string): string[] => {
  const { stringValue } = translateContentType(type)
  return Object.values(RAZEnums.ContentType).filter(
    (one) => stringValue !== '' && translateContentType(one).stringValue === stringValue,
  )
}
