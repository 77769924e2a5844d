import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import type { RuleConverter } from '~/data/targets/rule-converter'
import type { LabelRule, RuleLabel, RulesCriteria, TargetRule } from '~/data/targets/target-rules'
import { widerStack } from '~/kit/styles/arranging.css'
import { t } from '~/platform/texts/texts'
import { RuleList } from './rule-list'

/** What the rule lists for displays and for people both take. */
export interface CustomRulesProps {
  model: RulesCriteria | null | undefined
  options?: {
    /** Stands there while there are no rules. */
    rulePlaceholder?: string
  }
  /** With all rules. Those that nobody has edited are as they came. */
  onChange: (rules: TargetRule[]) => void
}

interface Props<Rule extends LabelRule> extends CustomRulesProps {
  converter: RuleConverter<Rule>
  /** Opens the dialog for a rule, or for a new one. Undefined when people leave it. */
  askForRule: (rule?: Rule) => Promise<Rule | undefined>
  /** Whether somebody is reached before there are any. */
  reachesWithoutRules?: boolean
  /** The list of those whom the rules reach. */
  children: ReactNode
}

/** Rules that include and exclude, and whom or what they reach now. */
export const CustomRules: typeof Rules = observer<typeof Rules>(Rules)

function Rules<Rule extends LabelRule>({
  model,
  options,
  onChange,
  converter,
  askForRule,
  reachesWithoutRules = false,
  children,
}: Props<Rule>) {
  const labels = converter.convertRulesToLabels(model ?? [])
  const change = (changed: RuleLabel<Rule>[]) => onChange(converter.convertLabelsToRules(changed))
  const addRule = async () => {
    const rule = await askForRule()
    if (rule) change([...labels, converter.makeLabel(rule)])
  }
  const editRule = async (place: number) => {
    const rule = await askForRule(labels[place]?.rule)
    if (rule) change(labels.with(place, converter.makeLabel(rule)))
  }

  return (
    <div className={widerStack}>
      <RuleList
        rules={labels.map(({ label, rule, isFixed }) => ({ label, isFixed, isIncluding: rule.operator === 'Equals' }))}
        placeholder={options?.rulePlaceholder ?? t('TARGETS.LABELS.NO_RULES', 'There are no rules yet.')}
        onAdd={() => void addRule()}
        onEdit={(place) => void editRule(place)}
        onDelete={(place) => change(labels.toSpliced(place, 1))}
      />
      {(labels.length > 0 || reachesWithoutRules) && children}
    </div>
  )
}
