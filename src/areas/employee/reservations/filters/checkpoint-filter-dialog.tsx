import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { CheckboxGroup } from '~/kit/fields/checkbox'
import { RadioGroup } from '~/kit/fields/radio-group'
import { TagInput } from '~/kit/fields/tag-input'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { getResultItems } from './checkpoint-choices'

/** What has come of a checkpoint in the bookings that people look for. */
export default function CheckpointFilterDialog({
  resolve,
  close,
  dismiss,
}: DialogProps<'eaConciergeCheckpointFilterModal'>) {
  const [{ events = [], operator = 'Contains', labels = [] }, setFilters] = useState(resolve.model)
  const set = (changes: typeof resolve.model) => setFilters((before) => ({ ...before, ...changes }))
  return (
    <>
      <ModalHeader>{t('EMPLOYEEAPP.CONCIERGE.LABELS.WHICH_RESULTS', 'Which results?')}</ModalHeader>
      <ModalBody className={widerStack}>
        <CheckboxGroup
          label={t('EMPLOYEEAPP.CONCIERGE.LABELS.EVENT', 'Result')}
          options={getResultItems()}
          value={events}
          onChange={(chosen) => set({ events: chosen })}
        />
        <TagInput
          label={t('EMPLOYEEAPP.CONCIERGE.LABELS.LABELS', 'Labels')}
          hint={t('EMPLOYEEAPP.CONCIERGE.LABELS.LABELS_HINT', 'Forms give them to answers.')}
          placeholder={t('EMPLOYEEAPP.CONCIERGE.ACTIONS.ADD_LABEL', 'Add a label')}
          allowCustomValues
          tags={labels.map((value) => ({ value }))}
          onChange={(tags) => set({ labels: tags.flatMap(({ value }) => value ?? []) })}
        />
        {labels.length > 0 && (
          <RadioGroup
            aria-label={t('EMPLOYEEAPP.CONCIERGE.LABELS.LABELS', 'Labels')}
            options={[
              { value: 'Contains', label: t('EMPLOYEEAPP.CONCIERGE.LABELS.WITH_LABELS', 'With one of these labels') },
              { value: 'NotContains', label: t('EMPLOYEEAPP.CONCIERGE.LABELS.WITHOUT_LABELS', 'Without these labels') },
            ]}
            value={operator}
            onChange={(chosen) => set({ operator: chosen })}
          />
        )}
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button onClick={() => close({ events, labels, ...(labels.length > 0 && { operator }) })}>
          {t('COMMON.ACTIONS.APPLY', 'Apply')}
        </Button>
      </ModalFooter>
    </>
  )
}
