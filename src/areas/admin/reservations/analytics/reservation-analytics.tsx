import { dashboards } from '~/data/analytics/dashboards'
import { AnalyticsDashboard } from '~/parts/analytics/analytics-dashboard'

/** How many places people have booked, which, and who. */
export default function ReservationAnalytics() {
  return <AnalyticsDashboard places={['building', 'floor', 'workspace']} onDateRangeChange={dashboards.reservations} />
}
