import { afterEach, expect, test, vi } from 'vitest'
import { place } from '~instance/places/place'
import { type Booking, booking } from '~instance/reservations/booking'
import { reservationEvents } from '~/data/reservations/bookings/reservation-events'
import { resourceClient } from '~/data/reservations/places/resource-client'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { startInstance, whenAnswered } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya } from '~/testing/people'
import { openBesideCalendar } from '~/testing/pretended-calendar'
import { calendarPluginService as service } from './calendar-plugin-service'
import type { HostMeeting } from './host-messages'
import { writeUnchecked } from './checks'
import { comesAsVisitor } from './meeting'

const roomOf = (name: string) =>
  place({
    name,
    locationId: harbourHouse.id,
    provider: { id: 'almanac', type: 'almanac' },
    providerCalendar: { calendarId: `${name}@rooms.example` },
  })
const [birch, cedar, alder] = [roomOf('Birch'), roomOf('Cedar'), roomOf('Alder')]
const entryOf = (name: string) => ({ type: 'email', value: `${name.toLowerCase()}@ROOMS.example` })
const foreign = { type: 'email', value: 'kiln@elsewhere.example' }
const cafe = { type: 'name', value: 'The café at the corner' }

const day = new Date()
const at = (days: number, hour = 0) => new Date(day.getFullYear(), day.getMonth(), day.getDate() + days, hour)
const schedule = { start: at(2, 10), end: at(2, 11) }
const elif = { name: 'Elif Sarı', email: 'elif@kiln.example' }
const [organizer, guest] = [
  { name: 'Jonas Lindqvist', email: jonas.email, isOrganizer: true },
  { name: 'Maya Okafor', email: maya.email.toUpperCase() },
]

/** The meeting's own booking, some seconds after it was sent. */
const own = (changes: Partial<Booking> = {}) =>
  booking({
    resourceIds: [birch.id],
    attendeeIds: [jonas.id],
    startAt: schedule.start.toISOString(),
    endAt: schedule.end.toISOString(),
    calendarEventId: 'sent',
    attendees: [{ userId: jonas.id }, { userId: maya.id, attendanceType: 'Virtual' }],
    ...changes,
  })
const taken = (room: { id: string }, from: Date, to: Date) =>
  booking({ resourceIds: [room.id], attendeeIds: [maya.id], startAt: from.toISOString(), endAt: to.toISOString() })

async function open(meeting: Partial<HostMeeting> = {}, bookings: Booking[] = [], as = jonas) {
  const instance = await startInstance({
    people: [jonas, maya],
    locations,
    places: [birch, cedar, alder],
    bookings,
    as,
  })
  const requests = vi.spyOn(globalThis, 'fetch')
  const calendar = openBesideCalendar({ schedule, attendees: [organizer, guest], ...meeting })
  await service.start()
  const { meeting: record, ...actions } = service.getMeeting()
  const patches = () =>
    requests.mock.calls.flatMap(([, init]) => (init?.method === 'PATCH' ? [JSON.parse(String(init.body))] : []))
  return { ...instance, calendar, meeting: record, actions, patches }
}
afterEach(() => {
  service.stop()
  vi.useRealTimers()
  vi.restoreAllMocks()
  document.body.replaceChildren()
})

const find = async ({ id }: { id: string }) => {
  const found = await resourceClient.getResource(id)
  if (!found) throw new Error('There is no such place.')
  return found
}
test('a meeting that was sent is shown with its room, which is free, and its people as they come', async () => {
  const { calendar, meeting, patches } = await open({ commonId: 'sent', resources: [entryOf('Birch')] }, [own()])
  await vi.waitFor(() => expect(meeting.availability?.isAvailable).toBe(true))
  await vi.waitFor(() => expect(meeting.attendees.some(({ isPending }) => isPending)).toBe(false))
  expect(meeting.place?.resource?.name).toBe('Birch')
  expect([meeting.inPerson, meeting.online, meeting.eventStillSyncing]).toEqual([1, 1, false])
  expect(calendar.sent.map(({ eventName }) => eventName)).toEqual(['PageReady', 'GetCurrentEvent'])
  expect(patches()).toEqual([])
})

test.each([
  ['in a room of somebody else', [foreign], 'external', true],
  ['in a café, while the booking still has its room', [cafe], undefined, true],
  ['in two rooms', [entryOf('Birch'), entryOf('Cedar')], birch.id, true],
  ['in the room that is booked', [entryOf('Birch')], birch.id, false],
])('opening a meeting changes nothing: %s', async (_, resources, shown, isSyncing) => {
  const { calendar, meeting, patches } = await open({ commonId: 'sent', resources }, [own()])
  await vi.waitFor(() => expect(meeting.eventStillSyncing).toBe(isSyncing))
  await whenAnswered()
  expect(meeting.place?.id).toBe(shown)
  expect([calendar.heard('UpdateResources'), patches(), meeting.notice]).toEqual([[], [], ''])
})

test('the pane hears when the booking has followed to where the meeting is', async () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] })
  const before = own({ resourceIds: [cedar.id] })
  const { data, meeting } = await open({ commonId: 'sent', resources: [entryOf('Birch')] }, [before])
  await vi.waitUntil(() => meeting.eventStillSyncing)
  const { filters } = meeting
  data.bookings.change(before.id, { resourceIds: [birch.id] })
  vi.advanceTimersByTime(10_000)
  vi.useRealTimers()
  await vi.waitFor(() => expect(meeting.eventStillSyncing).toBe(false))
  expect(meeting.filters).toBe(filters)
})

test('a booking that was cancelled isn’t called one any more', async () => {
  const { data, meeting } = await open({ commonId: 'sent', resources: [entryOf('Birch')] }, [own()])
  await vi.waitUntil(() => meeting.event)
  data.bookings.all().forEach(({ id }) => data.bookings.change(id, { cancelledAt: new Date().toISOString() }))
  reservationEvents.fireEvent({ type: ConsoleEventEnums.Reservations.EventCancel, state: 'success' })
  await vi.waitFor(() =>
    expect([meeting.event, meeting.notice]).toEqual([undefined, expect.stringContaining('canceled')]),
  )
})

test('of places that are chosen quickly the last one stays, however late the calendar reports the others', async () => {
  const { calendar, meeting, actions } = await open()
  const [one, other] = [await find(birch), await find(cedar)]
  Object.assign(calendar, { delay: 10, lateness: 25 })
  const shown: unknown[] = []
  const choices = [one, other, one, other].map((room) => actions.setSelectedResource(room))
  const watching = setInterval(() => shown.push(meeting.place?.id), 2)
  await Promise.all(choices)
  await whenAnswered()
  clearInterval(watching)
  expect(calendar.heard('UpdateResources').map((places) => places?.[0]?.id)).toEqual([birch.id, cedar.id])
  expect(new Set(shown)).toEqual(new Set([cedar.id]))
  expect(calendar.meeting.resources).toEqual([{ type: 'email', value: 'Cedar@rooms.example' }])
  await actions.setSelectedResource(other)
  expect(calendar.heard('UpdateResources')).toHaveLength(2)
})

test('a refused place is put back, and the next one goes out; other rooms stay in the meeting', async () => {
  const { calendar, meeting, actions } = await open({ resources: [entryOf('Birch'), foreign] })
  calendar.refusing.add('UpdateResources')
  await actions.setSelectedResource(await find(cedar))
  expect([meeting.place?.id, calendar.heard('UpdateResources').length]).toEqual([birch.id, 1])
  expect(meeting.notice).toContain('stays where it was')

  calendar.refusing.clear()
  await actions.setSelectedResource(await find(alder))
  expect([meeting.place?.id, meeting.notice]).toEqual([alder.id, ''])
  expect(calendar.meeting.resources).toEqual([{ type: 'email', value: 'Alder@rooms.example' }, foreign])
  await actions.clearSelectedResource()
  expect(calendar.meeting.resources).toEqual([foreign])
})

test('with some calendars a place can be replaced, but not taken out', async () => {
  const { calendar, actions } = await open({ resources: [entryOf('Birch')], capabilities: ['DisableLocationSync'] })
  await actions.clearSelectedResource()
  await actions.setSelectedResource(await find(cedar))
  expect(calendar.heard('UpdateResources').map((places) => places?.map(({ id }) => id))).toEqual([[cedar.id]])
})

const refused = 'The resource selected is not available.'
test.each<[string, Partial<HostMeeting>, Booking[], string | undefined]>([
  ['without a place', {}, [], undefined],
  ['in a free room', { resources: [entryOf('Birch')] }, [], undefined],
  ['in a room of somebody else', { resources: [foreign] }, [], undefined],
  ['in a taken room', { resources: [entryOf('Birch')] }, [taken(birch, schedule.start, schedule.end)], refused],
  [
    'in two rooms, of which the second is taken',
    { resources: [entryOf('Birch'), entryOf('Cedar')] },
    [taken(cedar, schedule.start, schedule.end)],
    refused,
  ],
  [
    'on three whole days, of which the third is taken',
    { resources: [entryOf('Birch')], schedule: { start: at(2), end: at(5), isAllDay: true } },
    [taken(birch, at(4, 15), at(4, 16))],
    refused,
  ],
])('the calendar hears whether a meeting can go out: %s', async (_, host, bookings, message) => {
  const { calendar } = await open(host, bookings)
  calendar.report('ValidateEvent')
  const answer = message
    ? { isSuccess: false, message: [{ type: 'error', code: 'NotAvailable', message }] }
    : { isSuccess: true }
  await vi.waitFor(() => expect(calendar.heard('ValidateEvent')).toEqual([answer]))
})

test('a meeting that was sent a moment ago isn’t in its own way', async () => {
  const { calendar, data, meeting } = await open({ resources: [entryOf('Birch')] })
  calendar.meeting.commonId = 'sent'
  data.bookings.add(own())
  calendar.report('ValidateEvent')
  await vi.waitFor(() => expect(calendar.heard('ValidateEvent')).toEqual([{ isSuccess: true }]))
  expect(meeting.filters?.excludeEventId).toBeTruthy()
})

test('the pane learns of the booking some seconds after the meeting was sent', async () => {
  const { calendar, data, meeting } = await open({ resources: [entryOf('Birch')] })
  await vi.waitUntil(() => meeting.availability)
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  calendar.report('ValidateEvent')
  await vi.advanceTimersByTimeAsync(100)
  expect(calendar.heard('ValidateEvent')).toEqual([{ isSuccess: true }])
  calendar.meeting.commonId = 'sent'
  data.bookings.add(own())
  await vi.advanceTimersByTimeAsync(5000)
  vi.useRealTimers()
  await vi.waitUntil(() => meeting.event)
  expect(meeting.eventStillSyncing).toBe(false)
})

test('whoever looks at a draft leaves nothing behind', async () => {
  const { data, meeting, patches } = await open({ commonId: 'draft' })
  await vi.waitUntil(() => meeting.attendees.every(({ isPending }) => !isPending))
  expect([patches().length, data.externalReservations.all()]).toEqual([1, []])
})

test.each(['down', 'silent'])(
  'with the server %s a place isn’t called taken, and the calendar needn’t wait',
  async (state) => {
    const { calendar, meeting, network, actions } = await open({ resources: [entryOf('Birch')] })
    await vi.waitFor(() => expect(meeting.availability?.isAvailable).toBe(true))
    const reach = globalThis.fetch
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
    if (state === 'down') network.isDown = true
    else globalThis.fetch = () => new Promise(() => {})
    calendar.report('ValidateEvent')
    await vi.advanceTimersByTimeAsync(9000)
    const message = writeUnchecked(meeting)
    expect(message).toContain('whether Birch is free')
    expect(calendar.heard('ValidateEvent')).toMatchObject([{ isSuccess: false, message: [{ message }] }])
    expect([meeting.hasCheckFailed, meeting.availability]).toEqual([true, undefined])

    vi.useRealTimers()
    network.isDown = false
    globalThis.fetch = reach
    actions.checkPlace()
    await vi.waitFor(() => expect(meeting.availability?.isAvailable).toBe(true))
    expect(meeting.hasCheckFailed).toBe(false)
  },
)

test('a room that can’t be looked up holds up nobody, and counts as not checked', async () => {
  const { calendar, meeting, network, actions } = await open()
  network.troubles.push({ request: 'providers/resources', effect: 'fails' })
  calendar.report('OnResourcesChanged', [entryOf('Birch')])
  await vi.waitFor(() => expect(meeting.place?.standing).toBe('failed'))
  expect(meeting.attendees).toHaveLength(2)
  calendar.report('ValidateEvent')
  await vi.waitFor(() => expect(calendar.heard('ValidateEvent')).toMatchObject([{ isSuccess: false }]))
  network.troubles.length = 0
  await actions.resolveResources()
  expect(meeting.place?.resource?.name).toBe('Birch')
})

const online = (email: string) => {
  const entry = service.getMeeting().meeting.attendees.find(({ attendee }) => attendee.email === email)
  if (!entry) throw new Error(`${email} isn’t invited.`)
  return [{ ...entry, attendee: { ...entry.attendee, attendanceType: 'Virtual' } }]
}

test('how somebody comes is stored, and the others keep what they have', async () => {
  const before = own({ attendees: [{ userId: jonas.id }, { ...elif, attendanceType: 'Virtual' }] })
  const host = { commonId: 'sent', attendees: [organizer, guest, elif], resources: [entryOf('Birch')] }
  const { meeting, actions, data, patches } = await open(host, [before])
  await vi.waitFor(() => expect(meeting.attendees.some(({ isPending }) => isPending)).toBe(false))
  await actions.updateAttendees(online(guest.email))
  expect(patches()).toMatchObject([
    { iCalUId: 'sent', attendees: [{ email: organizer.email }, { attendanceType: 'Virtual' }, { email: elif.email }] },
  ])
  expect(Object.keys(patches()[0].attendees[2])).toEqual(['email'])
  expect(data.bookings.get(before.id).attendees.map(({ attendanceType }) => attendanceType)).toEqual([
    undefined,
    'Virtual',
    'Virtual',
  ])
  expect([meeting.online, meeting.choices.size]).toEqual([2, 0])
})

test('of quick changes to how somebody comes the last one is stored, and nothing is left to store', async () => {
  const { meeting, actions, patches } = await open({ commonId: 'sent' }, [own({ attendees: [{ userId: jonas.id }] })])
  await vi.waitFor(() => expect(meeting.attendees.some(({ isPending }) => isPending)).toBe(false))
  const [inPerson] = meeting.attendees.slice(1)
  const choices = [online(guest.email), inPerson ? [inPerson] : [], online(guest.email)]
  await Promise.all(choices.map((changed) => actions.updateAttendees(changed)))
  expect([meeting.online, meeting.choices.size, patches().length]).toEqual([1, 0, 1])
})

test('what can’t be stored stays chosen until it can', async () => {
  const { meeting, actions, network } = await open({ commonId: 'draft' })
  await vi.waitFor(() => expect(meeting.attendees.some(({ isPending }) => isPending)).toBe(false))
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  network.isDown = true
  const saving = actions.updateAttendees(online(guest.email))
  await vi.advanceTimersByTimeAsync(20_000)
  await saving
  expect([meeting.havePeopleFailed, meeting.online]).toEqual([true, 1])
  vi.useRealTimers()
  network.isDown = false
  await actions.updateExternalReservationData()
  expect([meeting.havePeopleFailed, meeting.online, meeting.choices.size]).toEqual([false, 1, 0])
})

test('whoever is only invited changes nothing about the others', async () => {
  const { meeting, actions } = await open({ commonId: 'sent' }, [own({ organizerId: maya.id })])
  await vi.waitFor(() => expect(meeting.event).toBeDefined())
  await actions.updateAttendees(online(organizer.email))
  expect([meeting.online, meeting.havePeopleFailed]).toEqual([1, false])
  expect(meeting.notice).toContain('You can’t change how people come')
})

test('people are removed in the calendar, unless it refuses; nobody comes back by being saved', async () => {
  const { calendar, meeting, actions } = await open({
    attendees: [organizer, guest, elif, entryAsPerson('Birch')],
    resources: [entryOf('Birch')],
  })
  const names = () => meeting.attendees.map(({ attendee }) => attendee.email)
  await vi.waitFor(() => expect(names()).toEqual([organizer.email, guest.email, elif.email]))
  const details = online(elif.email)
  calendar.refusing.add('RemoveAttendees')
  await actions.removeAttendees(details)
  expect([names().length, meeting.notice]).toEqual([3, expect.stringContaining('still invited')])

  calendar.refusing.clear()
  await actions.removeAttendees(details)
  const [, sent] = calendar.heard('RemoveAttendees')
  expect(sent?.map(({ email, isOptional }) => [email, isOptional])).toEqual([
    [elif.email, false],
    [elif.email, true],
  ])
  await actions.updateAttendees(details)
  await whenAnswered()
  expect(names()).toEqual([organizer.email, guest.email])
})
const entryAsPerson = (room: string) => ({ name: room, email: entryOf(room).value })

test('a visitor who is removed here isn’t expected any more', async () => {
  const visitor = { ...elif, attendanceType: 'InPerson', externalType: 'Visitor' }
  const before = own({ resourceIds: [harbourHouse.id], attendees: [{ userId: jonas.id }, visitor] })
  const resources = [{ type: 'resourceId', value: harbourHouse.id }]
  const { meeting, actions, data } = await open({ commonId: 'sent', attendees: [organizer, elif], resources }, [before])
  await vi.waitFor(() => expect(meeting.attendees.some(comesAsVisitor)).toBe(true))
  await actions.removeAttendees(meeting.attendees.filter(comesAsVisitor))
  expect(data.bookings.get(before.id).attendees).toMatchObject([{ userId: jonas.id }])
})

test('visitors come to a building. In a room they are ordinary attendees, and a series leaves the building', async () => {
  const { calendar, meeting, actions } = await open({ attendees: [organizer, elif] })
  const building = await find(harbourHouse)
  const invite = () => {
    const [entry] = online(elif.email)
    const visitor = { attendanceType: 'InPerson', externalType: 'Visitor', firstName: 'Elif', lastName: 'Sarı' }
    return actions.updateAttendees(entry ? [{ ...entry, attendee: { ...entry.attendee, ...visitor } }] : [], 'Meeting')
  }
  const typeOfElif = () => meeting.attendees.find(({ attendee }) => attendee.email === elif.email)?.attendee
  await actions.setSelectedResource(building)
  await vi.waitFor(() => expect(meeting.canInviteVisitors).toBe(true))
  await invite()
  expect(typeOfElif()).toMatchObject({ externalType: 'Visitor', name: 'Elif Sarı' })

  await actions.setSelectedResource(await find(birch))
  await vi.waitFor(() => expect(typeOfElif()?.externalType).toBeUndefined())
  expect(meeting.notice).toContain('only to buildings')

  await actions.setSelectedResource(building)
  await invite()
  const recurrence = {
    pattern: { type: 'Daily', interval: 1 },
    range: { type: 'Numbered', numberOfOccurrences: 3 },
  } as const
  calendar.meeting.schedule = { ...schedule, recurrence }
  calendar.report('OnScheduleChanged', calendar.meeting.schedule)
  await vi.waitFor(() => expect(typeOfElif()).toMatchObject({ attendanceType: 'Virtual' }))
  expect([calendar.meeting.resources, meeting.notice]).toEqual([[], expect.stringContaining('series')])
})

test('the next meeting knows nothing of the one before', async () => {
  const { calendar } = await open({ commonId: 'sent', resources: [entryOf('Birch')] }, [own()])
  await vi.waitFor(() => expect(service.getMeeting().meeting.event).toBeDefined())
  service.stop()
  calendar.meeting = { schedule, resources: [], attendees: [], capabilities: [] }
  await service.start()
  const { event, iCalUId, place: shown } = service.getMeeting().meeting
  expect([event, iCalUId, shown]).toEqual([undefined, undefined, undefined])
})

test('a meeting that can’t be read says so, and another try reads it', async () => {
  const { calendar } = await open()
  service.stop()
  calendar.refusing.add('GetCurrentEvent')
  await service.start()
  const { meeting, readAgain } = service.getMeeting()
  expect([meeting.standing, meeting.filters]).toEqual(['failed', undefined])
  calendar.refusing.clear()
  await readAgain()
  expect(meeting.standing).toBe('read')

  service.stop()
  sessionStorage.setItem('containerOrigin', 'https://elsewhere.example')
  await service.start()
  expect(service.getMeeting().meeting.standing).toBe('unreachable')
})
