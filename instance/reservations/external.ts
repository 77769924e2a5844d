/*
 * Tells an outside calendar who the people at a meeting are here, and remembers how they come.
 * Addresses go through recognise, which answers with a person, a visitor or an external guest. A
 * change reaches all bookings with the calendar's iCalUId; while there are none, it can be kept as
 * a draft under that id. refuseGuests has to run before anything is written.
 */
import type { ServerAttendee } from '~/data/reservations/bookings/attendee'
import type {
  ExternalReservation,
  ExternalReservationChange,
} from '~/data/reservations/outside-calendars/external-reservation-client'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { Data } from '../core/data'
import { fold } from '../core/fold'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import { newRecord, type Stored } from '../core/table'
import { visitorLike } from '../visitors/visitor'
import { askWhatRulesAsk } from './asked'
import { type Booking, commonIdOfBooking } from './booking'
import { asAttendee, isVisitor } from './people'
import { booksFor } from './rights'

declare module '../core/data' {
  interface Records {
    externalReservations: DraftElsewhere
  }
}

/** How people come to a meeting that hasn't been sent yet. Its id is the one that the outside calendar has for it. */
interface DraftElsewhere extends Stored {
  purpose?: string
  attendees: ServerAttendee[]
}

/** People book in their own calendar, and hear who is known here. */
export const externalOperations: Operations = {
  'POST /externalreservations': ({ data, body }): ExternalReservation => {
    const { attendeeEmails } = body<{ attendeeEmails: string[] }>()
    return { attendees: attendeeEmails.map((email) => ({ attendee: recognise({ email }, data) })) }
  },
  'PATCH /externalreservations': (call): ExternalReservation => {
    const { data } = call
    const { iCalUId = '', attendees: sent = [], ...changes } = call.body<ExternalReservationChange>()
    const bookings = data.bookings.all().filter((one) => iCalUId && commonIdOfBooking(one) === iCalUId)
    refuseGuests(iCalUId, bookings[0], call)
    const draft = data.externalReservations.find(iCalUId)
    // A booking counts for more than a draft, and the first time of a series speaks for the
    // others.
    const before = bookings[0] ?? draft
    const purpose = changes.purpose ?? before?.purpose
    // The list that is sent replaces the old one. Each attendee starts from what was known, takes
    // on the fields sent now, and is recognised last, so that the names of an account win over
    // those sent.
    const attendees = sent.map((one) =>
      recognise({ ...findSame(one, before?.attendees, data), ...withoutEmpty(one) }, data),
    )
    for (const { id } of bookings) askWhatRulesAsk(data.bookings.change(id, { purpose, attendees }), {}, data)
    if (draft) data.externalReservations.change(iCalUId, { purpose, attendees })
    // Whoever only asks how people come leaves nothing behind.
    else if (iCalUId && bookings.length === 0 && (purpose || sent.some(saysHow))) {
      // The id follows newRecord so that the calendar's own stands, by which the next change finds
      // the draft.
      data.externalReservations.add({ ...newRecord(), id: iCalUId, purpose, attendees })
    }
    return { purpose, attendees: attendees.map((attendee) => ({ attendee })) }
  },
}

/** How people come is for whoever calls the meeting, also before it’s sent. */
function refuseGuests(iCalUId: string, booking: Booking | undefined, { data, me }: Call): void {
  const { organizerEmail } = data.calendarMeetings.find(iCalUId) ?? {}
  // A meeting known neither as a booking nor in calendarMeetings has no organizer to ask about, so
  // nobody is refused.
  if (!booking && !organizerEmail) return
  const organizer = data.people.all().find(({ email }) => isSame(email, organizerEmail))
  if (!booksFor(booking ? booking.organizerId : organizer?.id, me, data)) throw new Refusal(403)
}

const { External, User } = ReservationEnums.AttendeeUserType

type SentAttendee = NonNullable<ExternalReservationChange['attendees']>[number]

/**
 * An address by itself only asks: { email } gives no reason to store a draft, while { email,
 * externalType } does, even if that type is null.
 */
const saysHow = (one: SentAttendee): boolean => Object.keys(one).some((field) => field !== 'email')

/**
 * A missing externalType leaves the earlier one in place when this is spread over what findSame
 * found, while null overwrites it, and type too, with undefined.
 */
const withoutEmpty = ({ externalType, ...sent }: SentAttendee): ServerAttendee => ({
  ...sent,
  ...(externalType && { externalType }),
  ...(externalType === null && { externalType: undefined, type: undefined }),
})

/** Bookings name people who have an account by it alone. */
const findSame = ({ email }: SentAttendee, before: ServerAttendee[] = [], data: Data) =>
  before.find((one) => isSame(one.email ?? data.people.find(one.userId)?.email, email))

const isSame = (one = '', other = '') => fold(one) === fold(other)

/** Who somebody is here, by their address. */
export function recognise(attendee: ServerAttendee, data: Data): ServerAttendee {
  // An account comes first, then a visitor, and External is what is left.
  const person = data.people.all().find(({ email }) => isSame(email, attendee.email))
  if (!person && isVisitor(attendee)) {
    return { ...attendee, ...asAttendee(visitorLike({ ...attendee, visitorType: attendee.externalSubType }, data)) }
  }
  if (!person) return { ...attendee, userType: External }
  const { id: userId, displayName, firstName, lastName } = person
  return { ...attendee, userType: User, userId, displayName, firstName, lastName }
}
