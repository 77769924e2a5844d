import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { ifFilled } from '~/platform/records'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { type HttpRequest, isRefusal, sendHttpRequest, sendOnce } from '~/platform/requests/request-service'
import { allTasks, createTask, type Task } from '~/platform/requests/task'
import { broadcastMapper } from './broadcast-mapper'
import type {
  BroadcastPermissionChange,
  BroadcastSettings,
  BroadcastUserPermission,
  ServerBroadcastUserPermission,
} from './broadcast-permission'

const { mapBroadcastSettings, mapUserPermission } = broadcastMapper

/** Who may send broadcasts, and to whom. */
export const broadcastSettingsClient = {
  getBroadcastSettings: (): Task<BroadcastSettings> =>
    sendHttpRequest<Partial<BroadcastSettings>>({ url: address`${base()}/settings`, expectedRefusal: 403 }).map(
      mapBroadcastSettings,
    ),
  updateBroadcastSettings: (data: BroadcastSettings): Task<BroadcastSettings> =>
    sendOnce<Partial<BroadcastSettings>>({ url: address`${base()}/settings`, method: 'POST', data }).map(
      mapBroadcastSettings,
    ),

  /** The grants that apply to the signed-in person. The filter `networkid` has those that hold there. */
  getMyPermissions: (criteria?: Criteria): Task<ListPage<BroadcastUserPermission>> =>
    readPage(address`${base()}/userpermissions/me`, criteria, mapUserPermission),
  /**
   * What the signed-in person may do at a location, wherever they have it from: `BroadcastEnums.UserPermissionType`. Those
   * who administer it may do everything, and nobody has to grant it to them.
   */
  getMyPermissionsAt: (networkId: string): Task<string[]> =>
    permissionHelper.isNetworkAdmin(networkId)
      ? createTask(({ resolve }) => resolve(Object.values(BroadcastEnums.UserPermissionType)))
      : allTasks([
          broadcastSettingsClient
            .getMyPermissions(criteriaHelper.createCriteria({ limit: -1, filters: { networkid: networkId } }))
            .map(({ items }) => items.flatMap(({ permissions }) => permissions)),
          getMyPermissionsAsPublisher(),
        ]).map((lists) => [...new Set(lists.flat())]),

  getUserPermissions: (criteria?: Criteria): Task<ListPage<BroadcastUserPermission>> =>
    readPage(address`${base()}/userpermissions`, criteria, mapUserPermission),
  createUserPermission: (data: BroadcastPermissionChange) =>
    saveGrant({ url: address`${base()}/userpermissions`, method: 'POST', data }),
  patchUserPermission: (id: string, data: BroadcastPermissionChange) =>
    saveGrant({ url: address`${base()}/userpermissions/${id}`, method: 'PATCH', data }),
  deleteUserPermission: (id: string): Task<unknown> =>
    sendOnce({ url: address`${base()}/userpermissions/${id}`, method: 'DELETE' }),
  deleteUserPermissions: (ids: string[]): Task<unknown> =>
    sendOnce({ url: address`${base()}/userpermissions/batchdelete`, method: 'POST', data: { userPermissionIds: ids } }),
}

const base = configurationService.getBroadcastsUrl

/** What an owner lets everybody do who publishes on channels. Where nobody else may read that, the server decides. */
const getMyPermissionsAsPublisher = (): Task<readonly string[]> =>
  createTask(({ resolve }) => {
    if (!permissionHelper.isChannelPublisher()) return resolve([])
    const reading = broadcastSettingsClient.getBroadcastSettings()
    resolve(
      reading.then(
        ({ publisherPermission }) => publishersMay[publisherPermission],
        (failure: unknown) => {
          if (isRefusal(failure)) return publishersMay.FullAccess
          throw failure
        },
      ),
    )
    return reading.cancel
  })

const { CanTargetToDevice, CanTargetToUser } = BroadcastEnums.UserPermissionType
const publishersMay: Readonly<Record<BroadcastSettings['publisherPermission'], readonly string[]>> = {
  NoAccess: [],
  CanTargetDevices: [CanTargetToDevice],
  CanTargetUsers: [CanTargetToUser],
  FullAccess: [CanTargetToDevice, CanTargetToUser],
}

const saveGrant = (request: HttpRequest): Task<BroadcastUserPermission | null> =>
  sendOnce<ServerBroadcastUserPermission>(request).map(ifFilled(mapUserPermission))
