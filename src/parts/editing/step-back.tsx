import { useEffect, useEffectEvent } from 'react'
import { Button } from '~/kit/buttons/button'
import { useSettledFirst } from '~/kit/fields/saved-together'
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
  const goBack = useEffectEvent(useSettledFirst(goTo))
  useEffect(() => {
    const leave = (reason: unknown) => {
      if (reason !== 'back' || before === undefined) return isDirty ? askToLeave() : true
      goBack(before)
      return false
    }
    guard(isDirty || before !== undefined ? leave : undefined)
  }, [guard, isDirty, before])
}

interface Props {
  /** To the step before. The first has none, and leads out. */
  onPrevious: (() => void) | undefined
  /** The step before can't be opened now. */
  disabled: boolean
  onCancel(): void
}

/** The first button in the footer of such a dialog. */
export function StepBack({ onPrevious, disabled, onCancel }: Props) {
  const goBack = useSettledFirst(() => onPrevious?.())
  return onPrevious ? (
    <Button category="blind" disabled={disabled} onClick={goBack}>
      {t('COMMON.ACTIONS.PREVIOUS', 'Previous')}
    </Button>
  ) : (
    <Button category="blind" onClick={onCancel}>
      {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
    </Button>
  )
}
