import { CircleMinus, CirclePlus, Plus, Trash2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useRef } from 'react'
import type { RuleConverter } from '~/data/targets/rule-converter'
import { type RuleSearch, type SentRule, includeLocationsBelow } from '~/data/targets/rule-search'
import type { LabelRule, RuleLabel, RulesCriteria, TargetRule } from '~/data/targets/target-rules'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { Icon } from '~/kit/icons/icon'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { TableApi } from '~/kit/lists/table/table-options'
import { stack, widerStack } from '~/kit/styles/arranging.css'
import { soft, text } from '~/kit/styles/text.css'
import type { ListPage } from '~/platform/requests/list-page'
import type { Task } from '~/platform/requests/task'
import { t } from '~/platform/texts/texts'
import type { RecordRow } from '../records/record-columns'
import type { TableOptions } from '../records/table-options'
import { TargetTable } from './target-table'
import * as styles from './custom-rules.css'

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
  typeLabel: string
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
  const onRuleClick = async (label: RuleLabel<Rule>) => {
    const rule = await askForRule(label.rule)
    if (rule) change(labels.map((one) => (one.id === label.id ? converter.makeLabel(rule) : one)))
  }
  const addButton = useRef<HTMLElement>(null)
  const deleteRule = (label: RuleLabel<Rule>) => {
    // The focus stays at the same place of the list, unless nothing comes after it.
    if (label === labels.at(-1)) addButton.current?.focus()
    change(labels.filter(({ id }) => id !== label.id))
  }

  return (
    <div className={widerStack}>
      <div className={styles.rules}>
        {labels.length > 0 ? (
          <ul className={styles.list}>
            {labels.map((label, index) => (
              // Labels get new ids each time, and the focus stays only with a row that stays.
              <li key={index} className={styles.rule}>
                <RuleRow label={label} onClick={() => void onRuleClick(label)} />
                <IconButton
                  icon={Trash2}
                  category="iconNeutral"
                  size="small"
                  iconA11yMessage={t('TARGETS.ACTIONS.REMOVE_RULE', 'Remove the rule “{{rule}}”', {
                    rule: label.label,
                  })}
                  onClick={() => deleteRule(label)}
                />
              </li>
            ))}
          </ul>
        ) : (
          <p className={soft}>{options?.rulePlaceholder ?? t('TARGETS.LABELS.NO_RULES', 'There are no rules yet.')}</p>
        )}
        <Button ref={addButton} category="secondary" size="small" icon={Plus} onClick={() => void addRule()}>
          {t('TARGETS.LABELS.ADD_RULE', 'Add rule')}
        </Button>
      </div>
      {labels.length > 0 && <Reached {...reached} model={model ?? []} />}
    </div>
  )
}

interface RowProps {
  label: Pick<RuleLabel, 'label' | 'rule' | 'isFixed'>
  onClick: () => void
}

function RuleRow({ label: { label, rule, isFixed = false }, onClick }: RowProps) {
  const isIncluding = rule.operator === 'Equals'
  const content = (
    <>
      <Icon
        path={isIncluding ? CirclePlus : CircleMinus}
        className={isIncluding ? styles.including : styles.excluding}
      />
      <span className={styles.words}>
        <b>{label}</b>
        {isFixed && (
          <span className={`${text.bodySm} ${soft}`}>
            {t('TARGETS.LABELS.MADE_ELSEWHERE', 'Made elsewhere. Here it can only be removed.')}
          </span>
        )}
      </span>
    </>
  )
  if (isFixed) return <div className={styles.content}>{content}</div>
  return (
    <button type="button" className={`${styles.content} ${styles.editable}`} onClick={onClick}>
      {content}
    </button>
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
