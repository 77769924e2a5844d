import type { CalendarDate } from '@internationalized/date'
import { useCurrentStateAndParams } from '@uirouter/react'
import { useRef } from 'react'
import { readInsightFilters, writeInsightFilters } from '~/data/insights/insight-filters'
import type { AnalyticsQueryCriteria, InsightFilter, InsightSubject } from '~/data/insights/insight-query'
import { routerService } from '~/platform/router/router'
import {
  type DateRangeBuckets,
  getDateRange,
  isSinceBeginning,
  type Period,
  readPeriod,
  writePeriod,
} from '~/platform/time/periods'

/**
 * The days, filters and the opened chart of a page of insights stand in its address, so a reload and a sent link show the
 * same figures.
 */
export function useAnalyticsUrlState() {
  const { startdate, enddate, grouping, filters, charttype } = useCurrentStateAndParams().params
  const wasOpenedHere = useRef(false)
  // The way back leads to where people came from, not through all that they looked at.
  const show = (parameters: Parameters<typeof routerService.changeParameters>[0]) =>
    void routerService.changeParameters(parameters, 'replace')
  return {
    period: readPeriod({ startdate, enddate, grouping }),
    filters: readInsightFilters(filters ?? ''),
    chartType: charttype ? String(charttype) : undefined,
    changePeriod: (period: Period) => show(writePeriod(period)),
    changeFilters: (chosen: readonly InsightFilter[]) =>
      show({ filters: chosen.length > 0 ? writeInsightFilters(chosen) : null }),
    /** Back closes it again. */
    openChart(id: string) {
      wasOpenedHere.current = true
      void routerService.changeParameters({ charttype: id })
    },
    closeChart() {
      if (wasOpenedHere.current) window.history.back()
      else show({ charttype: null })
      wasOpenedHere.current = false
    },
  }
}

/** What to ask for: the subject with the days and filters of the address. */
export function toCriteria(
  subject: InsightSubject,
  { period, filters }: { period: Period; filters: readonly InsightFilter[] },
  beginning?: CalendarDate,
): { criteria: AnalyticsQueryCriteria; buckets: DateRangeBuckets } {
  const { fullRange, groupRange } = getDateRange(period)
  // Only feeds are narrowed: a post has few readers, who are all in its list.
  const isAllTime = isSinceBeginning(period, beginning)
  const criteria = { ...subject, ...fullRange[0], isAllTime, ...(!subject.postIds && { filters }) }
  return { criteria, buckets: groupRange }
}
