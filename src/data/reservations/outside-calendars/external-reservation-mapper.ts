import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { ServerAttendee } from '../bookings/attendee'

const { AttendeeUserType, AttendanceType } = ReservationEnums

type Person = ServerAttendee & { /** As it is shown. */ name?: string }

/** What somebody is in an outside calendar. */
interface Role {
  isOrganizer?: boolean
  isOptional?: boolean
}

/** Somebody in an event of an outside calendar. */
export interface ExternalAttendee extends Role {
  attendee: Person
  /** The server hasn't answered for them yet. */
  isPending?: boolean
  /** Their picture, and the record that it belongs to, for people without an account. */
  avatarContentId?: string
  referenceId?: string
}

/** Brings together what the server and an outside calendar know of the people of an event. */
export const externalReservationMapper = {
  /** The people of the server's answer, with the roles that they were known to have in the calendar. */
  mapExternalReservation: (
    answered: readonly ExternalAttendee[],
    known: readonly (ExternalAttendee | (Person & Role))[],
  ): ExternalAttendee[] =>
    answered.map((entry) => {
      const { attendee } = entry
      // Two people without an address aren't the same.
      const same = attendee.email
        ? known.find((one) => isSameAddress(('attendee' in one ? one.attendee : one).email, attendee.email))
        : undefined
      return {
        ...entry,
        attendee: { ...attendee, name: externalReservationMapper.getAttendeeDisplayName(attendee) },
        ...(same && { isOptional: same.isOptional, isOrganizer: same.isOrganizer }),
        isPending: false,
      }
    }),

  /** Guests from outside go by their address, unless they are visitors. */
  getAttendeeDisplayName(attendee: Person | null | undefined): string {
    if (!attendee) return ''
    const { userType, externalType, firstName, lastName, name, displayName, email = '' } = attendee
    if (userType === AttendeeUserType.External && externalType !== AttendanceType.Visitor) return email
    return [firstName, lastName].filter(Boolean).join(' ') || name || displayName || email
  },
}

/** However people have typed it. */
export const isSameAddress = (one = '', other = ''): boolean => one.toLowerCase() === other.toLowerCase()
