import { useEffect } from 'react'
import { Button } from '~/kit/buttons/button'
import type { Guard } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { askToLeave } from '~/platform/router/unsaved-changes'

/**
 * Whoever makes something new step by step goes back in the same way, also with the phone's own button. `before` is the step
 * that this leads to. Any other way out asks when something would be lost.
 */
export function useStepGuard<Step>(
  guard: (mayLeave: Guard | undefined) => void,
  isDirty: boolean,
  before: Step | undefined,
  goTo: (step: Step) => void,
): void {
  useEffect(() => {
    const leave = (reason: unknown) => {
      if (reason !== 'back' || before === undefined) return isDirty ? askToLeave() : true
      goTo(before)
      return false
    }
    guard(isDirty || before !== undefined ? leave : undefined)
  }, [guard, isDirty, before, goTo])
}

interface Props {
  /** To the step before. The first has none, and leads out. */
  onPrevious: (() => void) | undefined
  /** The step before can't be opened now. */
  disabled: boolean
  onCancel(): void
}

/** The first button in the footer of such a dialog. */
export const StepBack = ({ onPrevious, disabled, onCancel }: Props) =>
  onPrevious ? (
    <Button category="blind" disabled={disabled} onClick={onPrevious}>
      {t('COMMON.ACTIONS.PREVIOUS', 'Previous')}
    </Button>
  ) : (
    <Button category="blind" onClick={onCancel}>
      {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
    </Button>
  )
