import { observer } from 'mobx-react-lite'
import { useEffect, useRef } from 'react'
import type { RuleConverter } from '~/data/targets/rule-converter'
import { type RuleSearch, type SentRule, includeLocationsBelow } from '~/data/targets/rule-search'
import type { LabelRule, RuleLabel, RulesCriteria, TargetRule } from '~/data/targets/target-rules'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { TableApi } from '~/kit/lists/table/table-options'
import { stack, widerStack } from '~/kit/styles/arranging.css'
import { text } from '~/kit/styles/text.css'
import type { ListPage } from '~/platform/requests/list-page'
import type { Task } from '~/platform/requests/task'
import type { CountedNoun } from '~/platform/texts/item-count'
import { t } from '~/platform/texts/texts'
import type { RecordRow } from '../records/record-columns'
import type { TableOptions } from '../records/table-options'
import { RuleList } from './rule-list'
import { TargetTable } from './target-table'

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

interface Props<Rule extends LabelRule, Row extends RecordRow> extends CustomRulesProps {
  converter: RuleConverter<Rule>
  /** Opens the dialog for a rule, or for a new one. Undefined when people leave it. */
  askForRule: (rule?: Rule) => Promise<Rule | undefined>
  toSentRules: (rules: RulesCriteria) => SentRule[]
  findReached: (search: RuleSearch) => Task<ListPage<Row>>
  tableOptions: TableOptions<Row>
  searchPlaceholder: string
  /** One of those whom the rules reach. */
  typeLabel: CountedNoun
}

/** Rules that include and exclude, and whom or what they reach now. */
export const CustomRules: typeof Rules = observer<typeof Rules>(Rules)

function Rules<Rule extends LabelRule, Row extends RecordRow>({
  model,
  options,
  onChange,
  converter,
  askForRule,
  ...reached
}: Props<Rule, Row>) {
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
      {labels.length > 0 && <Reached {...reached} model={model ?? []} />}
    </div>
  )
}

interface ReachedProps<Row extends RecordRow> extends Pick<
  Props<LabelRule, Row>,
  'toSentRules' | 'findReached' | 'tableOptions' | 'searchPlaceholder' | 'typeLabel'
> {
  model: RulesCriteria
}

/** Reads again as soon as other rules are on show. */
function Reached<Row extends RecordRow>({
  model,
  toSentRules,
  findReached,
  tableOptions,
  searchPlaceholder,
  typeLabel,
}: ReachedProps<Row>) {
  const rules = includeLocationsBelow(toSentRules(model))
  const wanted = JSON.stringify(rules)
  const asked = useRef(wanted)
  const table = useRef<TableApi<Row>>(null)
  useEffect(() => {
    if (asked.current === wanted) return
    asked.current = wanted
    void table.current?.reloadData(1)
  }, [wanted])

  return (
    <section className={stack}>
      <h3 className={text.heading5}>{t('TARGETS.LABELS.REACHED', 'Reached now')}</h3>
      <TargetTable
        ref={table}
        options={{
          searchPlaceholder,
          typeLabel,
          tableOptions: {
            ...tableOptions,
            'aria-label': t('TARGETS.LABELS.REACHED', 'Reached now'),
            emptyState: <EmptyState text={t('TARGETS.LABELS.NOBODY', 'These rules reach nothing at the moment.')} />,
            retrieveItemsAsync: ({ start = 0, limit = 0, keywords }) =>
              findReached({ rules, start, limit, ...(keywords && { keywords: keywords.toLowerCase() }) }),
          },
        }}
      />
    </section>
  )
}
