/*
 * Lets approvers see the bookings that wait for them and decide about them. Checkpoints hold the
 * state: the list starts from the pending ones and leads to one booking per reservation, while a
 * decision goes from a booking to its checkpoints and, when declined, on to the bookings it
 * cancels.
 */
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import { type Booking, bookingsOf } from './booking'
import { type Checkpoint, checkpointsOf, isApproval, isApproverFor } from './checkpoint'
import { findBooking, pageOfEvents } from './events'
import { isCancelled } from './life'
import { showEvent } from './shown-events'

const { CheckpointStatus } = ReservationEnums

/** Approvers decide about a series as a whole: they see its next time. */
export const approvalOperations: Operations = {
  'GET /approval/users/me/events': (call) => pageOfEvents(bookingsToApprove(call), call),
  'GET /approval/users/me/events/:id': (call) => {
    const booking = findBooking(call)
    // The status isn't looked at here, so an approver can still open a booking after deciding
    // about it.
    if (approvalsFor(booking, call).length === 0) throw new Refusal(403)
    return showEvent(booking, call)
  },
  'POST /events/:id/approval/approve': (call) => decide(findBooking(call), CheckpointStatus.Pass, call),
  'POST /events/:id/approval/decline': (call) => decide(findBooking(call), CheckpointStatus.Failed, call),
}

/** What waits for the person who asks. */
export function bookingsToApprove(call: Call): Booking[] {
  const waiting = call.data.checkpoints.all().filter((one) => isWaitingFor(one, call))
  // Several checkpoints of one reservation yield a single entry. It is the first booking that is
  // neither cancelled nor over; a reservation without one drops out.
  return [...new Set(waiting.map(({ reservationId }) => reservationId))].flatMap(
    (id) =>
      bookingsOf(id, call.data).find(
        (booking) => !isCancelled(booking, call.data) && Date.parse(booking.endAt) > Date.now(),
      ) ?? [],
  )
}

const approvalsFor = (booking: Booking, call: Call) =>
  checkpointsOf(booking, call.data).filter((one) => isApproval(one) && isApproverFor(one, call.me))

const isWaitingFor = (checkpoint: Checkpoint, call: Call) =>
  isApproval(checkpoint) && checkpoint.status === CheckpointStatus.Pending && isApproverFor(checkpoint, call.me)

/** A no cancels it. */
function decide(booking: Booking, status: string, call: Call): void {
  const { data } = call
  const waiting = approvalsFor(booking, call).filter((one) => isWaitingFor(one, call))
  // Decided checkpoints no longer count as waiting, so a second answer to the same approval is
  // refused.
  if (waiting.length === 0) throw new Refusal(403)
  const { reason } = call.body<{ reason?: string } | undefined>() ?? {}
  const now = new Date().toISOString()
  for (const { id } of waiting) {
    data.checkpoints.change(id, { status, completedAt: now, ...(reason && { customLabels: [reason] }) })
  }
  if (status === CheckpointStatus.Pass) return
  // A checkpoint without a bookingId speaks for the whole series. Declining one on a series of
  // three cancels all three; if each waiting checkpoint names a booking, just this one goes.
  const refused = waiting.some(({ bookingId }) => !bookingId) ? bookingsOf(booking.reservationId, data) : [booking]
  // Bookings cancelled earlier keep their own time of cancellation.
  refused.filter((one) => !isCancelled(one, data)).forEach(({ id }) => data.bookings.change(id, { cancelledAt: now }))
}
