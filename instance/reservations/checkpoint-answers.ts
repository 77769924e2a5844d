/*
 * Takes a person's answer to a checkpoint and stores it, once answerCheckpoint has seen that it is
 * theirs to give and isOpen that there is still time. A failed answer may then take them off the
 * attendee lists of the reservation's bookings, save those they organize.
 */
import type { CheckpointAnswer } from '~/data/reservations/bookings/reservation-request'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { minute } from '../core/clocks'
import { Refusal } from '../core/refusal'
import type { Call } from '../core/service'
import { bookingsOf } from './booking'
import type { Checkpoint } from './checkpoint'
import { openTimeOf } from './shown-checkpoints'

const { CheckpointStatus } = ReservationEnums

/** Somebody has done what was asked of them, or can't. Whoever fails what every attendee needs doesn't come. */
export function answerCheckpoint(id: string | undefined, { status, ...answer }: CheckpointAnswer, call: Call): void {
  const { data, me } = call
  const checkpoint = data.checkpoints.get(id)
  const { reservationId, rule, personId, completedAt } = checkpoint
  // Approvals name no personId, so this turns everybody away from answering one here.
  if (personId !== me.id) throw new Refusal(403)
  if (!isOpen(checkpoint, call)) throw new Refusal(400, 'It’s too late for that.')
  const now = new Date().toISOString()
  // completedAt keeps the time of the first answer; later ones set changedAt and leave it alone.
  data.checkpoints.change(checkpoint.id, {
    status,
    ...answer,
    ...(completedAt ? { changedAt: now } : { completedAt: now }),
  })
  if (status !== CheckpointStatus.Failed || rule.attendeeCompliance !== 'RemoveAttendance') return
  for (const { id: bookingId, attendees, organizerId } of bookingsOf(reservationId, data)) {
    if (organizerId === personId) continue
    data.bookings.change(bookingId, {
      attendees: attendees.filter(({ userId, externalId }) => (userId ?? externalId) !== personId),
    })
  }
}

/** Until the booking begins, as the rule says. Some answers can be changed for a while. */
function isOpen({ reservationId, rule, status }: Checkpoint, { data }: Call): boolean {
  // The first booking sets the hours for the whole reservation, and a reservation without bookings
  // takes no answers.
  const [first] = bookingsOf(reservationId, data)
  if (!first) return false
  const { from, to } = openTimeOf(rule, first)
  if (status === CheckpointStatus.Pending) return from <= Date.now() && Date.now() <= to
  const { allowResponseEditing = false, editableUntil = 30, editableUntilOption = 'BeforeEventStart' } = rule
  // With the defaults, a booking at 10:00 takes changes until 9:30; 'AfterEventStart' flips the
  // sign and makes it 10:30.
  const shift = (editableUntilOption === 'AfterEventStart' ? 1 : -1) * editableUntil * minute
  return allowResponseEditing && Date.now() <= Date.parse(first.startAt) + shift
}
