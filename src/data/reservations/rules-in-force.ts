import type { ReservationRule } from './reservation-rule'
import type { ServerResource } from './resource'

export type RuledPlace = Pick<ServerResource, 'type' | 'subType' | 'reservationRules' | 'inheritedReservationRules'>

/**
 * Those of a place's rules that hold, the nearest first: its own, then those of its zone, floor, building and the rest.
 * Where several say how long, the first one counts. One that says 0 minutes lifts the limits further off.
 */
export function findRulesInForce(place: RuledPlace, isHolding: (rule: ReservationRule) => boolean): ReservationRule[] {
  const inherited = (place.inheritedReservationRules ?? []).filter(({ isOverridden }) => !isOverridden)
  const rules = [...(place.reservationRules ?? []), ...inherited.toSorted(nearestFirst)].filter(isHolding)
  const isLifted = ({ type }: ReservationRule, index: number) =>
    rules.slice(0, index + 1).some((nearer) => nearer.type === type && nearer.value?.minutes === 0)
  return rules.filter((rule, index) => !isLifted(rule, index))
}

/** Whether a rule is meant for this kind of place. */
export const isForPlace = ({ resourceTypes, resourceSubTypes }: ReservationRule, place: RuledPlace): boolean =>
  includes(resourceTypes, place.type) && includes(resourceSubTypes, place.subType)

const includes = (names: string[] = [], name = '') => names.length === 0 || names.includes(name)

const nearestFirst = (one: ReservationRule, other: ReservationRule) => distanceOf(one) - distanceOf(other)

function distanceOf({ sourceType = '' }: ReservationRule): number {
  const distance = ['Zone', 'Floor', 'Building'].indexOf(sourceType)
  return distance < 0 ? 3 : distance
}
