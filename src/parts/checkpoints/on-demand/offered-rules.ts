import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import type { Checkpoint } from '~/data/reservations/rules/checkpoint'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import type { RuledPlace } from '~/data/reservations/rules/rules-in-force'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { isPending } from '../find-steps'

const { CheckpointType, RuleCategory } = ReservationEnums

export type OfferingPlace = RuledPlace & { id: string; name: string }
export type BookedCheckpoints = Pick<ReservationEvent, 'checkpoints' | 'completedCheckpoints'>

/** The chosen rules of one place, as requests hold them. */
export interface ResourceCheckpoints {
  resourceId: string
  checkpointRuleIds: string[]
}

/** What can still be chosen with a place for a booking that begins then. */
export const findOfferedRules = (place: OfferingPlace, start: Date, now = new Date()): ReservationRule[] =>
  [...(place.reservationRules ?? []), ...(place.inheritedReservationRules ?? [])].filter(
    (rule) =>
      isOnDemand(rule) &&
      (!rule.resourceTypes?.length || rule.resourceTypes.includes(place.type ?? '')) &&
      isCheckpointRuleValidAtTime(rule, start, now),
  )

/** Those that a booking has already. */
export function findBookedRules(event: BookedCheckpoints | undefined): ReservationRule[] {
  const ruleOf = ({ reservationRule: rule }: Checkpoint) => (rule && isOnDemand(rule) ? [rule] : [])
  return [...(event?.completedCheckpoints ?? []), ...(event?.checkpoints ?? []).filter(isPending)].flatMap(ruleOf)
}

const isOnDemand = ({ category, checkpoint }: ReservationRule) =>
  category === RuleCategory.Checkpoint && checkpoint === CheckpointType.OnDemand

function isCheckpointRuleValidAtTime(rule: ReservationRule, start: Date, now: Date): boolean {
  const { validFrom = 0, validFromOption, validTo = 0, validToOption } = rule
  const time = now.getTime()
  const pointOf = (minutes: number, option: string | undefined) => {
    if (option === 'AfterEventStart') return start.getTime() + minutes * minute
    if (option === 'BeforeEventStart') return start.getTime() - minutes * minute
    return option === 'Immediately' ? time - 1000 : time
  }
  const from = pointOf(validFrom, validFromOption)
  const to = validToOption === 'AfterCheckpointValid' ? from + validTo * minute : pointOf(validTo, validToOption)
  return from <= time && time <= to
}

const minute = 60_000
