import type { InsightSubject } from '~/data/insights/insight-query'
import { OpenedInsight } from './opened-insight'
import { toCriteria, useAnalyticsUrlState } from './use-analytics-url-state'

/** One chart by itself, for the days and filters in the address. */
export default function MountedInsight({ chartType, ...subject }: InsightSubject & { chartType: string }) {
  return <OpenedInsight chartType={chartType} {...toCriteria(subject, useAnalyticsUrlState())} />
}
