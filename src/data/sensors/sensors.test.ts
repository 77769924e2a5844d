import { expect, test } from 'vitest'
import { place } from '~instance/places/place'
import { sensorDevice } from '~instance/sensors/sensor-device'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { reservationApiService } from '~/data/reservations/reservation-api-service'
import { SensorEnums } from '~/platform/enums/sensor-enums'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya } from '~/testing/people'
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
