import type { AnalyticsRangeResult } from '~/data/analytics/analytics-query'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import type { ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { createTask, type Task } from '~/platform/requests/task'
import type { AnalyticsDateRange } from '~/platform/time/periods'
import {
  type AnalyticsQueryCriteria,
  buildFilterCriterion,
  type InsightEvents,
  type ReaderEvent,
} from './insight-query'

interface Rows {
  start: number
  limit: number
  /** "timestamp" for the oldest first. */
  sort?: string
}

/** What readers do with posts and feeds, for those who write and run them. Everybody else is refused. */
export const insightsClient = {
  /** An answer for each span of time, in their order. Read it with `readTotal` or `readGroupCount`. */
  countEvents: (
    events: InsightEvents,
    criteria: AnalyticsQueryCriteria,
    dateRanges: AnalyticsDateRange[],
  ): Task<AnalyticsRangeResult[]> =>
    isAboutNothing(criteria)
      ? createTask(({ resolve }) => resolve(dateRanges.map(() => ({ totalValue: 0, totalGroups: 0, items: [] }))))
      : sendHttpRequest({
          url: address`${base()}/analytics/pivotreports`,
          method: 'POST',
          data: { dateRanges, ...describe(events, criteria), ...(events.limit && { limit: events.limit }) },
        }),

  /** The events themselves, the newest first. */
  getEvents: (
    events: InsightEvents,
    criteria: AnalyticsQueryCriteria,
    rows: Rows,
  ): Task<Pick<ListPage<ReaderEvent>, 'items' | 'size'>> =>
    isAboutNothing(criteria)
      ? createTask(({ resolve }) => resolve({ items: [], size: 0 }))
      : sendHttpRequest<Partial<ListPage<ReaderEvent>>>({
          url: address`${base()}/analytics/events/search`,
          method: 'POST',
          data: {
            ...rows,
            dateRanges: [{ startDate: criteria.startDate, endDate: criteria.endDate }],
            ...describe(events, criteria),
          },
        }).map(({ items = [], size = 0 }) => ({ items, size })),
}

/** Of no post at all. Asked without any, the server counts everybody's. */
const isAboutNothing = ({ postIds }: AnalyticsQueryCriteria): boolean => postIds?.length === 0

const base = configurationService.getContentFeedUrl

function describe(events: InsightEvents, criteria: AnalyticsQueryCriteria) {
  const { eventNames, groupBy } = events
  const { locationId } = criteria
  return {
    eventNames,
    ...(groupBy && { groupBy: { fieldName: groupBy } }),
    filterCriterion: buildFilterCriterion(criteria, events),
    ...(locationId && { locationId }),
  }
}
