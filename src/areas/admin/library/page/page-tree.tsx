import { observer } from 'mobx-react-lite'
import { type ComponentProps, useState } from 'react'
import { clmLibraryService } from '~/data/library/clm-library-service'
import type { LibraryTreeNode } from '~/data/library/library-tree'
import type { TreeDrag } from '~/kit/lists/tree/tree-drag'
import type { MenuItems } from '~/kit/overlays/menu-entries'
import { ClmLibraryTree } from '~/parts/library/tree/library-tree'
import { findNodeIdAt, isFolder, type LibraryTreeStore } from '~/parts/library/tree/library-tree-store'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { notificationHelper } from '~/platform/toasts'
import { actOnItems } from '~/parts/library/list/item-actions'
import { getFolderMenu } from '~/parts/library/list/item-menus'
import { createLibrarySelection } from '~/parts/library/list/library-selection'
import { bring, findMoveObstacle } from '~/parts/library/list/moving'

type Props = Omit<ComponentProps<typeof ClmLibraryTree>, 'editing' | 'options'>

/** The tree of the library's page, in which folders can be made, named, moved and whatever else their cards offer. */
export const LibraryPageTree = observer(function LibraryPageTree(tree: Props) {
  const { store, onNodeSelected } = tree
  // What is ticked in the list has nothing to do with it.
  const [selection] = useState(() => createLibrarySelection())

  const act = (node: LibraryTreeNode, action: string) => {
    if (action === 'folder_createFolder') store.addNewFolderInput(node)
    else if (action === 'folder_rename') store.setFolderEditState(node)
    else if (isFolder(node)) {
      const goTo = ({ id }: { id: string }) => {
        const next = store.findNode(id)
        if (next) onNodeSelected(next)
      }
      const nodeLookup = store.tree.loaded?.nodeLookup ?? new Map<string, LibraryTreeNode>()
      const place = { node: findParent(store, node), nodeLookup, selection, goTo }
      void actOnItems(action, [node], place)
    }
  }
  const menuOf = (node: LibraryTreeNode) => getNodeMenu(store, node)
  return <ClmLibraryTree {...tree} editing={{ menuOf, onMenuAction: act, drag: dragFolders(store) }} />
})

function getNodeMenu(store: LibraryTreeStore, node: LibraryTreeNode): MenuItems | undefined {
  if (isFolder(node)) return getFolderMenu(node, findParent(store, node))
  if (!permissionHelper.canWrite(node.permission)) return undefined
  const { folder_createFolder: createFolder } = clmLibraryService.getContextMenu('folder-rw')
  return createFolder && { folder_createFolder: createFolder }
}

const findParent = (store: LibraryTreeStore, node: LibraryTreeNode): LibraryTreeNode =>
  store.findNode(node._breadcrumbs.at(-2)?.id) ?? node

/** By the same rules as what is carried out of the list. */
function dragFolders(store: LibraryTreeStore): TreeDrag<LibraryTreeNode> {
  const findTarget = (element: Element) => store.tree.loaded?.nodeLookup.get(findNodeIdAt(element) ?? '')
  const findReason = (node: LibraryTreeNode, target: LibraryTreeNode) =>
    isFolder(node) ? findMoveObstacle(target, [node], { node: findParent(store, node) }) : undefined
  return {
    canDrag: (node) => isFolder(node) && !node._sharedWithMe && permissionHelper.canWrite(node.permission),
    canDrop(node, element) {
      const target = findTarget(element)
      return target !== undefined && target.id !== node.id && !findReason(node, target)
    },
    onDrop(node, element) {
      const target = findTarget(element)
      if (target && isFolder(node) && store.tree.loaded) void bring([node], target, store.tree.loaded.nodeLookup)
    },
    onRefuse(node, element) {
      const target = findTarget(element)
      const reason = target && target.id !== node.id && findReason(node, target)
      if (reason) notificationHelper.showWarning(reason)
    },
  }
}
