/*
 * Finds places and tells how each stands at the time somebody wishes for. readWish turns the
 * query, and the recurrence in the body, into a wish. searchPlaces then weighs each place against
 * it, filters by the outcome, puts the free ones first and cuts a page. showReservable writes one
 * place out with its status, broken rules and nearby events; it takes an availability that is
 * already worked out, so that others who have one can call it too.
 */
import type { ReservableQuery } from '~/data/reservations/availability/availability-query'
import type { ServerReservationEvent } from '~/data/reservations/bookings/reservation'
import type { ServerReservableResource } from '~/data/reservations/availability/reservable-resource'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { day, minute } from '../core/clocks'
import { fold } from '../core/fold'
import { choose, cursorPageOf, listOf, onlyPageOf } from '../core/lists'
import type { Call } from '../core/service'
import { isPlaceOpenTo } from '../places/named-people'
import { isReservable, type Resource } from '../places/resource'
import { resourcesFor, showResource } from '../places/resources'
import { choiceOfPlaces, inHierarchy } from '../places/search'
import { availabilityOf, type Availability, type Wish } from './availability'
import { type Booking, bookingsAt } from './booking'
import { isConciergeOf } from './rights'
import { showRules } from './shown-conflicts'
import { showEvent } from './shown-events'
import { spanOf } from './when'

const { ResourceStatus } = ReservationEnums

/**
 * Places with how they stand at the time that somebody asks about. Within the order that is asked for, those come first that
 * can be booked. Whoever names no statuses gets only free places.
 */
export function searchPlaces(call: Call, places = resourcesFor(call), wish = readWish(call)) {
  const { data, query } = call
  // Filtering, splitting and showing each ask how a place stands. The map answers the second and
  // third time, so that one search weighs a place once and can't contradict itself. It lives no
  // longer than the call.
  const known = new Map<string, Availability>()
  const isOpen = (place: Resource) => isPlaceOpenTo(wish.person, place, data)
  // Concierges also book for those to whom alone a place is open.
  const forOthers = { ...wish, person: undefined, bookerId: wish.bookerId ?? wish.person?.id }
  const standing = (place: Resource) => {
    // The wish without a person is used just where the place isn't open to whoever asks. Such a
    // place gets past the first filter below only for its concierge, whose id goes along as
    // bookerId unless the wish has one already.
    const availability = known.get(place.id) ?? availabilityOf(place, isOpen(place) ? wish : forOthers, data)
    known.set(place.id, availability)
    return availability
  }
  const { search, filters } = choiceOfPlaces(call)
  // The default status goes into a copy of the query, so that choose sees Available when
  // reservablestatus is missing or empty. The cheap filters run first, which spares working out
  // the availability of places that drop out anyway.
  const found = choose(
    places
      .filter((place) => isOpen(place) || isConciergeOf(place, call))
      .filter((place) => query.isreservable || isReservable(place)),
    { ...call, query: { ...query, reservablestatus: query.reservablestatus || ResourceStatus.Available } },
    { search, filters: { ...filters, reservableStatus: (place, wanted) => isAmong(wanted, standing(place)) } },
  )
  // Filtering twice keeps the order of found within both halves. If found is A (taken), B (free),
  // C (free), free is B, C and others is A, which gives B, C, A.
  const [free, others] = [true, false].map((isWanted) =>
    found.filter((place) => (standing(place).status === ResourceStatus.Available) === isWanted),
  )
  const inOrder = [...(free ?? []), ...(others ?? [])]
  // An order under the name sort wins over sortby. Whichever counts is handed to cursorPageOf as
  // sort, so that it need not know the second name.
  const sort = query.sort ?? query.sortby ?? ''
  const page = onlyPageOf(call, ['field'])
  return cursorPageOf(
    sort.toLowerCase() === 'locationnamehierarchy' ? inHierarchy(inOrder, data) : inOrder,
    { ...page, query: { ...page.query, sort } },
    {},
    'nextPage',
    (place) => showReservable(place, standing(place), wish, call),
  )
}

/** Whoever looks for what is taken means whatever can't be booked. */
const isAmong = (wanted: string[], { status }: Availability) =>
  wanted.map(fold).includes(fold(status)) ||
  (status === ResourceStatus.PendingApproval && wanted.map(fold).includes(fold(ResourceStatus.Unavailable)))

/**
 * The availability has to be the one worked out for this same wish. Here the wish only sets the
 * time around which events are listed; the status isn't checked against it again.
 */
export function showReservable(
  place: Resource,
  { status, rules, conflicts }: Availability,
  wish: Wish,
  call: Call,
): ServerReservableResource {
  const { from, to } = spanOf(wish.when, place, call.data)
  // A day more on both sides shows what happens around the wish: one for Tuesday 10:00 to 11:00
  // lists events from Monday 10:00 to Wednesday 11:00.
  const around = { from: from - day, to: to + day }
  // Conflicts are left out altogether when there are none to tell of. Only their times are passed
  // on, and one without an end ends where it starts.
  return {
    ...showResource(place, call),
    reservableStatus: status,
    constraintValidationResult: showRules(rules),
    events: bookingsAt(place.id, around, call.data).map((booking) => showEventThere(booking, call)),
    ...(conflicts && { conflicts: conflicts.map(({ startAt, endAt = startAt }) => ({ startAt, endAt })) }),
  }
}

/** Whoever reads about a place knows where it is. */
function showEventThere(booking: Booking, call: Call): ServerReservationEvent {
  // The empty query keeps the parameters of the search away from showEvent. The place and the
  // reservation are taken off here, and the next line cuts the resources down to id and status.
  const { reservation: _, resource: __, resources, ...event } = showEvent(booking, { ...call, query: {} })
  return { ...event, resources: resources?.map(({ id, status }) => ({ id, status })) }
}

/** What somebody looks for. It stands in the address, or in the body of a search; only there a series has its form. */
export function readWish(call: Call): Wish {
  const { me, query } = call
  const { recurrence } = call.body<ReservableQuery | undefined>() ?? {}
  const startAt = query.startat || new Date().toISOString()
  // A missing duration gives NaN and an empty one 0; both count as no length further down.
  const length = Number(query.duration)
  const isOfficeHours = isYes(query.isofficehourevent ?? query.isofficehour)
  // Office hours have no end, even if one is given. Otherwise endat wins over duration: a start at
  // 09:00 with a duration of 90 ends at 10:30, and with neither the end stays open. For people, a
  // number of 0 or none gives way to the count of attendees, and a count of 0 becomes undefined.
  return {
    when: {
      startAt,
      endAt: isOfficeHours
        ? undefined
        : query.endat || (length ? new Date(Date.parse(startAt) + length * minute).toISOString() : undefined),
      isAllDay: isYes(query.isalldayevent ?? query.isallday),
      isOfficeHours,
      timeZone: query.timezone || undefined,
    },
    person: me,
    recurrence,
    people: Number(query.numberofattendee) || listOf(query.attendees).length || undefined,
    action: query.actions ?? 'Create',
    linkId: query.resourcelinkid,
    excludedIds: [
      query.excludereservationid,
      query.excludeeventid,
      query.excludereservationids,
      query.excludeeventids,
    ].flatMap(listOf),
  }
}

/**
 * Only this exact text counts as yes; 'True', '1' and a missing value all mean no.
 */
const isYes = (value: string | undefined) => value === 'true'
