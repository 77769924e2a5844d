import type { PostReport } from '~/data/post-reports/post-report'
import { getReportState, getReportStateLabel, type ReportState } from '~/data/post-reports/report-state'
import { Badge } from '~/kit/feedback/badge'

/** What moderators have decided about a report. */
export function PostsReportStatusPill({ report }: { report: Pick<PostReport, 'status' | 'resolution'> }) {
  const state = getReportState(report)
  return <Badge tone={tones[state]}>{getReportStateLabel(state)}</Badge>
}

const tones: Readonly<Record<ReportState, 'warn' | 'good' | 'bad'>> = {
  pending: 'warn',
  allowed: 'good',
  removed: 'bad',
}
