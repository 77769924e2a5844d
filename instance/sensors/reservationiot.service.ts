import type {
  DeviceFeature,
  DeviceRegistration,
  SensorDevice as ShownDevice,
  SensorDriver as ShownDriver,
} from '~/data/sensors/sensor'
import { collection } from '../core/collection'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import { type Call, defineService, withBody } from '../core/service'
import { newRecord } from '../core/table'
import { findSentFile } from '../workspaces/workspace'
import { administers, withLocationsAbove } from '../locations/location-tree'
import { findResource } from '../places/resource'
import './access-link'
import type { SensorDevice, SensorDriver } from './sensor-device'

const mayChangeDrivers = (_: unknown, { me }: Call) => hasRight(me, 'reservations.rw')

const drivers = collection('sensorDrivers', {
  show: (driver): ShownDriver => driver,
  filters: {
    keyword: ({ name }, [text = '']) => name.toLowerCase().includes(text.toLowerCase()),
    status: ({ isInstalled }, [status]) => isInstalled === (status === 'Installed'),
  },
  mayChange: mayChangeDrivers,
  create: readDriver,
})

const sensors = collection('sensorDevices', {
  show: (device, { data }): ShownDevice => ({
    ...device,
    driver: data.sensorDrivers.find(device.driverId),
    location: data.locations.find(device.locationId),
    resource: findResource(device.parentId, data),
    lastEvent: new Date().toISOString(),
  }),
  filters: {
    keyword: ({ name, identifier }, [text = '']) => `${name} ${identifier}`.toLowerCase().includes(text.toLowerCase()),
    locationId: ({ locationId }, ids, { data, query }) =>
      (query.includesublocations === 'true' ? withLocationsAbove(locationId, data) : [locationId]).some((id) =>
        ids.includes(id),
      ),
  },
  mayChange: ({ locationId }, { me, data }) => administers(me, locationId, data),
  settable: [
    'name',
    'identifier',
    'description',
    'driverId',
    'locationId',
    'manufacturer',
    'model',
    'serialNumber',
    'parentId',
    'parentType',
  ],
  create: (sent): SensorDevice => ({
    ...newRecord(),
    name: '',
    identifier: '',
    driverId: '',
    locationId: '',
    usual: {},
    ...sent,
  }),
})

const iotDevices = collection('iotDevices', {
  show: ({ resourceId, ...device }, { data }) => {
    const place = findResource(resourceId, data)
    return {
      ...device,
      resource: place && {
        id: place.id,
        name: place.name,
        floorName: data.floors.find(place.floorId)?.name,
        networkName: data.locations.find(place.locationId)?.name,
      },
    }
  },
  filters: {
    keywords: ({ providerDeviceId }, [text = '']) => providerDeviceId.toLowerCase().includes(text.toLowerCase()),
    locationIds: ({ policyLocationId }, ids, { data }) =>
      withLocationsAbove(policyLocationId, data).some((id) => ids.includes(id)),
  },
  mayChange: ({ policyLocationId = '' }, { me, data }) => administers(me, policyLocationId, data),
  create: (sent, { data, body }) => {
    const { resourceId, providerDeviceId, providerType } = body<DeviceRegistration>()
    const place = findResource(resourceId, data)
    return { ...newRecord(), ...sent, providerDeviceId, providerType, policyLocationId: place?.locationId }
  },
})

/** Sensors at places, and devices there that people can switch. */
export const service = defineService({
  collections: { '/devices': iotDevices, '/sensors/drivers': drivers, '/sensors/devices': sensors },
  operations: {
    'GET /devices/features': (): DeviceFeature[] => [
      { label: 'Light', providerReference: 'light' },
      { label: 'Blinds', providerReference: 'blinds' },
      { label: 'Heating', providerReference: 'heating' },
    ],
    'POST /devices/delete': (call) => removeAll(call.body<{ deviceIds: string[] }>().deviceIds, iotDevices, call),
    /** From now on the person may switch what the link is for. */
    'POST /accesslinks/:id': ({ data, me, params }) => {
      const { id, personIds } = data.accessLinks.get(params.id)
      data.accessLinks.change(id, { personIds: [...new Set([...personIds, me.id])] })
    },

    'PUT /sensors/drivers/:id': (call) => {
      const { id, isSystem } = changeable(call)
      return call.data.sensorDrivers.change(id, { ...readFile(call), isReplaced: isSystem })
    },
    'POST /sensors/drivers/:id/install': (call) =>
      call.data.sensorDrivers.change(changeable(call).id, { isInstalled: true }),
    'POST /sensors/drivers/:id/uninstall': (call) =>
      call.data.sensorDrivers.change(changeable(call).id, { isInstalled: false }),
    'POST /sensors/drivers/:id/revert': (call) => {
      const { id, isReplaced } = changeable(call)
      if (!isReplaced) throw new Refusal(400, 'It’s the version that we brought along.')
      return call.data.sensorDrivers.change(id, { isReplaced: false })
    },

    'POST /sensors/devices/create': (call) => ({
      result: call
        .body<{ sensorDevices: object[] }>()
        .sensorDevices.map((sent) => sensors.operations['POST /']?.(withBody(call, sent))),
    }),
    'PATCH /sensors/devices/update': (call) => ({
      result: call
        .body<{ sensorDevices: { id: string }[] }>()
        .sensorDevices.map(({ id, ...sent }) =>
          sensors.operations['PATCH /:id']?.(withBody({ ...call, params: { id } }, sent)),
        ),
    }),
    'POST /sensors/devices/delete': (call) =>
      removeAll(call.body<{ sensorDeviceIds: string[] }>().sensorDeviceIds, sensors, call),
  },
})

/** All or none of them. */
const removeAll = (ids: string[], { operations }: typeof iotDevices | typeof sensors, call: Call) =>
  operations['DELETE /']?.(withBody(call, ids))

function changeable(call: Call): SensorDriver {
  const driver = call.data.sensorDrivers.get(call.params.id)
  if (!mayChangeDrivers(driver, call)) throw new Refusal(403)
  return driver
}

function readDriver(_: unknown, call: Call): SensorDriver {
  return { ...newRecord(), isInstalled: false, isSystem: false, isReplaced: false, ...readFile(call) }
}

/** The driver's name is that of its file. */
function readFile({ data, body }: Call): Pick<SensorDriver, 'name' | 'downloadUrl'> {
  const { driverUrl } = body<{ driverUrl: string }>()
  const file = findSentFile(driverUrl, data)
  if (!file) throw new Refusal(400, 'There is no such file.')
  return { name: file.name.replace(/\.[^.]+$/, ''), downloadUrl: driverUrl }
}
