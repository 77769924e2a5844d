/*
 * Reads the chosen pages afresh, lets people settle the primary page and the languages in a
 * dialog, and sends the merge. Fewer than two readable pages, a dialog without an answer and a
 * failed request each end it with false. After a success, cached texts are dropped before the
 * events go out, so that listeners don't meet the old ones.
 */
import type { Page } from '~/data/pages/page'
import { pageApiService } from '~/data/pages/page-api-service'
import { pagesHelper } from '~/data/pages/pages-helper'
import { ovQueryClient } from '~/parts/screens/query-client'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { changeEach, describeNotChanged } from '~/platform/requests/batch-result'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

const { PageDelete, PageUpdate } = ConsoleEventEnums.Pages

/** Makes one page of several that say the same in different languages. Answers whether it is done. */
export async function mergePages(chosen: readonly { id: string; title?: string }[]): Promise<boolean> {
  const pages = await readPages(chosen)
  if (pages.length < 2) return false
  const merged = await pagesHelper.openPageMergeModal({ pages })
  if (!merged) return false
  const { primaryPageId } = merged
  // With primary A and pages A, B and C this holds B and C, which are reported as deleted further
  // down while A is reported as updated.
  const gone = merged.pages.filter(({ id }) => id !== primaryPageId)
  try {
    await pageApiService.mergePages(merged)
  } catch (failure) {
    pagesHelper.fireEvent({ type: PageUpdate, state: 'error', items: merged.pages })
    tellFailure(failure, t('PAGES.MERGE.FAILED', 'The pages are still separate. Please try again.'))
    return false
  }
  // Editors read the text of the merged page anew.
  ovQueryClient.removeQueries({ queryKey: ['article'] })
  pagesHelper.fireEvent({ type: PageDelete, state: 'success', items: gone })
  pagesHelper.fireEvent({ type: PageUpdate, state: 'success', items: [{ id: primaryPageId }] })
  notificationHelper.showSuccess(t('PAGES.MERGE.DONE', 'They are one page now. Links to each of them still work.'))
  return true
}

/** Lists know too little of their languages. People hear which of them can't be merged. */
async function readPages(chosen: readonly { id: string; title?: string }[]): Promise<Page[]> {
  // Keyed by id, so that the answer can follow the order of choice, whatever order the readings
  // end in.
  const read = new Map<string, Page>()
  const unread = await changeEach(chosen, async ({ id }) => {
    const page = await pageApiService.getPage(id)
    // A colleague has been faster.
    if (page.id !== id) return Promise.reject(t('PAGES.MERGE.MERGED', 'It belongs to another page by now.'))
    return read.set(id, page)
  })
  // This only tells people. The pages that could be read still go on to the dialog.
  if (unread.length > 0) {
    const names = describeNotChanged(
      unread,
      chosen.map(({ id, title }) => ({ id, name: title })),
    )
    notificationHelper.showError(
      t('PAGES.MERGE.UNREAD', 'These couldn’t be read, and stay as they are:') + `<br>${names}`,
    )
  }
  // An unread page adds nothing: of A, B and C with B unread, A and C remain.
  return chosen.flatMap(({ id }) => read.get(id) ?? [])
}
