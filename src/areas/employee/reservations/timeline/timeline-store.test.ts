/*
 * Tries the timeline's store against a test instance with one room, one booking and a concierge
 * who may create and edit. A shared helper signs in as that concierge, starts a store and waits
 * for the booking; tests that use it call the returned stop when they are done. They cover a
 * booking that vanishes, requests that are bundled, and the times and places that can be booked.
 * The last one, about removing people, needs nothing but filters and a store.
 */
import { parseDateTime } from '@internationalized/date'
import { expect, test, vi } from 'vitest'
import { concierge } from '~instance/concierges/concierge'
import { place } from '~instance/places/place'
import { booking } from '~instance/reservations/booking'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { boundsOf } from '~/data/reservations/calendar/calendar-days'
import { asColumn, createCalendarFilters } from '~/data/reservations/calendar/calendar-filters'
import { asCalendarEvent } from '~/data/reservations/calendar/calendar-layout'
import { conciergeUIService } from '~/data/reservations/calendar/concierge-ui-service'
import { conciergeClient } from '~/data/reservations/people/concierge-client'
import { openDialogs, registerDialogs } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya } from '~/testing/people'
import { beginningOf, createTimelineStore, halfHourAt } from './timeline-store'

// A component that draws nothing will do, as the tests look at the list of open dialogs and not at
// a screen.
registerDialogs({ reservationSidebarModal: () => Promise.resolve({ default: () => null }) })

const alder = place({ name: 'Alder', locationId: harbourHouse.id })
const firing = booking({ title: 'Firing', resourceIds: [alder.id], attendeeIds: [maya.id] })

async function openCalendar() {
  const instance = await startInstance({
    locations,
    places: [alder],
    people: [maya],
    bookings: [firing],
    concierges: [concierge({ personId: jonas.id, locationId: harbourHouse.id, permissions: ['Create', 'Edit'] })],
    as: jonas,
  })
  // Of the places the concierge looks after only Alder is kept, so the calendar has a single
  // column with the one booking in it.
  const { items } = await conciergeClient.getMyConciergeResources()
  const filters = createCalendarFilters(ReservationEnums.CalendarSource.Concierge, {
    resources: items.filter(({ id }) => id === alder.id).map(asColumn),
  })
  const store = createTimelineStore(filters)
  const stop = store.start()
  const { startDate, endDate, calendarSource } = filters
  const shown = { startDate, endDate, calendarSource, viewType: 'day' as const, status: 'all', checkpoints: [] }
  store.bookings.show(store.getColumns(), shown, { first: 0, last: 0 })
  // Reading is asynchronous. Without this wait a test could begin before the store holds any
  // events.
  await vi.waitFor(() => expect(store.bookings.find(alder.id)?.events).toHaveLength(1))
  return { ...instance, store, stop }
}

test('a booking that somebody else has just cancelled says so when pressed, and disappears', async () => {
  const { data, store, stop } = await openCalendar()
  const [event] = store.bookings.find(alder.id)?.events ?? []
  if (!event) throw new Error('Nothing is booked')
  // Changed in the instance's data and not through the store, which therefore still holds the
  // booking when it is opened in the next step.
  data.bookings.change(firing.id, { cancelledAt: new Date().toISOString() })
  store.openEvent(asCalendarEvent(event, 'Concierge'))
  // Checked without waiting: the dialog opens at once with what is already known. It goes again,
  // with a message that names the booking, when the cancellation comes to light.
  expect(openDialogs).toHaveLength(1)
  await vi.waitFor(() => expect(store.bookings.find(alder.id)?.events).toEqual([]))
  expect(openDialogs).toHaveLength(0)
  expect(toasts.at(-1)).toMatchObject({ message: expect.stringContaining('Firing') })
  stop()
})

test('several events of one booking make one request, and what has only begun makes none', async () => {
  const { stop } = await openCalendar()
  const { fetch } = globalThis
  // Wraps the real fetch, so requests are counted and still answered. It is put in place after the
  // calendar has loaded, which keeps the first reading out of the count.
  const requests = vi.fn(fetch)
  globalThis.fetch = requests
  const type = ConsoleEventEnums.Reservations.ReservationCreate
  // From here time passes only where the test advances it.
  vi.useFakeTimers()
  browseReservationUIService.fireEvent({ type, state: 'start' })
  // A full second goes by before looking, so that a delayed request would be noticed too.
  await vi.advanceTimersByTimeAsync(1000)
  expect(requests).not.toHaveBeenCalled()
  // No time passes between the two, so they have to end up in one request.
  browseReservationUIService.fireEvent({ type, state: 'success' })
  browseReservationUIService.fireEvent({ type, state: 'success' })
  await vi.advanceTimersByTimeAsync(1000)
  expect(requests).toHaveBeenCalledTimes(1)
  vi.useRealTimers()
  stop()
})

test('books by the device’s clock, for places where that is allowed, and never in the past', async () => {
  const { store, stop } = await openCalendar()
  await conciergeUIService.init()
  const [column] = store.getColumns()
  if (!column) throw new Error('Alder isn’t there')
  // The concierge is appointed for the house that Alder is in. An id that belongs to none of his
  // places is refused.
  expect(store.mayCreateIn(column)).toBe(true)
  expect(store.mayCreateIn({ id: 'elsewhere', name: 'Elsewhere' })).toBe(false)

  // The year has to lie ahead of the clock, since past times aren't offered.
  const day = boundsOf(parseDateTime('2031-05-14T08:00'))
  // 14.6 hours are 14:36, which is expected to come out as 14:30.
  const startDate = halfHourAt(day, 14.6 / 24)
  if (!startDate) throw new Error('Nothing is offered')
  store.createAt(column, startDate, { clientX: 0, clientY: 0 })
  // The time zone is that of the machine the test runs on, so any text will do.
  const options = { isConcierge: true, startDate, duration: 30, timeZone: expect.any(String) }
  expect(openDialogs.at(-1)?.props.resolve).toMatchObject({ model: { options } })
  expect(String(startDate)).toBe('2031-05-14T14:30:00')
  // Where no time has been pressed, a day ahead begins at 08:00, and one long past has no
  // beginning to offer.
  expect(String(beginningOf(day))).toBe('2031-05-14T08:00:00')
  expect(beginningOf(boundsOf(parseDateTime('2021-05-14T08:00')))).toBeUndefined()
  stop()
})

test('without one of them, a whole team becomes chosen people, and somebody always stays', () => {
  const people = [maya, jonas].map(({ id, displayName: name }) => ({ id, name }))
  const filters = createCalendarFilters(ReservationEnums.CalendarSource.Manager, { resources: people })
  const store = createTimelineStore(filters)
  expect(store.mayRemove()).toBe(true)
  store.remove(people[0]!)
  // Removing Maya turns the choice into specific people, with Jonas left. As he is the last,
  // removing is no longer allowed.
  expect([filters.peopleType, filters.resources, store.mayRemove()]).toEqual(['specific', [people[1]], false])
})
