/*
 * Asks for one rule of an output: whether matching posts come in or stay out, which property
 * counts and what condition it must meet. All of it is local state that starts from the rule
 * handed in, or from defaults for a new one. The connector itself isn't touched here: the finished
 * rule goes to close as the answer, and the caller stores it. Cancel takes the other way out,
 * through dismiss.
 */
import { useState } from 'react'
import { editConnectorHelper } from '~/data/feed-connectors/edit-connector-helper'
import { Button } from '~/kit/buttons/button'
import { RadioGroup } from '~/kit/fields/radio-group'
import { Select } from '~/kit/fields/select'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import type { DialogProps } from '~/platform/dialogs'
import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import { t } from '~/platform/texts/texts'
import { ConditionFields, useCondition } from './condition-fields'

const { Rule } = FeedConnectorEnums

/** Which posts of a connector come into a channel. */
export default function EditConnectorOutputCreateRule({
  resolve: { rule, connectorType, sources },
  close,
  dismiss,
  guard,
}: DialogProps<'editConnectorOutputCreateRule'>) {
  const [kind, setKind] = useState(rule?.rule ?? Rule.Include)
  const [property, setProperty] = useState(rule?.property ?? 'titleFields')
  // For a new rule the second argument is undefined, so the hook's own starting condition applies.
  // A stored rule without values starts with an empty list.
  const { condition, setCondition, canGoOn, fieldProps } = useCondition(
    guard,
    rule && { operator: rule.operator, values: rule.values ?? [] },
  )
  const properties = editConnectorHelper
    .getRuleProperties(connectorType)
    .map(({ id, label }) => ({ value: id as string, label }))
  // Offered only when the caller hands over sources. The output card does so just for an existing
  // rule about sources, so a new rule can't choose it.
  const source = { value: 'Source', label: t('CONNECTORS.RULE.SOURCE', 'Source') }
  return (
    <>
      <ModalHeader>{rule ? t('CONNECTORS.RULE.EDIT', 'Edit rule') : t('CONNECTORS.RULE.NEW', 'New rule')}</ModalHeader>
      <ModalBody className={widerStack}>
        <RadioGroup
          label={t('CONNECTORS.RULE.KIND', 'What happens to these posts')}
          options={[
            { value: Rule.Include, label: t('CONNECTORS.RULE.INCLUDE', 'Only they come into the channels') },
            { value: Rule.Exclude, label: t('CONNECTORS.RULE.EXCLUDE', 'They stay out') },
          ]}
          value={kind}
          onChange={setKind}
        />
        <Select
          label={t('CONNECTORS.RULE.PROPERTY', 'What counts')}
          options={sources ? [...properties, source] : properties}
          value={property}
          onChange={(chosen) => {
            // In this closure property is still the former choice, so the check below compares old
            // with new. Going from 'titleFields' to 'Source' gives true !== false and empties the
            // values, because typed text doesn't name a source. Going from one typed property to
            // another gives false !== false, and the values stay.
            setProperty(chosen)
            // Sources are chosen, everything else is typed.
            if ((chosen === source.value) !== (property === source.value)) setCondition({ ...condition, values: [] })
          }}
        />
        <ConditionFields {...fieldProps} choices={property === source.value ? sources : undefined} />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={!canGoOn} onClick={() => close({ rule: kind, property, ...condition })}>
          {rule ? t('COMMON.ACTIONS.APPLY', 'Apply') : t('COMMON.ACTIONS.ADD', 'Add')}
        </Button>
      </ModalFooter>
    </>
  )
}
