import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import { isExcluding } from './target-rules'

/** Asks which devices or people rules reach. A `limit` of 0 only counts. */
export interface RuleSearch {
  /** It reaches whoever one rule includes and none excludes; with only exclusions everybody else, without rules nobody. */
  rules: readonly SentRule[]
  start: number
  limit: number
  /** In small letters. */
  keywords?: string
}

export interface SentRule {
  filters: SentFilter[]
}

export interface SentFilter {
  /** Whether one of the criteria is enough. */
  operator: ValueOf<typeof BroadcastEnums.RuleCriteriaOperator>
  criteria: SentCriterion[]
}

export interface SentCriterion {
  targetType: ValueOf<typeof BroadcastEnums.TargetType>
  /** "NotEquals" and "NotContains" exclude. */
  operator: ValueOf<typeof BroadcastEnums.RuleOperator>
  /** An id, or a tag. */
  value: string
  /** A location otherwise stands for itself alone. */
  includeSubnetwork?: boolean
}

/** In a rule, a location stands for all below it too. A search has to be told so. */
export const includeLocationsBelow = (rules: readonly SentRule[]): SentRule[] =>
  rules.map(({ filters }) => ({
    filters: filters.map((filter) => ({
      ...filter,
      criteria: filter.criteria.map((criterion) =>
        criterion.targetType === BroadcastEnums.TargetType.NetworkId
          ? { includeSubnetwork: true, ...criterion }
          : criterion,
      ),
    })),
  }))

/** The same rules for a location and all below it. Without any, it's everybody there. */
export function narrowToLocation(
  rules: readonly SentRule[],
  networkId: string | null | undefined,
): readonly SentRule[] {
  if (!networkId) return rules
  const { RuleCriteriaOperator, RuleOperator, TargetType } = BroadcastEnums
  const isThere: SentCriterion = {
    targetType: TargetType.NetworkId,
    operator: RuleOperator.Equals,
    value: networkId,
    includeSubnetwork: true,
  }
  const { And, Or } = RuleCriteriaOperator
  const filters = rules.flatMap((rule) => rule.filters).filter(({ criteria }) => criteria.length > 0)
  const excluding = filters.filter(({ criteria }) => criteria.some(isExcluding))
  const including = filters
    .filter((filter) => !excluding.includes(filter))
    .flatMap(({ operator, criteria }) => (operator === And ? [criteria] : criteria.map((criterion) => [criterion])))
  return [
    {
      filters:
        including.length > 0
          ? including.map((criteria) => ({ operator: And, criteria: [...criteria, isThere] }))
          : [{ operator: Or, criteria: [isThere] }],
    },
    ...(excluding.length > 0 ? [{ filters: excluding }] : []),
  ]
}
