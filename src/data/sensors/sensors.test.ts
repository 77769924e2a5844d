import { expect, test, vi } from 'vitest'
import { newRecord } from '~instance/core/table'
import { place } from '~instance/places/place'
import { packDriver } from '~instance/sensors/driver-package'
import { sensorDevice, sensorDriver } from '~instance/sensors/sensor-device'
import '~instance/player/devices.service'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { reservationApiService } from '~/data/reservations/reservation-api-service'
import { criteriaHelper } from '~/platform/requests/criteria'
import { readFailure } from '~/platform/requests/failure-texts'
import { SensorEnums } from '~/platform/enums/sensor-enums'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations, maya, millYard, top } from '~/testing/people'
import { reservationIotApiService } from './reservation-iot-api-service'
import { reservationIotHelper } from './reservation-iot-helper'
import { sensorHelper } from './sensor-helper'

const { Type } = SensorEnums

test('readings are written in the unit that the person prefers now', async () => {
  await startInstance({ as: jonas })
  const write = (type: string, reading: number) => sensorHelper.getSensorReadingString(type, reading)
  await userPreferenceHelper.setTemperatureUnitPreference('C')
  expect(write(Type.Temperature, 21.5)).toBe('22 °C')
  await userPreferenceHelper.setTemperatureUnitPreference('F')
  expect(write(Type.Temperature, 21.5)).toBe('71 °F')
  expect([write(Type.Noise, 38.4), write('Steps', -0.4)]).toEqual(['38 dB', '0'])
})

test('what we have no picture for gets that of any sensor', () => {
  const features = reservationIotHelper.mapDriverFeaturesFromPayload(['Temperature', 'Odour'])
  expect(features).toEqual([
    { label: 'temperature', icon: 'images/iot/features/temperature.svg', name: 'Temperature' },
    { label: 'odour', icon: 'images/iot/features/sensor.svg', name: 'Odour' },
  ])
})

test('places tell what their sensors measure, and administrators look after these', async () => {
  const [warm, quiet] = [
    place({ name: 'Kiln', locationId: harbourHouse.id }),
    place({ name: 'Den', locationId: harbourHouse.id }),
  ]
  const sensor = sensorDevice({ parentId: warm.id, locationId: harbourHouse.id, usual: { Temperature: 30 } })
  const { signInAs } = await startInstance({
    people: [maya, jonas],
    as: maya,
    locations,
    places: [warm, quiet],
    sensorDevices: [sensor],
  })
  const read = async (id: string) =>
    (await reservationApiService.getResource(id, { includeHealthInfo: true }))?.sensorReadings
  expect((await read(warm.id))?.temperature?.[0]?.reading).toBeCloseTo(30, -1)
  expect(await read(quiet.id)).toBeUndefined()

  const { sensors } = reservationIotApiService
  await sensors.updateIotSensorDevice(sensor.id, { name: 'By the kiln' })
  expect(await sensors.getIotSensorDevices()).toMatchObject({ size: 1, items: [{ name: 'By the kiln' }] })
  await signInAs(jonas)
  await expect(sensors.batchDeleteIotSensorDevice([sensor.id])).rejects.toMatchObject({ error: { status: 403 } })
})

test('what a sensor reports counts at its place, until it moves away', async () => {
  const den = place({ name: 'Den', locationId: harbourHouse.id })
  const driver = sensorDriver({ name: 'Lapwing', readingTypes: ['temperature'], requiresKey: true })
  await startInstance({ as: maya, locations, places: [den], sensorDrivers: [driver] })
  const { sensors } = reservationIotApiService
  const made = await sensors.createIotSensorDevice({
    name: 'Window',
    identifier: 'LP-1',
    driverId: driver.id,
    locationId: harbourHouse.id,
    parentId: den.id,
    parentType: 'Room',
  })
  const [known] = (await sensors.getIotSensorDrivers()).items
  const report = (key = '') =>
    fetch(known?.callbackUrl ?? '', {
      method: 'POST',
      headers: { 'Content-Type': 'application/json', key },
      body: JSON.stringify({ identifier: 'LP-1', readings: { temperature: 31.5, light: 9 } }),
    })
  expect([(await report()).status, (await report(known?.key)).status]).toEqual([401, 204])
  const read = async () =>
    (await reservationApiService.getResource(den.id, { includeHealthInfo: true }))?.sensorReadings
  expect(await read()).toMatchObject({ temperature: [{ reading: 31.5 }], light: [] })

  await sensors.updateIotSensorDevice(made.id, { locationId: millYard.id, parentId: null, parentType: null })
  expect(await read()).toBeUndefined()
})

test('sensors are registered once, also when an answer gets lost; what can’t be stored is left out', async () => {
  const driver = sensorDriver({ name: 'Lapwing' })
  const { data, network } = await startInstance({ as: maya, locations, sensorDrivers: [driver] })
  vi.spyOn(console, 'error').mockReturnValue()
  const { sensors } = reservationIotApiService
  const sensorOf = (identifier: string, locationId = harbourHouse.id) => ({
    name: identifier,
    identifier,
    driverId: driver.id,
    locationId,
  })
  network.troubles.push({ request: 'POST /api/v3/reservationiot', effect: 'is done, but its answer is lost' })
  await sensors.createIotSensorDevice(sensorOf('one'))
  const sent = [sensorOf('two'), sensorOf('three'), sensorOf('four', 'nowhere')]
  const { result } = await sensors.batchCreateIotSensorDevice({ sensorDevices: sent })
  expect(result?.map(({ identifier }) => identifier)).toEqual(['two', 'three'])
  expect(data.sensorDevices.all()).toHaveLength(3)
})

test('many sensors are deleted, also when somebody has deleted one of them, or when no answer comes', async () => {
  const driver = sensorDriver({ name: 'Lapwing' })
  const devices = [1, 2, 3].map(() => sensorDevice({ parentId: undefined, driverId: driver.id, locationId: top.id }))
  const { data, network } = await startInstance({
    as: maya,
    locations,
    sensorDrivers: [driver],
    sensorDevices: devices,
  })
  vi.spyOn(console, 'error').mockReturnValue()
  const ids = devices.map(({ id }) => id)
  const deleteAll = () => reservationIotApiService.sensors.batchDeleteIotSensorDevice(ids)
  data.sensorDevices.remove(devices[1]!.id)
  await deleteAll()
  expect(data.sensorDevices.all()).toEqual([])

  network.troubles = [{ request: 'POST /api/v3/reservationiot', effect: 'is done, but its answer is lost' }]
  await expect(deleteAll()).rejects.toBeDefined()
  network.troubles = []
  await deleteAll()
})

test('a driver says what is wrong with it, comes back as it was, and stays while sensors need it', async () => {
  const ours = sensorDriver({ name: 'Room sensor', isSystem: true, readingTypes: ['light'] })
  const theirs = sensorDriver({ name: 'Door counter' })
  const device = sensorDevice({ parentId: undefined, driverId: theirs.id, locationId: harbourHouse.id })
  const { data, signInAs } = await startInstance({
    people: [maya, hannah],
    as: maya,
    locations,
    sensorDrivers: [ours, theirs],
    sensorDevices: [device],
  })
  const upload = (content: Uint8Array<ArrayBuffer>) => {
    const { id } = data.workspaces.add({ ...newRecord(), personId: maya.id, files: [], listing: [], archives: [] })
    data.workspaces.change(id, { files: [{ id: 'file', name: 'new.oviotdriver', type: '', content }] })
    return `https://uploads.example/workspace/${id}/files/file/new.oviotdriver`
  }
  const { sensors } = reservationIotApiService
  const messageOf = (request: PromiseLike<unknown>) => Promise.resolve(request).then(() => 'done', readFailure)
  expect(await messageOf(sensors.replaceIotSensorDriver(ours.id, upload(packDriver({}, 'readme.txt'))))).toContain(
    'no manifest.json',
  )
  const manifest = { name: 'Room sensor 2', readingTypes: ['light', 'uv'] }
  await sensors.replaceIotSensorDriver(ours.id, upload(packDriver(manifest)))
  const read = () => sensors.getIotSensorDriver(ours.id)
  expect(await read()).toMatchObject({ name: 'Room sensor 2', isReplaced: true })
  await sensors.revertIotSensorDriver(ours.id)
  expect(await read()).toMatchObject({ name: 'Room sensor', isReplaced: false, readingTypes: [{ type: 'light' }] })

  expect(await messageOf(sensors.deleteIotSensorDriver(theirs.id))).toContain('in use')
  await signInAs(hannah)
  expect(await messageOf(sensors.uninstallIotSensorDriver(theirs.id))).toContain('Harbour House')
})

test('a device is registered with its policy, for a place where it may be', async () => {
  const [den, loom] = [harbourHouse, millYard].map(({ id }) => place({ name: id, locationId: id }))
  const policy = { ...newRecord(), type: 'Synaptics', networkId: millYard.id, channelPublishMode: 'Multiple' as const }
  const { signInAs } = await startInstance({
    people: [maya, jonas],
    as: maya,
    locations,
    places: [den!, loom!],
    registrationPolicies: [{ ...policy, deviceGroupId: null, deviceTags: [], madeBy: maya.id }],
  })
  const handedOver = { providerDeviceId: 'cam', registrationCode: 'once', deviceType: 'camera', providerType: 'vision' }
  const register = (resourceId = '', policyId = policy.id) =>
    reservationIotApiService.createIotDevice({ ...handedOver, resourceId, policyId })
  await expect(register(loom?.id, 'nobody’s')).rejects.toMatchObject({ error: { status: 400 } })
  await expect(register(den?.id)).rejects.toMatchObject({ error: { status: 400 } })
  await register(loom?.id)
  const find = (locationids: string, below = {}) =>
    reservationIotApiService.getIotDevices(
      criteriaHelper.createCriteria({ start: 0, limit: 20, filters: { locationids, ...below } }),
    )
  expect([(await find(top.id)).size, (await find(top.id, { includesublocations: true })).size]).toEqual([0, 1])
  await signInAs(jonas)
  await expect(find(top.id)).rejects.toMatchObject({ error: { status: 403 } })
})
