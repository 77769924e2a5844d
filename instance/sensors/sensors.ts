import type { SensorDevice as ShownDevice } from '~/data/sensors/sensor'
import { allOrNothing } from '../core/batch'
import { collection } from '../core/collection'
import { minute } from '../core/clocks'
import { numberOf } from '../core/ids'
import { Refusal } from '../core/refusal'
import { type Call, type OpenCall, type Operations, withBody } from '../core/service'
import { newRecord, omit, pick } from '../core/table'
import { administers, administersEverything, withLocationsAbove } from '../locations/location-tree'
import { findResource } from '../places/resource'
import { keyOfDriver, showDriver } from './drivers'
import { typeOfReading } from './readings'
import type { Readings, SensorDevice } from './sensor-device'

const sensors = collection('sensorDevices', {
  show: showSensor,
  search: ['name', 'identifier'],
  filters: {
    locationId({ locationId }, ids, { data, query }) {
      if (query.includesublocations !== 'true') return ids.includes(locationId ?? '')
      // What is nowhere comes with everything.
      if (!locationId) return ids.some((id) => !data.locations.find(id)?.parentId)
      return withLocationsAbove(locationId, data).some((id) => ids.includes(id))
    },
    includeSourceObjects: () => true,
    includeSubLocations: () => true,
  },
  maySee: looksAfter,
  mayChange: looksAfter,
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
  create: (sent, { data }): SensorDevice => {
    const { name = '', identifier = '', driverId = '', locationId = '' } = sent
    if (!name || !identifier) throw new Refusal(400, 'A sensor needs a name and its identifier.')
    if (!data.sensorDrivers.find(driverId)) throw new Refusal(400, 'There is no such driver.')
    if (!data.locations.find(locationId)) throw new Refusal(400, 'There is no such location.')
    if (findSensor(identifier, driverId, data))
      throw new Refusal(409, `A sensor “${identifier}” is registered already.`)
    return { ...newRecord(), ...sent, name, identifier, driverId, locationId }
  },
})

function looksAfter({ locationId }: SensorDevice, { me, data }: Call): boolean {
  return locationId ? administers(me, locationId, data) : administersEverything(me, data)
}

const { 'PATCH /:id': patch, 'POST /': create, 'DELETE /': remove, ...others } = sensors.operations

/** It stays the device that it is. */
const change = (call: Call) => {
  const { identifier, driverId } = call.data.sensorDevices.get(call.params.id)
  const sent = { identifier, driverId, ...call.body<Partial<SensorDevice>>() }
  if (sent.identifier !== identifier || sent.driverId !== driverId) {
    throw new Refusal(400, 'The identifier and the driver of a sensor stay as they are.')
  }
  return patch?.(call)
}

export const sensorCollection = {
  operations: {
    ...others,
    'PATCH /:id': change,
    'PUT /:id': change,
    ...(create && { 'POST /': create }),
  } as Operations,
}

export const sensorOperations: Operations = {
  /** Those that can't be stored are left out, and nobody says why. */
  'POST /sensors/devices/create': (call) => ({
    result: call.body<{ sensorDevices: object[] }>().sensorDevices.flatMap((sent) => {
      try {
        return [create?.(withBody(call, sent))]
      } catch (refusal) {
        if (refusal instanceof Refusal) return []
        throw refusal
      }
    }),
  }),
  'PATCH /sensors/devices/update': allOrNothing((call) => ({
    result: call
      .body<{ sensorDevices: { id: string }[] }>()
      .sensorDevices.map(({ id, ...sent }) => change(withBody({ ...call, params: { id } }, sent))),
  })),
  'POST /sensors/devices/delete': (call) =>
    remove?.(withBody(call, call.body<{ sensorDeviceIds: string[] }>().sensorDeviceIds)),
}

/** Sensors report by themselves, each to the address of its driver. */
export function takeSensorReport({ data, params, body, request }: OpenCall<'/:id'>): void {
  const driver = data.sensorDrivers.get(params.id)
  if (!driver.isInstalled) throw new Refusal(409, `${driver.name} isn’t installed.`)
  if (keyOfDriver(driver) && request.headers.get('key') !== keyOfDriver(driver))
    throw new Refusal(401, 'That isn’t the key.')
  const { identifier = '', readings = {} } = body<{ identifier?: string; readings?: Record<string, number> }>()
  const sensor = findSensor(identifier, driver.id, data)
  if (!sensor) throw new Refusal(404, `Nobody has registered a sensor “${identifier}”.`)
  const reported = Object.entries(readings).flatMap(([name, reading]) => {
    const type = driver.readingTypes.includes(name) ? typeOfReading(name) : undefined
    return type && Number.isFinite(reading) ? [[type, reading]] : []
  })
  data.sensorDevices.change(sensor.id, {
    reported: { ...sensor.reported, ...(Object.fromEntries(reported) as Readings) },
    lastEvent: new Date().toISOString(),
  })
}

const findSensor = (identifier: string, driverId: string, { sensorDevices }: Pick<Call['data'], 'sensorDevices'>) =>
  sensorDevices.all().find((one) => one.identifier === identifier && one.driverId === driverId)

function showSensor(sensor: SensorDevice, call: Call): ShownDevice {
  const { usual } = sensor
  const device = omit(sensor, ['usual', 'reported'])
  const { data } = call
  const driver = data.sensorDrivers.find(device.driverId)
  const location = data.locations.find(device.locationId)
  const place = findResource(device.parentId, data)
  const madeUp = usual && new Date(Date.now() - (1 + numberOf(device.id, 20)) * minute).toISOString()
  return {
    ...device,
    driver: driver && showDriver(driver, call),
    location: location && { id: location.id, name: location.name },
    resource: place && {
      ...pick(place, ['type']),
      id: place.id,
      name: place.name,
      floorName: data.floors.find(place.floorId)?.name,
      networkName: data.locations.find(place.locationId)?.name,
    },
    lastEvent: device.lastEvent ?? madeUp ?? never,
  }
}

const never = '0000-01-01T00:00:00Z'
