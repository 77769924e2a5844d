import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { location } from '~instance/locations/location'
import { mapZone } from '~instance/maps/layer'
import { floor } from '~instance/places/floor'
import { place } from '~instance/places/place'
import { concierge } from '~instance/concierges/concierge'
import { booking } from '~instance/reservations/booking'
import { approvalService } from '~/data/approvals/approval-service'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, maya, millYard, ownAccount, top, zainab } from '~/testing/people'
import { reservationApiService as api } from '../reservation-api-service'
import type { ReservationRule } from '../rules/reservation-rule'
import type { Recurrence } from '../times/recurrence'

// A Monday. On the Sunday after it, clocks in London go forward.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2026-03-23T09:40Z') }))
afterEach(() => void vi.useRealTimers())

const rule = (type: string, value: ReservationRule['value'] = {}, category = 'Constraint'): ReservationRule => ({
  id: type,
  category,
  type,
  value,
})
const london = { ...harbourHouse, timeZone: 'Europe/London' }
const birch = place({
  name: 'Birch',
  locationId: london.id,
  capacity: 6,
  reservationRules: [rule('LockResourceWhileReserving')],
})
const alder = place({ name: 'Alder', locationId: london.id })
const loft = place({
  name: 'Loft',
  locationId: london.id,
  reservationRules: [rule('Approval', { approvers: [{ id: maya.id }] }, 'Workflow')],
})
const kiln = place({ name: 'Kiln room', locationId: millYard.id })
const jaipur = location({ name: 'Jaipur workshop', parentId: top.id, timeZone: 'Asia/Kolkata' })

const house = {
  locations: [top, london, millYard, jaipur],
  places: [birch, alder, loft, kiln, place({ name: 'Block room', locationId: jaipur.id })],
  people: [maya, hannah, zainab, { ...jonas, managerId: zainab.id }],
  concierges: [concierge({ personId: hannah.id, locationId: millYard.id })],
  accounts: [
    {
      ...ownAccount,
      reservations: {
        isRecurrenceEventEnabled: true,
        allowOccurenceConflict: true,
        managerViewConfiguration: { isEnabled: true, allowManagerEditSubordinatesEvent: true },
      },
    },
  ],
}

const at = (startAt: string, endAt: string) => ({ startAt: `2026-${startAt}:00.000Z`, endAt: `2026-${endAt}:00.000Z` })
const tuesday = at('03-24T10:00', '03-24T11:00')
const book = (resource: { id: string }, more: Parameters<typeof api.createReservation>[0] = {}) =>
  api.createReservation({ resources: [{ id: resource.id }], ...tuesday, ...more })
const weekly: Recurrence = {
  pattern: { type: 'Weekly', interval: 1, daysOfWeek: ['Tuesday'], firstDayOfWeek: 'Monday' },
  range: { type: 'Numbered', numberOfOccurrences: 4, timeZone: 'Europe/London' },
}

async function statusOf({ id }: { id: string }, time = tuesday) {
  const { items } = await api.getReservableResourcesPost({ resourceIds: [id], ...time })
  return items[0]?.reservableStatus
}
const myTimes = async () => {
  const { items } = await api.getMyEvents({ filters: [{ key: 'status', value: 'Pending,Conflict' }] })
  return items.map(({ startAt, status }) => `${startAt.slice(5, 16)} ${status}`)
}

test('whoever comes second hears that the place is gone, and of several places none is booked', async () => {
  const { signInAs } = await startInstance({ ...house, as: jonas })
  const reservation = await book(birch)
  const [event] = reservation?.events ?? []
  expect(event?.id).not.toBe(reservation?.id)
  expect(await api.getEvent(event?.id ?? '')).toMatchObject({ reservationId: reservation?.id, title: 'Birch' })
  await signInAs(maya)
  expect(await statusOf(birch)).toBe('Unavailable')
  await expect(book(alder, { resources: [{ id: alder.id }, { id: birch.id }] })).rejects.toMatchObject({
    error: { status: 409, data: { message: expect.stringContaining('Birch is not available') } },
  })
  expect(await statusOf(alder)).toBe('Available')
})

test('a series keeps its time of day, and ends time by time', async () => {
  await startInstance({ ...house, as: jonas })
  await book(birch, at('04-07T09:30', '04-07T10:30'))
  const series = await book(birch, { recurrence: weekly })
  expect(await myTimes()).toEqual([
    '03-24T10:00 Pending',
    '03-31T09:00 Pending',
    '04-07T09:00 Conflict',
    '04-07T09:30 Pending',
    '04-14T09:00 Pending',
  ])
  const [, second, third] = series?.events ?? []
  await api.cancelEvent(second?.id ?? '')
  expect(await myTimes()).toHaveLength(4)
  await api.patchEvent({
    id: third?.id ?? '',
    updateOption: 'ThisAndFollowingEvents',
    ...at('04-07T12:00', '04-07T13:00'),
  })
  expect(await myTimes()).toEqual([
    '03-24T10:00 Pending',
    '04-07T09:30 Pending',
    '04-07T12:00 Pending',
    '04-14T12:00 Pending',
  ])
  await api.cancelEvent(third?.id ?? '', 'ThisAndFollowingEvents')
  expect(await myTimes()).toEqual(['03-24T10:00 Pending', '04-07T09:30 Pending'])
})

test('an approval confirms a booking, and a refusal cancels it', async () => {
  const { signInAs } = await startInstance({ ...house, as: jonas })
  const [first, second] = [await book(loft), await book(loft, at('03-25T10:00', '03-25T11:00'))]
  expect(first?.events[0]).toMatchObject({ status: 'NotConfirmed', statusReason: 'PendingApproval' })
  const [yes, no] = [first, second].map((reservation) => reservation?.events[0]?.id ?? '')
  await expect(api.approveEvent(yes ?? '')).rejects.toThrow()

  await signInAs(maya)
  expect(await statusOf(loft)).toBe('PendingApproval')
  expect((await api.getMyApprovalEvents()).items.map(({ id }) => id)).toEqual([yes, no])
  expect(await approvalService.getApprovalRequests(undefined, first?.id)).toMatchObject({ size: 1 })
  await api.approveEvent(yes ?? '')
  await api.declineEvent(no ?? '', 'The roof leaks.')
  expect((await api.getMyApprovalEvents()).items).toEqual([])

  await signInAs(jonas)
  expect(await api.getEvent(yes ?? '')).toMatchObject({ status: 'Pending', completedCheckpoints: [{ status: 'Pass' }] })
  expect(await api.getEvent(no ?? '')).toMatchObject({ status: 'Cancelled' })
})

test('people change what is theirs, managers what they may, and concierges what lies in their locations', async () => {
  const { signInAs } = await startInstance({ ...house, as: maya })
  const [mine, kilnside] = [await book(birch, { sensitivity: 'Private', title: 'Salaries' }), await book(kiln)]
  const [talk, firing] = [mine, kilnside].map((reservation) => reservation?.events[0]?.id ?? '')
  // People look for who comes, and where.
  expect(await api.getEvents({ keywords: 'maya birch' })).toMatchObject({ items: [{ id: talk }] })
  await signInAs(jonas)
  expect(await api.getEvent(talk ?? '')).toMatchObject({ title: 'Birch', attendees: [], startAt: tuesday.startAt })
  expect(await api.getReservations({ keywords: 'Salaries' })).toMatchObject({ size: 0 })
  expect(await api.getAttendeesToResourceByDate(birch.id, tuesday.startAt, tuesday.endAt)).toMatchObject({
    items: [{ attendeeProfiles: [] }],
  })
  await expect(api.patchEvent({ id: firing ?? '', title: 'Mine' })).rejects.toMatchObject({ error: { status: 403 } })
  await expect(book(kiln, { organizer: { id: maya.id } })).rejects.toMatchObject({ error: { status: 403 } })
  const own = (await book(alder))?.events[0]?.id ?? ''
  await signInAs(zainab)
  expect(await api.patchEvent({ id: own, title: 'Kick-off' })).toMatchObject({ title: 'Kick-off' })
  await expect(api.cancelEvent(own)).rejects.toMatchObject({ error: { status: 403 } })
  await signInAs(hannah)
  expect(await api.patchEvent({ id: firing ?? '', title: 'Second firing' })).toMatchObject({ title: 'Second firing' })
  await expect(api.cancelEvent(talk ?? '')).rejects.toMatchObject({ error: { status: 403 } })
})

test('a place is kept for whoever fills in the form, from others only, and not for long', async () => {
  const { signInAs } = await startInstance({ ...house, as: jonas })
  await api.lockResources([birch.id, alder.id], tuesday.startAt, tuesday.endAt)
  expect(await statusOf(birch)).toBe('Available')
  await signInAs(maya)
  expect([await statusOf(birch), await statusOf(alder)]).toEqual(['Unavailable', 'Available'])
  await expect(book(birch)).rejects.toThrow()
  vi.setSystemTime(Date.now() + 11 * 60_000)
  expect(await statusOf(birch)).toBe('Available')

  await api.lockResources([birch.id], tuesday.startAt, tuesday.endAt)
  await book(birch, at('03-24T12:00', '03-24T13:00'))
  await signInAs(jonas)
  expect(await statusOf(birch)).toBe('Available')
})

test('office hours and whole days are those of the place', async () => {
  await startInstance({ ...house, as: jonas })
  const block = house.places.at(-1) ?? birch
  const office = await book(block, { startAt: tuesday.startAt, endAt: undefined, isOfficeHour: true })
  expect(office?.events[0]).toMatchObject({ startAt: '2026-03-24T03:30:00.000Z', endAt: '2026-03-24T11:30:00.000Z' })
  // The shortest day of the year, by the clock.
  const sunday = await book(alder, { ...at('03-29T10:00', '03-29T10:00'), isAllDay: true })
  expect(sunday?.events[0]).toMatchObject({ startAt: '2026-03-29T00:00:00.000Z', endAt: '2026-03-29T22:59:59.999Z' })
})

test('suggests the soonest times at which all places are free, and other places', async () => {
  await startInstance({ ...house, as: jonas })
  await book(birch)
  await book(alder, at('03-24T11:15', '03-24T11:30'))
  const { items } = await api.getReservableTimeSuggestionsPost({
    resourceIds: [birch.id, alder.id],
    startAt: tuesday.startAt,
    durationInMinutes: '30',
    limit: 2,
  })
  expect(items.map(({ startAt }) => startAt)).toEqual(['2026-03-24T11:30:00Z', '2026-03-24T11:45:00Z'])
  const others = await api.getReservableResourceSuggestions({
    limit: 4,
    filters: Object.entries({
      startAt: tuesday.startAt,
      buildingId: london.id,
      excludeResourceIds: birch.id,
      workspaceReservationDurationInMinutes: 60,
    }).map(([key, value]) => ({ key, value })),
  })
  expect(others.items.map(({ name, startAt }) => [name, startAt?.slice(11, 16)])).toEqual([
    ['Alder', '10:00'],
    ['Loft', '10:00'],
  ])
})

test('a whole day moved to the day on which clocks change still ends on that day', async () => {
  await startInstance({ ...house, as: jonas })
  const reservation = await book(alder, { ...at('03-27T00:00', '03-27T23:00'), isAllDay: true })
  const id = reservation?.events[0]?.id ?? ''
  const moved = await api.patchEvent({ id, ...at('03-29T00:00', '03-29T00:00') })
  expect(moved).toMatchObject({ startAt: '2026-03-29T00:00:00.000Z', endAt: '2026-03-29T22:59:59.999Z' })
  expect(await statusOf(alder, at('03-27T10:00', '03-27T11:00'))).toBe('Available')
})

test('who has to do something first isn’t confirmed, and who doesn’t come loses the place', async () => {
  const notice = {
    ...rule('Notice', {}, 'Checkpoint'),
    organizerCompliance: 'Required',
    attendeeCompliance: 'Optional',
  }
  const places = [{ ...birch, reservationRules: [notice, rule('ZombieEventRule')] }]
  const { signInAs } = await startInstance({ ...house, places, as: jonas })
  const reservation = await book(birch, { attendees: [{ id: jonas.id }, { id: hannah.id }] })
  const event = reservation?.events[0]
  expect(event).toMatchObject({ status: 'NotConfirmed' })
  const [own, hers] = [jonas, hannah].map(
    (person) => event?.checkpoints.find(({ targets }) => targets[0]?.userId === person.id)?.id ?? '',
  )
  await expect(api.updateReservationCheckpoint({ checkpointId: hers ?? '', status: 'Pass' })).rejects.toThrow()
  await api.updateReservationCheckpoint({ checkpointId: own ?? '', status: 'Pass' })
  expect(await api.getEvent(event?.id ?? '')).toMatchObject({ status: 'Pending' })

  vi.setSystemTime(Date.parse(tuesday.startAt) + 16 * 60_000)
  await signInAs(jonas)
  expect(await api.getEvent(event?.id ?? '')).toMatchObject({
    status: 'Cancelled',
    statusHistory: [{ status: 'Cancelled', reason: 'SystemAction' }],
  })
  expect(await statusOf(birch, at('03-24T10:15', '03-24T11:00'))).toBe('Available')
})

test('a zone is free while a place in it is, and a building while there is room', async () => {
  const second = floor({ name: 'Floor 2', locationId: london.id })
  const quiet = mapZone({ name: 'Quiet', floorId: second.id, isReservable: true })
  const desks = ['Desk 2.01', 'Desk 2.02'].map((name) =>
    place({ name, type: 'Space', locationId: london.id, floorId: second.id, spots: [{ id: name, zoneId: quiet.id }] }),
  )
  const small = { ...london, capacity: 1 }
  const { signInAs } = await startInstance({
    ...house,
    locations: [top, small],
    floors: [second],
    mapZones: [quiet],
    places: desks,
    as: jonas,
  })
  expect((await book(quiet))?.resources.map(({ name }) => name)).toEqual(['Desk 2.01'])
  expect(await statusOf(quiet)).toBe('Available')
  await signInAs(maya)
  await book(quiet)
  const pass = await book(london, { ...tuesday, isAllDay: true })
  expect(pass?.events[0]).toMatchObject({ isAllDay: true, resource: { name: 'Harbour House' } })
  await signInAs(jonas)
  expect([await statusOf(quiet), await statusOf(london)]).toEqual(['Unavailable', 'Unavailable'])
})

test.each(['locationnamehierarchy', 'name'])('of a hundred buildings each comes once, by %s', async (sortBy) => {
  const regions = ['North', 'South'].map((name) => location({ name, type: 'Geo', parentId: top.id }))
  const buildings = Array.from({ length: 100 }, (_, index) =>
    location({ name: `House ${100 - index}`, parentId: regions[index % 3]?.id ?? top.id }),
  )
  await startInstance({ locations: [top, ...regions, ...buildings], as: jonas })
  const byPosition = await Promise.all(
    [0, 40, 80].map((start) => api.getMyBuildings({ start, limit: 40, sortBy }).map(({ items }) => items)),
  )
  const byCursor: string[] = []
  for (let page: string | number | undefined = 0; page !== undefined;) {
    const criteria = { page, limit: 40, sortBy, filters: [{ key: 'types', value: 'building' }] }
    const { items, nextPage } = await api.getReservableResources(criteria)
    byCursor.push(...items.map(({ id }) => id))
    page = nextPage
  }
  const ids = byPosition.flat().map(({ id }) => id)
  expect(new Set(ids).size).toBe(100)
  expect(byCursor).toEqual(ids)
})

test('a room that an outside calendar has given to two is in the way of both, until one of them moves', async () => {
  const [first, second] = [at('03-24T10:00', '03-24T11:00'), at('03-24T10:30', '03-24T12:00')].map((time, index) =>
    booking({ ...time, resourceIds: [birch.id], attendeeIds: [maya.id], calendarEventId: `from elsewhere ${index}` }),
  )
  if (!first || !second) throw new Error('Two are needed')
  await startInstance({ ...house, bookings: [first, second], as: maya })
  const standings = () => Promise.all([first, second].map(async ({ id }) => (await api.getEvent(id))?.status))
  expect(await standings()).toEqual(['Conflict', 'Conflict'])
  const query = { resourceIds: [birch.id], ...tuesday, excludeEventId: first.id }
  expect((await api.getReservableResourcesPost(query)).items[0]?.reservableStatus).toBe('Unavailable')
  await api.patchEvent({ id: first.id, ...at('03-24T14:00', '03-24T15:00') })
  expect(await standings()).toEqual(['Pending', 'Pending'])
})

test('whoever has been in a room for a while can stay there longer', async () => {
  const running = booking({ ...at('03-23T09:00', '03-23T10:00'), resourceIds: [birch.id], attendeeIds: [jonas.id] })
  await startInstance({ ...house, bookings: [running], as: jonas })
  const longer = at('03-23T09:00', '03-23T10:30')
  const ask = async (more: object) =>
    (await api.getReservableResourcesPost({ resourceIds: [birch.id], ...longer, ...more })).items[0]?.reservableStatus
  expect([await ask({}), await ask({ excludeEventId: running.id })]).toEqual(['Unavailable', 'Available'])
  expect((await api.patchEvent({ id: running.id, ...longer }))?.endAt).toBe(longer.endAt)
})
