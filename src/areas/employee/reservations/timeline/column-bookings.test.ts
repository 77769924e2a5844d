/*
 * Checks the store that reads bookings for calendar columns, against a started test instance and
 * with `fetch` wrapped so that requests can be counted. Each test gets its own store from
 * `openCalendar`, moves what is in sight with `show` or announces a change with `refresh`.
 * Expectations right after such a call check what is shown meanwhile, and those in `vi.waitFor`
 * check the answer.
 */
import { parseDateTime } from '@internationalized/date'
import { expect, test, vi } from 'vitest'
import { concierge } from '~instance/concierges/concierge'
import { place } from '~instance/places/place'
import { booking } from '~instance/reservations/booking'
import { setStartEndDates } from '~/data/reservations/calendar/calendar-days'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya } from '~/testing/people'
import { createColumnBookings, type ShownBookings } from './column-bookings'

const rooms = Array.from({ length: 110 }, (_, index) => place({ name: `Room ${index}`, locationId: harbourHouse.id }))
const [first = '', second = ''] = rooms.map(({ id }) => id)
const today: ShownBookings = {
  calendarSource: ReservationEnums.CalendarSource.Concierge,
  viewType: 'day',
  ...setStartEndDates(parseDateTime('2031-05-14T08:00'), 'day'),
  status: 'all',
  checkpoints: [],
}
const firing = booking({
  title: 'Firing',
  resourceIds: [first, second],
  attendeeIds: [maya.id],
  startAt: new Date('2031-05-14T09:00').toISOString(),
  endAt: new Date('2031-05-14T10:00').toISOString(),
})

async function openCalendar() {
  const instance = await startInstance({
    locations,
    places: rooms,
    people: [maya],
    bookings: [firing],
    concierges: [concierge({ personId: jonas.id, locationId: harbourHouse.id })],
    as: jonas,
  })
  // Wrapped only after the start, so what the instance asks for while starting isn't counted.
  const { fetch } = globalThis
  const requests = vi.fn(fetch)
  globalThis.fetch = requests
  const bookings = createColumnBookings()
  // Undefined while nothing is known for the days on show, but an empty list after an answer
  // without bookings. The tests depend on that difference.
  const titlesIn = (id: string) => bookings.find(id)?.events?.map(({ title }) => title)
  return { ...instance, bookings, requests, titlesIn }
}

test('reads what people come to, many columns at a time, and a change only where they are', async () => {
  const { bookings, requests, data, titlesIn } = await openCalendar()
  for (let top = 0; top <= 100; top += 5) {
    bookings.show(rooms, today, { first: top, last: top + 9 })
    // oxlint-disable-next-line no-await-in-loop
    await vi.waitFor(() => expect(bookings.find(rooms[top + 9]?.id ?? '')?.events).toBeDefined())
  }
  // A day view reads 25 columns at once, so 110 rooms take four full batches and one of ten.
  expect(requests.mock.calls.length).toBeLessThanOrEqual(5)
  expect([titlesIn(first), titlesIn(second), titlesIn(rooms[2]?.id ?? '')]).toEqual([['Firing'], ['Firing'], []])

  requests.mockClear()
  bookings.show(rooms.slice(1), today, { first: 0, last: 9 })
  expect(requests).not.toHaveBeenCalled()

  data.bookings.change(firing.id, { title: 'Second firing' })
  bookings.refresh()
  expect(titlesIn(second)).toEqual(['Firing'])
  await vi.waitFor(() => expect(titlesIn(second)).toEqual(['Second firing']))
  // The ten in sight fit into one batch of 25. Columns further on have bookings already, so they
  // wait until they come into sight.
  expect(requests).toHaveBeenCalledTimes(1)
})

test('places that failed say so, and come back', async () => {
  const { bookings, network, titlesIn } = await openCalendar()
  network.troubles.push({ request: 'concierge/events', effect: 'fails' })
  bookings.show(rooms, today, { first: 0, last: 5 })
  await vi.waitFor(() => expect(bookings.find(first)).toEqual(expect.objectContaining({ hasFailed: true })))
  network.troubles.pop()
  // A failure counts as an answer for its round, so nothing is asked again until `refresh` starts
  // the next one.
  bookings.refresh()
  await vi.waitFor(() => expect(titlesIn(first)).toEqual(['Firing']))
  expect(bookings.find(first)?.hasFailed).toBe(false)
})

test('only the answer for the day and the bookings on show counts', async () => {
  const { bookings, titlesIn } = await openCalendar()
  const tomorrow = setStartEndDates(parseDateTime('2031-05-15T08:00'), 'day')
  bookings.show(rooms, today, { first: 0, last: 5 })
  bookings.show(rooms, { ...today, ...tomorrow }, { first: 0, last: 5 })
  await vi.waitFor(() => expect(titlesIn(first)).toEqual([]))

  bookings.show(rooms, today, { first: 0, last: 5 })
  // Only the last answer for each column is kept. It belongs to the other day here, so it mustn't
  // be shown.
  expect(bookings.find(first)).toBeUndefined()
  await vi.waitFor(() => expect(titlesIn(first)).toEqual(['Firing']))
  // The days stay the same and only the status differs, so the earlier answer may still be shown.
  bookings.show(rooms, { ...today, status: 'Conflict' }, { first: 0, last: 5 })
  // What people read stays until there is something else.
  expect(titlesIn(first)).toEqual(['Firing'])
  await vi.waitFor(() => expect(titlesIn(first)).toEqual([]))
})
