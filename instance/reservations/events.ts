/*
 * Answers who has booked what and when: for administrators the bookings in their care, for
 * everybody their own and those of colleagues that they may see. Lists of bookings go through
 * pageOfEvents, which keeps to the caller's account, sorts by start and applies the filters of
 * choiceOfEvents. The list of colleagues applies the same filters person by person in whereabouts,
 * and then pages the people instead. findBooking and findReservation fetch one event or a whole
 * series, and refuse another account's with 404.
 */
import type { ServerUserEvents } from '~/data/reservations/bookings/reservation'
import { isOfSameAccount } from '../core/accounts'
import { fold } from '../core/fold'
import { type Choice, choose, cursorPageOf, onlyPageOf, pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import type { Call, Operations } from '../core/service'
import { insistOnAdministrator } from '../people/roles'
import { emailOf } from '../people/users'
import { findResource, type Resource } from '../places/resource'
import { choiceOfPlaces } from '../places/search'
import { type Booking, bookingsFor, bookingsOf } from './booking'
import { isCancelled, standingOf } from './life'
import { manages } from './rights'
import { maySeeBooking, showEvent, titleOf } from './shown-events'

export const eventOperations: Operations = {
  'GET /events': (call) => {
    const all = call.data.bookings.all()
    // Links to a series ask for its times by its own id.
    if (call.query.parenteventids) return pageOfEvents(all, call)
    insistOnAdministrator(call.me)
    return pageOfEvents(
      all.filter((booking) => isInCare(booking, call)),
      call,
    )
  },
  'GET /events/:id': (call) => showEvent(findBooking(call), call),
  'GET /users/me/events': (call) => pageOfEvents(bookingsFor(call.me.id, call.data), call),
  // Whoever sees a private one here would know where somebody is.
  'GET /users/:id/events': (call) =>
    pageOfEvents(
      bookingsFor(call.params.id ?? '', call.data).filter((booking) => maySeeBooking(booking, call)),
      call,
    ),

  /** Where colleagues are, as far as it’s no secret. */
  'GET /users/events': (call) => {
    // The keyword is meant for the names and addresses of people, so it's kept from the choice of
    // their bookings, which gets only the rest of the query, such as startAt and endAt.
    const { keyword: _, ...when } = call.query
    const known = call.data.people
      .all()
      .filter((person) => isOfSameAccount(person, call.me))
      .map((person) => ({
        id: person.id,
        displayName: person.displayName,
        email: emailOf(person, call),
        bookings: whereabouts(person.id, when, call),
      }))
      .filter(({ bookings }) => bookings.length > 0)
    // People without a booking to show are gone before this, so they take up no room on a page.
    const search = { search: ['displayName', 'email'] } as const
    return cursorPageOf(known, onlyPageOf(call, ['keyword']), search, 'nextPage', (person): ServerUserEvents => ({
      userId: person.id,
      userName: person.displayName,
      userDisplayName: person.displayName,
      userEmail: person.email,
      events: person.bookings.map((booking) => ({
        ...showEvent(booking, call),
        resources: placesOf(booking, call).map(({ id, floorId }) => ({ id, floorId })),
      })),
    }))
  },
}

/** Owners also see what was booked in places that are gone. */
export const isInCare = (booking: Booking, call: Pick<Call, 'data' | 'me'>): boolean =>
  hasRight(call.me, '#') || placesOf(booking, call).some((place) => manages(call.me, place, call.data))

const whereabouts = (personId: string, query: Call['query'], call: Call) =>
  choose(
    bookingsFor(personId, call.data).filter(
      (booking) => maySeeBooking(booking, call) && !isCancelled(booking, call.data),
    ),
    { ...call, query },
    choiceOfEvents(call),
  )

/** By the id of the event, which isn't that of its reservation. */
export function findBooking(call: Call): Booking {
  const booking = call.data.bookings.get(call.params.id)
  if (!isOfSameAccount(booking, call.me)) throw new Refusal(404)
  return booking
}

/** All times of a reservation, by its own id. */
export function findReservation({ data, me, params }: Call): [Booking, ...Booking[]] {
  // The tuple type promises at least one time, so callers can use the first without a check. Its
  // account stands for the whole series.
  const [first, ...others] = bookingsOf(params.id ?? '', data)
  if (!first || !isOfSameAccount(first, me)) throw new Refusal(404)
  return [first, ...others]
}

/** The earliest first, unless somebody wants another order. */
export function pageOfEvents(bookings: Booking[], call: Call) {
  const own = bookings.filter((booking) => isOfSameAccount(booking, call.me))
  const inOrder = own.toSorted((one, other) => Date.parse(one.startAt) - Date.parse(other.startAt))
  const query = { ...call.query, sort: call.query.sort ?? call.query.sortby ?? '' }
  return pageOf(inOrder, { ...call, query }, choiceOfEvents(call), (booking) => showEvent(booking, call))
}

export function choiceOfEvents(call: Call): Choice<Booking> {
  const ofPlaces = choiceOfPlaces(call).filters
  // A booking passes if one of its places does, by the same filter as in the search for places. A
  // name without a filter there lets no booking through.
  const where = (name: string) => (booking: Booking, values: string[]) =>
    placesOf(booking, call).some((place) => ofPlaces[name]?.(place, values, call))
  return {
    // Whoever may not see a booking can't find it by its title, organizer or places either.
    search: (booking) => (maySeeBooking(booking, call) ? wordsOf(booking, call) : ''),
    filters: {
      // startAt and endAt bound a window, and what overlaps it counts: from 9:00 to 10:00 finds a
      // booking from 8:30 to 9:30, but not one that ends at 9:00 sharp. A date that can't be
      // parsed becomes NaN and finds nothing.
      startAt: ({ endAt }, [from = '']) => Date.parse(endAt) > Date.parse(from),
      endAt: ({ startAt }, [to = '']) => Date.parse(startAt) < Date.parse(to),
      // Administrators also look for series.
      status: (booking, wanted) =>
        [standingOf(booking, call.data).status, booking.recurrence ? 'recurring' : ''].some((status) =>
          wanted.map(fold).includes(fold(status)),
        ),
      // The organizer counts even when missing from the attendees.
      userIds: ({ organizerId = '', attendees }, ids) =>
        [organizerId, ...attendees.map(({ userId = '' }) => userId)].some((id) => ids.includes(id)),
      // The times of a series share their reservationId, so one id finds them all.
      parentEventIds: ({ reservationId }, ids) => ids.includes(reservationId),
      resourceTypes: (booking, types) =>
        placesOf(booking, call).some(({ type }) => types.map(fold).includes(fold(type))),
      resourceIds: where('resourceIds'),
      locationId: where('locationId'),
      floorId: where('floorId'),
      zoneId: where('zoneId'),
      // Says whose clocks are meant.
      timeZone: () => true,
    },
  }
}

/** A desk has no title of its own: people look for who sits there, and where. */
const wordsOf = (booking: Booking, call: Call) =>
  [
    titleOf(booking, call.data),
    call.data.people.find(booking.organizerId)?.displayName,
    ...placesOf(booking, call).map(({ name }) => name),
  ].join(' ')

/**
 * Places that can't be found drop out, so a booking may have fewer places than ids, or none, and
 * then no filter by place finds it.
 */
const placesOf = ({ resourceIds }: Booking, { data }: Pick<Call, 'data'>): Resource[] =>
  resourceIds.flatMap((id) => findResource(id, data) ?? [])
