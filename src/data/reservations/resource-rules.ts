import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { ServerResource } from './resource'
import type { ReservationRule } from './reservation-rule'

type Place = Pick<ServerResource, 'type' | 'subType' | 'reservationRules' | 'inheritedReservationRules'>

/**
 * The limit of a kind that holds for the signed-in person when they book a place. The nearest one counts: its own, then
 * that of the floor, the building and the rest.
 */
export function getResourceRestriction(type: string, place: Place): ReservationRule | undefined {
  const inherited = (place.inheritedReservationRules ?? []).toSorted(nearestFirst)
  return [...(place.reservationRules ?? []), ...inherited].find(
    (rule) => rule.type === type && isValidLimit(rule, place),
  )
}

function isValidLimit(rule: ReservationRule, place: Place): boolean {
  if (rule.category !== ReservationEnums.RuleCategory.Constraint) return false
  if (rule.targets?.length && !isForMe(rule.targets)) return false
  return includes(rule.resourceTypes, place.type) && includes(rule.resourceSubTypes, place.subType)
}

function isForMe(targets: { id: string }[]): boolean {
  const me = userPreferenceHelper.getCurrentUser()
  const mine = [me?.id, ...(me?.memberships ?? []).map(({ id }) => id)]
  return targets.some(({ id }) => mine.includes(id))
}

const includes = (names: string[] = [], name = '') => names.length === 0 || names.includes(name)

const nearestFirst = (one: ReservationRule, other: ReservationRule) => distanceOf(one) - distanceOf(other)

function distanceOf({ sourceType = '' }: ReservationRule): number {
  const distance = ['Floor', 'Building'].indexOf(sourceType)
  return distance < 0 ? 2 : distance
}
