import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { ServerResource } from './reservation'
import type { ReservationRule } from './reservation-rule'

type Place = Pick<ServerResource, 'type' | 'subType' | 'reservationRules' | 'inheritedReservationRules'>

/** What holds for the signed-in person when they book a place. */
export const resourceRules = {
  /** With a date, a rule that has a time of its own goes by that alone, whatever kind of place it names. */
  isValidRule(rule: ReservationRule, place: Place, date?: Date, category?: string): boolean {
    if (category && rule.category !== category) return false
    if (rule.targets?.length && !isForMe(rule.targets)) return false
    const { startDate, endDate } = rule.ruleActiveDateRange ?? {}
    if (date && startDate && endDate) return new Date(startDate) <= date && date <= new Date(endDate)
    return includes(rule.resourceTypes, place.type) && includes(rule.resourceSubTypes, place.subType)
  },

  /** The limits on booking a place: its own go before those of the floor, the building and the rest. */
  getResourceRestrictions: (place: Place, date?: Date): ReservationRule[] =>
    [...(place.reservationRules ?? []), ...(place.inheritedReservationRules ?? []).toSorted(nearestFirst)].filter(
      (rule) => resourceRules.isValidRule(rule, place, date, ReservationEnums.RuleCategory.Constraint),
    ),

  /** The limit of a kind that counts; the nearest one does. */
  getResourceRestriction: (type: string, place: Place): ReservationRule | undefined =>
    resourceRules.getResourceRestrictions(place).find((rule) => rule.type === type),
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
