import { libraryService } from '~/data/library/library-service'
import { modalService } from '~/platform/dialogs'
import { isDeepEqual } from '~/platform/equality'
import { isEmptyAnswer, isNotFound } from '~/platform/requests/request-service'
import { t } from '~/platform/texts/texts'

export const readArticle = async (contentId: string): Promise<string> => {
  const article = await libraryService.getContentArticle(contentId).catch(noneYet)
  return article?.text ?? ''
}

/** Nobody has written any. Whatever else goes wrong could hide a text that somebody has written. */
const noneYet = (failure: unknown) => (isNotFound(failure) || isEmptyAnswer(failure) ? null : Promise.reject(failure))

/**
 * An article and what a card says are saved as a whole, so a colleague's words of the meantime would go unseen. Asks then, and
 * rejects when those stay. `known` has what was read and whatever went out from here: after a lost answer, that may be there.
 */
export async function askBeforeReplacing<Words>(known: readonly Words[], readNow: () => Promise<Words>): Promise<void> {
  // Without an answer nobody can tell, and the save finds out whether the line is back.
  const isKnown = await readNow().then(
    (now) => known.some((one) => isDeepEqual(one, now)),
    () => true,
  )
  if (isKnown) return
  const isSure = await modalService.confirm({
    title: t('COMMON.LABELS.CONFIRMATION', 'Confirmation'),
    content: t('EMPLOYEEAPP.PAGES.NEWER.BY_SOMEBODY', 'Somebody else has changed this text, too.'),
    confirmLabel: t('EMPLOYEEAPP.PAGES.NEWER.MINE', 'Keep mine'),
  })
  if (!isSure) throw undefined
}
