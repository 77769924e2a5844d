import { FolderPen, Eye } from 'lucide-react'
import { modalHelper } from '~/data/dialogs/modal-helper'
import { userActions } from '~/data/users/user-actions'
import { userAdminService } from '~/data/users/user-admin-service'
import { userDialogs } from '~/data/users/user-dialogs'
import type { UserGroup } from '~/data/users/user-group'
import { canEditUser, isMyUserGroup } from '~/data/users/user-roles'
import type { MenuEntry } from '~/kit/overlays/menu-entries'
import { deleteAction, editAction } from '~/parts/records/usual-actions'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { saveBatch } from '../editors/places/save-batch'

/** What can be done with a group. Nobody deletes one that they belong to. */
export function getUserGroupMenu(group: UserGroup): MenuEntry[] {
  if (!canEditUser(group)) return [{ value: 'edit', label: t('COMMON.ACTIONS.VIEW', 'View'), icon: Eye }]
  return [
    editAction(),
    { value: 'rename', label: t('COMMON.ACTIONS.RENAME', 'Rename'), icon: FolderPen },
    ...(isMyUserGroup(group) ? [] : [deleteAction()]),
  ]
}

/** Answers whether the group is gone. */
export async function actOnGroup(action: string, group: UserGroup): Promise<boolean> {
  try {
    if (action === 'edit') {
      const answer = await userDialogs.openEditUserGroupModal(group)
      return 'operation' in answer
    }
    if (action === 'rename') await renameUserGroup(group)
    if (action !== 'delete') return false
    await userActions.deleteUserGroup(group)
    return true
  } catch {
    // People have changed their mind, or know already what went wrong.
    return false
  }
}

/** For a group that has nobody yet. */
export async function choosePeopleFor(groupId: string): Promise<void> {
  const people: { id: string; name: string }[] = []
  try {
    await modalHelper.openUserPicker({ selectedItems: people, options: { type: 'user' } })
  } catch {
    return
  }
  if (people.length === 0) return
  await saveBatch(
    people,
    userAdminService.updateUserMemberships({
      userIds: people.map(({ id }) => id),
      usergroupIdsToAdd: [groupId],
      usergroupIdsToRemove: [],
    }),
    t('USERS.GROUPS.MEMBERS_FAILED', 'Failed to save memberships. Please try again'),
  )
}

const renameUserGroup = ({ id, name }: UserGroup) =>
  modalHelper.openRenameModal({
    name,
    options: {
      title: t('COMMON.ACTIONS.RENAME', 'Rename'),
      placeholder: t('USERS.GROUPS.NAME', 'Enter user group name here'),
      maxLength: 100,
      async callback(typed) {
        if (typed === name) return
        await userAdminService.patchUserGroup({ id, name: typed })
        notificationHelper.showSuccess()
      },
    },
  })
