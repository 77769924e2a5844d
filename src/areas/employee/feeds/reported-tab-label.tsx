import { CountBadge } from '~/kit/media/badges'
import { useReportCount } from '~/parts/posts/cache/reports'
import { t } from '~/platform/texts/texts'

/** "Reported", and how many posts wait for a decision. */
export function ReportedTabLabel({ feedId }: { feedId: string }) {
  const count = useReportCount(feedId)
  return (
    <>
      {t('EMPLOYEEAPP.COMMUNITY.REPORTING.REPORTED', 'Reported')} {count > 0 && <CountBadge>{count}</CountBadge>}
    </>
  )
}
