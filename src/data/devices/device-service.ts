import type { AnalyticsQuery, AnalyticsRangeResult } from '~/data/analytics/analytics-query'
import type { RuleSearch } from '~/data/targets/rule-search'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { ifFilled } from '~/platform/records'
import { address, withQuery } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper, type Criteria, type Filters } from '~/platform/requests/criteria'
import { mapListPage, readPage, type ListPage } from '~/platform/requests/list-page'
import { deleteOnce } from '~/platform/requests/lost-answers'
import { sendChange, sendForResult, sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { Device, ServerDevice } from './device'
import { deviceBatchClient } from './device-batch'
import type { DeviceConfig } from './device-configuration'
import { announcingDevices } from './device-events'
import { deviceGroupClient } from './device-group-client'
import { deviceIntegrationClient } from './device-integration-client'
import { deviceMapper } from './device-mapper'
import { devicePropertyClient } from './device-property-client'
import type { DeviceLocationStatus, DeviceScreenshot, DeviceStatusItem } from './device-status'

const { DeviceDelete, DeviceUpdate } = ConsoleEventEnums.Devices

/** The displays of the organisation, and the players behind them. Single ones are read from the location service. */
export const deviceService = {
  ...deviceGroupClient,
  ...devicePropertyClient,
  ...deviceIntegrationClient,
  ...deviceBatchClient,

  /** Answers what the server says. `networkService.getDevices` makes records of it. */
  getDevices: (query?: Filters): Task<unknown> =>
    sendHttpRequest({ url: withQuery(address`${base()}`, criteriaHelper.createQueryParamsURL(query)) }),
  getDevice: (id: string): Task<Device | null> =>
    sendHttpRequest<ServerDevice>({ url: address`${locations()}/devices/${id}` }).map(ifFilled(deviceMapper.mapDevice)),
  /** Those whom targeting rules reach. */
  getDevicesByRule: (search: RuleSearch): Task<ListPage<Device>> =>
    sendHttpRequest<ListPage<ServerDevice>>({
      url: address`${base()}/rules/search`,
      method: 'POST',
      data: search,
    }).map((page) => mapListPage(page, deviceMapper.mapDevice)),
  /** The tags that devices of a location have. */
  getDevicesTags: (query?: { locationId?: string | number; includesublocations?: boolean }): Task<ListPage<string>> =>
    sendHttpRequest<ListPage<string>>({
      url: withQuery(address`${base()}/tags`, criteriaHelper.createQueryParamsURL(query)),
    }).map((page) => mapListPage(page, (tag) => tag)),
  /** The platforms that this organisation's server knows, such as "android". */
  getDeviceTypes: (): Task<string[]> => sendHttpRequest({ url: address`${base()}/devicetypes` }),

  getDeviceScreenCapture: (deviceId: string): Task<DeviceScreenshot | null> =>
    sendHttpRequest<DeviceScreenshot>({ url: address`${locations()}/devices/${deviceId}/screencapture` }).map(
      ifFilled((capture) => capture),
    ),
  getDeviceConfig: (id: string): Task<DeviceConfig | null> =>
    sendHttpRequest<DeviceConfig>({ url: address`${base()}/${id}/configuration` }).map(ifFilled((config) => config)),
  /** Changes the given parts. Rejects when the server hasn't taken them over. */
  updateDeviceConfig: (deviceId: string, config: Partial<DeviceConfig>): Task<true> =>
    sendForResult({ url: address`${base()}/${deviceId}/configuration`, method: 'PUT', data: config })
      .map((result) => (result === true ? result : Promise.reject()))
      .map(announcingDevices(DeviceUpdate, [deviceId])),
  /** Sets the same on several devices. */
  updateDeviceConfigBatch: (config: DeviceConfig & { targets: { id: string; type: 'Device' }[] }): Task<unknown> =>
    sendChange({ url: address`${locations()}/devices/configuration`, method: 'POST', data: config }).map(
      announcingDevices(
        DeviceUpdate,
        config.targets.map(({ id }) => id),
      ),
    ),

  /** Changes the given fields. The empty id takes a device out of its group. */
  updateDevice: (device: { id: string; networkId?: string; deviceGroupId?: string }): Task<unknown> =>
    sendForResult({ url: address`${base()}/${device.id}`, method: 'PUT', data: device }).map(
      announcingDevices(DeviceUpdate, [device.id]),
    ),

  /** Starts a device again. */
  resetDevice: (deviceId: string): Task<unknown> =>
    sendChange({
      url: address`${locations()}/devices/${deviceId}/status`,
      method: 'PUT',
      data: { status: 'Offline' },
    }).map(announcingDevices(DeviceUpdate, [deviceId])),
  unregisterDevice: (deviceId: string): Task<unknown> =>
    deleteOnce(sendForResult({ url: address`${locations()}/devices/${deviceId}`, method: 'DELETE' }), () =>
      deviceService.getDevice(deviceId),
    ).map(announcingDevices(DeviceDelete, [deviceId])),

  getLocationStatus: (criteria?: Criteria): Task<ListPage<DeviceLocationStatus>> =>
    readPage(address`${base()}/locationstatuses`, criteria, deviceMapper.mapDeviceLocation),
  getDeviceStatus: (criteria?: Criteria): Task<ListPage<DeviceStatusItem>> =>
    readPage(address`${base()}/devicestatuses`, criteria, deviceMapper.mapDeviceStatus),
  /** How many came in each of some spans of time, in their order; by their model where that is asked for. */
  getRegisteredDevicesReport: (query: AnalyticsQuery): Task<AnalyticsRangeResult[]> =>
    sendHttpRequest<{ results?: AnalyticsRangeResult[] }>({
      url: address`${base()}/registereddevices/pivotreports`,
      method: 'POST',
      data: query,
    }).map(({ results = [] }) => results),
}

const base = configurationService.getDeviceBaseUrl
const locations = configurationService.getNetworkBaseUrl
