/*
 * Asks for one filter of a source: a field, an operator and the values to compare with. The fields
 * come ready from the caller, so the field choice is fed from them and nothing is requested here.
 * Changes stay in local state until finish puts the filter together and hands it to close; the
 * caller then writes it into the source.
 */
import { useState } from 'react'
import { editConnectorHelper } from '~/data/feed-connectors/edit-connector-helper'
import { Button } from '~/kit/buttons/button'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { ConditionFields, useCondition } from './condition-fields'
import { SourceFieldChoice } from './source-field-choice'

/** Which items of a source become posts. */
export default function EditConnectorSourceFilters({
  resolve: {
    model: { filter, fields },
  },
  close,
  dismiss,
  guard,
}: DialogProps<'editConnectorSourceFilters'>) {
  const [property, setProperty] = useState(filter?.property ?? null)
  // A filter stores plain strings, while the condition works with id and name pairs. A stored
  // 'boats' becomes { id: 'boats', name: 'boats' } here, and finish turns it back by taking the
  // name.
  const { condition, canGoOn, fieldProps } = useCondition(
    guard,
    filter && { operator: filter.operator, values: filter.values.map((value) => ({ id: value, name: value })) },
  )
  // The button is disabled without a property; the check here also narrows the type from null for
  // close. An existing filter keeps its id, and a new one is sent without that key. Values left
  // over from an earlier operator are dropped when the chosen one needs none.
  const finish = () => {
    if (!property) return
    const propertyLabel = fields.find(({ value }) => value === property)?.label ?? null
    close({
      ...(filter?.id && { id: filter.id }),
      property,
      propertyLabel,
      operator: condition.operator,
      values: editConnectorHelper.needsValues(condition.operator) ? condition.values.map(({ name }) => name) : [],
    })
  }
  return (
    <>
      <ModalHeader>
        {filter ? t('CONNECTORS.FILTER.EDIT', 'Edit filter') : t('CONNECTORS.FILTER.NEW', 'New filter')}
      </ModalHeader>
      <ModalBody className={widerStack}>
        <SourceFieldChoice
          label={t('CONNECTORS.FILTER.FIELD', 'Field of the source')}
          labelRequired
          readFields={async () => fields}
          fields={fields}
          value={property}
          onChange={setProperty}
        />
        <ConditionFields {...fieldProps} />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={!property || !canGoOn} onClick={finish}>
          {filter ? t('COMMON.ACTIONS.APPLY', 'Apply') : t('COMMON.ACTIONS.ADD', 'Add')}
        </Button>
      </ModalFooter>
    </>
  )
}
