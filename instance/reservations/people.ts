import type { ServerAttendee } from '~/data/reservations/bookings/attendee'
import type {
  RequestedAttendee,
  RequestedVisitor,
  ReservationRequest,
} from '~/data/reservations/bookings/reservation-request'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { Data } from '../core/data'
import { fold } from '../core/fold'
import { type Visitor, visitorLike } from '../visitors/visitor'

const { AttendanceType, AttendeeUserType } = ReservationEnums

/** Who comes, as it was sent. Those who were invited before keep what they have answered. */
export function readAttendees(
  { attendees, visitors }: Pick<ReservationRequest, 'attendees' | 'visitors'>,
  before: ServerAttendee[],
  data: Data,
): ServerAttendee[] {
  const [guests, colleagues] = [true, false].map((isWanted) => before.filter((one) => isVisitor(one) === isWanted))
  return [
    ...(attendees?.map((attendee) => readAttendee(attendee, before, data)) ?? colleagues ?? []),
    ...(visitors?.map((visitor) => readVisitor(visitor, before, data)) ?? guests ?? []),
  ]
}

/** Where somebody sits: at the first place, unless they have chosen another of those that are booked. */
export const seatOf = ({ resources }: ServerAttendee, resourceIds: string[]): string | undefined =>
  resources?.find(({ resourceId }) => resourceIds.includes(resourceId))?.resourceId ?? resourceIds[0]

export const isVisitor = ({ externalType }: ServerAttendee): boolean => externalType === AttendanceType.Visitor

/** People may be named by their address alone. */
function readAttendee(
  { id, userId = id, email, displayName, attendanceType, resourceIds }: RequestedAttendee,
  before: ServerAttendee[],
  data: Data,
): ServerAttendee {
  const person = data.people.find(userId) ?? data.people.all().find((one) => email && isSame(one.email, email))
  const known = before.find((one) => (person ? one.userId === person.id : isSame(one.email, email)))
  return {
    ...known,
    ...(person ? { userId: person.id } : { email, displayName, userType: AttendeeUserType.External }),
    attendanceType,
    resources: resourceIds?.map((resourceId) => ({ resourceId })),
  }
}

function readVisitor(sent: RequestedVisitor, before: ServerAttendee[], data: Data): ServerAttendee {
  const host = data.people.find(before.find(({ userId }) => userId)?.userId)
  const visitor = visitorLike(sent, data, host?.accountId)
  return { ...before.find(({ externalId }) => externalId === visitor.id), ...asAttendee(visitor) }
}

/** Somebody from outside who comes to a booking. The external id is theirs in the directory of visitors. */
export const asAttendee = ({ id, firstName, lastName, email, visitorType }: Visitor): ServerAttendee => ({
  externalId: id,
  firstName,
  lastName,
  email,
  displayName: [firstName, lastName].filter(Boolean).join(' '),
  type: AttendanceType.Visitor,
  attendanceType: AttendanceType.Visitor,
  userType: AttendeeUserType.External,
  externalType: AttendanceType.Visitor,
  externalSubType: visitorType,
})

const isSame = (one = '', other = '') => fold(one) === fold(other)
