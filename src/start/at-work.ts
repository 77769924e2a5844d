import { openPanes } from '~/platform/panes'
import { hasUnsavedChanges } from '~/platform/router/unsaved-changes'

/** Whether something would be lost: changes that are guarded, files on their way, or anything else that was typed. */
export function isAtWork(): boolean {
  const fields = document.querySelectorAll<HTMLInputElement>('input:not([type=checkbox], [type=radio]), textarea')
  const notes = document.querySelectorAll('[contenteditable=true]')
  const hasText = [...fields].some(({ value }) => value) || [...notes].some(({ textContent }) => textContent)
  return hasText || hasUnsavedChanges() || openPanes.length > 0
}
