import { screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import type { Organisation } from '~instance/core/data'
import { place } from '~instance/places/place'
import { type Booking, booking } from '~instance/reservations/booking'
import { openPane } from '~/testing/calendar-pane'
import { harbourHouse, jonas, maya, ownAccount } from '~/testing/people'
import type { HostMeeting } from '../meeting/host-messages'
// As values too, so that no test waits for their code.
import '../shell/calendar-plugin'
import '../search/calendar-plugin-search'
import '../people/calendar-plugin-reservation-summary'
import './calendar-plugin-resource-sidebar'
import './calendar-plugin-building-panel'
import './calendar-plugin-building-modal'

const roomOf = (name: string, isInCalendar = true) =>
  place({
    name,
    locationId: harbourHouse.id,
    ...(isInCalendar && {
      provider: { id: 'almanac', type: 'almanac' },
      providerCalendar: { calendarId: `${name.toLowerCase()}@rooms.example` },
    }),
  })
const [birch, cedar, elder, alder] = [roomOf('Birch'), roomOf('Cedar'), roomOf('Elder'), roomOf('Alder', false)]
const entryOf = (name: string) => ({ type: 'email', value: `${name.toLowerCase()}@rooms.example` })

const today = new Date()
const at = (hour: number) => new Date(today.getFullYear(), today.getMonth(), today.getDate() + 1, hour)
const schedule = { start: at(10), end: at(11) }
const bookedBy = (person: { id: string }, room: { id: string }, details: Partial<Booking> = {}) =>
  booking({
    resourceIds: [room.id],
    attendeeIds: [person.id],
    startAt: at(10).toISOString(),
    endAt: at(11).toISOString(),
    ...details,
  })

const open = (meeting: Partial<HostMeeting> = {}, bookings: Booking[] = [], more: Organisation = {}) =>
  openPane({
    places: [birch, cedar, elder, alder],
    bookings,
    meeting: { schedule, attendees: [], ...meeting },
    ...more,
  })
const press = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }))

test('two taps put a room into the meeting, and back from its people it says so', async () => {
  const { calendar } = await open()
  await press(/^Birch/)
  await press('Add Birch')
  await waitFor(() => expect(calendar.heard('UpdateResources')).toMatchObject([[{ id: birch.id }]]))
  await press('Back')
  await screen.findByText('Birch is in your meeting. It is booked when you send it.')
  await press('Take Birch out')
  await waitFor(() => expect(calendar.meeting.resources).toEqual([]))
  await screen.findByRole('button', { name: 'Add Birch' })
})

test('says why a room can’t be had, and never offers what the calendar can’t book', async () => {
  await open({}, [bookedBy(maya, birch)])
  await press(/^Birch.*Taken/)
  await screen.findByText('Taken, free at 11:00 AM')
  expect(await screen.findByRole('button', { name: 'Add Birch' })).toHaveProperty('disabled', true)
  await press('Back')
  await press(/^Alder/)
  await screen.findByText('Can only be booked in the app', { selector: 'footer *' })
  expect(screen.queryByRole('button', { name: 'Add Alder' })).toBeNull()
})

test('a room that can’t be checked counts neither as free nor as taken', async () => {
  const { network } = await open()
  await screen.findByRole('button', { name: /^Birch/ })
  network.troubles = [{ request: 'GET /api/v3/reservation/resources/reservable', effect: 'fails' }]
  await press(/^Birch/)
  await screen.findByText(/^We can’t check right now whether Birch is free\./)
  network.troubles = []
  await press('Try again')
  await screen.findByText('Free for the rest of the day')
})

test('of a series, the pane says that the room is taken on some days, and names the room that another replaces', async () => {
  const [, next] = [at(10), at(10)].map((day, weeks) => new Date(day.setDate(day.getDate() + 7 * weeks)))
  const taken = bookedBy(maya, birch, {
    startAt: next!.toISOString(),
    endAt: new Date(next!.getTime() + 3_600_000).toISOString(),
  })
  const recurrence = {
    pattern: { type: 'Weekly', interval: 1, daysOfWeek: [at(10).toLocaleDateString('en', { weekday: 'long' })] },
    range: { type: 'Numbered', numberOfOccurrences: 4 },
  }
  const meetingOfSeries = {
    resources: [entryOf('Birch')],
    schedule: { ...schedule, recurrence } as HostMeeting['schedule'],
  }
  // Without its first day, a series can't be had, also where it may leave out others.
  const accounts = [{ ...ownAccount, reservations: { allowOccurenceConflict: true } }]
  await open(meetingOfSeries, [taken, bookedBy(maya, elder)], { accounts })
  const meeting = await screen.findByRole('region', { name: 'Your meeting' })
  await waitFor(() => expect(meeting.textContent).toContain('Taken on some days'))
  await screen.findByText('Birch is in your meeting, but taken on some days.')
  await press('Find a place')
  await screen.findByRole('button', { name: /^Elder.*Taken$/ })
  await press(/^Cedar/)
  await screen.findByRole('button', { name: 'Take Cedar instead of Birch' })
})

test('whoever checks in beside the calendar reads that they are', async () => {
  const hour = 3_600_000
  const now = { startAt: new Date(Date.now() - 60_000), endAt: new Date(Date.now() + hour) }
  const own = bookedBy(jonas, cedar, {
    calendarEventId: 'sent',
    startAt: now.startAt.toISOString(),
    endAt: now.endAt.toISOString(),
  })
  const { data } = await open(
    { commonId: 'sent', resources: [entryOf('Cedar')], schedule: { start: now.startAt, end: now.endAt } },
    [own],
  )
  await press('Check in')
  await screen.findByText('You’re checked in.')
  expect(data.bookings.get(own.id).checkedInAt).toBeTruthy()
  expect(screen.queryByRole('button', { name: 'Check in' })).toBeNull()
})

test('while the booking follows, the pane says where it still is', async () => {
  const own = bookedBy(jonas, cedar, { calendarEventId: 'sent' })
  await open({ commonId: 'sent', resources: [entryOf('Birch')] }, [own])
  await screen.findByText('The booking still says Cedar. It will follow.')
})

test('from a building to one of its rooms, and back to the list', async () => {
  const { data } = await open()
  data.locations.change(harbourHouse.id, { isReservable: false })
  await userEvent.type(await screen.findByRole('searchbox'), 'harbour')
  await press(/^Harbour House/)
  await screen.findByRole('button', { name: 'Rooms and desks' })
  // Nobody can book the whole of it.
  expect(screen.queryByRole('button', { name: 'Add Harbour House' })).toBeNull()
  await press('Rooms and desks')
  const list = await screen.findByRole('dialog')
  await userEvent.click(await within(list).findByText('Cedar'))
  await screen.findByRole('button', { name: 'Add Cedar' })
  await press('Back')
  expect(await within(await screen.findByRole('dialog')).findByText('Cedar')).toBeTruthy()
})
