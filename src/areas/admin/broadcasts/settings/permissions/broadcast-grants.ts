import { broadcastSettingsClient } from '~/data/broadcasts/broadcast-settings-client'
import type { GrantKind } from '~/parts/grants/grant'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { t } from '~/platform/texts/texts'

const { getUserPermissions, createUserPermission, patchUserPermission, deleteUserPermission, deleteUserPermissions } =
  broadcastSettingsClient
const { CanTargetToUser, CanTargetToDevice, CanCreateCriticalBroadcast } = BroadcastEnums.UserPermissionType

/** Who sends broadcasts without administering a location. */
export const getBroadcastGrants = (): GrantKind => ({
  permissions: [
    { value: CanTargetToUser, label: t('BROADCASTS.PERMISSIONS.USERS', 'Target users') },
    { value: CanTargetToDevice, label: t('BROADCASTS.PERMISSIONS.DEVICES', 'Target devices') },
    {
      value: CanCreateCriticalBroadcast,
      label: t('BROADCASTS.PERMISSIONS.CRITICAL', 'Create critical broadcasts'),
      hint: t('BROADCASTS.PERMISSIONS.CRITICAL_HINT', 'They cover everything else.'),
    },
  ],
  getGrants: getUserPermissions,
  createGrant: createUserPermission,
  patchGrant: patchUserPermission,
  deleteGrant: deleteUserPermission,
  deleteGrants: deleteUserPermissions,
  texts: {
    add: t('BROADCASTS.PERMISSIONS.ADD', 'Add permission'),
    edit: t('BROADCASTS.PERMISSIONS.TITLE', 'Broadcast permission'),
    none: t('BROADCASTS.PERMISSIONS.NONE', 'Only administrators send broadcasts here'),
    noneHint: t('BROADCASTS.PERMISSIONS.NONE_HINT', 'Allow it to others too, such as a reception.'),
    failed: t('BROADCASTS.PERMISSIONS.FAILED', 'Error getting user permissions'),
    confirmDelete: (names) =>
      t(
        'BROADCASTS.PERMISSIONS.CONFIRM_DELETE',
        'You are about to delete permissions for {{names}}. Do you wish to proceed?',
        { names },
      ),
    confirmDeleteAll: (count) =>
      t(
        'BROADCASTS.PERMISSIONS.CONFIRM_DELETE_ALL',
        'You are about to delete {{count}} broadcast permissions. Do you wish to proceed?',
        { count },
      ),
    deleteAll: t('COMMON.ACTIONS.DELETE', 'Delete'),
    notDeleted: t(
      'BROADCASTS.PERMISSIONS.NOT_DELETED',
      'Failed to delete the broadcast permissions. Please try again.',
    ),
  },
})
