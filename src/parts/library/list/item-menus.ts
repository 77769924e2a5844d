import type { Content } from '~/data/library/content'
import type { Folder } from '~/data/library/library'
import type { LibraryItem } from '~/data/library/library'
import { getContextMenu } from '~/data/library/library-menu'
import { placeIds } from '~/data/library/library-places'
import type { MenuGroup } from '~/kit/overlays/menu-entries'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { isTopOfShared, parentIdOf } from './list-place'
import type { ShownNode } from './shown-node'

const { canWrite, isAccountOwner } = permissionHelper

type Menu = ReturnType<typeof getContextMenu>

export function getContentMenu(content: Content, node: ShownNode): MenuGroup[] {
  const menu = getContextMenu(canWrite(content.permission) ? 'content-rw' : 'content-r')
  if (parentIdOf(content) === node.id) delete menu.content_browseToFolder
  return toGroups(menu, node)
}

export function getFolderMenu(folder: Folder, node: ShownNode): MenuGroup[] {
  return toGroups(getContextMenu(folderMenuType(folder, node)), node)
}

function folderMenuType({ permission }: Folder, node: ShownNode) {
  if (isAccountOwner()) return 'folder-rw'
  if (!canWrite(permission)) return 'folder-r'
  return isShared(node) ? 'shared-folder-rw' : 'folder-rw'
}

/** For several things together. */
export function getBatchMenu(items: readonly LibraryItem[], node: ShownNode): MenuGroup[] {
  const hasFolders = items.some((item) => item._dtoType === 'libraryFolder')
  const hasContents = items.some((item) => item._dtoType === 'libraryContent')
  const letters = items.every(({ permission }) => canWrite(permission)) ? 'rw' : 'r'
  const menu = getContextMenu(
    hasFolders && hasContents
      ? `batch-content-folder-${letters}`
      : hasContents
        ? `batch-content-${letters}`
        : letters === 'rw' && isShared(node) && !isAccountOwner()
          ? 'batch-shared-folder-rw'
          : `batch-folder-${letters}`,
  )
  if (Object.values<string>(placeIds).includes(node.id)) dropAction(menu, 'moveToNewFolder')
  return toGroups(menu, node)
}

const isShared = (node: ShownNode) => isTopOfShared(node) || node._sharedWithMe === true

/** What deletes stands apart, at the end. */
function toGroups(menu: Menu, node: ShownNode): MenuGroup[] {
  if (isTopOfShared(node)) {
    dropAction(menu, 'move')
    if (!isAccountOwner()) dropAction(menu, 'delete')
  }
  const entries = Object.entries(menu).map(([value, { name, icon }]) => ({
    value,
    label: name,
    icon,
    isNegative: value.endsWith('_delete'),
  }))
  return [
    { items: entries.filter(({ isNegative }) => !isNegative) },
    { items: entries.filter(({ isNegative }) => isNegative), insertDivider: true },
  ]
}

function dropAction(menu: Menu, action: string): void {
  for (const key of Object.keys(menu)) if (key.endsWith(`_${action}`)) delete menu[key]
}
