import type { VisitorKeywords } from '~/parts/reservations/attendees/attendee-typeahead'
import type { BookingAttendee } from '~/parts/reservations/attendees/booking-attendee'
import type { BookedVisitor } from '~/parts/visitors/visitor-form'
import { modalService } from '~/platform/dialogs'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { joinName } from '~/platform/texts/names'

const { Visitor } = ReservationEnums.AttendanceType

interface VisitorAnswer {
  attendees: BookingAttendee[]
  /** Why they come, as far as they come at all. */
  purpose?: string
}

/** Asks who a visitor is, and puts them on the list, or changes them there. Nothing when people think better of it. */
export async function askForVisitor(
  { attendance, fullName = '', isEditing = false, ...known }: VisitorKeywords,
  attendees: readonly BookingAttendee[],
): Promise<VisitorAnswer | undefined> {
  const isMeant = ({ id, email }: BookingAttendee) => isEditing && (known.id ? id === known.id : email === known.email)
  const [firstName = '', ...lastNames] = fullName.split(' ')
  // Whoever was typed is told apart by the address.
  const id = known.id === known.email ? undefined : known.id
  const visitor = await modalService.ask({
    component: 'visitorFormModal',
    size: 'sm',
    resolve: {
      model: {
        visitor: { firstName, lastName: lastNames.join(' '), ...known, id, attendanceType: attendance },
        isEditing,
        takenEmails: attendees.filter((one) => !isMeant(one)).flatMap(({ email }) => email ?? []),
      },
    },
  })
  if (!visitor) return undefined
  const entry = asAttendee(visitor)
  return {
    attendees: isEditing ? attendees.map((one) => (isMeant(one) ? entry : one)) : [...attendees, entry],
    ...(visitor.attendanceType === Visitor && { purpose: visitor.visitorPurpose }),
  }
}

/** Who isn’t there is named by the address, and looked up on the watchlist all the same. */
function asAttendee(booked: BookedVisitor): BookingAttendee {
  const { visitorPurpose: _, ...visitor } = booked
  const { id, email, attendanceType, thumbnail } = visitor
  const isGuest = attendanceType === Visitor
  const name = isGuest ? joinName(visitor) : email
  return {
    ...visitor,
    id: id ?? (email || name),
    name,
    iconModel: { name, thumbnail },
    ...(!isGuest && { isWatchlistVisitor: true }),
  }
}
