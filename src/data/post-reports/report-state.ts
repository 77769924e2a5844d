import { t } from '~/platform/texts/texts'
import type { PostReport, Resolution } from './post-report'

/** What a moderator made of a report. */
export type ReportState = 'pending' | 'allowed' | 'removed'
export type ReviewAction = 'allow' | 'remove' | 'pending'

type Decided = Pick<PostReport, 'status' | 'resolution'>

/** Whoever closes a report either keeps the post or takes it out. */
export function getReportState({ status, resolution }: Decided): ReportState {
  if (status !== 'Closed') return 'pending'
  return resolution === 'AllowPost' ? 'allowed' : 'removed'
}

export const getReportStateLabel = (state: ReportState): string =>
  ({
    pending: () => t('POSTS.REPORTS.PENDING', 'Pending'),
    allowed: () => t('POSTS.REPORTS.ALLOWED', 'Allowed'),
    removed: () => t('POSTS.REPORTS.REMOVED', 'Removed'),
  })[state]()

/** What each of them sends, and the state in which it leaves the report. */
export const reviews: Readonly<Record<ReviewAction, { resolution: Resolution; state: ReportState }>> = {
  allow: { resolution: 'AllowPost', state: 'allowed' },
  remove: { resolution: 'BlockPost', state: 'removed' },
  pending: { resolution: 'Undefined', state: 'pending' },
}

export interface ReportMenuEntry {
  value: ReviewAction | 'review'
  label: string
  icon: string
  isNegative?: boolean
}

/** What a moderator can do with these, but for what leaves them all as they are. */
export function getReportedPostContextMenu(reports: readonly Decided[]): ReportMenuEntry[] {
  const states = reports.map(getReportState)
  const entries: ReportMenuEntry[] = [
    { value: 'review', label: t('POSTS.REPORTS.REVIEW', 'Review'), icon: 'icon-reporting-review' },
    { value: 'allow', label: t('COMMON.ACTIONS.ALLOW', 'Allow'), icon: 'icon-reporting-allowed' },
    { value: 'remove', label: t('COMMON.ACTIONS.REMOVE', 'Remove'), icon: 'icon-reporting-removed', isNegative: true },
    {
      value: 'pending',
      label: t('EMPLOYEEAPP.COMMUNITY.REPORTING.MARK_AS_PENDING', 'Mark as pending'),
      icon: 'icon-reporting-pending',
    },
  ]
  return entries.filter(({ value }) => value === 'review' || !states.every((state) => state === reviews[value].state))
}
