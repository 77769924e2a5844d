import { CalendarDateTime } from '@internationalized/date'
import { when } from 'mobx'
import { afterEach, expect, test, vi } from 'vitest'
import { booking } from '~instance/reservations/booking'
import { mapZone } from '~instance/maps/layer'
import { floor } from '~instance/places/floor'
import { place } from '~instance/places/place'
import { person } from '~instance/people/person'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import type { BookingOptions, BookingSubject } from '~/data/reservations/dialogs/drawer-options'
import { eventClient } from '~/data/reservations/bookings/event-client'
import type { Recurrence } from '~/data/reservations/times/recurrence'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import type { BookingAttendee } from '~/parts/reservations/attendees/booking-attendee'
import { announceReturn } from '~/platform/browser/coming-back'
import { openDialogs, registerDialogs } from '~/platform/dialogs'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { featureService } from '~/platform/features/feature-service'
import { change } from '~/platform/records'
import { toasts } from '~/platform/toasts'
import { datetime } from '~/platform/time/format'
import { toInstant, toWallClock } from '~/platform/time/time-zone-helper'
import { startInstance, whenAnswered } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya, ownAccount } from '~/testing/people'
import { asPlace } from './begin-booking'
import { createBookingForm } from './booking-form'
import { findRequestChanges } from './booking-request'
import { findObstacle, getConfirmLabel } from './obstacles'
import { findRecurrenceRule } from './place-rules'
import { saveBooking } from './save-booking'
import { timeChoices } from './time/time-choices'
import { watchPlaces } from './watch-places'

const { AllEvents, ThisEventOnly } = ReservationEnums.RecurrenceUpdate

const desk = place({ name: 'Desk 2.14', locationId: harbourHouse.id, type: 'Space', subType: 'Desk' })
const [birch, alder] = ['Birch', 'Alder'].map((name) => place({ name, locationId: harbourHouse.id })) as [
  typeof desk,
  typeof desk,
]
const lock = { id: 'lock', category: 'Constraint', type: 'LockResourceWhileReserving' }
const account = {
  ...ownAccount,
  features: { [PlatformEnums.Features.ReservationResourceLock.name]: true },
  reservations: { isRecurrenceEventEnabled: true },
}
const house = { accounts: [account], locations, places: [desk, birch, alder], people: [jonas, maya] }

registerDialogs({ reservationEditRecurringEventConfirmation: async () => ({ default: () => null }) })

const stops: (() => void)[] = []
afterEach(() => stops.splice(0).forEach((stop) => stop()))

vi.useFakeTimers({ now: new Date('2027-03-01T12:00:00Z'), toFake: ['Date'] })
const tomorrow = toWallClock(Date.now()).add({ days: 1 }).set({ hour: 9, minute: 0, second: 0, millisecond: 0 })

const nameOf = ({ id, name, type }: typeof desk) => ({ id, name, type })

/** A drawer that is open. */
async function open(item: ReservationEvent | BookingSubject | null, options: BookingOptions = { startDate: tomorrow }) {
  await Promise.all([userPreferenceHelper.refreshPreferences(), featureService.refreshFeatures()])
  const form = createBookingForm(item, options)
  stops.push(watchPlaces(form))
  await when(() => form.form.isAnswered)
  return form
}

const findEvents = async () => (await eventClient.getMyEvents({ limit: 50 })).items

test('books once, however often people tap, and at the time that was chosen last', async () => {
  const { data } = await startInstance({ ...house, as: jonas })
  const drawer = await open(nameOf(desk))
  expect([drawer.form.isDirty, getConfirmLabel(drawer), findObstacle(drawer)]).toEqual([
    false,
    'Book Desk 2.14',
    undefined,
  ])
  change(drawer.time, { startDate: tomorrow.add({ hours: 2 }), endDate: tomorrow.add({ hours: 3 }) })
  drawer.dateRangeChange()
  expect(await Promise.all([saveBooking(drawer), saveBooking(drawer)])).toEqual([true, false])
  expect(data.bookings.all().map(({ startAt }) => toWallClock(startAt).hour)).toEqual([11])
  expect(toasts.at(-1)?.message).toMatch(/^Booked for tomorrow at 11:00.*: <b>Desk 2.14<\/b>$/)
})

test('a second try after an answer that was lost doesn’t book twice', async () => {
  const { data, network } = await startInstance({ ...house, as: jonas })
  const drawer = await open(nameOf(desk))
  network.troubles.push({ request: 'POST /api/v3/reservation/reservations', effect: 'is done, but its answer is lost' })
  expect(await saveBooking(drawer)).toBe(true)
  expect(data.bookings.all()).toHaveLength(1)
})

test.each([
  ['the watchlist', 'watchlist/matches', 'Your visitors couldn’t be checked'],
  ['the check', 'resources/reservable', ''],
  ['the booking itself', 'POST /api/v3/reservation/reservations', ''],
])('when %s fails, the form keeps what was typed and works again', async (_, request, notice) => {
  const features = { [PlatformEnums.Features.VisitorsWatchlist.name]: true }
  const { data, network } = await startInstance({ ...house, accounts: [{ ...account, features }], as: jonas })
  const drawer = await open(nameOf(birch))
  const ann = { id: 'a1', name: 'Ann Lee', firstName: 'Ann', lastName: 'Lee', email: 'ann@lee.example' }
  drawer.onAttendeesChanged([...drawer.form.attendees, { ...ann, attendanceType: 'Visitor' }])
  change(drawer.form, { title: 'Glaze review' })
  network.troubles.push({ request, effect: 'fails' })
  drawer.checkAgain()
  expect(await saveBooking(drawer)).toBe(false)
  expect(drawer.form).toMatchObject({ title: 'Glaze review', isSaving: false })
  expect(drawer.form.notice).toContain(notice)

  network.troubles.length = 0
  drawer.checkAgain()
  expect(await saveBooking(drawer)).toBe(true)
  expect(data.bookings.all()).toMatchObject([{ title: 'Glaze review' }])
})

test('once somebody has signed in again, the form sees by itself whether the place is free', async () => {
  const { network } = await startInstance({ ...house, as: jonas })
  const { form, checkAgain } = await open(nameOf(birch))
  network.troubles.push({ request: 'resources/reservable', effect: 'fails' })
  checkAgain()
  await when(() => form.hasCheckFailed)
  network.troubles.length = 0
  announceReturn()
  await when(() => form.isAnswered && !form.hasCheckFailed)
})

test('whoever is later hears that the place is gone, keeps the form, and can take another one', async () => {
  const { data } = await startInstance({ ...house, as: jonas })
  const drawer = await open(nameOf(birch))
  change(drawer.form, { title: 'Glaze review' })
  const taken = { startAt: drawer.form.startAt.toISOString(), endAt: drawer.form.startAt.toISOString() }
  data.bookings.add(
    booking({
      resourceIds: [birch.id],
      attendeeIds: [maya.id],
      ...taken,
      endAt: new Date(drawer.form.startAt.getTime() + 3_600_000).toISOString(),
    }),
  )
  expect(await saveBooking(drawer)).toBe(false)
  await vi.waitFor(() => expect(findObstacle(drawer)).toBe('Birch can’t be booked then.'))
  expect([drawer.form.title, drawer.form.isSaving]).toEqual(['Glaze review', false])
  drawer.onResourcesChange([{ ...drawer.form.places[0]!, id: alder.id, name: alder.name }])
  expect(await saveBooking(drawer)).toBe(true)
})

test('keeps a place from others while the drawer is open', async () => {
  const locked = { ...birch, reservationRules: [lock] }
  const { signInAs } = await startInstance({ ...house, places: [locked], as: jonas })
  const drawer = createBookingForm(nameOf(locked), { startDate: tomorrow })
  const stop = watchPlaces(drawer)
  await when(() => drawer.form.isAnswered)
  await whenAnswered()
  await signInAs(maya)
  expect(findObstacle(await open(nameOf(locked)))).toBe('Birch can’t be booked then.')
  await signInAs(jonas)
  stop()
  await whenAnswered()
  await signInAs(maya)
  expect(findObstacle(await open(nameOf(locked)))).toBeUndefined()
})

test('the place that somebody keeps is free for whoever they book it for', async () => {
  const locked = { ...birch, reservationRules: [lock] }
  const { data } = await startInstance({ ...house, places: [locked], as: maya })
  const drawer = await open(nameOf(locked), { startDate: tomorrow, allowOrganizerChange: true })
  drawer.onOrganizerChange({ id: jonas.id, name: jonas.displayName })
  expect(await saveBooking(drawer)).toBe(true)
  expect(data.bookings.all()).toMatchObject([{ organizerId: jonas.id, attendees: [{ userId: jonas.id }] }])
})

test('books by the clocks of the place, also after they have changed', async () => {
  await startInstance({ ...house, as: jonas })
  // New York's clocks go forward on 14 March 2027.
  const drawer = await open(nameOf(desk), {
    startDate: new CalendarDateTime(2027, 3, 15, 9),
    timeZone: 'America/New_York',
  })
  expect(await saveBooking(drawer)).toBe(true)
  const [event] = await findEvents()
  expect(event?.startAt).toBe('2027-03-15T13:00:00.000Z')
  expect(toasts.at(-1)?.message).toMatch(/9:00.*\(New York\)/)
  expect((await open(event ?? null)).time.startDate.hour).toBe(9)
})

test('changes no more of a series than people have changed', async () => {
  const series = {
    pattern: { type: 'Daily', interval: 1 },
    range: { type: 'Numbered', numberOfOccurrences: 3 },
  } as const
  const { data } = await startInstance({ ...house, as: jonas })
  const first = await open(nameOf(birch))
  change(first.time, { recurrence: { ...series } })
  first.dateRangeChange('recurrence')
  expect(await saveBooking(first)).toBe(true)
  const starts = () => data.bookings.all().map(({ startAt }) => startAt)
  const before = starts()

  const [, second] = await findEvents()
  const rename = await open(second ?? null)
  change(rename.form, { title: 'Wheel class' })
  const renaming = saveBooking(rename)
  await vi.waitFor(() => openDialogs.at(-1)!.props.close(AllEvents))
  expect(await renaming).toBe(true)
  expect([starts(), new Set(data.bookings.all().map(({ title }) => title))]).toEqual([before, new Set(['Wheel class'])])

  const move = await open((await findEvents())[1] ?? null)
  change(move.time, { startDate: move.time.startDate.add({ hours: 1 }), endDate: move.time.endDate.add({ hours: 1 }) })
  move.dateRangeChange()
  const moving = saveBooking(move)
  await vi.waitFor(() => openDialogs.at(-1)!.props.close(ThisEventOnly))
  expect(await moving).toBe(true)
  expect(starts().filter((start) => before.includes(start))).toHaveLength(2)
})

test('one time of a series can move, whoever has the place on other days, and leaves the others as they are', async () => {
  const { data } = await startInstance({ ...house, as: jonas })
  const first = await open(nameOf(birch))
  const { startDate, endDate, timeZone } = first.time
  const recurrence: Recurrence = {
    pattern: { type: 'Weekly', interval: 1, daysOfWeek: ['Tuesday'] },
    range: { type: 'Numbered', numberOfOccurrences: 2 },
  }
  change(first.time, { recurrence })
  first.dateRangeChange('recurrence')
  expect(await saveBooking(first)).toBe(true)
  const [startAt, endAt] = [startDate, endDate].map((date) => toInstant(date.add({ weeks: 2 }), timeZone).toISOString())
  data.bookings.add(booking({ resourceIds: [birch.id], attendeeIds: [maya.id], startAt, endAt }))

  const last = await open((await findEvents())[1] ?? null)
  expect(findObstacle(last)).toBeUndefined()
  change(last.time, timeChoices.startAt(last.time, last.time.startDate.add({ days: 1 }), last.form.timeOptions))
  last.dateRangeChange()
  const requests = vi.spyOn(globalThis, 'fetch')
  const saving = saveBooking(last)
  await vi.waitFor(() => openDialogs.at(-1)!.props.close(ThisEventOnly))
  expect(await saving).toBe(true)
  const sent = requests.mock.calls.find(([, request]) => request?.method === 'PATCH')?.[1]?.body
  expect(JSON.parse(String(sent))).not.toHaveProperty('recurrence')
})

test('a visitor takes part online only for as long as there is a series or a second room', async () => {
  const { data } = await startInstance({ ...house, as: jonas })
  const drawer = await open(nameOf(birch))
  const ann: BookingAttendee = { id: 'a1', name: 'Ann Lee', firstName: 'Ann', lastName: 'Lee', isNewVisitor: true }
  drawer.onAttendeesChanged([...drawer.form.attendees, { ...ann, attendanceType: 'Visitor' }])
  const repeat = async (recurrence: Recurrence | null) => {
    change(drawer.time, { recurrence })
    drawer.dateRangeChange('recurrence')
    await when(() => drawer.form.isAnswered)
  }
  await repeat({ pattern: { type: 'Daily', interval: 1 }, range: { type: 'Numbered', numberOfOccurrences: 2 } })
  expect(findObstacle(drawer)).toBe('To take part online, Ann Lee needs an email address.')
  await repeat(null)
  const [first] = drawer.form.places
  drawer.onResourcesChange([first!, { ...first!, id: alder.id, name: 'Alder' }])
  await when(() => drawer.form.isAnswered)
  expect(findObstacle(drawer)).toContain('Ann Lee')
  drawer.onResourcesChange([first!])
  expect(await saveBooking(drawer)).toBe(true)
  expect(data.bookings.all()[0]?.attendees).toMatchObject([
    { userId: jonas.id },
    { displayName: 'Ann Lee', attendanceType: 'Visitor' },
  ])

  // Nobody takes the visit away by changing the booking, and those who had an address hear of it.
  const [event] = await findEvents()
  const later = await open(event ?? null)
  const [, visitor] = later.form.attendees
  later.onAttendeesChanged([later.form.attendees[0]!, { ...visitor!, email: 'ann@lee.example' }])
  later.onResourcesChange([...later.form.places, { ...first!, id: alder.id, name: 'Alder' }])
  expect(await saveBooking(later)).toBe(true)
  expect(data.bookings.all()[0]?.attendees).toMatchObject([
    { userId: jonas.id },
    { email: 'ann@lee.example', attendanceType: 'Virtual' },
  ])
  expect(data.bookings.all()[0]?.attendees[1]).not.toHaveProperty('userId')
})

test('of two people who change who comes to a booking, neither undoes the other’s changes', async () => {
  const emre = person({ firstName: 'Emre', lastName: 'Kaya' })
  const [startAt, endAt] = [tomorrow, tomorrow.add({ hours: 1 })].map((date) => toInstant(date, 'UTC').toISOString())
  const both = booking({ resourceIds: [birch.id], attendeeIds: [jonas.id, maya.id], startAt, endAt })
  const { data, network } = await startInstance({ ...house, people: [jonas, maya, emre], bookings: [both], as: jonas })
  const event = await eventClient.getEvent(both.id)
  const [first, second] = [await open(event), await open(event)]
  const ann = { id: 'a1', name: 'Ann Lee', firstName: 'Ann', lastName: 'Lee', email: 'ann@lee.example' }
  first.onAttendeesChanged([
    ...first.form.attendees,
    { id: emre.id, userId: emre.id, name: 'Emre Kaya', email: emre.email },
    { ...ann, attendanceType: 'Visitor' },
  ])
  second.onAttendeesChanged(second.form.attendees.filter(({ userId }) => userId !== maya.id))
  expect(await saveBooking(first)).toBe(true)

  network.troubles.push({ request: `GET /api/v3/reservation/events/${both.id}`, effect: 'fails' })
  expect([await saveBooking(second), second.form.notice]).toEqual([false, 'Failed to update the reservation.'])
  network.troubles.length = 0
  expect(await saveBooking(second)).toBe(true)
  const names = data.bookings.all()[0]?.attendees.map(({ userId, displayName }) => userId ?? displayName)
  expect(names).toEqual([jonas.id, emre.id, 'Ann Lee'])
})

test('a colleague without an address is invited', async () => {
  const emre = person({ firstName: 'Emre', lastName: 'Kaya', email: '' })
  const { data } = await startInstance({ ...house, people: [jonas, emre], as: jonas })
  const drawer = await open(nameOf(birch))
  drawer.onAttendeesChanged([...drawer.form.attendees, { id: emre.id, userId: emre.id, name: 'Emre Kaya' }])
  expect(await saveBooking(drawer)).toBe(true)
  expect(data.bookings.all()[0]?.attendees).toMatchObject([{ userId: jonas.id }, { userId: emre.id }])
})

test('whoever has booked a room that says no hears so, also after a change', async () => {
  const slip = place({ name: 'Slip room', locationId: harbourHouse.id, isDeclinedElsewhere: true })
  await startInstance({ ...house, places: [birch, slip], as: jonas })
  expect(await saveBooking(await open(nameOf(slip)))).toBe(true)
  expect(toasts.at(-1)).toMatchObject({
    type: 'warning',
    message: expect.stringMatching(/^<b>Slip room said no<\/b><br>You don’t have it for tomorrow at 9:00/),
  })

  expect(await saveBooking(await open(nameOf(birch), { startDate: tomorrow.add({ hours: 3 }) }))).toBe(true)
  expect(toasts.at(-1)?.type).toBe('success')
  const atBirch = (await findEvents()).find(({ resource }) => resource?.name === 'Birch')
  const move = await open(atBirch ?? null)
  move.onResourcesChange([asPlace(nameOf(slip))])
  expect(await saveBooking(move)).toBe(true)
  expect(toasts.at(-1)?.message).toContain('Slip room said no')
})

test('of a series, whoever books it hears which days are taken', async () => {
  const reservations = { ...account.reservations, allowOccurenceConflict: true }
  const { data } = await startInstance({ ...house, accounts: [{ ...account, reservations }], as: jonas })
  await browseReservationUIService.refreshReservationConfiguration()
  const drawer = await open(nameOf(birch))
  const taken = { resourceIds: [birch.id], attendeeIds: [maya.id] }
  const [startAt, endAt] = [drawer.time.startDate, drawer.time.endDate].map((date) =>
    toInstant(date.add({ days: 1 }), drawer.time.timeZone).toISOString(),
  )
  data.bookings.add(booking({ ...taken, startAt, endAt }))
  change(drawer.time, {
    recurrence: { pattern: { type: 'Daily', interval: 1 }, range: { type: 'Numbered', numberOfOccurrences: 3 } },
  })
  drawer.dateRangeChange('recurrence')
  expect(await saveBooking(drawer)).toBe(true)
  const day = datetime(startAt, 'd')
  expect(toasts.at(-1)?.message).toBe(
    `<b>Birch is taken</b><br>You don’t have it for ${day}.<br>All other days are booked.`,
  )
})

test('what was taken of a series, or by somebody on the watchlist, is forgotten with it', async () => {
  const { data } = await startInstance({ ...house, as: jonas })
  const inAWeek = tomorrow.add({ days: 7 })
  data.bookings.add(
    booking({
      resourceIds: [birch.id],
      attendeeIds: [maya.id],
      startAt: inAWeek.toDate('UTC').toISOString(),
      endAt: inAWeek.add({ hours: 1 }).toDate('UTC').toISOString(),
    }),
  )
  const drawer = await open(nameOf(birch), { startDate: tomorrow, timeZone: 'UTC' })
  const repeat = async (recurrence: Recurrence | null) => {
    change(drawer.time, { recurrence })
    drawer.dateRangeChange('recurrence')
    await when(() => drawer.form.isAnswered)
  }
  await repeat({ pattern: { type: 'Daily', interval: 7 }, range: { type: 'Numbered', numberOfOccurrences: 3 } })
  expect(findObstacle(drawer)).toBe('Birch is taken on 1 of these days.')
  await repeat(null)
  expect([findObstacle(drawer), getConfirmLabel(drawer)]).toEqual([undefined, 'Book Birch'])

  const guest = {
    id: 'g',
    name: 'Ann Lee',
    email: 'ann@lee.example',
    attendanceType: 'Visitor',
    isWatchlistMatch: true,
  }
  change(drawer.form, { attendees: [...drawer.form.attendees, guest] })
  expect(findObstacle(drawer)).toContain('watchlist')
  drawer.onResourcesChange([...drawer.form.places, { ...drawer.form.places[0]!, id: alder.id, name: 'Alder' }])
  await when(() => drawer.form.isAnswered)
  expect(findObstacle(drawer)).toBeUndefined()
})

test('a room comes with a meeting online where the organisation wants that, until somebody takes it out', async () => {
  const conferencePassports = [{ id: 'account', type: 'Webex' }]
  const reservations = { isConferencingEnabled: true, isConferencingPrePopulateEnabled: true, conferencePassports }
  const forOne = { ...desk, capacity: 1 }
  const accounts = [{ ...account, reservations }]
  const { data } = await startInstance({ ...house, accounts, places: [birch, forOne], as: jonas })
  await browseReservationUIService.refreshReservationConfiguration()
  const meetings = () => data.bookings.all().map(({ conference }) => conference?.providerType)
  await saveBooking(await open(nameOf(birch)))
  await saveBooking(await open(nameOf(desk)))
  expect(meetings()).toEqual(['Webex', undefined])

  const atBirch = (await findEvents()).find(({ resource }) => resource?.name === 'Birch')
  const drawer = await open(atBirch ?? null)
  expect(drawer.form.chosenMeetingHost).toBe('Webex')
  change(drawer.form, { meetingHost: '' })
  expect(await saveBooking(drawer)).toBe(true)
  expect(meetings()).toEqual([undefined, undefined])
})

test('a pass that lists nobody can be moved', async () => {
  const day = {
    startAt: tomorrow.toDate('UTC').toISOString(),
    endAt: tomorrow.add({ hours: 8 }).toDate('UTC').toISOString(),
  }
  const pass = booking({
    resourceIds: [harbourHouse.id],
    attendeeIds: [jonas.id],
    isAllDay: true,
    timeZone: 'UTC',
    ...day,
  })
  await startInstance({ ...house, bookings: [{ ...pass, attendees: [] }], as: jonas })
  const drawer = await open(await eventClient.getEvent(pass.id), { isBuildingPass: true })
  change(drawer.time, { startDate: tomorrow.add({ days: 1 }), endDate: tomorrow.add({ days: 1 }) })
  drawer.dateRangeChange()
  await when(() => drawer.form.isAnswered)
  expect(findObstacle(drawer)).toBeUndefined()
  expect(await saveBooking(drawer)).toBe(true)
})

test('of a zone, people get the next place only when somebody else has theirs', async () => {
  const features = {
    [PlatformEnums.Features.ReservationReservableNeighborHoods.name]: true,
    [PlatformEnums.Features.ReservationResourceLock.name]: true,
  }
  const second = floor({ name: 'Floor 2', locationId: harbourHouse.id })
  const quiet = mapZone({ name: 'Quiet', floorId: second.id, isReservable: true })
  const seats = ['Desk 2.01', 'Desk 2.02'].map((name) =>
    place({
      name,
      type: 'Space',
      locationId: harbourHouse.id,
      floorId: second.id,
      reservationRules: [lock],
      spots: [{ id: name, zoneId: quiet.id }],
    }),
  )
  const { network } = await startInstance({
    ...house,
    accounts: [{ ...account, features }],
    floors: [second],
    mapZones: [quiet],
    places: seats,
    as: jonas,
  })
  network.troubles.push({ request: 'POST /api/v3/reservation/locks/resources', effect: 'fails' })
  const drawer = await open({ id: quiet.id, name: quiet.name, type: 'Zone' })
  await whenAnswered()
  expect([drawer.form.places.map(({ name }) => name), drawer.form.notice]).toEqual([['Desk 2.01'], ''])
})

test('who comes goes out as a whole, since somebody may change from one list to the other', () => {
  const [ann, emre] = [{ firstName: 'Ann' }, { displayName: 'Emre' }]
  const before = { title: 'Firing', attendees: [], visitors: [ann] }
  expect(findRequestChanges(before, { ...before, attendees: [emre] })).toEqual({ attendees: [emre], visitors: [ann] })
})

test('a rule for series that says 0 sets no limit', () => {
  const rule = (value: ReservationRule['value']) => ({
    ...asPlace({ id: 'birch', name: 'Birch', type: 'Room' }),
    reservationRules: [{ id: 'series', category: 'Constraint', type: 'RecurrenceReservationRule', value }],
  })
  const limits = findRecurrenceRule([rule({ maxOccurrences: 10, maxLength: 0 })], tomorrow, new Date())
  expect(limits).toEqual({ maxOccurrences: 10 })
})
