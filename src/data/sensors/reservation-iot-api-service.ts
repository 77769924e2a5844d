import { forEachFew } from '~/platform/promises'
import { type Address, address, withQuery } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper, type Criteria, largestPage } from '~/platform/requests/criteria'
import { addressOfPage, mapListPage, type ListPage } from '~/platform/requests/list-page'
import { createOnce, deleteOnce, isWithoutAnswer, saveOnce, unlessDone } from '~/platform/requests/lost-answers'
import { isNotFound, sendOnce } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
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
  /** Registered once, even when its answer is lost and people try again. So is all that is made below. */
  createIotDevice: (data: DeviceRegistration): Task<unknown> => registerOnce(data),
  /** Only what is to be another. Null takes it off its place. */
  updateIotDevice: (
    id: string,
    data: { resourceId?: string | null; selectedFeatures?: DeviceFeature[] },
  ): Task<unknown> => sendOnce({ url: address`${base()}/devices/${id}`, method: 'PATCH', data }),
  deleteIotDevice: (id: string): Task<true> => deleteFrom(address`${base()}/devices/${id}`),
  batchDeleteIotDevices: (deviceIds: string[]): Task<true> =>
    deleteAll(address`${base()}/devices/delete`, { deviceIds }, deviceIds, reservationIotApiService.deleteIotDevice),
  /** The signed-in person may use the devices to which a link leads. */
  registerIotUser: (accessLinkId: string): Task<unknown> =>
    sendOnce({ url: address`${base()}/accesslinks/${accessLinkId}`, method: 'POST' }),

  sensors: {
    /** A hundred at once, unless the criteria say how many. */
    getIotSensorDrivers: (criteria?: Criteria): Task<ListPage<SensorDriver>> =>
      sendOnce<Partial<ListPage<SensorDriver>>>({
        url: withQuery(
          address`${base()}/sensors/drivers`,
          criteriaHelper.constructCriteriaUrl({ ...criteria, limit: criteria?.limit || 100 }),
        ),
      }).map((page) => mapListPage(page, (driver) => driver)),
    getIotSensorDriver: (driverId: string): Task<SensorDriver> =>
      sendOnce({ url: address`${base()}/sensors/drivers/${driverId}` }),
    /** The driver's file was uploaded before. */
    createIotSensorDriver: (driverUrl: string): Task<SensorDriver> => addDriverOnce(driverUrl),
    replaceIotSensorDriver: (driverId: string, updatedDriverUrl: string): Task<unknown> =>
      sendOnce({
        url: address`${base()}/sensors/drivers/${driverId}`,
        method: 'PUT',
        data: { driverUrl: updatedDriverUrl },
      }),
    deleteIotSensorDriver: (driverId: string): Task<true> => deleteFrom(address`${base()}/sensors/drivers/${driverId}`),
    installIotSensorDriver: (driverId: string): Task<unknown> => changeDriver(driverId, 'install'),
    uninstallIotSensorDriver: (driverId: string): Task<unknown> => changeDriver(driverId, 'uninstall'),
    /** Back to the version that the server brought along. */
    revertIotSensorDriver: (driverId: string): Task<unknown> =>
      unlessDone(changeDriver(driverId, 'revert'), async () => {
        const { isReplaced } = await reservationIotApiService.sensors.getIotSensorDriver(driverId)
        return isReplaced ? undefined : true
      }),
    /** The driver's file lies among the library's contents. */
    exportIotSensorDriver: (driverContentId: string): Task<unknown> =>
      sendOnce({ url: address`${configurationService.getLibraryBaseUrl()}/contents/${driverContentId}` }),

    getIotSensorDevices: (criteria?: Criteria): Task<ListPage<SensorDevice>> =>
      sendOnce<Partial<ListPage<SensorDevice>>>({
        url: addressOfPage(address`${base()}/sensors/devices`, criteria),
      }).map((page) => mapListPage(page, (device) => device)),
    getIotSensorDevice: (deviceId: string, criteria?: Criteria): Task<SensorDevice> =>
      sendOnce({
        url: withQuery(address`${base()}/sensors/devices/${deviceId}`, criteriaHelper.constructCriteriaUrl(criteria)),
      }),
    createIotSensorDevice: (data: NewSensorDevice): Task<SensorDevice> => createSensorOnce(data),
    updateIotSensorDevice: (deviceId: string, data: SensorDeviceChange): Task<unknown> =>
      sendOnce({ url: address`${base()}/sensors/devices/${deviceId}`, method: 'PATCH', data }),
    deleteIotSensorDevice: (deviceId: string): Task<true> => deleteFrom(address`${base()}/sensors/devices/${deviceId}`),
    /** `result` has those that were stored, which may be a part of them. Send only the rest again. */
    batchCreateIotSensorDevice: (data: { sensorDevices: NewSensorDevice[] }): Task<{ result?: SensorDevice[] }> =>
      createSensorsOnce(data),
    batchUpdateIotSensorDevice: (data: {
      sensorDevices: (SensorDeviceChange & Pick<SensorDevice, 'id'>)[]
    }): Task<unknown> => sendOnce({ url: address`${base()}/sensors/devices/update`, method: 'PATCH', data }),
    batchDeleteIotSensorDevice: (sensorDeviceIds: string[]): Task<true> =>
      deleteAll(
        address`${base()}/sensors/devices/delete`,
        { sensorDeviceIds },
        sensorDeviceIds,
        reservationIotApiService.sensors.deleteIotSensorDevice,
      ),
  },
}

const registerOnce = saveOnce(
  (data: DeviceRegistration) => sendOnce<unknown>({ url: address`${base()}/devices`, method: 'POST', data }),
  async ({ providerDeviceId, resourceId }) => {
    const criteria = { start: 0, limit: 20, filters: [{ key: 'keywords', value: providerDeviceId }] }
    const { items } = await reservationIotApiService.getIotDevices(criteria)
    return items.find((one) => one.providerDeviceId === providerDeviceId && one.resource?.id === resourceId)
  },
)

/** A new driver is called as its package says, so it is the newest one that nobody has seen arrive. */
const addDriverOnce = createOnce(
  (driverUrl: string) =>
    sendOnce<SensorDriver>({ url: address`${base()}/sensors/drivers`, method: 'POST', data: { driverUrl } }),
  async (_, isNew) => {
    const { items } = await reservationIotApiService.sensors.getIotSensorDrivers({ start: 0, sortBy: '-createdat' })
    return items.find((driver) => !driver.isSystem && isNew(driver))
  },
)

const createSensorOnce = saveOnce(
  (data: NewSensorDevice) => sendOnce<SensorDevice>({ url: address`${base()}/sensors/devices`, method: 'POST', data }),
  async (sensor) => (await findSensors([sensor]))[0],
)

const createSensorsOnce = saveOnce(
  (data: { sensorDevices: NewSensorDevice[] }) =>
    sendOnce<{ result?: SensorDevice[] }>({ url: address`${base()}/sensors/devices/create`, method: 'POST', data }),
  async ({ sensorDevices }) => {
    const result = await findSensors(sensorDevices)
    return result.length > 0 ? { result } : undefined
  },
)

/** Those that the server has already, among the newest of their drivers. */
async function findSensors(wanted: readonly NewSensorDevice[]): Promise<SensorDevice[]> {
  const driverIds = [...new Set(wanted.map(({ driverId }) => driverId))]
  const pages = await Promise.all(
    driverIds.map((driverid) =>
      reservationIotApiService.sensors.getIotSensorDevices(
        criteriaHelper.createCriteria({ start: 0, limit: largestPage, sortBy: '-createdat', filters: { driverid } }),
      ),
    ),
  )
  const known = pages.flatMap(({ items }) => items)
  return wanted.flatMap(
    ({ identifier, driverId, name }) =>
      known.find((one) => one.identifier === identifier && one.driverId === driverId && one.name === name) ?? [],
  )
}

/** Without an answer it is asked for again: what is gone then is deleted. */
const deleteFrom = (url: Address) =>
  deleteOnce(sendOnce({ url, method: 'DELETE' }), () => sendOnce({ url, method: 'DELETE' }).map(() => undefined))

/**
 * The same for many, of which the server deletes all or none. As soon as one is gone, by somebody else or by a try whose
 * answer was lost, the others go one by one.
 */
function deleteAll(url: Address, data: object, ids: string[], deleteOne: (id: string) => Task<true>): Task<true> {
  const send = () => sendOnce({ url, method: 'POST', data }).map((): true => true)
  const deleteOthers = async (failure: unknown): Promise<true | undefined> => {
    if (!isNotFound(failure)) return undefined
    await forEachFew(ids, async (id) => void (await deleteOne(id)))
    return true
  }
  return unlessDone(send(), (failure) =>
    isWithoutAnswer(failure) ? send().catch(deleteOthers) : deleteOthers(failure),
  )
}

const changeDriver = (driverId: string, change: 'install' | 'uninstall' | 'revert') =>
  sendOnce({ url: address`${base()}/sensors/drivers/${driverId}/${change}`, method: 'POST' })

const base = configurationService.getReservationIotUrl
