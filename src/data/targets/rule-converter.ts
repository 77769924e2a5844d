import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import type { ResourceType } from '~/platform/enums/raz-enums'
import { generateGuid } from '~/platform/guids'
import { deepCopy } from '~/platform/records'
import { writeFilter, writeRule } from './labels'
import type { SentCriterion, SentRule } from './rule-search'
import type { Target } from './target'
import {
  type LabelRule,
  type RuleCriterion,
  type RuleFilter,
  type RuleLabel,
  type RulesCriteria,
  type TargetMember,
  type TargetRule,
  type TargetType,
  isExcluding,
  isPartEnough,
  recordIn,
} from './target-rules'

const { RuleCriteriaOperator, RuleOperator, TargetType: targetTypes } = BroadcastEnums

/** A kind of target, and how one is recognised. */
interface TargetKind {
  targetType: TargetType
  /** Where a criterion carries the record. */
  member: TargetMember
  tagType: string
  type: ResourceType
  isMarked?: (target: Target) => boolean
}

interface Twin<Rule extends LabelRule> {
  /** In the order in which they are tried. */
  kinds: readonly TargetKind[]
  targetsOf: (rule: Rule) => readonly Target[]
  makeRule: (operator: LabelRule['operator'], targets: Target[]) => Rule
}

export type RuleConverter<Rule extends LabelRule> = ReturnType<typeof createRuleConverter<Rule>>

/** What rules for devices and rules for people have in common: people read and edit them as labels. */
export function createRuleConverter<Rule extends LabelRule>({ kinds, targetsOf, makeRule }: Twin<Rule>) {
  const kindOf = (target: Target) =>
    kinds.find(
      ({ tagType, type, isMarked }) => target.tagType === tagType || target.type === type || isMarked?.(target),
    )
  const getTargetType = (target: Target): TargetType => kindOf(target)?.targetType ?? targetTypes.UserId

  function createTarget(target: Target, operator: LabelRule['operator']): RuleCriterion {
    const member = kindOf(target)?.member
    return { targetType: getTargetType(target), operator, value: target.id, ...(member && { [member]: target }) }
  }

  /** The criterion knows what kind it is. Most records don't say so themselves. */
  function readTarget(criterion: RuleCriterion): Target | undefined {
    const kind = kinds.find(({ targetType }) => targetType === criterion.targetType)
    const record = recordIn(criterion)
    return kind && record && { ...record, id: criterion.value, tagType: kind.tagType, type: kind.type }
  }

  /** Whether labels can say all of it. */
  const isPlain = ({ operator, criterias }: RuleFilter) =>
    operator === RuleCriteriaOperator.Or &&
    criterias.every(
      (criterion) => criterion.operator === criterias[0]?.operator && !isPartEnough(criterion) && readTarget(criterion),
    )

  function readLabel(filter: RuleFilter): RuleLabel<Rule> {
    const operator = filter.criterias.some(isExcluding) ? RuleOperator.NotEquals : RuleOperator.Equals
    const targets = filter.criterias.flatMap((criterion) => readTarget(criterion) ?? [])
    return {
      id: generateGuid(),
      label: writeFilter(operator, filter),
      rule: makeRule(operator, targets),
      filter,
      isFixed: !isPlain(filter),
    }
  }

  const makeFilter = ({ rule, filter }: Pick<RuleLabel<Rule>, 'rule' | 'filter'>): RuleFilter =>
    filter ?? {
      operator: RuleCriteriaOperator.Or,
      criterias: targetsOf(rule).map((target) => createTarget(target, rule.operator)),
    }

  /** The including rule comes first, and each is there only when it has filters. */
  function convertLabelsToRules(labels: readonly Pick<RuleLabel<Rule>, 'rule' | 'filter'>[]): TargetRule[] {
    const isIncluding = ({ rule }: { rule: Rule }) => rule.operator === RuleOperator.Equals
    const including = labels.filter(isIncluding)
    const excluding = labels.filter((label) => !isIncluding(label))
    return [including, excluding].filter(({ length }) => length > 0).map((some) => ({ filters: some.map(makeFilter) }))
  }

  return {
    getTargetType,
    createTarget,
    convertLabelsToRules,

    /** A label for each filter that names somebody. */
    convertRulesToLabels: (rules: RulesCriteria): RuleLabel<Rule>[] =>
      rules
        .flatMap(({ filters }) => filters)
        .filter(({ criterias }) => criterias?.length > 0)
        .map(readLabel),

    makeLabel: (rule: Rule): RuleLabel<Rule> => ({
      id: generateGuid(),
      label: writeRule(rule.operator, targetsOf(rule)),
      rule,
    }),

    /** The rules of labels as searches want them. */
    readRulesCriteria: (labels: readonly Pick<RuleLabel<Rule>, 'rule' | 'filter'>[]): SentRule[] =>
      convertLabelsToRules(labels).map(({ filters }) => ({
        filters: filters.map(({ operator, criterias }) => ({ operator, criteria: criterias.map(bareCriterion) })),
      })),
  }
}

/** Where criteria carry the records that they name. */
export const recordMembers: readonly TargetMember[] = [
  'device',
  'deviceGroup',
  'network',
  'user',
  'userGroup',
  'audience',
]

/** Rules as searches want them, in a copy. They don't need every record that the criteria carry. */
export const toSentRules = (rules: RulesCriteria, needless: readonly TargetMember[] = []): SentRule[] =>
  deepCopy(rules).map(({ filters }) => ({
    filters: filters.map(({ criterias = [], ...filter }) => {
      for (const criterion of criterias) needless.forEach((member) => delete criterion[member])
      return { ...filter, criteria: criterias }
    }),
  }))

/** Without the record that it names. */
export const bareCriterion = ({ targetType, operator, value, includeSubnetwork }: RuleCriterion): SentCriterion => ({
  targetType,
  operator,
  value,
  ...(includeSubnetwork !== undefined && { includeSubnetwork }),
})
