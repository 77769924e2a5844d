import { useEffect } from 'react'
import type { DialogInstance } from '~/platform/dialogs'
import { askToLeave } from '~/platform/router/unsaved-changes'

export type SetGuard = DialogInstance<unknown>['guard']

/** Asks before somebody closes the dialog around this part, while something in it would be lost. */
export function useDialogGuard(guard: SetGuard | undefined, hasSomethingToLose: boolean): void {
  useEffect(() => {
    if (!hasSomethingToLose) return undefined
    guard?.(askToLeave)
    return () => guard?.(undefined)
  }, [guard, hasSomethingToLose])
}
