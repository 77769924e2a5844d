import { randomUUID } from 'node:crypto'
import type { RecurrenceUpdate, ReservationChange } from '~/data/reservations/bookings/reservation-request'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { zoneNamed } from '../core/clocks'
import type { Data } from '../core/data'
import { Refusal } from '../core/refusal'
import type { Call } from '../core/service'
import { newRecord } from '../core/table'
import { timeZoneOf } from '../places/resource'
import { askWhatRulesAsk } from './asked'
import { refuseWhileSynchronising, refuseWithoutCode } from './at-the-place'
import { timesWanted } from './availability'
import { checkTimes, type Plan } from './book'
import { type Booking, bookingsOf } from './booking'
import { checkpointsOf } from './checkpoint'
import { standingOf } from './life'
import { readAttendees } from './people'
import { readDetails, readPlaces, readWhen } from './request'
import { refuseOthers } from './rights'
import { dayOf, daysLater } from './series'
import { isThere } from './takers'
import { spanOf, type When } from './when'

const { EventStatus, RecurrenceUpdate: Scope } = ReservationEnums

/** How much of a series somebody means: of what is over or cancelled, nothing. */
export const bookingsMeant = (booking: Booking, scope: RecurrenceUpdate | undefined, data: Data): Booking[] =>
  chooseMeant(
    booking,
    scope,
    bookingsOf(booking.reservationId, data).filter((one) => isOpen(one, data)),
  )

/** The same for good: that goes as well. */
export const bookingsToDelete = (booking: Booking, scope: RecurrenceUpdate | undefined, data: Data): Booking[] =>
  chooseMeant(booking, scope, bookingsOf(booking.reservationId, data))

function chooseMeant(booking: Booking, scope: RecurrenceUpdate | undefined, times: Booking[]): Booking[] {
  if (scope === Scope.AllEvents) return times
  const index = times.findIndex(({ id }) => id === booking.id)
  return index < 0 ? [] : times.slice(index, scope === Scope.ThisAndFollowingEvents ? undefined : index + 1)
}

function isOpen(booking: Booking, data: Data): boolean {
  const { status } = standingOf(booking, data)
  return status !== EventStatus.Cancelled && status !== EventStatus.Completed
}

/**
 * Changes one time of a reservation, or as many as are meant: as it was sent, or not at all if one can’t be had. What
 * isn’t sent stays. Who changes where and when takes those along that were moved on their own.
 */
export function changeBooking(booking: Booking, request: ReservationChange, call: Call): Booking {
  const { data } = call
  const meant = bookingsMeant(booking, request.updateOption, data)
  if (meant.length === 0) throw new Refusal(400, 'It’s over.')
  refuseWhileSynchronising(booking)
  refuseUnlessAllowed(booking, request, call)

  const plan = { ...planChange(booking, request, call), excludedIds: meant.map(({ id }) => id) }
  const times = timesAfter(booking, meant, request, plan, data)
  const isMoved = times.length !== meant.length || meant.some((one, index) => !isThereAt(one, times[index], plan, data))
  const hasMore = plan.attendees.filter(isThere).length > booking.attendees.filter(isThere).length
  const booked = isMoved || hasMore ? checkTimes(times, plan, data) : []

  const reservationId = splitOff(meant, request.updateOption, data)
  const changes: Partial<Booking> = {
    ...readDetails(request, plan.places, call),
    reservationId,
    organizerId: plan.organizer?.id,
    recurrence: plan.recurrence ?? undefined,
    ...(isMoved && { resourceIds: plan.places.map(({ id }) => id) }),
    ...(isMoved && !plan.hasBegun && { checkedInAt: undefined }),
  }
  meant.slice(times.length).forEach(({ id }) => data.bookings.remove(id))
  const changed = times.map((_, index) => {
    const { id, attendees } = meant[index] ?? data.bookings.add({ ...booking, ...newRecord() })
    const people = { attendees: readAttendees(request, attendees, data) }
    return data.bookings.change(id, { ...changes, ...people, ...booked[index] })
  })
  const result = changed.find(({ id }) => id === booking.id) ?? changed[0] ?? booking
  const { selectedOnDemandReservationRuleIds: chosenRuleIds } = request
  askWhatRulesAsk(result, { chosenRuleIds, isMoved, isOnlyThis: isOneOfSeries(booking, request) }, data)
  return result
}

/** Asked of where it is, and of where it will be. */
function refuseUnlessAllowed(
  booked: Pick<Booking, 'organizerId' | 'resourceIds'>,
  { resourceLinkId }: ReservationChange,
  call: Call,
): void {
  refuseOthers('Edit', booked, call)
  refuseWithoutCode('Edit', booked, resourceLinkId, call)
}

const isOneOfSeries = ({ recurrence }: Booking, { updateOption = Scope.ThisEventOnly }: ReservationChange) =>
  recurrence !== undefined && updateOption === Scope.ThisEventOnly

/** The edited booking as it will be. */
function planChange(booking: Booking, request: ReservationChange, call: Call): Plan {
  const organizer = call.data.people.find(request.organizer?.id ?? booking.organizerId)
  const places = readPlaces(request.resources ?? booking.resourceIds.map((id) => ({ id })), call)
  refuseUnlessAllowed({ organizerId: organizer?.id, resourceIds: places.map(({ id }) => id) }, request, call)
  const when = readWhen({ ...whenOf(booking), startTimeZone: booking.timeZone, ...request })
  return {
    when,
    // One time of a series can't become a series itself.
    recurrence:
      isOneOfSeries(booking, request) || request.recurrence === undefined ? booking.recurrence : request.recurrence,
    places,
    organizer,
    bookerId: call.me.id,
    attendees: readAttendees(request, booking.attendees, call.data),
    hasBegun: Date.parse(booking.startAt) <= Date.now() && Date.parse(when.startAt) === Date.parse(booking.startAt),
  }
}

const whenOf = ({ startAt, endAt, isAllDay, timeZone }: Booking): When => ({ startAt, endAt, isAllDay, timeZone })

/** A series that is repeated in another way begins anew; otherwise each time moves by as much as the edited one. */
function timesAfter(booking: Booking, meant: Booking[], request: ReservationChange, plan: Plan, data: Data): When[] {
  const [place] = plan.places
  const zone = zoneNamed(plan.when.timeZone ?? timeZoneOf(place, data))
  const moveAlong = (one: Booking) =>
    daysLater(plan.when, dayOf(one.startAt, zone).compare(dayOf(booking.startAt, zone)), zone)
  const first = { ...plan, when: moveAlong(meant[0] ?? booking) }
  if (isRepeatedAnew(booking, first, data)) return timesWanted(place, first, data)
  const isReplanned = ['startAt', 'endAt', 'isAllDay', 'isOfficeHour', 'resources'].some((name) => name in request)
  return meant.map((one) => (isReplanned ? moveAlong(one) : whenOf(one)))
}

function isRepeatedAnew({ recurrence }: Booking, { places: [place], ...plan }: Plan, data: Data): boolean {
  const [before, after] = [recurrence, plan.recurrence].map((one) =>
    timesWanted(place, { when: plan.when, recurrence: one }, data).map(({ startAt }) => startAt),
  )
  return before?.join() !== after?.join()
}

function isThereAt(booking: Booking, when: When | undefined, { places }: Plan, data: Data): boolean {
  const [now, then] = [whenOf(booking), when].map((one) => one && spanOf(one, places[0], data))
  const isSamePlace =
    places.length === booking.resourceIds.length && places.every(({ id }) => booking.resourceIds.includes(id))
  return isSamePlace && now?.from === then?.from && now?.to === then?.to
}

/** The later times of a series become a reservation of their own, with what people have done for it. */
function splitOff(meant: Booking[], scope: RecurrenceUpdate | undefined, data: Data): string {
  const [first] = meant
  const reservationId = first?.reservationId ?? ''
  if (!first || scope !== Scope.ThisAndFollowingEvents || bookingsOf(reservationId, data)[0]?.id === first.id)
    return reservationId
  const later = randomUUID()
  checkpointsOf(first, data).forEach((one) => data.checkpoints.add({ ...one, ...newRecord(), reservationId: later }))
  return later
}
