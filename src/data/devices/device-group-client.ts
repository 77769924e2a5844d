import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { sendForResult } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { sessionService } from '~/platform/session/session-service'
import type { DeviceGroup } from './device'
import { deviceMapper } from './device-mapper'

export const deviceGroupClient = {
  /** Of the current location, unless another is given. */
  getDeviceGroups: (locationId?: string, criteria?: Criteria): Task<ListPage<DeviceGroup>> =>
    readPage(
      address`${base()}/devicegroups`,
      criteriaHelper.withFilters(criteria, {
        locationId: locationId || sessionService.getUserSession().currentNetworkId,
      }),
      deviceMapper.mapDeviceGroup,
    ),
  /** Of all locations. */
  getDeviceGroupsWithoutLocation: (criteria?: Criteria): Task<ListPage<DeviceGroup>> =>
    readPage(address`${base()}/devicegroups`, criteria, deviceMapper.mapDeviceGroup),

  createDeviceGroup: (deviceGroup: object): Task<unknown> =>
    sendForResult({ url: address`${base()}/devicegroups`, method: 'POST', data: deviceGroup }),
  updateDeviceGroup: (id: string, changes: object): Task<unknown> =>
    sendForResult({ url: address`${base()}/devicegroups/${id}`, method: 'PATCH', data: changes }),
  deleteDeviceGroup: (id: string): Task<unknown> =>
    sendForResult({ url: address`${base()}/devicegroups/${id}`, method: 'DELETE' }),
}

const base = configurationService.getDeviceBaseUrl
