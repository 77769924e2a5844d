import { screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { place } from '~instance/places/place'
import { type Booking, booking } from '~instance/reservations/booking'
import { openPane } from '~/testing/calendar-pane'
import { harbourHouse, jonas, maya } from '~/testing/people'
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
const [birch, cedar, alder] = [roomOf('Birch'), roomOf('Cedar'), roomOf('Alder', false)]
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

const open = (meeting: Partial<HostMeeting> = {}, bookings: Booking[] = []) =>
  openPane({ places: [birch, cedar, alder], bookings, meeting: { schedule, attendees: [], ...meeting } })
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
