import { observable, runInAction } from 'mobx'
import type { Folder } from '~/data/library/library'
import { libraryEvents, type LibraryEvent } from '~/data/library/library-events'
import { isAtTop, placeIds } from '~/data/library/library-places'
import { libraryService } from '~/data/library/library-service'
import {
  changeTree,
  type FolderNode,
  getLibraryTree,
  type LibraryTree,
  type LibraryTreeNode,
  makeRecentNode,
  makeSearchNode,
} from '~/data/library/library-tree'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { DTOType } from '~/platform/enums/dto-type'
import { isRecord } from '~/platform/records'
import { isRefusal } from '~/platform/requests/request-service'

export type LibraryTreeStore = ReturnType<typeof createLibraryTreeStore>

interface Naming {
  node: LibraryTreeNode
  /** A folder that will lie in the node. Otherwise the node gets another name. */
  isNew: boolean
}

/**
 * All libraries with their folders, as a screen knows them. It follows what people do with folders anywhere in the client.
 * `useLibraryTree` makes one; it outlives the tree on show, which a phone only has while somebody looks at it.
 */
export function createLibraryTreeStore() {
  const recentNode = makeRecentNode()
  const sidePlaces = [recentNode, makeSearchNode()]
  const tree = observable(
    {
      loaded: undefined as LibraryTree | undefined,
      hasFailed: false,
      /** A name is typed right in the tree. */
      naming: undefined as Naming | undefined,

      /** What the tree shows at its top. */
      get nodes(): readonly LibraryTreeNode[] {
        return [recentNode, ...(this.loaded?.libraries ?? [])]
      },
    },
    undefined,
    { deep: false },
  )
  /** Folders as they were, while the server hasn't answered. */
  const before = new Map<string, Folder>()

  const findNode = (id: string | null | undefined): LibraryTreeNode | undefined =>
    id ? (tree.loaded?.nodeLookup.get(id) ?? sidePlaces.find((place) => place.id === id)) : undefined

  const put = (changed: Parameters<typeof changeTree>[1], removedIds?: readonly string[]) =>
    runInAction(() => {
      if (tree.loaded) tree.loaded = changeTree(tree.loaded, changed, removedIds)
    })
  const remember = (ids: readonly string[]) => {
    for (const id of ids) {
      const node = findNode(id)
      if (node && isFolder(node) && !before.has(id)) before.set(id, node)
    }
  }
  const forget = (ids: readonly string[]) => ids.forEach((id) => before.delete(id))
  const putBack = (ids: readonly string[]) => {
    put(ids.flatMap((id) => before.get(id) ?? []))
    forget(ids)
  }

  const load = async (): Promise<void> => {
    runInAction(() => (tree.hasFailed = false))
    try {
      const loaded = await getLibraryTree()
      runInAction(() => (tree.loaded = loaded))
    } catch (failure) {
      console.error('The library tree did not load', failure)
      runInAction(() => (tree.hasFailed = true))
    }
  }

  return {
    tree,
    load,
    /** Also "recent", "shared" and "search", which stand for places that are no libraries. */
    findNode,

    /**
     * Reads a folder again, since colleagues rename and delete too. Answers whether it is still there; when nobody can
     * tell, it counts as being there.
     */
    async refreshFolder(id: string): Promise<boolean> {
      try {
        const folder = await libraryService.getFolder(id)
        const known = findNode(id)
        if (known && isFolder(known) && isSame(known, folder)) return true
        put([{ ...folder, _sharedWithMe: known ? known._sharedWithMe : folder.isSharedWithMe }])
        return true
      } catch (failure) {
        if (!isRefusal(failure)) return true
        put([], [id])
        return false
      }
    },

    /** Lets people type the name of a new folder, or another one for a folder. */
    addNewFolderInput: (node: LibraryTreeNode) => runInAction(() => (tree.naming = { node, isNew: true })),
    setFolderEditState: (node: LibraryTreeNode) => runInAction(() => (tree.naming = { node, isNew: false })),
    endNaming: () => runInAction(() => (tree.naming = undefined)),

    /** Answers how to stop. */
    followEvents: () =>
      libraryEvents.subscribe((event) => {
        const folders = listFolders(event)
        const ids = folders.map(({ id }) => id)
        if (ids.length === 0) return
        const { type, state } = event
        const changes: Partial<Record<string, () => void>> = {
          [`${Library.FolderCreate} success`]: () => put(folders.map(withOwnPlace)),
          [`${Library.FolderUpdate} start`]: () => {
            remember(ids)
            put(folders.map(({ id, name }) => ({ id, name })))
          },
          [`${Library.ContentMove} start`]: () => {
            remember(ids)
            const parentId = readParent(event.item)
            put(ids.map((id) => ({ id, parentId })))
          },
          [`${Library.ContentDelete} success`]: () => put([], ids),
          [`${Library.FolderUpdate} success`]: () => forget(ids),
          [`${Library.ContentMove} success`]: () => forget(ids),
          [`${Library.FolderUpdate} error`]: () => putBack(ids),
          // Some of them may have gone all the same.
          [`${Library.ContentMove} error`]: () => {
            putBack(ids)
            void load()
          },
          [`${Library.ContentDelete} error`]: () => void load(),
          [`${Library.FolderSharing} success`]: () => {
            for (const id of ids)
              void libraryService.getFolder(id).then(
                ({ isShared }) => put([{ id, isShared }]),
                () => {},
              )
          },
        }
        changes[`${type} ${state}`]?.()
      }),
  }

  /** What is made in a shared folder is shared too. */
  function withOwnPlace(folder: Folder): Folder & Pick<FolderNode, '_sharedWithMe'> {
    return { ...folder, _sharedWithMe: findNode(folder.parentId)?._sharedWithMe ?? false }
  }
}

const { Library } = ConsoleEventEnums

export const isFolder = (node: LibraryTreeNode): node is FolderNode => node._dtoType === DTOType.ContentLibrary.Folder

const isSame = (known: FolderNode, folder: Folder): boolean =>
  (['name', 'permission', 'isShared'] as const).every((field) => known[field] === folder[field]) &&
  (known.parentId === placeIds.shared || (known.parentId ?? '') === (folder.parentId ?? ''))

/** The id of the library or folder whose row in a tree an element lies in. */
export function findNodeIdAt(element: Element): string | undefined {
  const row = element.closest('.tree-node')
  return row?.getAttribute('folder-id') || row?.getAttribute('library-id') || undefined
}

/** Those that an event is about, with at least an id. */
function listFolders({ type, item, items }: LibraryEvent): Folder[] {
  const isAboutOne = [Library.FolderCreate, Library.FolderUpdate, Library.FolderSharing].some((one) => one === type)
  const isKnownKind = (one: unknown): one is Folder =>
    isRecord(one) && typeof one.id === 'string' && one._dtoType !== DTOType.ContentLibrary.Content
  return (isAboutOne ? [item] : (items ?? [])).filter(isKnownKind)
}

/** The top of a library has no id among folders. */
const readParent = (destination: unknown): string | null =>
  isRecord(destination) &&
  destination._dtoType === DTOType.ContentLibrary.Folder &&
  typeof destination.id === 'string' &&
  !isAtTop(destination.id)
    ? destination.id
    : null
