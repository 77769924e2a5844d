import { ifFilled } from '~/platform/records'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { sendForResult, sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { DeviceProperty, PropertyChange } from './device-configuration'

/** Properties that aren't named stay as they are, unless the whole list is to be overwritten. */
export const devicePropertyClient = {
  getDeviceProperty: (deviceId: string, key: string): Task<DeviceProperty | null> =>
    sendHttpRequest<DeviceProperty>({ url: address`${locations()}/devices/${deviceId}/properties?key=${key}` }).map(
      ifFilled((property) => property),
    ),
  getDeviceProperties: (deviceId: string, criteria?: Criteria): Task<ListPage<DeviceProperty>> =>
    readPage<DeviceProperty>(address`${locations()}/devices/${deviceId}/properties`, criteria),

  upsertDeviceProperties: (deviceId: string, properties: readonly PropertyChange[], overwrite = false): Task<unknown> =>
    sendForResult({
      url: address`${locations()}/devices/${deviceId}/properties`,
      method: 'PUT',
      data: { properties, mode: modeOf(overwrite) },
    }),
  batchUpsertDeviceProperties: (
    deviceIds: readonly string[],
    properties: readonly PropertyChange[],
    overwrite = false,
  ): Task<unknown> =>
    sendForResult({
      url: address`${locations()}/devices/properties`,
      method: 'PUT',
      data: { deviceIds, properties, mode: modeOf(overwrite) },
    }),

  deleteDeviceProperties: (deviceId: string, keys: readonly string[]): Task<unknown> =>
    sendForResult({
      url: address`${locations()}/devices/${deviceId}/properties/delete`,
      method: 'POST',
      data: { keys },
    }),
}

const modeOf = (overwrite: boolean) => (overwrite ? 'Overwrite' : 'Merge')
const locations = configurationService.getNetworkBaseUrl
