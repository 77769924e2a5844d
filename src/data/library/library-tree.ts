import { DTOType } from '~/platform/enums/dto-type'
import { RAZEnums } from '~/platform/enums/raz-enums'
import type { Criteria } from '~/platform/requests/criteria'
import { serviceUtils } from '~/platform/requests/service-utils'

import { byName } from '~/platform/texts/order'
import { t } from '~/platform/texts/texts'
import type { Folder, Library } from './library'
import { isAtTop, placeIds } from './library-places'
import { libraryService } from './library-service'

/** A step of the way from a library to one of its folders. */
export interface FolderStep {
  id: string
  libraryId: string
  /** Missing for the library. */
  folderId?: string
  name: string
  _dtoType: Library['_dtoType'] | Folder['_dtoType']
}

interface InTree {
  /** From the library down to itself. */
  _breadcrumbs: FolderStep[]
  /** It reaches the person only since somebody shares it. */
  _sharedWithMe?: boolean
  folders: FolderNode[]
}
export type LibraryNode = Omit<Library, 'folders'> & InTree
export type FolderNode = Omit<Folder, 'folders'> & InTree
export type LibraryTreeNode = LibraryNode | FolderNode

export interface LibraryTree {
  libraries: LibraryNode[]
  /** Every library and folder by its id. */
  nodeLookup: ReadonlyMap<string, LibraryTreeNode>
}

/** How many libraries or folders come with one request. */
export const LIMIT = 500

const everythingBelow = { key: 'isincludesubfolders', value: true }
const readable = { key: 'minPermission', value: RAZEnums.PermissionType.ReadOnly }

/** All libraries that the person can see, with their folders, and after them what is shared with the person. */
export async function getLibraryTree(): Promise<LibraryTree> {
  const [{ items: libraries }, folders, { items: shared }] = await Promise.all([
    serviceUtils.getAllItemsCursorOrPaged(libraryService.getLibraries, { maxResults: LIMIT, sortBy: 'updatedAt' }),
    getAllFolders(),
    serviceUtils.getAllItemsCursorOrPaged(libraryService.getSharedFolders, {
      maxResults: LIMIT,
      sortBy: 'updatedAt',
      filters: [everythingBelow],
    }),
  ])
  return arrange(libraries.toSorted(byName), folders, shared.toSorted(byName))
}

/** The same tree after folders were added, changed or taken out with all below them. Folders that it has go by their id. */
export function changeTree(
  { libraries, nodeLookup }: LibraryTree,
  changed: readonly (Partial<FlatFolder> & { id: string })[],
  removedIds: readonly string[] = [],
): LibraryTree {
  const isLeft = ({ _breadcrumbs }: LibraryTreeNode) => !_breadcrumbs.some(({ id }) => removedIds.includes(id))
  const left = [...nodeLookup.values()].filter(isFolder).filter(isLeft)
  const folders = new Map<string, FlatFolder>(left.map((node) => [node.id, node]))
  for (const change of changed) {
    const folder = { ...folders.get(change.id), ...change }
    if (isWhole(folder)) folders.set(folder.id, folder)
  }
  const sorted = [...folders.values()].toSorted(byName)
  return arrange(
    libraries.filter(({ id }) => id !== placeIds.shared),
    sorted.filter(({ _sharedWithMe }) => !_sharedWithMe),
    sorted.filter(({ _sharedWithMe }) => _sharedWithMe),
  )
}

const isFolder = (node: LibraryTreeNode): node is FolderNode => node._dtoType === DTOType.ContentLibrary.Folder
type FlatFolder = Folder & Pick<InTree, '_sharedWithMe'>
const isWhole = (folder: Partial<FlatFolder>): folder is FlatFolder => folder.libraryId !== undefined

/** All three by name already. */
function arrange(libraries: readonly Library[], folders: readonly Folder[], shared: readonly Folder[]): LibraryTree {
  const foldersOf = new Map<string, Folder[]>()
  for (const folder of folders) put(foldersOf, folder.libraryId, folder)
  const nodes = libraries.map((library): LibraryNode => {
    const node = { ...library, _breadcrumbs: [stepTo(library)], folders: [] }
    return { ...node, folders: buildTreeIter(foldersOf.get(library.id) ?? [], node) }
  })
  const sharedNode = makeSharedNode(shared)
  const nodeLookup = new Map<string, LibraryTreeNode>()
  const enter = (node: LibraryTreeNode) => {
    nodeLookup.set(node.id, node)
    node.folders.forEach(enter)
  }
  ;[...nodes, sharedNode].forEach(enter)
  return { libraries: sharedNode.folders.length > 0 ? [...nodes, sharedNode] : nodes, nodeLookup }
}

/** Every folder that the person may read, by name. The caller's criteria stay as they are. */
export async function getAllFolders(criteria?: Criteria): Promise<Folder[]> {
  const { items } = await serviceUtils.getAllItemsCursorOrPaged(libraryService.getLibraryFolders, undefined, {
    sortBy: 'updatedAt',
    filters: [everythingBelow, readable],
    ...criteria,
    maxResults: LIMIT,
  })
  return items.toSorted(byName)
}

/** The folders below a library or a folder, in the order of the list. */
export function buildTreeIter(folders: readonly Folder[], parent: LibraryTreeNode): FolderNode[] {
  const childrenOf = new Map<string, Folder[]>()
  for (const folder of folders) put(childrenOf, isAtTop(folder.parentId) ? '' : String(folder.parentId), folder)
  const build = (id: string, way: FolderStep[]): FolderNode[] =>
    (childrenOf.get(id) ?? []).map((folder) => {
      const _breadcrumbs = [...way, stepTo(folder)]
      const _sharedWithMe = parent._sharedWithMe && { _sharedWithMe: true }
      return { ...folder, ..._sharedWithMe, _breadcrumbs, folders: build(folder.id, _breadcrumbs) }
    })
  const isLibrary = parent._dtoType === DTOType.ContentLibrary.Library
  return [...(isLibrary ? build('', parent._breadcrumbs) : []), ...build(parent.id, parent._breadcrumbs)]
}

/** Whether the first folder lies in the second one, at any depth. No folder lies in itself. */
export function isSubFolderOf(
  folderId: string,
  parentFolderId: string,
  nodeLookup: LibraryTree['nodeLookup'],
): boolean {
  if (folderId === parentFolderId) return false
  return nodeLookup.get(folderId)?._breadcrumbs.some(({ id }) => id === parentFolderId) ?? false
}

/**
 * The first library by name; with letters such as "w", the first in which the person has that right. What people make
 * elsewhere never ends up among the files of a community.
 */
export async function getDefaultLibrary(minPermission?: string): Promise<Library> {
  const { items } = await libraryService.getLibraries({ sortBy: 'updatedAt', maxResults: LIMIT })
  const isFitting = ({ permission = '', type }: Library) =>
    !minPermission || (permission.includes(minPermission) && type !== 'Shared' && type !== 'Community')
  const library = items.toSorted(byName).find(isFitting)
  if (!library) throw new Error('There is no such library.')
  return library
}

/** The default library's latest folder, or the library when it has none. Null when the person lacks the right there. */
export async function getDefaultFolder(minPermission?: string): Promise<LibraryTreeNode | null> {
  const library = await getDefaultLibrary(minPermission)
  const node: LibraryNode = { ...library, _breadcrumbs: [stepTo(library)], folders: [] }
  const criteria = { sortBy: 'updatedAt', maxResults: 1 }
  const [folder] = await libraryService.getLibraryFolders(library.id, criteria).then(
    ({ items }) => items,
    () => [],
  )
  if (!folder) return node
  if (minPermission && !folder.permission?.includes(minPermission)) return null
  return { ...folder, _breadcrumbs: [...node._breadcrumbs, stepTo(folder)], folders: [] }
}

/** A step of a node's way. */
export const stepTo = (item: Pick<FolderStep, 'id' | 'libraryId' | 'folderId' | 'name' | '_dtoType'>): FolderStep => {
  const { id, libraryId, folderId, name, _dtoType } = item
  return { id, libraryId, ...(folderId && { folderId }), name, _dtoType }
}

/** What people have added last, wherever it lies. */
export const makeRecentNode = (): LibraryNode => makePlace(placeIds.recent, t('LIBRARY.LABELS.RECENT', 'Recent'))
/** What a search has found. */
export const makeSearchNode = (): LibraryNode => makePlace(placeIds.search, t('LIBRARY.LABELS.FOUND', 'Search results'))

function makePlace(id: string, name: string): LibraryNode {
  const itself = { id, libraryId: id, name, _dtoType: DTOType.ContentLibrary.Library }
  return { ...itself, _breadcrumbs: [stepTo(itself)], folders: [] }
}

/** What lies at its top lies elsewhere in a library that the person can't see. */
function makeSharedNode(shared: readonly Folder[]): LibraryNode {
  const name = t('LIBRARY.LABELS.SHARED_WITH_ME', 'Shared with me')
  const node: LibraryNode = { ...makePlace(placeIds.shared, name), type: 'Shared', _sharedWithMe: true }
  const ids = new Set(shared.map(({ id }) => id))
  const placed = shared.map((folder) =>
    ids.has(folder.parentId ?? '') ? folder : { ...folder, parentId: placeIds.shared },
  )
  return { ...node, folders: buildTreeIter(placed, node) }
}

const put = <Item>(lists: Map<string, Item[]>, key: string, item: Item) => {
  const list = lists.get(key)
  if (list) list.push(item)
  else lists.set(key, [item])
}
