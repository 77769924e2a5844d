import type { PostReport } from '~/data/post-reports/post-report'
import { postReportingHelper } from '~/data/post-reports/post-reporting-helper'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableRecord } from '~/kit/lists/table/table-record'
import { Avatar } from '~/kit/media/avatar'
import { PostsReportStatusPill } from './report-status-pill'
import { nameOfReported, ReportedName, ReportedPicture } from './reported-post'
import * as styles from './reports.css'
import { getUserProfileImage } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'
import { timeago } from '~/platform/time/format'

export type ReportRow = TableRecord & { id: string; name: string; report: PostReport }

export const toReportRow = (report: PostReport): ReportRow => ({
  id: report.id,
  name: nameOfReported(report),
  report,
  _ActionMenu: [{ items: postReportingHelper.getReportedPostContextMenu([report]) }],
})

export const getReportedPostColumns = (): TableColumn<ReportRow>[] => [
  { name: 'thumbnail', width: 72, template: ({ item }) => <ReportedPicture post={item.report.post} /> },
  {
    name: 'title',
    label: t('POSTS.COLUMNS.POST', 'Post'),
    width: '3fr',
    template: ({ item }) => <ReportedName post={item.report.post} />,
  },
  {
    name: 'reportedByUserId',
    label: t('POSTS.COLUMNS.REPORTED_BY', 'Reported By'),
    sortable: false,
    width: '2fr',
    template: ({ item }) => <Reporter report={item.report} />,
    cellClass: 'hide-column-sm',
  },
  {
    name: 'createdAt',
    label: t('POSTS.COLUMNS.REPORTED_ON', 'Reported on'),
    width: 128,
    template: ({ item }) => timeago(item.report.createdAt),
  },
  {
    name: 'categoryName',
    label: t('POSTS.COLUMNS.REASON', 'Reason'),
    width: 108,
    template: ({ item }) => item.report.categoryName,
  },
  {
    name: 'status',
    label: t('COMMON.LABELS.STATUS', 'Status'),
    sortable: false,
    width: 116,
    template: ({ item }) => <PostsReportStatusPill report={item.report} />,
  },
]

function Reporter({ report: { relatedReportCount, reportedBy, reportedByUserId } }: { report: PostReport }) {
  if (relatedReportCount > 0) {
    return t('POSTS.REPORTS.REPORTERS', '{{count}} reporters', { count: relatedReportCount + 1 })
  }
  return (
    <span className={styles.reporter}>
      <Avatar url={getUserProfileImage(reportedByUserId)} text={reportedBy} size={28} isDecorative />
      <bdi>{reportedBy}</bdi>
    </span>
  )
}
