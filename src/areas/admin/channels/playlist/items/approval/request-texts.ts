import type { ChangeSet } from '~/data/playlists/playlist'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'

const { ApprovalAction, ChangeSetStatus } = RAZEnums

/** What an editor asked for, or the change that concerns the whole folder of an item. */
export interface ShownChange extends ChangeSet {
  /** Whoever decides does so on all that waits at an item. */
  _actions?: readonly ChangeSet['action'][]
  _inherit?: boolean
  _folderName?: string
}

interface RequestText {
  title: string
  description: string
}

/** What stands above a request, for those who decide on it and for those who have to wait. */
export function describePending(change: ShownChange, name: string, isApprover: boolean): RequestText {
  const title = isApprover
    ? t('APPROVALS.LABELS.REQUIRED', 'Approval Required')
    : t('APPROVALS.LABELS.PENDING', 'Pending Approval')
  if (change._inherit) {
    const folder = change._folderName ?? ''
    return {
      title,
      description: t('APPROVALS.TEXTS.FOLDER_PENDING', 'This item is pending approval of the folder {{folder}}.', {
        folder,
      }),
    }
  }
  const words = actionWords()
  const done = arrayToLabel([...new Set(change._actions ?? [change.action])].map((action) => words[action]?.past ?? ''))
  return {
    title,
    description: isApprover
      ? t(
          'APPROVALS.TEXTS.REQUIRED',
          'The {{name}} has been {{done}} by {{person}} on {{date}}. Do you approve this change request?',
          { name, done, person: change.updatedBy ?? '', date: datetime(change.updatedAt, 'lll') },
        )
      : t('APPROVALS.TEXTS.PENDING', 'The {{name}} has been {{done}} and it requires approval.', { name, done }),
  }
}

/** What has become of a request. */
export function describeAnswer(change: ShownChange, name: string): RequestText {
  const status = statusWord(change.status)
  const title = t('APPROVALS.LABELS.ANSWERED', 'Request {{status}}', { status })
  const answer = status.toLowerCase()
  if (change._inherit) {
    const folder = change._folderName ?? ''
    return {
      title,
      description: t('APPROVALS.TEXTS.FOLDER_ANSWERED', 'This item is {{answer}} under the folder of {{folder}}.', {
        answer,
        folder,
      }),
    }
  }
  const wish = actionWords()[change.action]?.present ?? ''
  const said = t('APPROVALS.TEXTS.ANSWERED', 'The request to {{wish}} the {{name}} has been {{answer}}.', {
    wish,
    name,
    answer,
  })
  const comments =
    change.comments && t('APPROVALS.TEXTS.COMMENTS', 'Comments: {{comments}}', { comments: change.comments })
  return { title, description: [said, comments].filter(Boolean).join(' ') }
}

const actionWords = (): Partial<Record<string, { past: string; present: string }>> => ({
  [ApprovalAction.Add]: { past: t('APPROVALS.ACTIONS.ADDED', 'added'), present: t('APPROVALS.ACTIONS.ADD', 'add') },
  [ApprovalAction.Sort]: { past: t('APPROVALS.ACTIONS.MOVED', 'moved'), present: t('APPROVALS.ACTIONS.MOVE', 'move') },
  [ApprovalAction.Delete]: {
    past: t('APPROVALS.ACTIONS.DELETED', 'deleted'),
    present: t('APPROVALS.ACTIONS.DELETE', 'delete'),
  },
  [ApprovalAction.Update]: {
    past: t('APPROVALS.ACTIONS.UPDATED', 'updated'),
    present: t('APPROVALS.ACTIONS.UPDATE', 'update'),
  },
  [ApprovalAction.Disable]: {
    past: t('APPROVALS.ACTIONS.DISABLED', 'disabled'),
    present: t('APPROVALS.ACTIONS.DISABLE', 'disable'),
  },
})

export const statusWord = (status: string): string =>
  ({
    [ChangeSetStatus.Pending]: t('APPROVALS.STATUS.PENDING', 'Pending'),
    [ChangeSetStatus.Approved]: t('APPROVALS.STATUS.APPROVED', 'Approved'),
    [ChangeSetStatus.Declined]: t('APPROVALS.STATUS.DECLINED', 'Declined'),
    [ChangeSetStatus.Canceled]: t('APPROVALS.STATUS.CANCELED', 'Canceled'),
  })[status] ?? ''
