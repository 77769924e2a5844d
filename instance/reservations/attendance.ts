import type { CheckpointAnswer } from '~/data/reservations/bookings/reservation-request'
import type { KnownAttendee } from '~/data/reservations/people/attendance-client'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { isOfSameAccount } from '../core/accounts'
import { pageOf } from '../core/lists'
import { pictureOf } from '../core/pictures'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import { emailOf } from '../people/users'
import { type Booking, bookingsFor } from './booking'
import { answerCheckpoint } from './checkpoint-answers'
import { findBooking, findReservation } from './events'
import { isCancelled } from './life'
import { isVisitor } from './people'
import { showProgress } from './shown-checkpoints'
import { showEvent, showWholeReservation } from './shown-events'

const { AttendanceType } = ReservationEnums

/** Who comes, and what they have to do first. */
export const attendanceOperations: Operations = {
  'POST /events/:id/:answer': (call) => showEvent(answer(findBooking(call), call), call),
  'POST /reservations/:id/:answer': (call) => {
    const [first, ...others] = findReservation(call)
    for (const booking of [first, ...others]) answer(booking, call)
    return showWholeReservation(first.reservationId, call)
  },

  /** Colleagues, and visitors whom somebody knows. Where hosts are private, only whom the person has invited before. */
  'GET /attendees': (call) => {
    const known = invitedBefore(call)
    const isForAll = call.query.includeuninvited !== 'false'
    const isWanted = ({ id }: { id: string }) => isForAll || known.some((one) => one.id === id)
    const colleagues = call.data.people
      .all()
      .filter((person) => person.status === 'active' && isOfSameAccount(person, call.me) && isWanted(person))
      .map((person): KnownAttendee => {
        const { id, displayName: name, firstName, lastName } = person
        return { id, name, firstName, lastName, email: emailOf(person, call), avatar: pictureOf(person, call) }
      })
    const visitors = [
      ...known.filter(({ type }) => type === AttendanceType.Visitor),
      ...(isForAll ? visitorsOfAccount(call) : []),
    ]
    const everybody = new Map([...colleagues, ...visitors].map((person) => [person.id, person]))
    return pageOf([...everybody.values()], call, {
      search: ['name', 'email'],
      filters: { includeUninvited: () => true },
    })
  },

  'GET /reservations/:id/checkpoints': (call) => {
    const [{ organizerId, reservationId }] = findReservation(call)
    const checkpoints = call.data.checkpoints.all().filter((one) => one.reservationId === reservationId && one.personId)
    return pageOf(
      checkpoints,
      call,
      {
        filters: {
          ruleId: ({ rule }, ids) => ids.includes(rule.id),
          excludeOrganizer: ({ personId }, [isWanted]) => isWanted !== 'true' || personId !== organizerId,
        },
      },
      (checkpoint) => showProgress(checkpoint, call.data),
    )
  },
  'PATCH /checkpoints/:id/status': (call) => answerCheckpoint(call.params.id, call.body<CheckpointAnswer>(), call),
  'PATCH /checkpoints/:id/response': (call) => answerCheckpoint(call.params.id, call.body<CheckpointAnswer>(), call),
}

const answers: Readonly<Record<string, string>> = { accept: 'Accepted', decline: 'Declined', tentative: 'Tentative' }

/** With "remove", somebody is no longer invited at all. */
function answer(booking: Booking, { data, me, params }: Call): Booking {
  const status = answers[params.answer ?? '']
  if (!status && params.answer !== 'remove') throw new Refusal(404)
  if (!booking.attendees.some(({ userId }) => userId === me.id)) throw new Refusal(403)
  if (isCancelled(booking, data)) throw new Refusal(400, 'It’s cancelled.')
  const attendees = booking.attendees.flatMap((one) => {
    if (one.userId !== me.id) return one
    return status ? { ...one, status } : []
  })
  return data.bookings.change(booking.id, { attendees })
}

const visitorsOfAccount = ({ data, me }: Call): KnownAttendee[] =>
  data.visitors
    .all()
    .filter((visitor) => isOfSameAccount(visitor, me))
    .map(({ id, firstName, lastName, email = '' }) => ({
      id,
      name: `${firstName} ${lastName}`,
      firstName,
      lastName,
      email,
      type: AttendanceType.Visitor,
    }))

function invitedBefore({ data, me }: Call): KnownAttendee[] {
  const attendees = bookingsFor(me.id, data).flatMap((booking) => booking.attendees)
  const known = attendees.map((attendee): [string, KnownAttendee] => {
    const { userId, externalId, email = '', displayName: name, firstName, lastName } = attendee
    const type = isVisitor(attendee) ? AttendanceType.Visitor : undefined
    return [userId ?? email, { id: userId ?? externalId ?? email, name, firstName, lastName, email, type }]
  })
  return [...new Map(known).values()]
}
