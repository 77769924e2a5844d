import type { Content } from '~/data/library/content'
import type { Folder } from '~/data/library/library'
import type { LibraryItem } from '~/data/library/library'
import { isAtTop, placeIds } from '~/data/library/library-places'
import { type LibraryTreeNode, stepTo } from '~/data/library/library-tree'
import type { MenuGroup } from '~/kit/overlays/menu-entries'
import type { LibrarySelection, NodeLookup } from './library-selection'
import type { ShownNode } from './shown-node'

/** From where people do something with contents and folders. */
export interface ActionPlace {
  node: ShownNode
  nodeLookup: NodeLookup
  selection: LibrarySelection
  /** Shows a library or a folder in place of this one. */
  goTo: (node: ShownNode) => void
}

/** The list, as its parts have to know it. */
export interface ListPlace extends ActionPlace {
  searchQueries?: string | null
  /** It has no menus, and a click ticks. */
  isPicker: boolean
  /** More than one thing is ticked: then menus are about all of them. */
  hasSeveral: boolean
  menuOfTicked: () => MenuGroup[]
  /** In place of the editor. */
  onOpen?: (content: Content) => void
}

/** The folder in which something lies, or the library when it lies at its top. */
export function parentIdOf(item: LibraryItem): string | undefined {
  const parentId = item._dtoType === 'libraryFolder' ? item.parentId : item.folderId
  return isAtTop(parentId) ? item.libraryId : String(parentId)
}

/** Whether it is the list of what others share, where nothing can be moved: each folder lies in somebody else's library. */
export const isTopOfShared = ({ id }: ShownNode): boolean => id === placeIds.shared

/** A folder as the tree knows it. While that hasn't come, the folder's own way begins with itself. */
export const nodeOf = (folder: Folder, nodeLookup: NodeLookup): LibraryTreeNode =>
  nodeLookup.get(folder.id) ?? { ...folder, folders: [], _breadcrumbs: [stepTo(folder)] }
