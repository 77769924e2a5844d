import type { ReservationRule } from '~/data/reservations/reservation-rule'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { Data } from '../core/data'
import type { Person } from '../core/person'
import { holdersOf, type Resource } from './resource'

const { ResourceType, RuleCategory } = ReservationEnums

/** Whose rules are asked for. Guests are nobody. */
export type Asking = Pick<Person, 'id' | 'groupIds'> | undefined

/** The rules that somebody has to keep who books a place then: its own, and those of all that it lies in. */
export const rulesInForce = (
  resource: Resource,
  person: Asking,
  data: Data,
  moment: number = Date.now(),
): ReservationRule[] =>
  [...(resource.reservationRules ?? []), ...inheritedRules(resource, person, data, moment)].filter(
    (rule) => !rule.isOverridden && holds(rule, resource, person, moment),
  )

/**
 * From the nearest on. Of limits of one type only the nearest counts that holds for the person. Without a moment, those for
 * some time only replace none: somebody may ask about another time.
 */
export function inheritedRules(resource: Resource, person: Asking, data: Data, moment?: number): ReservationRule[] {
  const nearer = new Set<string>()
  const remember = (rules: ReservationRule[]) => {
    const limits = rules.filter((rule) => isLimit(rule) && holds(rule, resource, person, moment))
    limits.forEach(({ type }) => nearer.add(type))
  }
  remember(resource.reservationRules ?? [])
  return holdersOf(resource, data).flatMap((holder) => {
    const rules = (holder.reservationRules ?? []).filter((rule) => isForKind(rule, resource))
    const inherited = rules.map((rule) => ({
      ...rule,
      sourceType: sourceTypes.find((type) => type === holder.type) ?? ResourceType.Location,
      sourceName: holder.name,
      isOverridden: isLimit(rule) && nearer.has(rule.type),
    }))
    remember(rules)
    return inherited
  })
}

const sourceTypes = [ResourceType.Zone, 'Floor', ResourceType.Building]

/** Each checkpoint has to be done, wherever it comes from. */
const isLimit = ({ category }: ReservationRule) => category !== RuleCategory.Checkpoint

const holds = (rule: ReservationRule, resource: Resource, person: Asking, moment: number | undefined) =>
  isForKind(rule, resource) && isFor(rule, person) && isActive(rule, moment)

const isForKind = ({ resourceTypes = [], resourceSubTypes = [] }: ReservationRule, { type, subType = '' }: Resource) =>
  includes(resourceTypes, type) && includes(resourceSubTypes, subType)

const includes = (names: string[], name: string) => names.length === 0 || names.includes(name)

const isFor = ({ targets = [] }: ReservationRule, person: Asking) =>
  targets.length === 0 || targets.some(({ id }) => id === person?.id || person?.groupIds.includes(id))

function isActive({ ruleActiveDateRange: range }: ReservationRule, moment: number | undefined): boolean {
  if (!range?.startDate || !range.endDate) return true
  return moment !== undefined && Date.parse(range.startDate) <= moment && moment <= Date.parse(range.endDate)
}
