import type { User } from '~/data/users/user'
import { ReservationEnums } from '~/platform/enums/reservation-enums'

/** Somebody who is to come to a booking. */
export interface BookingAttendee {
  /** Of the person or the visitor; for somebody who was typed, the e-mail address. */
  id?: string
  name: string
  email?: string
  /** See `AttendanceType`. */
  attendanceType?: string
  /** The places at which they sit. */
  resources?: AssignedPlace[]
  /** Of a colleague. Their id alone is enough. */
  user?: User
  userId?: string
  /** For an avatar. */
  iconModel?: { name: string; thumbnail?: string | null }
  /** Only of visitors: whether they are entered with this booking, or known from before. */
  isNewVisitor?: boolean
  firstName?: string
  lastName?: string
  visitorType?: string
  /** Came through the form for visitors, without being one: they are looked up on the watchlist too. */
  isWatchlistVisitor?: boolean
  /** Is on it. */
  isWatchlistMatch?: boolean
}

interface AssignedPlace {
  resourceId: string
  name?: string
  type?: string
  subType?: string
}

/** One of the places that are being booked. */
export interface BookedPlace {
  id: string
  name: string
  type?: string
  subType?: string
}

export type AttendeeChange = Pick<BookingAttendee, 'attendanceType' | 'resources'>

const { InPerson, Virtual } = ReservationEnums.AttendanceType

/** Each person once, and the places at which they sit with their names. */
export function listAttendees(model: readonly BookingAttendee[], places: readonly BookedPlace[]): BookingAttendee[] {
  return model
    .filter((attendee, index) => !model.slice(0, index).some((before) => isSamePerson(before, attendee)))
    .map(({ attendanceType = InPerson, resources = [], ...attendee }) => ({
      ...attendee,
      attendanceType,
      resources: resources.map((assigned) => ({ ...assigned, ...nameOfPlace(places, assigned.resourceId) })),
    }))
}

/** Two people without an address, or without an id, aren't the same for it. */
export const isSamePerson = (one: BookingAttendee, other: BookingAttendee): boolean =>
  Boolean(one.id && one.id === other.id) ||
  Boolean(one.email && other.email && one.email.toLowerCase() === other.email.toLowerCase())

/** With several places, whoever is there in person sits at the first one until somebody says otherwise. */
export const assignPlace = (attendee: BookingAttendee, places: readonly BookedPlace[]): BookingAttendee => {
  const [first] = places
  return first && places.length > 1 && attendee.attendanceType === InPerson
    ? { ...attendee, resources: [{ resourceId: first.id, ...nameOfPlace(places, first.id) }] }
    : attendee
}

/** Visitors come in person too, but nobody counts seats for them. */
export function calculateAttendanceSummary(attendanceTypes: readonly (string | undefined)[]) {
  const count = (wanted: string) => attendanceTypes.filter((type) => type === wanted).length
  return { virtual: count(Virtual), inPerson: attendanceTypes.length - count(Virtual), seated: count(InPerson) }
}

function nameOfPlace(places: readonly BookedPlace[], id: string): Omit<AssignedPlace, 'resourceId'> | undefined {
  const place = places.find((one) => one.id === id)
  return place && { name: place.name, type: place.type, subType: place.subType }
}
