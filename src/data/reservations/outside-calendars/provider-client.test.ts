import { beforeEach, expect, test, vi } from 'vitest'
import { calendarPassport, type CalendarAccount } from '~instance/calendar-providers/calendar-provider'
import { meetingElsewhere } from '~instance/calendar/meeting'
import { newRecord } from '~instance/core/table'
import { fromNow } from '~instance/core/times'
import { floor } from '~instance/places/floor'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations, maya, millYard, top } from '~/testing/people'
import { eventClient } from '../bookings/event-client'
import { resourceClient } from '../places/resource-client'
import { providerClient } from './provider-client'
import type { ProviderMapping } from './reservation-provider'

const roomIn = (name: string, buildingId: string) => ({
  id: name,
  name,
  email: `${name.toLowerCase()}@almanac.example`,
  buildingId,
  floorId: `${buildingId}-0`,
})
const buildingOf = (id: string) => ({ id, name: id, floors: [{ id: `${id}-0`, name: 'Ground', number: 0 }] })
const account: CalendarAccount = {
  ...newRecord(),
  type: 'almanac',
  appDisplayName: 'Almanac',
  syncType: 'Resource',
  buildings: [buildingOf('mill'), buildingOf('R&D')],
  rooms: [roomIn('Slip', 'mill'), roomIn('Loom', 'mill'), roomIn('Crucible', 'R&D')],
}
const ground = floor({ name: 'Ground floor', locationId: millYard.id })

const into = (id: string, targetId?: string): ProviderMapping => ({
  providerResourceId: id,
  providerResourceType: id.endsWith('-0') ? 'Floor' : 'Building',
  targetType: id.endsWith('-0') ? 'Floor' : 'Location',
  targetId,
  targetOption: 'ImportToExistingTarget',
})
const anew = (id: string, parentId?: string) => ({ ...into(id, parentId), targetOption: 'CreateNewTarget' as const })
const toMill = [into('mill', millYard.id), into('mill-0', ground.id)]
const toNew = [anew('R&D', top.id), anew('R&D-0')]

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({
    people: [maya, hannah, jonas],
    as: maya,
    locations,
    floors: [ground],
    passports: [calendarPassport(account)],
  })
})

async function connect(): Promise<string> {
  const made = await providerClient.createProvider({ passportId: account.id, syncType: 'resource' })
  return made?.id ?? ''
}
/** The server brings the rooms a little later. */
async function importRooms(id: string, mappings: ProviderMapping[]) {
  await providerClient.updateProvider({
    id,
    mappings,
    rules: [],
    isEventSynced: true,
    eventSyncDurationInMinutes: 10_080,
  })
  await providerClient.resyncProvider(id)
}
const readRooms = async () =>
  (await resourceClient.getResources({ start: 0, limit: 50, filters: [{ key: 'types', value: 'room' }] })).items

test('an import does what it has announced, and makes new buildings once', async () => {
  const id = await connect()
  const announced = await providerClient.calculateProviderChanges(id, [...toMill, ...toNew], [])
  expect(announced).toMatchObject({ removed: { size: 0 }, added: { size: 3 } })
  expect(announced.added?.items.at(-1)).toMatchObject({ name: 'Crucible', locationName: 'R&D', floorName: 'Ground' })
  await importRooms(id, [...toMill, ...toNew])
  const rooms = await readRooms()
  expect(rooms.map(({ name, networkName }) => [name, networkName])).toEqual([
    ['Slip', 'Mill Yard'],
    ['Loom', 'Mill Yard'],
    ['Crucible', 'R&D'],
  ])

  const provider = await providerClient.getProvider(id)
  const made = provider?.mappings ?? []
  expect(made.map(({ targetOption }) => targetOption)).toEqual(Array(4).fill('ImportToExistingTarget'))
  await importRooms(id, made)
  await readRooms()
  expect(instance.data.locations.all().filter(({ name }) => name === 'R&D')).toHaveLength(1)

  await expect(providerClient.deleteProvider(id)).rejects.toMatchObject({ error: { status: 400 } })
  const changes = await providerClient.calculateProviderChanges(id, [], [])
  expect(changes.removed).toMatchObject({ size: 3, items: [{ name: 'Slip', eventCount: 0 }, {}, {}] })
  await importRooms(id, [])
  expect(await readRooms()).toEqual([])
  await providerClient.deleteProvider(id)
})

test('nobody maps the buildings of others, and employees see no calendars at all', async () => {
  const id = await connect()
  await importRooms(id, [into('R&D', harbourHouse.id), into('R&D-0', undefined)])
  await instance.signInAs(hannah)
  const { mappings = [] } = (await providerClient.getProvider(id)) ?? {}
  await providerClient.updateProvider({ id, mappings: [...mappings, ...toMill] })
  await expect(providerClient.updateProvider({ id, mappings: toMill })).rejects.toMatchObject({
    error: { status: 403 },
  })
  await instance.signInAs(jonas)
  await expect(providerClient.getProviders()).rejects.toMatchObject({ error: { status: 403 } })
  await expect(eventClient.getEvents({ start: 0, limit: 10 })).rejects.toMatchObject({ error: { status: 403 } })
})

test('meetings go back and forth, and what is deleted here only stays there', async () => {
  const { data } = instance
  const id = await connect()
  await importRooms(id, toMill)
  const [slip] = await readRooms()
  const meeting = meetingElsewhere('Wool', 'slip@almanac.example', [fromNow({ minutes: 60 }), fromNow({ minutes: 90 })])
  data.calendarMeetings.add(meeting)
  const read = async () => (await eventClient.getEvents({ start: 0, limit: 10 })).items
  const [event] = await read()
  expect(event).toMatchObject({ title: 'Wool', isExternal: true, provider: { id }, resource: { id: slip?.id } })

  for (const isEventSynced of [false, true]) {
    await providerClient.updateProvider({ id, isEventSynced })
    expect(await read()).toHaveLength(1)
  }

  const startAt = fromNow({ minutes: 75 })
  data.calendarMeetings.change(meeting.id, { startAt })
  expect((await read())[0]?.startAt).toBe(startAt)
  await eventClient.deleteEvent(event?.id ?? '', null, true)
  expect(await read()).toEqual([])
  expect(data.calendarMeetings.get(meeting.id).cancelledAt).toBeUndefined()

  data.bookings.add({
    ...newRecord(),
    reservationId: 'here',
    resourceIds: [slip?.id ?? ''],
    attendees: [],
    title: 'From here',
    startAt: fromNow({ days: 1 }),
    endAt: fromNow({ days: 2 }),
  })
  const [here] = await read()
  expect(data.calendarMeetings.all().at(-1)).toMatchObject({
    title: 'From here',
    places: [{ type: 'email', value: 'slip@almanac.example' }],
  })
  await eventClient.cancelEvent(here?.id ?? '')
  await read()
  expect(data.calendarMeetings.all().at(-1)?.cancelledAt).toBeTruthy()
})

test('another account takes over only if it knows the rooms', async () => {
  const { data } = instance
  const id = await connect()
  await importRooms(id, toMill)
  await readRooms()
  const [same, empty] = [
    { ...account, ...newRecord() },
    { ...account, ...newRecord(), rooms: [] },
  ]
  ;[same, empty].forEach((one) => data.passports.add(calendarPassport(one)))
  await expect(providerClient.updateProvider({ id, passportId: empty.id })).rejects.toMatchObject({
    error: { status: 400 },
  })
  expect(await providerClient.updateProvider({ id, passportId: same.id })).toMatchObject({ passportId: same.id })
})

test('a calendar is made once, and so are its new buildings, also when an answer gets lost', async () => {
  const { data, network } = instance
  vi.spyOn(console, 'error').mockReturnValue()
  const isLost = (request: string) => network.troubles.push({ request, effect: 'is done, but its answer is lost' })
  isLost('POST /api/v3/reservation/providers')
  const id = await connect()
  expect(data.calendarProviders.all().map((provider) => provider.id)).toEqual([id])

  const before = await providerClient.getProvider(id)
  isLost('PATCH /api/v3/reservation/providers')
  const saved = await providerClient.updateProvider({ id, mappings: toNew, rules: [] }, before ?? undefined)
  expect(saved?.mappings).toMatchObject([{ providerResourceId: 'R&D' }, { providerResourceId: 'R&D-0' }])
})
