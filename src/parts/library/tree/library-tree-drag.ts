import { clmLibraryService } from '~/data/library/clm-library-service'
import { placeIds } from '~/data/library/library-places'
import type { LibraryTreeNode } from '~/data/library/library-tree'
import type { TreeDrag } from '~/kit/lists/tree/tree-drag'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { isFolder, type LibraryTreeStore } from './library-tree-store'

/** By these, what is carried over the tree finds the place under it. */
export const markRow = (node: LibraryTreeNode): Record<string, string | undefined> => ({
  className: 'tree-node',
  'library-id': node.libraryId,
  'folder-id': isFolder(node) ? node.id : undefined,
})

/** The library or folder whose row an element lies in. */
export function findNodeAt(store: LibraryTreeStore, element: Element): LibraryTreeNode | undefined {
  const row = element.closest('.tree-node')
  return store.findNode(row?.getAttribute('folder-id') ?? row?.getAttribute('library-id'))
}

/** Folders move within their library. */
export const dragFolders = (store: LibraryTreeStore): TreeDrag<LibraryTreeNode> => ({
  canDrag: (node) => isFolder(node) && !node._sharedWithMe && permissionHelper.canWrite(node.permission),
  canDrop(node, element) {
    const target = findNodeAt(store, element)
    if (!target || target.id === placeIds.shared || !permissionHelper.canWrite(target.permission)) return false
    const isInItself = target._breadcrumbs.some(({ id }) => id === node.id)
    // In another library it says why not, once it is dropped.
    return !isInItself && target.id !== node._breadcrumbs.at(-2)?.id
  },
  onDrop(node, element) {
    const target = findNodeAt(store, element)
    if (!target || !isFolder(node)) return
    if (target.libraryId !== node.libraryId) {
      notificationHelper.showWarning(
        t('LIBRARY.ERRORS.MOVE_FOLDERS', 'You are not allowed to move folders between libraries.'),
      )
      return
    }
    clmLibraryService
      .moveItemsToFolder(target, [node])
      .catch(() =>
        notificationHelper.showError(
          t('COMMON.ERRORS.NOT_SAVED', 'Your changes have not been saved.<br>Please try again.'),
        ),
      )
  },
})
