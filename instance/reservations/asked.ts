import type { ServerAttendee } from '~/data/reservations/bookings/attendee'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { Data } from '../core/data'
import { findResource } from '../places/resource'
import { rulesInForce } from '../places/rules'
import type { Booking } from './booking'
import { type Checkpoint, checkpoint, checkpointsOf, isApproval } from './checkpoint'

const { AttendeeUserType, CheckpointType, RuleAppliesTo, RuleCategory } = ReservationEnums

interface Occasion {
  /** Checkpoints that people have chosen, by their rules. Without a word about them, they stay. */
  chosenRuleIds?: string[]
  /** Another time or place needs another approval. */
  isMoved?: boolean
  /** The rest of the series stays as it was. */
  isOnlyThis?: boolean
}

/**
 * Asks everybody who comes for what the rules of the places ask, and approvers for their approval. Whoever has done
 * something needn't do it twice, and whoever doesn't come any more needn't at all.
 */
export function askWhatRulesAsk(booking: Booking, { chosenRuleIds, isMoved, isOnlyThis }: Occasion, data: Data): void {
  const known = checkpointsOf(booking, data)
  const chosen = chosenRuleIds ?? known.map(({ rule }) => rule.id)
  const wanted = booking.cancelledAt ? [] : checkpointsFor(booking, chosen, data)
  const isSame = (one: Checkpoint, other: Checkpoint) =>
    one.rule.id === other.rule.id && one.resourceId === other.resourceId && one.personId === other.personId
  const kept = known.filter((one) => wanted.some((other) => isSame(one, other)) && !(isMoved && isApproval(one)))
  const ofAll = isOnlyThis ? known.filter(({ bookingId }) => !bookingId) : []
  known.filter((one) => ![...kept, ...ofAll].includes(one)).forEach(({ id }) => data.checkpoints.remove(id))
  wanted
    .filter((one) => !kept.some((other) => isSame(one, other)))
    .forEach((one) => data.checkpoints.add({ ...one, ...(isOnlyThis && { bookingId: booking.id }) }))
}

function checkpointsFor(booking: Booking, chosenRuleIds: string[], data: Data): Checkpoint[] {
  const { reservationId, resourceIds, organizerId, startAt } = booking
  const organizer = data.people.find(organizerId)
  return resourceIds
    .flatMap((id) => findResource(id, data) ?? [])
    .flatMap((place) =>
      rulesInForce(place, organizer, data, Date.parse(startAt))
        .filter((rule) => rule.checkpoint !== CheckpointType.OnDemand || chosenRuleIds.includes(rule.id))
        .flatMap((rule) =>
          askedBy(rule, booking).map((personId) => checkpoint({ reservationId, resourceId: place.id, rule, personId })),
        ),
    )
}

/** Approvals are asked of nobody who comes. */
function askedBy(rule: ReservationRule, { organizerId, attendees, forVisitors }: Booking): (string | undefined)[] {
  if (isApproval({ rule })) return [undefined]
  if (rule.category !== RuleCategory.Checkpoint || forVisitors?.disableCheckpoint) return []
  const isForVisitorsOnly = rule.attendeeUserTypes?.join() === AttendeeUserType.External
  // Somebody has booked it at the door, without being anybody here.
  if (!organizerId && attendees.length === 0) return isForVisitorsOnly ? [] : [undefined]
  if (rule.appliesTo === RuleAppliesTo.OrganizerOnly) return organizerId ? [organizerId] : []
  const asked = attendees.filter((one) => isAsked(one, rule)).map(({ userId, externalId }) => userId ?? externalId)
  const ids = isForVisitorsOnly ? asked : [organizerId, ...asked]
  return [...new Set(ids.flatMap((id) => id ?? []))]
}

/** Whoever has no account can only be asked as a visitor. */
function isAsked(
  { userId, externalSubType = '' }: ServerAttendee,
  { attendeeUserTypes = [AttendeeUserType.User], externalSubTypes }: ReservationRule,
): boolean {
  if (userId) return attendeeUserTypes.includes(AttendeeUserType.User)
  const { visitor: types = [] } = externalSubTypes ?? {}
  return (
    attendeeUserTypes.includes(AttendeeUserType.External) && (types.length === 0 || types.includes(externalSubType))
  )
}
