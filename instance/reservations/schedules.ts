/*
 * Shows a place's time as a row of slots, each free or taken. The span is cut at every moment
 * where something may change, availability is asked once at the start of each piece, and
 * neighbouring pieces with the same answer are joined again. This relies on nothing changing
 * between two cuts.
 */
import type { ResourceSchedule } from '~/data/reservations/availability/availability'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { hour, minute, type Span } from '../core/clocks'
import type { Call, Operations } from '../core/service'
import type { Resource } from '../places/resource'
import { availabilityOf, type Wish } from './availability'
import { bookingsAt, spanOfBooking } from './booking'
import { findAny } from './resource-operations'
import { readWish } from './search'
import { maySeeBooking, titleOf } from './shown-events'
import { spanOf } from './when'

const { ResourceStatus } = ReservationEnums
const aQuarter = 15 * minute

export const scheduleOperations: Operations = {
  /** What a place's day looks like, from the time that is asked about. */
  'GET /resources/:id/schedules': (call) => {
    const place = findAny(call)
    const wish = readWish(call)
    const { from, to } = spanOf(wish.when, place, call.data)
    // At least a quarter of an hour and at most 31 days: an end equal to the start gives 15
    // minutes, and 40 days are cut to 31. This also limits how many pieces have to be worked out.
    const span = { from, to: Math.min(Math.max(to, from + aQuarter), from + 31 * 24 * hour) }
    return { items: scheduleOf(place, span, wish, call), isEndOfPage: true }
  },
}

/** Between two of these moments nothing changes. */
function momentsOf(place: Resource, { from, to }: Span, { data }: Call): number[] {
  // From 10:07 to 10:40 the quarters are 10:00, 10:15 and 10:30. The first lies before the span
  // and is filtered out below, which leaves 10:07, 10:15, 10:30 and 10:40.
  const first = Math.floor(from / aQuarter) * aQuarter
  const quarters = Array.from({ length: Math.ceil((to - first) / aQuarter) }, (_, index) => first + index * aQuarter)
  const edges = bookingsAt(place.id, { from, to }, data)
    .map(spanOfBooking)
    .flatMap((span) => [span.from, span.to])
  // The set drops a booking's edge that falls on a quarter, and the filter drops edges of bookings
  // that reach beyond the span.
  const moments = new Set([from, ...quarters, ...edges, to].filter((moment) => from <= moment && moment <= to))
  // Without the comparison, numbers would be sorted as text.
  return [...moments].toSorted((one, other) => one - other)
}

function scheduleOf(place: Resource, span: Span, wish: Wish, call: Call): ResourceSchedule[] {
  const moments = momentsOf(place, span, call).map((moment) => new Date(moment).toISOString())
  // The last moment only ends a slot, so none starts there.
  return moments.slice(0, -1).reduce<ResourceSchedule[]>((slots, startAt, index) => {
    // The wish keeps its other conditions, but its time is replaced by the start of the piece.
    const slot = { ...showSlot(place, { ...wish, when: { startAt } }, call), startTime: startAt }
    const endTime = moments[index + 1] ?? startAt
    const last = slots.at(-1)
    // Two bookings back to back are both unavailable, yet stay apart because their ids differ.
    const goesOn =
      last?.status === slot.status &&
      last.eventId === slot.eventId &&
      last.reservationRule?.id === slot.reservationRule?.id
    // Joining keeps the earlier start and moves the end: 10:07 to 10:15 and 10:15 to 10:30 become
    // 10:07 to 10:30.
    return goesOn ? [...slots.slice(0, -1), { ...last, endTime }] : [...slots, { ...slot, endTime }]
  }, [])
}

function showSlot(place: Resource, wish: Wish, call: Call): Omit<ResourceSchedule, 'startTime' | 'endTime'> {
  const { status, taker, rules } = availabilityOf(place, wish, call.data)
  // Any status besides Available is shown as Unavailable. A rule is given only where no booking
  // explains the slot, and then just the first.
  return {
    resourceId: place.id,
    status: status === ResourceStatus.Available ? status : ResourceStatus.Unavailable,
    eventId: taker?.id,
    name: taker && maySeeBooking(taker, call) ? titleOf(taker, call.data) : undefined,
    reservationRule: taker ? undefined : rules[0],
  }
}
