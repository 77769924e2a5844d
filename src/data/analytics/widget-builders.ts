import { observable } from 'mobx'
import type { ChartData } from '~/platform/chart-data'
import { change } from '~/platform/records'
import { type Criteria, criteriaHelper, type Filters } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'
import { isTask } from '~/platform/requests/task'
import { sessionService } from '~/platform/session/session-service'
import { ovuiQuantity } from '~/platform/texts/phrases'
import type { AnalyticsDateRange, DashboardDateRange, DateRangeBuckets } from '~/platform/time/periods'
import { analyticsHelper, readTotal } from './analytics-helper'
import type { AnalyticsGroupItem, AnalyticsQuery, AnalyticsRangeResult } from './analytics-query'
import { analyticsService } from './analytics-service'
import type {
  AnalyticsResource,
  AnalyticsWidgetData,
  AnalyticsWidgetType,
  WidgetFrame,
  WidgetOf,
} from './analytics-widget'

/**
 * Makes a card at once, and asks for its data. An answer that doesn't come, or that can't be read, is the card's own
 * failure. All other builders stand on this one.
 */
export function createWidget<Type extends AnalyticsWidgetType>(
  type: Type,
  frame: WidgetFrame,
  load: (signal: AbortSignal) => PromiseLike<AnalyticsWidgetData[Type]>,
): WidgetOf<Type> {
  let work = new AbortController()
  const widget: WidgetOf<Type> = observable(
    {
      ...frame,
      type,
      data: undefined,
      hasFailed: false,
      reload() {
        work.abort()
        work = new AbortController()
        const { signal } = work
        change(widget, { hasFailed: false })
        load(signal).then(
          (data) => signal.aborted || change(widget, { data }),
          () => signal.aborted || change(widget, { hasFailed: true }),
        )
      },
      attend() {
        if (work.signal.aborted) widget.reload()
        return () => {
          if (!widget.data) work.abort()
        }
      },
    },
    {},
    { deep: false },
  )
  widget.reload()
  return widget
}

/** An answer that is given up with its card: then nothing that follows from it is asked, either. */
function untilLeft<Answer>(signal: AbortSignal, answer: PromiseLike<Answer>): PromiseLike<Answer> {
  signal.addEventListener('abort', () => isTask(answer) && answer.cancel(), { once: true })
  return answer
}

/** Asks for a count in each span of time. One that is missing in the answer is unknown. */
export type Ask = (dateRanges: AnalyticsDateRange[]) => PromiseLike<readonly (AnalyticsRangeResult | undefined)[]>
type Read = (result: AnalyticsRangeResult | undefined) => number | null

/** Counts events, as `analyticsHelper.createCriteria` describes them. */
export const countEvents =
  (query: Omit<AnalyticsQuery, 'dateRanges'>): Ask =>
  (dateRanges) =>
    analyticsService.getAnalyticsReport({ ...query, dateRanges })

/**
 * The same as lists of events count them. Each span is a request of its own, so one may be unknown while the others are
 * there.
 */
export const countListedEvents =
  (eventName: string, filters: Filters = {}): Ask =>
  async (dateRanges) => {
    const accountid = sessionService.getUserSession().currentAccountId
    const counts = await readSizes(
      dateRanges.map(({ startDate, endDate }) => {
        const span = { eventnames: eventName, accountid, ...filters, startdate: startDate, enddate: endDate }
        return analyticsService.getAnalyticsEvents(criteriaHelper.withFilters({ maxResults: 0 }, span))
      }),
    )
    return counts.map((count) => (count === null ? undefined : { totalValue: count }))
  }

interface TrendOptions {
  fullRange: DashboardDateRange['fullRange']
  ask: Ask
  /** Without it, all events count. */
  read?: Read
  /** "1 view", "2 views": the words behind the figure. */
  label: (current: number | null) => string
}

/** A figure, and what it was before. */
export const createTrend = ({ fullRange: [range], ask, read = readTotal, label }: TrendOptions): WidgetOf<'trend'> =>
  createWidget('trend', {}, async (signal) => {
    const counts = await untilLeft(signal, ask([analyticsHelper.getPreviousTrendDateRange(range), range]))
    const [previous, current] = answered(counts).map(read)
    return { label: label(current ?? null), current: current ?? null, previous: previous ?? null }
  })

interface SeriesOptions extends WidgetFrame {
  type: 'line-chart' | 'bar-chart'
  title: string
  groupRange: DateRangeBuckets
  ask: Ask
  read?: Read
  inWords?: ChartData['datasets'][number]['inWords']
}

/** A value for each piece of the period, up to now. */
export const createSeries = ({ type, groupRange, ask, read = readTotal, inWords, ...frame }: SeriesOptions) =>
  createWidget(type, frame, async (signal) => {
    const { dateRange, rangeLabels: labels } = groupRange
    const counts = await untilLeft(signal, ask(dateRange))
    const series = { ...createDataset(frame.title, dateRange, answered(counts).map(read)), inWords }
    const isNothing = series.data.every((value, index) => value === 0 || !hasBegun(dateRange[index]))
    return { labels, datasets: isNothing ? [] : [series] }
  })

/** A series of a chart, with a value for each piece of a period. What is still to come is unknown. */
export const createDataset = (
  label: string,
  dateRanges: readonly AnalyticsDateRange[],
  values: readonly (number | null)[],
): ChartData['datasets'][number] => ({
  label,
  data: dateRanges.map((range, index) => (hasBegun(range) ? (values[index] ?? null) : null)),
  isUnfinished: dateRanges.some((range) => hasBegun(range) && range.endDate > new Date()),
})

const hasBegun = (range: AnalyticsDateRange | undefined) => range !== undefined && range.startDate <= new Date()

interface SharesOptions extends WidgetFrame {
  type: 'donut-chart' | 'pie-chart'
  title: string
  fullRange: DashboardDateRange['fullRange']
  /** Has to ask for groups. */
  ask: Ask
  /** Groups that come first, in small letters. */
  required?: readonly string[]
  /** Most groups, with the required ones. All others are "other". */
  most: number
  /** What a group is called, by its name in small letters. */
  label: (name: string) => string
  /** How the ring writes the total in its middle. */
  writeTotal?: (total: number) => string
}

/** How the events of the whole period are divided. */
export const createShares = (options: SharesOptions) => {
  const { type, fullRange, ask, required, most, label, writeTotal = writeFigure, ...frame } = options
  return createWidget(type, frame, async (signal) => {
    const results = await untilLeft(signal, ask(fullRange))
    const items = readGroups(results)
    const others = { name: 'other', count: countGroupless(results[0], items) }
    const { groups, total } = analyticsHelper.groupItems([...items, others], { required, most })
    // Several names may mean the same to people.
    const shares = new Map<string, number>()
    for (const { name, count } of groups.filter(({ count }) => count > 0)) {
      const share = label(name)
      shares.set(share, (shares.get(share) ?? 0) + count)
    }
    return {
      labels: [...shares.keys()],
      datasets: total > 0 ? [{ label: frame.title, data: [...shares.values()] }] : [],
      ...(type === 'donut-chart' && { centerLabel: writeTotal(total) }),
    }
  })
}

/** What lacks the value that others are grouped by comes in no group. */
const countGroupless = (result: AnalyticsRangeResult | undefined, groups: readonly AnalyticsGroupItem[]): number =>
  Math.max(0, (readTotal(result) ?? 0) - groups.reduce((sum, { count }) => sum + count, 0))

interface RankingOptions extends WidgetFrame {
  title: string
  fullRange: DashboardDateRange['fullRange']
  /** Has to ask for groups, by an id. */
  ask: Ask
  resource: AnalyticsResource
  fallbackName?: string
  fallbackProperty?: 'name'
  /** Most bars. */
  limit?: number
  /** So many groups are looked up, since some may be gone. */
  most?: number
  isAscending?: boolean
}

/** Who or what had most events, or the fewest. */
export const createRanking = (options: RankingOptions) => {
  const {
    fullRange,
    ask,
    resource,
    fallbackName,
    fallbackProperty,
    limit = 5,
    most = 10,
    isAscending,
    ...frame
  } = options
  return createWidget('horizontal-bar-chart', frame, async (signal) => {
    const direction = isAscending ? 1 : -1
    const results = await untilLeft(signal, ask(fullRange))
    const groups = readGroups(results).toSorted((one, two) => direction * (one.count - two.count))
    const names = { fallbackName, fallbackProperty, limit }
    return analyticsHelper.resolveAnalyticsGroupName(resource, groups.slice(0, most), names)
  })
}

/**
 * How many items each of some lists has; null where that can't be read. Rejects when none can:
 *
 *     const { cards, all } = await countLists({ cards: (one) => getContents(withType(one)), all: getContents })
 */
export async function countLists<Name extends string>(
  lists: Record<Name, (criteria: Criteria) => PromiseLike<Pick<ListPage<unknown>, 'size'>>>,
): Promise<Record<Name, number | null>> {
  const names = Object.keys(lists) as Name[]
  const sizes = await readSizes(names.map((name) => lists[name]({ maxResults: 0 })))
  return Object.fromEntries(names.map((name, index) => [name, sizes[index] ?? null])) as Record<Name, number | null>
}

async function readSizes(lists: PromiseLike<Pick<ListPage<unknown>, 'size'>>[]): Promise<(number | null)[]> {
  const answers = await Promise.allSettled(lists)
  const [failure] = answers.filter((answer) => answer.status === 'rejected')
  if (failure && answers.every(({ status }) => status === 'rejected')) throw failure.reason
  return answers.map((answer) => (answer.status === 'fulfilled' ? answer.value.size : null))
}

/** What is worked out from something unknown is unknown too. */
export const addUp = (...counts: (number | null)[]): number | null =>
  counts.reduce((sum, count) => (sum === null || count === null ? null : sum + count), 0)

/** "1,284", or "–" for what couldn't be counted. */
export const writeFigure = (count: number | null): string => (count === null ? '–' : ovuiQuantity(count))

/** An empty answer is none: each span that is asked for has a result. */
function answered<Result>(results: readonly Result[]): readonly Result[] {
  if (results.length === 0) throw new Error('There is no answer.')
  return results
}

function readGroups(results: readonly (AnalyticsRangeResult | undefined)[]): AnalyticsGroupItem[] {
  const [result] = answered(results)
  if (!result) throw new Error('There is no answer.')
  return result.items ?? []
}
