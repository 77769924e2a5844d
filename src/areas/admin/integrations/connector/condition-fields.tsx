import { useEffect, useState } from 'react'
import type { OutputRule } from '~/data/feed-connectors/connector'
import { editConnectorHelper } from '~/data/feed-connectors/edit-connector-helper'
import { useUnsettledFields } from '~/kit/fields/saved-together'
import { Select } from '~/kit/fields/select'
import { TagInput } from '~/kit/fields/tag-input'
import type { Guard } from '~/platform/dialogs'
import { isDeepEqual } from '~/platform/equality'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'

/** How something in a post, or in an item elsewhere, has to be. */
export interface Condition {
  operator: OutputRule['operator']
  values: ConditionValue[]
}
type ConditionValue = NonNullable<OutputRule['values']>[number]

interface Props {
  condition: Condition
  onChange(condition: Condition): void
  /** Only these count, and people choose among them. Any text does unless given. */
  choices?: readonly ConditionValue[]
}

const { getConnectorOperatorItems, needsValues } = editConnectorHelper

/** The part that rules and filters share. */
export function ConditionFields({ condition, onChange, choices }: Props) {
  const { operator, values } = condition
  return (
    <>
      <Select
        label={t('CONNECTORS.RULE.OPERATOR', 'How it has to be')}
        options={getConnectorOperatorItems()}
        value={operator}
        onChange={(chosen) => onChange({ ...condition, operator: chosen })}
      />
      {needsValues(operator) && (
        <TagInput<ConditionValue>
          label={t('CONNECTORS.RULE.VALUES', 'Values')}
          labelRequired
          hint={choices ? undefined : t('CONNECTORS.RULE.VALUES_HINT', 'Press Enter after each.')}
          placeholder={t('CONNECTORS.RULE.ADD_VALUE', 'Add a value')}
          suggestsAtOnce={choices !== undefined}
          retrieveItemsAsync={
            choices &&
            (async (text) => choices.filter(({ name }) => name.toLowerCase().includes(text.trim().toLowerCase())))
          }
          tags={values}
          onChange={(tags) =>
            onChange({
              ...condition,
              values: tags.map((tag) =>
                tag.id === undefined ? { id: tag.value, name: tag.value } : { id: tag.id, name: tag.name },
              ),
            })
          }
        />
      )}
    </>
  )
}

/** For dialogs around `ConditionFields`: whether there is enough to go on with. They ask before it is lost. */
export function useCondition(guard: (mayLeave: Guard | undefined) => void, given: Partial<Condition> = {}) {
  const [start] = useState<Condition>({ operator: 'Contains', values: [], ...given })
  const [condition, setCondition] = useState(start)
  const { isUnsettled } = useUnsettledFields()
  const isChanged = isUnsettled || !isDeepEqual(start, condition)
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])
  return {
    condition,
    setCondition,
    canGoOn: !needsValues(condition.operator) || condition.values.length > 0,
    fieldProps: { condition, onChange: setCondition },
  }
}
