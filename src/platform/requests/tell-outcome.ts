import { escapeHtml } from '~/platform/texts/markup'
import { notificationHelper } from '~/platform/toasts'
import { readFailure } from './failure-texts'

/**
 * Tells people how a change went, in the server's own words where it has refused it. Answers whether it was made, and never
 * rejects.
 */
export async function tellOutcome(change: PromiseLike<unknown>, done?: string): Promise<boolean> {
  try {
    await change
    notificationHelper.showSuccess(done)
    return true
  } catch (failure) {
    const reason = readFailure(failure)
    notificationHelper.showError(reason && escapeHtml(reason))
    return false
  }
}
