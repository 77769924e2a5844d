import { clmLibraryService } from '~/data/library/clm-library-service'
import { folderActions } from '~/data/library/folder-actions'
import { placeIds } from '~/data/library/library-places'
import type { FolderNode, LibraryTreeNode } from '~/data/library/library-tree'
import type { MenuRecord } from '~/kit/overlays/menu-entries'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { isFolder, type LibraryTreeStore } from './library-tree-store'

const { canWrite, isAccountOwner } = permissionHelper

/** What can be done with a library or folder, if there is something. */
export function getNodeMenu(node: LibraryTreeNode): MenuRecord | undefined {
  if (isFolder(node)) return getFolderMenu(node)
  if (!canWrite(node.permission)) return undefined
  const { folder_createFolder: createFolder } = clmLibraryService.getContextMenu('folder-rw')
  return createFolder && { folder_createFolder: createFolder }
}

function getFolderMenu({ permission, parentId, _sharedWithMe }: FolderNode): MenuRecord {
  const { getContextMenu } = clmLibraryService
  if (isAccountOwner()) return getContextMenu('folder-rw')
  if (!canWrite(permission)) return getContextMenu('folder-r')
  if (!_sharedWithMe) return getContextMenu('folder-rw')
  const { folder_delete: remove, ...menu } = getContextMenu('shared-folder-rw')
  // The folder itself belongs to whoever shares it.
  return parentId === placeIds.shared || !remove ? menu : { ...menu, folder_delete: remove }
}

/** New names are typed right in the tree. */
export function runNodeAction(store: LibraryTreeStore, node: LibraryTreeNode, action: string): void {
  if (action === 'folder_createFolder') store.addNewFolderInput(node)
  else if (action === 'folder_rename') store.setFolderEditState(node)
  else if (isFolder(node)) folderActions[action]?.(node)
}
