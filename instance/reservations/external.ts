import type { ServerAttendee } from '~/data/reservations/attendee'
import type { ExternalReservation } from '~/data/reservations/external-reservation-client'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { Data } from '../core/data'
import type { Operations } from '../core/service'
import { visitorLike } from '../visitors/visitor'
import { asAttendee, isVisitor } from './people'
import { refuseOthers } from './rights'

interface SentExternalReservation {
  purpose?: string
  /** What the outside calendar calls it. */
  iCalUId?: string
  attendees?: ServerAttendee[]
}

/** People book in their own calendar, and hear who is known here. */
export const externalOperations: Operations = {
  'POST /externalreservations': ({ data, body }): ExternalReservation => {
    const { attendeeEmails } = body<{ attendeeEmails: string[] }>()
    return { attendees: attendeeEmails.map((email) => ({ attendee: recognise({ email }, data) })) }
  },
  'PATCH /externalreservations': (call): ExternalReservation => {
    const { data } = call
    const { purpose, iCalUId, attendees = [] } = call.body<SentExternalReservation>()
    const known = attendees.map((attendee) => recognise(attendee, data))
    const meant = data.bookings.all().filter((one) => iCalUId && one.calendarEventId === iCalUId)
    for (const booking of meant) {
      refuseOthers('Edit', booking, call)
      data.bookings.change(booking.id, { purpose, attendees: known })
    }
    return { purpose, attendees: known.map((attendee) => ({ attendee })) }
  },
}

const { External, User } = ReservationEnums.AttendeeUserType

function recognise(attendee: ServerAttendee, data: Data): ServerAttendee {
  const person = data.people.all().find(({ email }) => email === attendee.email)
  if (!person && isVisitor(attendee)) {
    return { ...attendee, ...asAttendee(visitorLike({ ...attendee, visitorType: attendee.externalSubType }, data)) }
  }
  if (!person) return { ...attendee, userType: External }
  const { id: userId, displayName, firstName, lastName } = person
  return { ...attendee, userType: User, userId, displayName, firstName, lastName }
}
