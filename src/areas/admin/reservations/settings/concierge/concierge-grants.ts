import { conciergeClient } from '~/data/reservations/people/concierge-client'
import type { GrantKind } from '~/parts/grants/grant'
import { t } from '~/platform/texts/texts'

const { getConcierges, createUserPermission, patchConcierge, deleteConcierge, batchDeleteConcierges } = conciergeClient

const permissions: readonly string[] = ['Create', 'Edit', 'Cancel']

const translateConciergePermission = (permission: string): string =>
  ({
    Create: t('RESERVATIONS.CONCIERGE.CREATE', 'Reserve for others'),
    Edit: t('RESERVATIONS.CONCIERGE.EDIT', 'Change'),
    Cancel: t('RESERVATIONS.CONCIERGE.CANCEL', 'Cancel'),
  })[permission] ?? permission

/** Who looks after other people's reservations. */
export const getConciergeGrants = (): GrantKind => ({
  permissions: permissions.map((value) => ({ value, label: translateConciergePermission(value) })),
  usualPermissions: permissions,
  withoutPermissions: t('RESERVATIONS.CONCIERGE.ONLY_LOOK', 'With none of them, they see all reservations there.'),
  isListedByLocation: true,
  getGrants: getConcierges,
  createGrant: (grant) => createUserPermission({ ...grant, role: 'Concierge' }),
  patchGrant: patchConcierge,
  deleteGrant: deleteConcierge,
  deleteGrants: batchDeleteConcierges,
  texts: {
    add: t('RESERVATIONS.CONCIERGE.ADD', 'Add concierge'),
    edit: t('RESERVATIONS.CONCIERGE.TITLE', 'Concierge'),
    none: t('RESERVATIONS.CONCIERGE.NONE', 'Nobody is concierge here yet'),
    noneHint: t('RESERVATIONS.CONCIERGE.NONE_HINT', 'Concierges reserve for others, such as at a reception.'),
    failed: t('RESERVATIONS.CONCIERGE.FAILED', 'Error getting concierges'),
    confirmDelete: (name) =>
      t(
        'RESERVATIONS.CONCIERGE.CONFIRM_DELETE',
        'You are about to delete the concierge {{name}}. Do you want to proceed?',
        { name },
      ),
    confirmDeleteAll: (count) =>
      t(
        'RESERVATIONS.CONCIERGE.CONFIRM_DELETE_ALL',
        'You are about to delete {{count}} concierges. Do you wish to proceed?',
        { count },
      ),
    deleteAll: t('RESERVATIONS.CONCIERGE.DELETE_ALL', 'Delete Concierges'),
    notDeleted: t('RESERVATIONS.CONCIERGE.NOT_DELETED', 'Failed to delete the concierges. Please try again.'),
  },
})
