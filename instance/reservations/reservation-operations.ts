/*
 * Answers the calls that list, make, change, cancel and delete bookings. A reservation groups one
 * or more bookings, its times; the routes under events start from one of them, those under
 * reservations from the whole group. Cancelling an event only marks its bookings with a time,
 * whereas deleting takes them out of the table. Both check rights and synchronisation before they
 * touch anything.
 */
import type {
  CancelRequest,
  DeleteRequest,
  RecurrenceUpdate,
  ReservationChange,
  ReservationRequest,
} from '~/data/reservations/bookings/reservation-request'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { leaveMeetings } from '../calendar/meeting'
import { isOfSameAccount } from '../core/accounts'
import { zoneNamed } from '../core/clocks'
import { pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import { refuseWhileSynchronising, refuseWithoutCode } from './at-the-place'
import { type Booking, bookingsOf } from './booking'
import { bookingsMeant, bookingsToDelete, changeBooking } from './changes'
import { findBooking, findReservation } from './events'
import { reserve } from './reserve'
import { refuseOthers } from './rights'
import { dayOf } from './series'
import { showEvent, showReservation, showWholeReservation } from './shown-events'

const { AllEvents } = ReservationEnums.RecurrenceUpdate

/** People book, change their minds, and cancel. */
export const reservationOperations: Operations = {
  'GET /reservations': (call) => {
    const own = call.data.bookings.all().filter((booking) => isOfSameAccount(booking, call.me))
    // A series is listed once, by its first booking. Four weekly times give one row, not four.
    const firsts = own.filter((one) => bookingsOf(one.reservationId, call.data)[0] === one)
    return pageOf(
      firsts.map((booking) => showReservation(booking, call)),
      call,
      { search: ['title'] },
    )
  },
  'GET /reservations/:id': (call) => showWholeReservation(findReservation(call)[0].reservationId, call),
  'POST /reservations': (call) =>
    showWholeReservation(reserve(call.body<ReservationRequest>(), call).reservationId, call),

  'PATCH /events/:id': (call) =>
    showEvent(changeBooking(findBooking(call), call.body<ReservationChange>(), call), call),
  /** All times. The one that was edited has its new time on the same day. */
  'PATCH /reservations/:id': (call) => {
    const request = call.body<ReservationChange>()
    const bookings = findReservation(call)
    const edited = bookings.find(({ startAt, timeZone }) => {
      // The day is compared in the booking's own zone, because one moment can fall on two dates:
      // 23:30 in UTC is already 01:30 the next day two hours further east.
      const zone = zoneNamed(timeZone)
      return request.startAt && dayOf(startAt, zone).compare(dayOf(request.startAt, zone)) === 0
    })
    // Without a start, or with one on a day that has no booking, the change begins from the first
    // time. The scope comes after the spread so that it overrides one that was sent.
    const { reservationId } = changeBooking(edited ?? bookings[0], { ...request, updateOption: AllEvents }, call)
    return showWholeReservation(reservationId, call)
  },

  'POST /events/:id/cancel': (call) => {
    // The body may be missing altogether, which leaves both fields undefined.
    const { updateOption, resourceLinkId } = call.body<CancelRequest | undefined>() ?? {}
    const booking = findBooking(call)
    refuseWithoutCode('Cancel', booking, resourceLinkId, call)
    // Taken once, so that all times cancelled together carry the same moment.
    const cancelledAt = new Date().toISOString()
    toCancel(booking, updateOption, call).forEach(({ id }) => call.data.bookings.change(id, { cancelledAt }))
  },
  'POST /events/:id/delete': (call) => {
    const { updateOption, isDeletingFromOrvantiOnly } = call.body<DeleteRequest | undefined>() ?? {}
    const booking = findBooking(call)
    refuseToEnd(booking, call)
    // Unlike cancelling, this doesn't refuse when nothing is meant; the call then ends without
    // removing anything.
    const meant = bookingsToDelete(booking, updateOption, call.data).map(({ id }) => id)
    // Meetings are left while the bookings are still in the table, since only ids are handed over.
    if (isDeletingFromOrvantiOnly) leaveMeetings(meant, call.data)
    meant.forEach((id) => call.data.bookings.remove(id))
  },
  'DELETE /reservations/:id': (call) => {
    toCancel(findReservation(call)[0], AllEvents, call).forEach(({ id }) => call.data.bookings.remove(id))
  },
}

/**
 * Checks first, then collects what the scope covers. An empty result is refused, so callers get at
 * least one booking.
 */
function toCancel(booking: Booking, scope: RecurrenceUpdate | undefined, call: Call): Booking[] {
  refuseToEnd(booking, call)
  const meant = bookingsMeant(booking, scope, call.data)
  if (meant.length === 0) throw new Refusal(400, 'It’s over.')
  return meant
}

/**
 * Deleting needs the same right as cancelling; there is none of its own for it.
 */
function refuseToEnd(booking: Booking, call: Call): void {
  refuseOthers('Cancel', booking, call)
  refuseWhileSynchronising(booking)
}
