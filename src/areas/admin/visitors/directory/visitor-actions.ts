/*
 * Deletes or exports the visitors chosen in the directory. Deletion takes one of two paths by
 * number: a single visitor is named in the question, several are only counted. Both paths ask
 * before they send anything and answer with a boolean, which the list takes as its sign to uncheck
 * and reload. Export has no question and no answer.
 */
import { adminVisitorsService } from '~/data/visitors/admin-visitors-service'
import type { Visitor } from '~/data/visitors/visitor'
import { visitorClient } from '~/data/visitors/visitor-client'
import { askToDelete } from '~/platform/ask-to-delete'
import { criteriaHelper } from '~/platform/requests/criteria'
import { deleteOnce, unlessDone } from '~/platform/requests/lost-answers'
import { tellFailure, tellOutcome } from '~/platform/requests/tell-outcome'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/** Asks first. Answers whether they are gone. */
export async function deleteVisitors(visitors: readonly Visitor[]): Promise<boolean> {
  const [first, ...others] = visitors
  // An empty choice ends here, before any question is put.
  if (!first) return false
  return others.length === 0 ? deleteOne(first) : deleteAll(visitors.map(({ id }) => id))
}

async function deleteOne({ id, fullName = '' }: Visitor): Promise<boolean> {
  // The question is markup, with the name in bold, so the name is escaped before it goes in. An
  // undefined name was turned into an empty text by the default above.
  const isSure = await askToDelete(
    t('VISITORS.DELETE.ONE', 'You are about to delete the visitor <b>{{name}}</b>. Do you want to proceed?', {
      name: escapeHtml(fullName),
    }),
  )
  // After a no, `&&` stops here and no request is sent. Otherwise `deleteOnce` gets the running
  // request and, beside it, a way to look up the same id.
  return (
    isSure &&
    tellOutcome(
      deleteOnce(visitorClient.deleteVisitor(id), () => visitorClient.getVisitor(id)),
      t('VISITORS.DELETE.DONE', 'The visitor has been deleted.'),
    )
  )
}

async function deleteAll(ids: string[]): Promise<boolean> {
  const isSure = await askToDelete(
    t('VISITORS.DELETE.ALL', 'You are about to delete {{number}} visitors. Do you wish to proceed?', {
      number: ids.length,
    }),
    t('VISITORS.DELETE.ALL_BUTTON', 'Delete Visitors'),
  )
  if (!isSure) return false
  try {
    // The check gives true when none of the ids it looks for is found, and undefined otherwise. Of
    // 120 ids it looks for the first 50, and with a limit of 0 it reads just the size.
    await unlessDone(visitorClient.deleteVisitors(ids), async () => ((await countLeft(ids)) === 0 ? true : undefined))
    return true
  } catch (failure) {
    tellFailure(failure, t('VISITORS.DELETE.FAILED', 'Failed to delete the users. Please try again.'))
    return false
  }
}

/** Some of them stand for all: they go together or not at all. */
const countLeft = (ids: string[]) =>
  visitorClient
    .getVisitors(criteriaHelper.withFilters({ limit: 0 }, { ids: ids.slice(0, 50), includeUninvited: true }))
    .map(({ size }) => size)

/**
 * The `catch` turns a failed export into a message, so callers may drop the promise.
 */
export const exportChosen = (visitors: readonly Visitor[]): Promise<void> =>
  adminVisitorsService.exportVisitors(visitors).catch(() => {
    notificationHelper.showError(
      t('EMPLOYEEAPP.VISITORS.LABELS.EXPORT_ERROR', 'Export was unsuccessful. Please try again.'),
    )
  })
