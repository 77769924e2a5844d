import { modalService } from '~/platform/dialogs'
import { isConflict } from '~/platform/requests/request-service'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import type { VisitorsEvent } from './visit'
import { visitChanges } from './visit-changes'
import { writeVisitors } from './visit-words'

type Visit = Pick<VisitorsEvent, 'id' | 'visitors' | 'purpose'>

/** Each asks first, and says how it went. None rejects: what has changed, screens hear as events. */
export const endVisits = {
  cancelInvite: (visit: Visit): Promise<void> => endVisits.cancelInvites([visit]),
  deleteInvite: (visit: Visit): Promise<void> => endVisits.deleteInvites([visit]),

  cancelInvites: (visits: readonly Visit[]): Promise<void> =>
    end(visits, visitChanges.cancelVisit, {
      title: t('EMPLOYEEAPP.VISITORS.LABELS.INVITE_CANCEL_CONFIRM_HEADER', 'Cancel visit'),
      content: t(
        'EMPLOYEEAPP.VISITORS.LABELS.INVITE_CANCEL_CONFIRM',
        'Do you want to cancel the visit of <b>{{visitorName}}</b>? Nobody will be expected anymore.',
        { visitorName: nameVisitors(visits) },
      ),
      confirmLabel: t('EMPLOYEEAPP.VISITORS.ACTIONS.CANCEL_VISIT', 'Cancel visit'),
      cancelLabel: t('EMPLOYEEAPP.VISITORS.ACTIONS.KEEP_VISIT', 'Keep it'),
      success: hasSeveral(visits)
        ? t('EMPLOYEEAPP.VISITORS.LABELS.VISITORS_CANCEL_SUCCESS', 'The visits are canceled.')
        : t('EMPLOYEEAPP.VISITORS.LABELS.INVITE_CANCEL_SUCCESS', 'The visit is canceled.'),
      error: hasSeveral(visits)
        ? t('EMPLOYEEAPP.VISITORS.LABELS.VISITORS_CANCEL_ERROR', 'Not all visits are canceled. Please try again.')
        : t('EMPLOYEEAPP.VISITORS.LABELS.INVITE_CANCEL_ERROR', 'The visit isn’t canceled. Please try again.'),
    }),

  deleteInvites: (visits: readonly Visit[]): Promise<void> =>
    end(visits, visitChanges.deleteVisit, {
      title: t('EMPLOYEEAPP.VISITORS.LABELS.INVITE_DELETE_CONFIRM_HEADER', 'Delete visit'),
      content: t(
        'EMPLOYEEAPP.VISITORS.LABELS.INVITE_DELETE_CONFIRM',
        'Do you want to delete the visit of <b>{{visitorName}}</b>? This can’t be undone.',
        { visitorName: nameVisitors(visits) },
      ),
      confirmLabel: t('COMMON.ACTIONS.DELETE', 'Delete'),
      success: hasSeveral(visits)
        ? t('EMPLOYEEAPP.VISITORS.LABELS.VISITORS_DELETE_SUCCESS', 'The visits are deleted.')
        : t('EMPLOYEEAPP.VISITORS.LABELS.INVITE_DELETE_SUCCESS', 'The visit is deleted.'),
      error: hasSeveral(visits)
        ? t('EMPLOYEEAPP.VISITORS.LABELS.VISITORS_DELETE_ERROR', 'Not all visits are deleted. Please try again.')
        : t('EMPLOYEEAPP.VISITORS.LABELS.INVITE_DELETE_ERROR', 'The visit isn’t deleted. Please try again.'),
    }),
}

const hasSeveral = (visits: readonly Visit[]) => visits.length > 1

interface Words {
  title: string
  content: string
  confirmLabel: string
  cancelLabel?: string
  success: string
  error: string
}

async function end(
  visits: readonly Visit[],
  send: (visit: Visit) => Promise<unknown>,
  { success, error, ...question }: Words,
): Promise<void> {
  const isWanted = await modalService.confirm({ ...question, isDestructive: true })
  if (!isWanted) return
  const outcomes = await Promise.allSettled(visits.map(send))
  const failure = outcomes.find(({ status }) => status === 'rejected')
  if (!failure) notificationHelper.showSuccess(success)
  else notificationHelper.showError(hasVisitorCome(failure) ? cameFirst() : error)
  // Others were quicker, or the visit is gone.
  await Promise.all(visits.filter((_, index) => outcomes[index]?.status === 'rejected').map(visitChanges.tellLatest))
}

const hasVisitorCome = (outcome: PromiseSettledResult<unknown>) =>
  outcome.status === 'rejected' && isConflict(outcome.reason)

const cameFirst = () =>
  t('EMPLOYEEAPP.VISITORS.LABELS.CANCEL_TOO_LATE', 'Somebody has come already, so the visit can’t be canceled anymore.')

const nameVisitors = (visits: readonly Visit[]) =>
  escapeHtml(writeVisitors({ visitors: visits.flatMap(({ visitors }) => visitors), purpose: visits[0]?.purpose }))
