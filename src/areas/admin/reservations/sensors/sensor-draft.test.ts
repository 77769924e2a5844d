// @vitest-environment node
import { expect, test } from 'vitest'
import type { SensorDevice } from '~/data/sensors/sensor'
import { findBatchChanges, findSensorChange, moveSensor, readSensor, readSensors } from './sensor-draft'

const sensor: SensorDevice = {
  id: 'window',
  name: 'Window',
  identifier: 'LP-1',
  driverId: 'lapwing',
  locationId: 'house',
  parentId: 'birch',
  parentType: 'Room',
  model: 'W1',
}
const free: SensorDevice = { ...sensor, id: 'free', parentId: undefined, parentType: undefined }
const atTheMill: SensorDevice = { ...sensor, id: 'mill', locationId: 'mill', parentId: 'loom' }
const off = { parentId: null, parentType: null }

test('a sensor lets go of its place when it moves, or when people say so', () => {
  const before = readSensor(sensor)
  const change = (after: Partial<typeof before>) => findSensorChange(before, { ...before, ...after })
  expect(change({ name: 'Window ', model: 'W1' })).toEqual({})
  expect(change({ description: 'Sees the harbour', model: '' })).toEqual({
    description: 'Sees the harbour',
    model: null,
  })
  expect(change({ place: null })).toEqual(off)
  expect(change({ place: { id: 'alder', type: 'Room' } })).toEqual({ parentId: 'alder', parentType: 'Room' })
  expect(findSensorChange(before, moveSensor(before, { id: 'mill' }))).toEqual({ locationId: 'mill', ...off })
  expect(findSensorChange(before, moveSensor(before, { id: 'house' }))).toEqual({})
})

test('of many, only those that move let go of their places, and what is empty stays', () => {
  const sensors = [sensor, free, atTheMill]
  const shared = readSensors(sensors)
  expect(shared).toMatchObject({ model: 'W1', location: null, place: null })
  expect(findBatchChanges(sensors, { ...shared, model: '' })).toEqual([])
  expect(findBatchChanges([sensor], { ...readSensors([sensor]), place: null })).toEqual([])
  expect(findBatchChanges(sensors, { ...shared, location: { id: 'mill' } })).toEqual([
    { id: 'window', locationId: 'mill', ...off },
    { id: 'free', locationId: 'mill' },
    { id: 'mill', locationId: 'mill' },
  ])
})
