import { readFile } from 'node:fs/promises'
import { beforeEach, expect, test } from 'vitest'
import { place } from '~instance/places/place'
import { sensorDevice, sensorDriver } from '~instance/sensors/sensor-device'
import { excelToJson } from '~/platform/files/imports'
import { startInstance } from '~/testing/instance'
import { harbourHouse, locations, maya, millYard } from '~/testing/people'
import { countFaults, sensorColumns } from './imported-sensors'
import { createSensorImport } from './sensor-import'

const lapwing = sensorDriver({ name: 'Lapwing' })
const den = place({ name: 'Den', locationId: harbourHouse.id })
const known = sensorDevice({ parentId: undefined, identifier: 'LP-0', driverId: lapwing.id, locationId: millYard.id })

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  const organisation = { locations, places: [den], sensorDrivers: [lapwing], sensorDevices: [known] }
  instance = await startInstance({ ...organisation, as: maya })
})

const row = (cells: Record<string, unknown> = {}) => ({
  name: 'Window',
  identifier: 'LP-1',
  locationId: harbourHouse.id,
  driverId: lapwing.id,
  ...cells,
})
async function open(...rows: Record<string, unknown>[]) {
  const sensorImport = createSensorImport(millYard.id)
  await sensorImport.onFileReadComplete(rows)
  return sensorImport
}
const nobodys = '7d3f0c52-5a0e-4b59-9f0b-0c7f3b1f7a11'

test.each([
  [{}, ''],
  [{ locationId: undefined, resourceId: `{${den.id.toUpperCase()}}`, driverId: lapwing.id.toUpperCase() }, ''],
  [{ resourceId: '00000000-0000-0000-0000-000000000000' }, ''],
  [{ name: undefined, identifier: ' ' }, '1 invalid name, 1 invalid identifier'],
  [{ identifier: 7e22 }, '1 invalid identifier'],
  [{ identifier: 1234567890123456 }, '1 invalid identifier'],
  [{ identifier: 123456789012345 }, ''],
  [{ locationId: 'Harbour House', resourceId: nobodys }, '1 invalid Location Id, 1 invalid Resource Id'],
  [{ locationId: den.id, driverId: undefined }, '1 invalid Location Id, 1 invalid Driver Id'],
])('%j: %s', async (cells, message) => {
  const { state, isReady } = await open(row(cells))
  expect(countFaults(state.sensors?.list.faultyRows ?? [])).toBe(message)
  expect(isReady()).toBe(message === '')
})

test('of rows with one serial number the first may keep it, and corrections count', async () => {
  const { state, isReady } = await open(
    ...['A', 'A', undefined, 'B'].map((serialNumber, index) => row({ identifier: `LP-${index}`, serialNumber })),
  )
  const { list, correct } = state.sensors!
  const faulty = () => list.faultyRows.map(({ values }) => values.identifier)
  expect(faulty()).toEqual(['LP-1'])
  correct(list.faultyRows[0]!, 'serialNumber', 'B')
  expect(faulty()).toEqual(['LP-1'])
  correct(list.faultyRows[0]!, 'serialNumber', 'C')
  expect([faulty(), isReady()]).toEqual([[], true])
})

test('ids are wrong only when somebody has looked', async () => {
  instance.network.troubles = [{ request: 'GET /api/v3/reservationiot/sensors/drivers', effect: 'fails' }]
  const { state, lookUpAgain, isReady } = await open(row())
  expect(state).toMatchObject({ sensors: undefined, hasLookUpFailed: true })
  instance.network.troubles = []
  await lookUpAgain()
  expect([state.sensors?.list.rows.length, isReady()]).toEqual([1, true])
})

test('the line breaks, and after the next try each sensor exists once; what isn’t stored stays', async () => {
  const { state, run } = await open(
    row({ identifier: 'LP-0' }),
    row({ resourceId: den.id }),
    row({ identifier: 'LP-2', locationId: undefined }),
  )
  instance.network.troubles = [
    { request: 'POST /api/v3/reservationiot/sensors', effect: 'is done, but its answer is lost' },
    { request: 'GET /api/v3/reservationiot/sensors', effect: 'fails' },
  ]
  await expect(run()).rejects.toBeDefined()
  expect(state.sensors?.list.rows).toHaveLength(3)

  instance.network.troubles = []
  expect(await run()).toBe(2)
  const left = state.sensors?.list.rows ?? []
  expect(left).toMatchObject([{ values: { identifier: 'LP-0' }, details: { isLeftOut: true } }])
  const stored = instance.data.sensorDevices.all().filter(({ id }) => id !== known.id)
  expect(stored.map(({ identifier, locationId, parentId }) => [identifier, locationId, parentId])).toEqual([
    ['LP-1', harbourHouse.id, den.id],
    ['LP-2', millYard.id, undefined],
  ])
})

test('the sample has all columns', async () => {
  const sample = new Blob([await readFile('public/console/images/iot/sample_import_sensors.xlsx')])
  const { readSheet } = await import('read-excel-file/browser')
  expect((await readSheet(sample))[0]).toEqual(sensorColumns.map(({ label }) => label))
  expect(await excelToJson(sample)).toEqual([])
})
