import { dashboards } from '~/data/analytics/dashboards'
import { AnalyticsDashboard } from '~/parts/analytics/analytics-dashboard'

/** How many visitors were invited and came, where, and what for. */
export default function VisitorsAnalytics() {
  return <AnalyticsDashboard places={['building']} onDateRangeChange={dashboards.visitors} />
}
