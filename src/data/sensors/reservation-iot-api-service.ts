import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { addressOfPage, mapListPage, type ListPage } from '~/platform/requests/list-page'
import { sendOnce } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { withQuery } from '~/platform/requests/address'
import type {
  DeviceFeature,
  DeviceRegistration,
  IotDevice,
  NewSensorDevice,
  SensorDevice,
  SensorDeviceChange,
  SensorDriver,
} from './sensor'

/** Devices that measure or control something at a place, and the drivers by which the server reads them. */
export const reservationIotApiService = {
  getIotDevices: (criteria: Criteria = {}): Task<ListPage<IotDevice>> =>
    sendOnce<Partial<ListPage<IotDevice>> | ''>({
      url: withQuery(address`${base()}/devices`, criteriaHelper.constructCriteriaUrl(criteria)),
    }).map((page) => ({ ...mapListPage(page, (device) => device), limit: criteria.limit, start: criteria.start })),
  getIotDevicesFeatures: (providerDeviceId: string, providerType: string): Task<DeviceFeature[]> =>
    sendOnce({
      url: address`${base()}/devices/features?providerdeviceid=${providerDeviceId}&providertype=${providerType}`,
    }),
  createIotDevice: (data: DeviceRegistration): Task<unknown> =>
    sendOnce({ url: address`${base()}/devices`, method: 'POST', data }),
  updateIotDevice: (id: string, data: Partial<DeviceRegistration & IotDevice>): Task<unknown> =>
    sendOnce({ url: address`${base()}/devices/${id}`, method: 'PATCH', data }),
  deleteIotDevice: (id: string): Task<unknown> => sendOnce({ url: address`${base()}/devices/${id}`, method: 'DELETE' }),
  batchDeleteIotDevices: (deviceIds: string[]): Task<unknown> =>
    sendOnce({ url: address`${base()}/devices/delete`, method: 'POST', data: { deviceIds } }),
  /** The signed-in person may use the devices to which a link leads. */
  registerIotUser: (accessLinkId: string): Task<unknown> =>
    sendOnce({ url: address`${base()}/accesslinks/${accessLinkId}`, method: 'POST' }),

  sensors: {
    /** A hundred at once, unless the criteria say how many. */
    getIotSensorDrivers: (criteria?: Criteria): Task<ListPage<SensorDriver>> =>
      sendOnce({
        url: withQuery(
          address`${base()}/sensors/drivers`,
          criteriaHelper.constructCriteriaUrl({ ...criteria, limit: criteria?.limit || 100 }),
        ),
      }),
    getIotSensorDriver: (driverId: string): Task<SensorDriver> =>
      sendOnce({ url: address`${base()}/sensors/drivers/${driverId}` }),
    /** The driver's file was uploaded before. */
    createIotSensorDriver: (driverUrl: string): Task<unknown> =>
      sendOnce({ url: address`${base()}/sensors/drivers`, method: 'POST', data: { driverUrl } }),
    replaceIotSensorDriver: (driverId: string, updatedDriverUrl: string): Task<unknown> =>
      sendOnce({
        url: address`${base()}/sensors/drivers/${driverId}`,
        method: 'PUT',
        data: { driverUrl: updatedDriverUrl },
      }),
    deleteIotSensorDriver: (driverId: string): Task<unknown> =>
      sendOnce({ url: address`${base()}/sensors/drivers/${driverId}`, method: 'DELETE' }),
    installIotSensorDriver: (driverId: string): Task<unknown> => changeDriver(driverId, 'install'),
    uninstallIotSensorDriver: (driverId: string): Task<unknown> => changeDriver(driverId, 'uninstall'),
    /** Back to the version that the server brought along. */
    revertIotSensorDriver: (driverId: string): Task<unknown> => changeDriver(driverId, 'revert'),
    /** The driver's file lies among the library's contents. */
    exportIotSensorDriver: (driverContentId: string): Task<unknown> =>
      sendOnce({ url: address`${configurationService.getLibraryBaseUrl()}/contents/${driverContentId}` }),

    getIotSensorDevices: (criteria?: Criteria): Task<ListPage<SensorDevice>> =>
      sendOnce({
        url: addressOfPage(address`${base()}/sensors/devices`, criteria),
      }),
    getIotSensorDevice: (deviceId: string, criteria?: Criteria): Task<SensorDevice> =>
      sendOnce({
        url: withQuery(address`${base()}/sensors/devices/${deviceId}`, criteriaHelper.constructCriteriaUrl(criteria)),
      }),
    createIotSensorDevice: (data: NewSensorDevice): Task<unknown> =>
      sendOnce({ url: address`${base()}/sensors/devices`, method: 'POST', data }),
    updateIotSensorDevice: (deviceId: string, data: SensorDeviceChange): Task<unknown> =>
      sendOnce({ url: address`${base()}/sensors/devices/${deviceId}`, method: 'PATCH', data }),
    deleteIotSensorDevice: (deviceId: string): Task<unknown> =>
      sendOnce({ url: address`${base()}/sensors/devices/${deviceId}`, method: 'DELETE' }),
    /** Has worked when `result` isn't empty. */
    batchCreateIotSensorDevice: (data: { sensorDevices: NewSensorDevice[] }): Task<{ result?: SensorDevice[] }> =>
      sendOnce({ url: address`${base()}/sensors/devices/create`, method: 'POST', data }),
    batchUpdateIotSensorDevice: (data: {
      sensorDevices: (SensorDeviceChange & Pick<SensorDevice, 'id'>)[]
    }): Task<unknown> => sendOnce({ url: address`${base()}/sensors/devices/update`, method: 'PATCH', data }),
    batchDeleteIotSensorDevice: (sensorDeviceIds: string[]): Task<unknown> =>
      sendOnce({ url: address`${base()}/sensors/devices/delete`, method: 'POST', data: { sensorDeviceIds } }),
  },
}

const changeDriver = (driverId: string, change: 'install' | 'uninstall' | 'revert') =>
  sendOnce({ url: address`${base()}/sensors/drivers/${driverId}/${change}`, method: 'POST' })

const base = configurationService.getReservationIotUrl
