import type { Attendee } from '~/data/reservations/bookings/attendee'
import type { RequestedAttendee, RequestedVisitor } from '~/data/reservations/bookings/reservation-request'
import type { BookingOrganizer } from '~/data/reservations/dialogs/drawer-options'
import { userService } from '~/data/users/user-service'
import { isMeant, type WatchlistMatch } from '~/data/visitors/watchlist'
import type { BookedPlace, BookingAttendee } from '~/parts/reservations/attendees/booking-attendee'
import { ReservationEnums } from '~/platform/enums/reservation-enums'

const { InPerson, Virtual, Visitor } = ReservationEnums.AttendanceType

type Attendees = readonly BookingAttendee[]
type Places = readonly BookedPlace[]

export const isVisitor = ({ attendanceType }: BookingAttendee) => attendanceType === Visitor

export const asOrganizingAttendee = ({ id, name, email }: BookingOrganizer): BookingAttendee => ({
  id,
  userId: id,
  name,
  email,
  attendanceType: InPerson,
  iconModel: { name, thumbnail: userService.getUserAvatar(id) },
})

/** Somebody who was asked to a booking that now changes. */
export function readAttendee(attendee: Attendee): BookingAttendee {
  const { userId, externalId, email, displayName, resources, firstName, lastName, externalSubType } = attendee
  const name = displayName || attendee.name || email || ''
  const isGuest = attendee.externalType === Visitor || attendee.attendanceType === Visitor
  return {
    id: userId || externalId || email,
    name,
    email,
    resources,
    attendanceType: isGuest ? Visitor : attendee.attendanceType,
    iconModel: { name, thumbnail: userId ? userService.getUserAvatar(userId) : undefined },
    ...(userId && { userId }),
    ...(isGuest && { firstName, lastName, visitorType: externalSubType, isNewVisitor: false }),
  }
}

/** How many need a seat. */
export const calculateInPersonAttendees = (attendees: Attendees): number =>
  attendees.filter(({ attendanceType }) => attendanceType === InPerson).length

/** Whoever is there sits at one of the places: at the first, where theirs is gone. */
export const ensureInPersonAttendeesAreAssignedResource = (attendees: Attendees, places: Places): BookingAttendee[] =>
  attendees.map((attendee) => {
    const [first] = places
    if (!first || attendee.attendanceType !== InPerson) return attendee
    const kept = attendee.resources?.filter(({ resourceId }) => places.some(({ id }) => id === resourceId)) ?? []
    return { ...attendee, resources: kept.length > 0 ? kept : [{ resourceId: first.id }] }
  })

/** Who takes part online is known by the address alone. */
export const updateVisitorsToVirtualAttendees = (attendees: Attendees): BookingAttendee[] =>
  attendees.map((attendee) => {
    if (!isVisitor(attendee)) return attendee
    const { isNewVisitor: _, isWatchlistMatch: __, isWatchlistVisitor: ___, visitorType: ____, ...person } = attendee
    return { ...person, attendanceType: Virtual }
  })

/** Everybody but the visitors, as requests name them. */
export const getAttendees = (attendees: Attendees, places: Places): RequestedAttendee[] =>
  ensureInPersonAttendeesAreAssignedResource(attendees, places)
    .filter((attendee) => !isVisitor(attendee))
    .map(({ name, email, attendanceType, resources, user, userId = user?.id, isWatchlistVisitor }) => {
      const seat = resources?.[0]?.resourceId
      return {
        displayName: name,
        // Colleagues needn't have an address. Everybody else is known by it.
        email: user?.email || email || (userId ? undefined : name),
        attendanceType,
        resourceIds: seat ? [seat] : null,
        ...(userId && { id: userId, userId }),
        ...(isWatchlistVisitor && { isWatchlistVisitor }),
      }
    })

export const getVisitors = (attendees: Attendees): RequestedVisitor[] =>
  attendees
    .filter(isVisitor)
    .map(({ firstName, lastName, email, visitorType }) => ({ firstName, lastName, email, visitorType }))

/** Marks whom the watchlist means. */
export const markMatches = (attendees: Attendees, matches: readonly WatchlistMatch[]): BookingAttendee[] =>
  attendees.map((attendee) => {
    const isWatchlistMatch = matches.some((match) => isMeant(attendee, match))
    return isWatchlistMatch === Boolean(attendee.isWatchlistMatch) ? attendee : { ...attendee, isWatchlistMatch }
  })
