/*
 * Makes one page component per dashboard by handing AnalyticsDashboard the matching function from
 * `dashboards`. The pages differ in nothing else, so what they share belongs in
 * AnalyticsDashboard.
 */
import { dashboards } from '~/data/analytics/dashboards'
import { AnalyticsDashboard } from '~/parts/analytics/analytics-dashboard'

export const AnlAnalyticsContent = () => <AnalyticsDashboard onDateRangeChange={dashboards.content} />
export const AnlAnalyticsChannels = () => <AnalyticsDashboard onDateRangeChange={dashboards.channels} />
export const AnlAnalyticsApps = () => <AnalyticsDashboard onDateRangeChange={dashboards.apps} />
export const AnlAnalyticsDevices = () => <AnalyticsDashboard onDateRangeChange={dashboards.devices} />
export const AnlAnalyticsUsers = () => <AnalyticsDashboard onDateRangeChange={dashboards.users} />
export const AnlAnalyticsBroadcasts = () => <AnalyticsDashboard onDateRangeChange={dashboards.broadcasts} />
