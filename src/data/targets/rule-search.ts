import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import type { ValueOf } from '~/platform/enums/value-of'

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
