import { visitorClient } from '~/data/visitors/visitor-client'
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { criteriaHelper } from '~/platform/requests/criteria'

/** Whether somebody cares for the visitors of others too, as at a reception. Without an answer they see their own. */
export async function seesAllVisits(): Promise<boolean> {
  const targetIds = permissionHelper.getCurrentUserId()
  if (!targetIds) return false
  try {
    const { items } = await visitorClient.getGatekeepers(criteriaHelper.withFilters({}, { targetIds }))
    return items.some(({ permissions }) =>
      permissions.includes(VisitorsEnums.GatekeeperPermission.ViewAllEventsAtLocation),
    )
  } catch {
    return false
  }
}
