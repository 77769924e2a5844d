import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import type { Target } from './target'

const { RuleOperator } = BroadcastEnums

/**
 * Whom or what something is for: whoever the first rule includes, less whoever the second one excludes. An empty list
 * reaches nobody. Records keep their targets in this form; searches want that of `SentRule`.
 */
export type RulesCriteria = readonly TargetRule[]

export interface TargetRule {
  filters: RuleFilter[]
}

export interface RuleFilter {
  /** Whether one of the criteria is enough. */
  operator: ValueOf<typeof BroadcastEnums.RuleCriteriaOperator>
  criterias: RuleCriterion[]
}

export type TargetType = ValueOf<typeof BroadcastEnums.TargetType>

/** It carries the record that it names, as far as that is known, so that people can read it without a request. */
export interface RuleCriterion extends Partial<Record<TargetMember, Target | null>> {
  targetType: TargetType
  /** "NotEquals" and "NotContains" exclude. */
  operator: ValueOf<typeof BroadcastEnums.RuleOperator>
  /** An id, or a tag. */
  value: string
  includeSubnetwork?: boolean
}

/** The record that it names. */
export const recordIn = ({ device, deviceGroup, network, user, userGroup, audience }: RuleCriterion) =>
  device ?? deviceGroup ?? network ?? user ?? userGroup ?? audience ?? undefined

export const isExcluding = ({ operator }: RuleCriterion): boolean =>
  operator === RuleOperator.NotEquals || operator === RuleOperator.NotContains

/** Whether it looks for `value` inside longer texts. */
export const isPartEnough = ({ operator }: RuleCriterion): boolean =>
  operator === RuleOperator.Contains || operator === RuleOperator.NotContains

export type TargetMember = 'device' | 'deviceGroup' | 'network' | 'user' | 'userGroup' | 'audience'

/** A filter as people read and edit it. */
export interface RuleLabel<Rule extends LabelRule = LabelRule> {
  /** Another one each time that the rules are read. */
  id: string
  label: string
  rule: Rule
  /** The filter that it was read from. It goes back unchanged unless somebody edits the label. */
  filter?: RuleFilter
  /** It was made elsewhere and says more than `rule` can, so people may only remove it. */
  isFixed?: boolean
}

export interface LabelRule {
  operator: 'Equals' | 'NotEquals'
}
export interface DeviceRule extends LabelRule {
  devices: Target[]
}
export interface UserRule extends LabelRule {
  users: Target[]
}
