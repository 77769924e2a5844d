import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { findRulesInForce, type RuledPlace } from '~/data/reservations/rules/rules-in-force'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { isDeepEqual } from '~/platform/equality'

const { Constraint, Checkpoint } = ReservationEnums.RuleCategory

/** The place's own rules with a new one. If they say the same for the same people and places already, that one takes its value. */
export function addRule(place: RuledPlace, rule: ReservationRule): ReservationRule[] {
  const rules = place.reservationRules ?? []
  const twin = findTwin(rules, rule)
  return twin ? rules.map((one) => (one === twin ? joinTwins(twin, rule) : one)) : insertRule(place, rule)
}

/** The same with one that somebody has changed, which may have become the same as another. */
export function changeRule(place: RuledPlace, rule: ReservationRule): ReservationRule[] {
  const rules = place.reservationRules ?? []
  const twin = findTwin(rules, rule)
  return rules.flatMap((one) => (one === twin ? [] : one.id === rule.id ? rule : one))
}

/** Those that aren't shown keep their places in the list. */
export function moveRule(
  rules: readonly ReservationRule[],
  shown: readonly ReservationRule[],
  from: number,
  to: number,
): ReservationRule[] {
  const order = shown.toSpliced(from, 1).toSpliced(to, 0, ...shown.slice(from, from + 1))
  const next = order.values()
  return rules.map((rule) => (shown.includes(rule) ? (next.next().value ?? rule) : rule))
}

/** Of limits of one type the upper one counts. So each comes to where it counts, and where those before it still do. */
function insertRule(place: RuledPlace, rule: ReservationRule): ReservationRule[] {
  const rules = place.reservationRules ?? []
  const places = [...rules.keys(), rules.length].map((index) => rules.toSpliced(index, 0, rule))
  const countInForce = (reservationRules: ReservationRule[]) =>
    findRulesInForce({ ...place, reservationRules, inheritedReservationRules: [] }, { withInside: true }).length
  const most = countInForce(rules) + 1
  if (rule.category !== Constraint) return [...rules, rule]
  return places.find((list) => countInForce(list) === most) ?? [rule, ...rules]
}

function findTwin(rules: readonly ReservationRule[], rule: ReservationRule): ReservationRule | undefined {
  if (rule.category === Checkpoint) return undefined
  const others = rules.filter(({ id, type }) => id !== rule.id && type === rule.type)
  return rule.category === Constraint ? others.find((one) => isDeepEqual(scopeOf(one), scopeOf(rule))) : others[0]
}

/** For whom, where and when. */
const scopeOf = ({ resourceTypes, resourceSubTypes, targets, ruleActiveDateRange }: ReservationRule) => ({
  types: sorted(resourceTypes),
  subTypes: sorted(resourceSubTypes),
  targets: sorted(targets?.map(({ id }) => id)),
  start: ruleActiveDateRange?.startDate ?? null,
  end: ruleActiveDateRange?.endDate ?? null,
})

const sorted = (names: readonly string[] = []) => names.toSorted()

/** There is one approval for a place, so that also takes over whom it is for. */
function joinTwins(twin: ReservationRule, rule: ReservationRule): ReservationRule {
  const { value, excludeSubResource, allowVisitorReservations, name = twin.name, description = twin.description } = rule
  const settings = rule.category === Constraint ? { value, excludeSubResource, allowVisitorReservations } : rule
  return { ...twin, ...settings, id: twin.id, name, description }
}
