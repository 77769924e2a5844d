/*
 * Takes places through the whole round trip against a test instance: export, reading the file,
 * checking the rows, sending them in chunks, and comparing what the instance holds afterwards.
 * `open` ties the steps together: `importPlaces` checks the rows, and the resulting list goes to
 * `createPlaceImport`, so that a test can look at the faulty rows as well as at the run. The
 * instance starts anew before each test, while the places declared at the top stay as they were
 * and serve as the state to compare with. Some tests replace global functions, to catch the
 * exported file or to break the line.
 */
import { readFile } from 'node:fs/promises'
import { beforeEach, expect, test, vi } from 'vitest'
import { floor } from '~instance/places/floor'
import { type Place, place } from '~instance/places/place'
import { resourceEvents } from '~/data/reservations/places/resource-events'
import { resourceClient } from '~/data/reservations/places/resource-client'
import { excelToJson } from '~/platform/files/imports'
import { criteriaHelper } from '~/platform/requests/criteria'
import { deepCopy } from '~/platform/records'
import { startInstance } from '~/testing/instance'
import { harbourHouse, locations, maya, millYard } from '~/testing/people'
import { exportPlaces } from './export-places'
import { createErrorMessage, importPlaces } from './imported-places'
import { createKnownPlaces } from './known-places'
import { createPlaceImport } from './place-import'
import { workbookColumns } from './workbook-columns'

const attic = floor({ name: 'Attic', locationId: harbourHouse.id })
/**
 * A cell for amenities holds only the type. The size can survive an import only if the facility
 * that is already there is used again.
 */
const whiteboard = { type: 'Whiteboard', name: 'Whiteboard', metadata: { size: 'large' } }
const birch = place({
  name: '2.10',
  locationId: harbourHouse.id,
  floorId: attic.id,
  facilities: [whiteboard],
  description: '<p>By the <b>window</b></p>',
})
/**
 * Has no floor and isn't in the location of `site`, so it would visibly move if a row with its id
 * were given the site for new places.
 */
const desk = place({ name: 'Desk 1', type: 'Space', subType: 'Desk', locationId: millYard.id, capacity: 1 })

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({ locations, floors: [attic], places: [birch, desk], as: maya })
})

const site = { networkId: harbourHouse.id, floorId: attic.id }

async function open(sheet: Record<string, unknown>[]) {
  const places = await importPlaces(sheet, createKnownPlaces())
  return { places, ...createPlaceImport(places, () => site) }
}

/** As the field for workbooks hands it over. */
const readWorkbook = async (file: Blob) =>
  (await excelToJson(file)).map((row) =>
    Object.fromEntries(workbookColumns.flatMap(({ key, label }) => (label in row ? [[key, row[label]]] : []))),
  )

/**
 * Saving may touch `updatedAt`, so it doesn't count. `toEqual` treats an undefined property like a
 * missing one.
 */
const settingsOf = (one: Place) => ({ ...deepCopy(one), updatedAt: undefined })

test('what was exported comes back with other capacities, and changes nothing else', async () => {
  let saved = new Blob()
  // The export ends in a download. Catching its blob here gives the test the very file that people
  // would get.
  URL.createObjectURL = (blob: Blob) => {
    saved = blob
    return '#'
  }
  URL.revokeObjectURL = () => {}
  await exportPlaces({
    title: 'All places',
    read: (criteria) =>
      resourceClient.getResources(criteriaHelper.withFilters(criteria, { types: 'room,space' }), true),
  })
  const rows = await readWorkbook(saved)
  // The name has to stay a text all the way: read as a number, 2.10 would come back as 2.1.
  expect(rows.map(({ name }) => name)).toEqual(['2.10', 'Desk 1'])

  const { places, run } = await open(rows.map((row) => ({ ...row, capacity: 9 })))
  expect(places.list.faultyRows).toEqual([])
  await run()
  expect([birch, desk].map(({ id }) => settingsOf(instance.data.places.get(id)))).toEqual(
    [birch, desk].map((before) => settingsOf({ ...before, capacity: 9 })),
  )
})

test('rows with ids and capacities leave desks where and what they are', async () => {
  // Ids count the same with braces and in capitals. The row has no name of its own, so the one
  // expected below is taken from the known place.
  const { places, run } = await open([{ id: `{${desk.id.toUpperCase()}}`, capacity: '2' }])
  expect(places.list.rows.map(({ values }) => values.name)).toEqual(['Desk 1'])
  // Somebody gives it another name while the workbook is being looked through.
  instance.data.places.change(desk.id, { name: 'Window desk' })
  // The chunk reads its places again just before it writes, and sends the name found then. With
  // the name from the first look, this run would undo the renaming.
  expect(await run()).toMatchObject({ isDone: true })
  expect(settingsOf(instance.data.places.get(desk.id))).toEqual(
    settingsOf({ ...desk, name: 'Window desk', capacity: 2 }),
  )
})

test('the line breaks amid 100 new desks, and after the next try each exists once', async () => {
  // Each name occurs twice, 50 rows apart, so a name alone can't tell whether a row has been
  // stored. Capitals in the type don't matter.
  const rows = Array.from({ length: 100 }, (_, index) => ({ name: `Desk ${index % 50}`, type: 'SPACE', capacity: 1 }))
  const { places, state, run } = await open(rows)
  const online = globalThis.fetch
  const sizes: number[] = []
  globalThis.fetch = async (input, init) => {
    const request = new Request(input, init)
    // A body can be read only once, hence the clone: the request itself still has to go out.
    const sent: unknown = request.method === 'PUT' ? await request.clone().json() : undefined
    const answer = await online(request)
    // `push` returns the new length, so this is the third chunk. The instance has stored it by
    // now, and only the answer is lost.
    if (Array.isArray(sent) && sizes.push(sent.length) === 3) {
      instance.network.isDown = true
      return new Response('', { status: 504 })
    }
    return answer
  }
  expect(await run()).toMatchObject({ isDone: false, isStopped: false })
  // Two chunks of 20 are confirmed and gone from the list. The third stays although it is stored,
  // and the last two are never tried while the line is down.
  expect([places.list.rows.length, state.isRunning, sizes]).toEqual([60, false, [20, 20, 20]])

  instance.network.isDown = false
  const listen = vi.fn()
  const leave = resourceEvents.subscribe(listen)
  expect(await run()).toMatchObject({ isDone: true })
  leave()
  // Each list reads its rows again only once.
  expect(listen).toHaveBeenCalledOnce()
  // Only two more requests: the third chunk is recognised and not sent again. It holds Desk 40 to
  // 49 and Desk 0 to 9; of the latter, the first chunk has made one each, so a second one of that
  // name proves that the row arrived.
  expect(sizes).toEqual([20, 20, 20, 20, 20])
  const made = instance.data.places.all().filter(({ id }) => id !== birch.id && id !== desk.id)
  expect(made.map(({ name }) => name).toSorted()).toEqual(rows.map(({ name }) => name).toSorted())
  expect(new Set(made.map(({ type, subType, floorId }) => `${type} ${subType} ${floorId}`))).toEqual(
    new Set([`Space Desk ${attic.id}`]),
  )
})

test('whoever stops an import keeps what is on its way, and hears that it is not all', async () => {
  // 45 rows make chunks of 20, 20 and 5.
  const { run, stop } = await open(Array.from({ length: 45 }, (_, index) => ({ name: `Desk ${index}` })))
  const running = run()
  stop()
  expect(await running).toMatchObject({ isDone: false, isStopped: true })
  // The two places from the start and the first chunk, which was already on its way when `stop`
  // was called.
  expect(instance.data.places.all()).toHaveLength(2 + 20)
})

test.each([
  [{ name: 'Sofa', capacity: 'six' }, '1 invalid capacity'],
  [{ name: 'Sofa', capacity: 0, status: 'ACTIVE', reservable: false }, ''],
  [{ name: 'Sofa', type: 'space', subtype: 'meeting room' }, '1 invalid type'],
  [{ name: 'Sofa', subtype: 'Hammock' }, '1 invalid type'],
  [{ name: 'Sofa', type: 'Space', subtype: 'Hammock' }, ''],
  [{ type: 'Space', status: 'open' }, '1 invalid name, 1 invalid status'],
  [{ id: attic.id.replace(/.{4}$/, 'ffff'), capacity: 3 }, '1 invalid Resource Id'],
  [{ name: 'Sofa', networkId: attic.id, floorId: harbourHouse.id }, '1 invalid Location Id, 1 invalid Floor Id'],
  [{ name: 'Sofa', networkId: millYard.id, floorId: attic.id }, '1 invalid Floor Id'],
])('%j: %s', async (row, message) => {
  // Nothing is sent here: the faults are known as soon as the rows are checked. An empty message
  // means that the row is fine, as with a capacity of 0 or a subtype that is unknown but comes
  // with a type.
  const { places } = await open([row])
  expect(createErrorMessage(places.list.faultyRows)).toBe(message)
})

test('the samples have all columns, and rooms called 2.10', async () => {
  const read = async (name: string) => readWorkbook(new Blob([await readFile(`public/console/images/${name}.xlsx`)]))
  const [plain, withProvider] = [await read('sample_import_resources'), await read('sample_import_resources_provider')]
  // Only the plain sample is imported. Of the other one, just the calendar sources are compared.
  const { places, run } = await open(plain)
  expect(places.list.faultyRows).toEqual([])
  await run()
  const made = instance.data.places.all().find(({ name }) => name === 'Meeting room 2.10')
  expect(made).toMatchObject({ type: 'Room', subType: 'MeetingRoom', capacity: 8, floorId: attic.id })
  expect(withProvider.map(({ calendarSource }) => calendarSource)).toEqual(['orvanti', 'provider'])
})
