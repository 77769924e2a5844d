import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import type { VisitorGridApi } from './visitor-grid'

/** Saves all visits that a list shows, and says how it went. */
export async function exportVisits(grid: VisitorGridApi | null): Promise<void> {
  if (!grid) {
    notificationHelper.showError(
      t(
        'EMPLOYEEAPP.VISITORS.LABELS.STILL_LOADING',
        'The page is still initializing. Please try again in a few moments.',
      ),
    )
    return
  }
  try {
    await grid.exportVisitors()
    notificationHelper.showSuccess(t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_EXPORT_SUCCESS', 'The visits are exported.'))
  } catch {
    sayNotExported()
  }
}

export const sayNotExported = () =>
  notificationHelper.showError(
    t('EMPLOYEEAPP.VISITORS.LABELS.EXPORT_ERROR', 'Export was unsuccessful. Please try again.'),
  )
