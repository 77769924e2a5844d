/*
 * Explains to clients why a booking doesn't get its places. showConflict weighs the booking once
 * more against the rules and takers of its places and names the one that refuses. showRules puts
 * broken rules into the form that clients read.
 */
import type { ServerReservationEvent } from '~/data/reservations/bookings/reservation'
import type { ServerConstraintValidationResult } from '~/data/reservations/rules/constraint-validation'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import type { Call } from '../core/service'
import { findResource } from '../places/resource'
import { type Booking, spanOfBooking } from './booking'
import { brokenRules } from './constraints'
import { takersOf } from './takers'

/** Why its places can't be had, with the rules that it breaks besides. */
export function showConflict(
  booking: Booking,
  { data }: Call,
): NonNullable<ServerReservationEvent['reservableResults']>[0] {
  const { id, resourceIds, organizerId, unavailableReason = 'Conflict' } = booking
  const person = data.people.find(organizerId)
  // Its own id is excluded, or the booking would stand in its own way.
  const attempt = { span: spanOfBooking(booking), person, hasBegun: true, excludedIds: [id] }
  const places = resourceIds.flatMap((resourceId) => findResource(resourceId, data) ?? [])
  // The rules of all places go into one list, so a rule that two places break appears twice.
  const rules = places.flatMap((resource) => brokenRules({ ...attempt, resource }, data))
  // For a conflict this is the first place that somebody else takes in that span; for other
  // reasons, the first that is declined elsewhere.
  const refusing = places.find((place) =>
    unavailableReason === 'Conflict'
      ? takersOf(place.id, attempt.span, [id], data).length > 0
      : place.isDeclinedElsewhere,
  )
  // If no place refuses any more, the first one of the booking is named.
  return { resourceId: refusing?.id ?? resourceIds[0], unavailableReason, constraintValidationResult: showRules(rules) }
}

/** Clients say in their own words what a rule means. */
export const showRules = (rules: readonly ReservationRule[]): ServerConstraintValidationResult => ({
  errors: rules.map((reservationRule) => ({
    message: reservationRule.description ?? 'A rule of this place says no.',
    reservationRule,
  })),
})
