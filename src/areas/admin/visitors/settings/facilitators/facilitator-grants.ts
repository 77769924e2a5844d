import { translateGatekeeperPermission } from '~/data/visitors/labels'
import { visitorClient } from '~/data/visitors/visitor-client'
import type { GrantKind } from '~/parts/grants/grant'
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import { t } from '~/platform/texts/texts'

const { getGatekeepers, createGatekeeper, patchGatekeeper, deleteGatekeeper, deleteGatekeepers } = visitorClient
const usual = Object.values(VisitorsEnums.GatekeeperPermission)
const permissions = [...usual, ...Object.values(VisitorsEnums.GatekeeperAdvancedPermission)]

/** Who looks after other hosts' visitors. */
export const getFacilitatorGrants = (): GrantKind => ({
  permissions: permissions.map((value) => ({ value, label: translateGatekeeperPermission(value) })),
  usualPermissions: usual,
  getGrants: getGatekeepers,
  createGrant: createGatekeeper,
  patchGrant: patchGatekeeper,
  deleteGrant: deleteGatekeeper,
  deleteGrants: deleteGatekeepers,
  texts: {
    add: t('VISITORS.FACILITATORS.ADD', 'Add facilitator'),
    edit: t('VISITORS.FACILITATORS.TITLE', 'Facilitator'),
    none: t('VISITORS.FACILITATORS.NONE', 'Nobody is facilitator here yet'),
    noneHint: t(
      'VISITORS.FACILITATORS.NONE_HINT',
      'Facilitators look after all visitors of a location, such as at its reception.',
    ),
    failed: t('VISITORS.FACILITATORS.FAILED', 'Error getting gatekeepers'),
    confirmDelete: (name) =>
      t(
        'VISITORS.FACILITATORS.CONFIRM_DELETE',
        'You are about to delete the facilitator {{name}}. Do you want to proceed?',
        { name },
      ),
    confirmDeleteAll: (count) =>
      t(
        'VISITORS.FACILITATORS.CONFIRM_DELETE_ALL',
        'You are about to delete {{count}} facilitators. Do you wish to proceed?',
        { count },
      ),
    deleteAll: t('VISITORS.FACILITATORS.DELETE_ALL', 'Delete Facilitators'),
    notDeleted: t('VISITORS.FACILITATORS.NOT_DELETED', 'Failed to delete the facilitator. Please try again.'),
  },
})
