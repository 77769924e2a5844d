import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { Span } from '../core/clocks'
import type { Data } from '../core/data'
import { type Booking, bookingsAt, visitIdOf } from './booking'
import { isCancelled } from './life'
import { isVisitor } from './people'

/** The bookings that keep others from a place. Those that are being changed don't. */
export const takersOf = (
  resourceId: string,
  span: Span,
  excludedIds: readonly string[] | undefined,
  data: Data,
): Booking[] =>
  bookingsAt(resourceId, span, data).filter(
    (booking) => !booking.unavailableReason && !isNamed(booking, excludedIds) && !isCancelled(booking, data),
  )

/** By the id of the booking, of its reservation, or of the visit that belongs to it. */
export const isNamed = ({ id, reservationId, attendees }: Booking, ids: readonly string[] = []): boolean =>
  ids.length > 0 &&
  (ids.includes(id) || ids.includes(reservationId) || (attendees.some(isVisitor) && ids.includes(visitIdOf(id))))

/** How many people have booked one of these places for some of that time, each counted once. */
export function countPeopleAt(
  resourceIds: string[],
  span: Span,
  excludedIds: readonly string[] | undefined,
  data: Data,
): number {
  const attendees = resourceIds.flatMap((id) => takersOf(id, span, excludedIds, data)).flatMap((one) => one.attendees)
  return new Set(attendees.filter(isThere).map(({ userId, email, externalId }) => userId ?? externalId ?? email)).size
}

export const isThere = ({ attendanceType }: { attendanceType?: string }): boolean =>
  attendanceType !== ReservationEnums.AttendanceType.Virtual
