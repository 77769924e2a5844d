import type { SentCriterion, SentFilter, SentRule } from '~/data/targets/rule-search'
import type { RulesCriteria } from '~/data/targets/target-rules'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'

const { RuleCriteriaOperator, RuleOperator } = BroadcastEnums

/** What a device or a person has that a criterion can ask for: its own id, the ids of its groups, its tags. */
type Traits<Item> = (item: Item, criterion: SentCriterion) => (string | undefined)[]

/** Whoever one rule includes and none excludes; with only exclusions everybody else, without rules nobody. */
export function reachedBy<Item>(rules: readonly SentRule[], items: Item[], traitsOf: Traits<Item>): Item[] {
  const filters = rules.flatMap((rule) => rule.filters).filter(({ criteria }) => criteria.length > 0)
  const including = filters.filter((filter) => !isExcluding(filter))
  const excluding = filters.filter(isExcluding)
  if (filters.length === 0) return []
  const isNamedBy = (item: Item) => (filter: SentFilter) => names(filter, item, traitsOf)
  return items.filter(
    (item) => (including.length === 0 || including.some(isNamedBy(item))) && !excluding.some(isNamedBy(item)),
  )
}

/** One criterion that excludes makes the whole filter do so. */
const isExcluding = ({ criteria }: SentFilter) =>
  criteria.some(({ operator }) => operator === RuleOperator.NotEquals || operator === RuleOperator.NotContains)

function names<Item>({ operator, criteria }: SentFilter, item: Item, traitsOf: Traits<Item>): boolean {
  const isMet = (criterion: SentCriterion) => {
    const wanted = criterion.value.toLowerCase()
    const isPartEnough = criterion.operator.includes(RuleOperator.Contains)
    return traitsOf(item, criterion)
      .map((trait = '') => trait.toLowerCase())
      .some((trait) => (isPartEnough ? trait.includes(wanted) : trait === wanted))
  }
  return operator === RuleCriteriaOperator.And ? criteria.every(isMet) : criteria.some(isMet)
}

/** Rules as records keep them, for `reachedBy`. There, a location stands for all below it, too. */
export const toSent = (rules: RulesCriteria | null | undefined): SentRule[] =>
  (rules ?? []).map(({ filters }) => ({
    filters: filters.map(({ operator, criterias }) => ({
      operator,
      criteria: criterias.map(({ targetType, operator: wanted, value }): SentCriterion => ({
        targetType,
        operator: wanted,
        value,
        includeSubnetwork: true,
      })),
    })),
  }))
