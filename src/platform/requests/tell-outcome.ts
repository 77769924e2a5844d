import { escapeHtml } from '~/platform/texts/markup'
import { notificationHelper } from '~/platform/toasts'
import { readFailure } from './failure-texts'

/** Tells people how a change went. Answers whether it was made, and never rejects. */
export async function tellOutcome(change: PromiseLike<unknown>, done?: string, failed?: string): Promise<boolean> {
  try {
    await change
    notificationHelper.showSuccess(done)
    return true
  } catch (failure) {
    tellFailure(failure, failed)
    return false
  }
}

/**
 * In the server's own words where it has refused something. Otherwise in the given ones, which may hold a little markup. A form
 * that stays open hands in `readSaveFailure`.
 */
export function tellFailure(failure: unknown, otherwise?: string, read: typeof readFailure = readFailure): void {
  const reason = read(failure)
  notificationHelper.showError(reason ? escapeHtml(reason) : otherwise)
}
