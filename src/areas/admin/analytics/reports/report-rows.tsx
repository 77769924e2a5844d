import { Copy, Download, Send } from 'lucide-react'
import type { ReportScheduleListItem } from '~/data/reports/report'
import { extensionIcon } from '~/data/extensions/labels'
import { Badge } from '~/kit/feedback/badge'
import { ClassIconTile } from '~/kit/lists/items/class-icon-tile'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableRecord } from '~/kit/lists/table/table-record'
import type { MenuEntry } from '~/kit/overlays/menu-entries'
import { deleteAction, editAction } from '~/parts/records/usual-actions'
import { ReportEnums } from '~/platform/enums/report-enums'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import { datetime, timeago } from '~/platform/time/format'
import type { ReportAction } from './report-actions'
import * as styles from './reports.css'

export interface ListedReport extends TableRecord {
  id: string
  name: string
  report: ReportScheduleListItem
}

export const listReport = (report: ReportScheduleListItem): ListedReport => ({
  id: report.id,
  name: report.name,
  report,
  _ActionMenu: [{ header: 'actions', items: getReportMenu() }],
})

const getReportMenu = (): (MenuEntry & { value: ReportAction })[] => [
  { ...editAction(), label: t('REPORTS.ACTIONS.EDIT', 'Edit Report') },
  { value: 'copy', label: t('REPORTS.ACTIONS.COPY', 'Copy Report'), icon: Copy },
  { value: 'download', label: t('REPORTS.ACTIONS.DOWNLOAD', 'Generate and Download'), icon: Download },
  { value: 'run', label: t('REPORTS.ACTIONS.RUN', 'Run Now'), icon: Send },
  deleteAction(),
]

export const getReportColumns = (): TableColumn<ListedReport>[] => [
  {
    name: 'thumbnail',
    sortable: false,
    template: ({ item }) => <ClassIconTile noMargin iconClass={extensionIcon(item.report.serviceName ?? '')} />,
  },
  {
    name: 'name',
    label: t('REPORTS.LABELS.REPORT', 'Report'),
    template: ({ item: { name, report } }) => (
      <span className={styles.nameCell}>
        <bdi className={styles.name}>{readableName(name)}</bdi>
        <bdi className={styles.belowName}>{report.templateName}</bdi>
      </span>
    ),
  },
  {
    name: 'lastRunAt',
    label: t('REPORTS.LABELS.LAST_RUN', 'Last run'),
    width: 172,
    template: ({ item }) => <LastRun report={item.report} />,
  },
  {
    name: 'nextRunAt',
    label: t('REPORTS.LABELS.NEXT_RUN', 'Next run'),
    cellClass: 'hide-column-sm',
    template: ({ item: { report } }) => datetime(report.nextRunAt) || t('REPORTS.LABELS.BY_HAND', 'By hand'),
  },
  {
    name: 'createdBy',
    label: t('REPORTS.LABELS.CREATOR', 'Creator'),
    cellClass: 'hide-column-sm',
    template: ({ item }) => <bdi>{item.report.createdBy ?? '–'}</bdi>,
  },
]

function LastRun({ report: { lastRunAt, lastRunStatus } }: { report: ReportScheduleListItem }) {
  const { Completed, Pending, Processing } = ReportEnums.ReportJobStatus
  const isFine = !lastRunStatus || [Completed, Pending, Processing].some((status) => status === lastRunStatus)
  if (!isFine)
    return <Badge tone="bad">{t('REPORTS.LABELS.FAILED', 'Failed {{when}}', { when: timeago(lastRunAt) })}</Badge>
  return timeago(lastRunAt) || t('REPORTS.LABELS.NEVER', 'Not run yet')
}
