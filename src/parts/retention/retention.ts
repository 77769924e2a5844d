import { askToDelete } from '~/platform/ask-to-delete'
import { t } from '~/platform/texts/texts'

/** What happens to old records of people, and after how many days. */
export interface Retention {
  /** "Delete", "Obfuscate", or "None" to keep them. */
  action: string
  days: number
}

export const longestRetention = 180
export const usualRetention: Retention = { action: 'Delete', days: 30 }

export const isRetentionOn = ({ action }: Retention): boolean => action === 'Delete' || action === 'Obfuscate'

/** What is gone can't be had back. `warning` says what that is, as markup. */
export const confirmRetention = (warning: string): Promise<boolean> =>
  askToDelete(warning, t('COMMON.ACTIONS.CONTINUE', 'Continue'))

/** Whether more is lost than before: earlier, or for good where only names were masked. Switching it on asks by itself. */
export const losesMore = (before: Retention, after: Retention): boolean =>
  isRetentionOn(before) &&
  isRetentionOn(after) &&
  (after.days < before.days || (after.action === 'Delete' && before.action !== 'Delete'))
