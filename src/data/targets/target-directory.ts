import type { DeviceDirectoryItem } from '~/data/locations/device-directory'
import { networkService } from '~/data/locations/network-service'
import type { UserDirectoryItem } from '~/data/users/user-directory'
import { userService } from '~/data/users/user-service'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { type Criteria, type FilterValue, criteriaHelper } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'
import type { Task } from '~/platform/requests/task'

export interface DeviceTargetOptions {
  /** "device", "devicegroup" and "network", separated by commas. All of them when missing. */
  type?: string
  /** Also what belongs to the locations below the current one. */
  includeSubnetworks?: boolean
  /** "multiple" leaves out the devices to which nobody can publish. */
  publishMode?: string | null
  /** In place of the current one. */
  locationId?: string
}

/** What rules for displays can name at a location. A filter for "type" goes before that of the options. */
export const findDeviceTargets = (
  criteria: Criteria,
  { type = 'device,devicegroup,network', includeSubnetworks, publishMode, locationId }: DeviceTargetOptions = {},
): Task<ListPage<DeviceDirectoryItem>> =>
  networkService.getDeviceDirectories(
    criteriaHelper.withFilters(criteria, {
      type: criteriaHelper.getFilterValue(criteria, 'type', type),
      includesourceobject: 'true',
      includesubnetworks: includeSubnetworks,
      publishmode: publishMode,
    }),
    locationId,
  )

export interface UserTargetOptions {
  /** "user", "usergroup" or both, separated by a comma. Both when missing. */
  type?: string
  requiresEmail?: boolean
  /** Only people with one of these roles, such as "NetworkAdmin", in these locations. */
  roles?: string | string[]
  roleScopeNetworkIds?: string | string[]
  statuses?: string[]
  /** The right that the signed-in person needs on them: "r" or "rw". */
  minPermission?: string
  /** Only whoever belongs there, or to a location below it. */
  locationId?: string
}

/** People and user groups that rules can name. */
export const findUserTargets = (
  criteria: Criteria,
  { type, requiresEmail, roles, roleScopeNetworkIds, statuses, minPermission, locationId }: UserTargetOptions = {},
): Task<ListPage<UserDirectoryItem>> =>
  userService.getUserDirectories(
    criteriaHelper.withFilters(criteria, {
      type: criteriaHelper.getFilterValue(criteria, 'type', onlyKindOf(type)),
      includesourceobject: 'true',
      requiresemail: requiresEmail,
      roles,
      rolescopenetworkids: roleScopeNetworkIds,
      statuses,
      minpermission: minPermission,
      networkids: locationId || undefined,
      includesubnetworksusers: locationId ? true : undefined,
    }),
  )

function onlyKindOf(type: string | undefined): FilterValue {
  if (type === 'user') return RAZEnums.UserDirectoryType.User
  return type === 'usergroup' ? RAZEnums.UserDirectoryType.Group : undefined
}
