import { type ReactNode, useEffect, useState } from 'react'
import type { Target } from '~/data/targets/target'
import type { LabelRule } from '~/data/targets/target-rules'
import { targetTag } from '~/data/targets/target-tag'
import { Button } from '~/kit/buttons/button'
import { RadioGroup } from '~/kit/fields/radio-group'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import type { DialogInstance } from '~/platform/dialogs'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import type { TargetTagsProps } from './target-tags-input'

interface Props extends Pick<DialogInstance<never>, 'dismiss' | 'guard'> {
  /** The rule as it is; a new one without it. */
  rule?: LabelRule & { targets: readonly Target[] }
  onSave: (operator: LabelRule['operator'], targets: Target[]) => void
  /** Draws the field for the targets. */
  children: (field: Pick<TargetTagsProps, 'model' | 'onChange'>) => ReactNode
}

/** One rule: whether it includes or excludes, and whom or what. */
export function RuleDialog({ rule, onSave, dismiss, guard, children }: Props) {
  const [operator, setOperator] = useState(rule?.operator ?? 'Equals')
  const [targets, setTargets] = useState(() => (rule?.targets ?? []).map(targetTag))
  const [isChanged, setIsChanged] = useState(false)
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])

  return (
    <>
      <ModalHeader>
        {rule ? t('TARGETS.LABELS.EDIT_RULE', 'Edit rule') : t('TARGETS.LABELS.ADD_RULE', 'Add rule')}
      </ModalHeader>
      <ModalBody className={wideStack}>
        <RadioGroup
          aria-label={t('TARGETS.LABELS.EFFECT', 'What the rule does')}
          options={[
            { value: 'Equals', label: t('TARGETS.LABELS.INCLUDE', 'Include') },
            { value: 'NotEquals', label: t('TARGETS.LABELS.EXCLUDE', 'Exclude') },
          ]}
          value={operator}
          onChange={(chosen) => {
            setOperator(chosen)
            setIsChanged(true)
          }}
        />
        {children({
          model: targets,
          onChange(tags) {
            setTargets(tags)
            setIsChanged(true)
          },
        })}
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={targets.length === 0} onClick={() => onSave(operator, targets)}>
          {t('COMMON.ACTIONS.SAVE', 'Save')}
        </Button>
      </ModalFooter>
    </>
  )
}
