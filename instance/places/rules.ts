import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { Data } from '../core/data'
import { groupIdsOf } from '../core/membership'
import type { Person } from '../core/person'
import { holdersOf, type Resource } from './resource'

const { ResourceType, RuleCategory } = ReservationEnums

/** Whose rules are asked for. Guests are nobody. */
export type Asking = Pick<Person, 'id' | 'groupIds'> | undefined

/**
 * The rules that somebody has to keep who books a place then: its own, and those of all that it lies in. Of limits of one
 * type only the first counts, from the place itself on; each checkpoint has to be done, wherever it comes from.
 */
export function rulesInForce(
  resource: Resource,
  person: Asking,
  data: Data,
  moment: number = Date.now(),
): ReservationRule[] {
  const rules = [...(resource.reservationRules ?? []), ...rulesFromAbove(resource, data)]
  return rules.filter((rule) => holds(rule, resource, person, data, moment)).filter(isFirstOfType)
}

/**
 * All that comes from above, also what is only meant for some of the places there. Limits that a nearer one replaces for
 * whoever asks are marked. Those for some time only replace none: somebody may ask about another time.
 */
export function inheritedRules(resource: Resource, person: Asking, data: Data): ReservationRule[] {
  const own = resource.reservationRules ?? []
  const inherited = rulesFromAbove(resource, data)
  const replacing = [...own, ...inherited].filter((rule) => holds(rule, resource, person, data))
  return inherited.map((rule) => {
    const first = replacing.find(({ type }) => type === rule.type)
    return { ...rule, isOverridden: isLimit(rule) && replacing.includes(rule) && first !== rule }
  })
}

/** From the nearest on. */
const rulesFromAbove = (resource: Resource, data: Data): ReservationRule[] =>
  holdersOf(resource, data).flatMap(({ type, name: sourceName, reservationRules = [] }) =>
    reservationRules.map((rule) => ({
      ...rule,
      sourceType: sourceTypes.find((one) => one === type) ?? ResourceType.Location,
      sourceName,
    })),
  )

const sourceTypes = [ResourceType.Zone, 'Floor', ResourceType.Building]

const isFirstOfType = (rule: ReservationRule, index: number, rules: ReservationRule[]) =>
  !isLimit(rule) || rules.findIndex(({ type }) => type === rule.type) === index

const isLimit = ({ category }: ReservationRule) => category !== RuleCategory.Checkpoint

const holds = (rule: ReservationRule, resource: Resource, person: Asking, data: Data, moment?: number) =>
  isForKind(rule, resource) && isFor(rule, person, data) && isActive(rule, moment)

const isForKind = ({ resourceTypes = [], resourceSubTypes = [] }: ReservationRule, { type, subType = '' }: Resource) =>
  includes(resourceTypes, type) && includes(resourceSubTypes, subType)

const includes = (names: string[], name: string) => names.length === 0 || names.includes(name)

function isFor({ targets = [] }: ReservationRule, person: Asking, data: Data): boolean {
  if (targets.length === 0) return true
  const ids = person ? [person.id, ...groupIdsOf(person, data)] : []
  return targets.some(({ id }) => ids.includes(id))
}

function isActive({ ruleActiveDateRange: range }: ReservationRule, moment: number | undefined): boolean {
  if (!range?.startDate || !range.endDate) return true
  return moment !== undefined && Date.parse(range.startDate) <= moment && moment <= Date.parse(range.endDate)
}
