import type {
  AnalyticsFilter,
  AnalyticsFilterGroup,
  AnalyticsGroupItem,
  AnalyticsQuery,
  AnalyticsRangeResult,
} from '~/data/analytics/analytics-query'
import { groupBy } from '../core/derive'
import { fold } from '../core/fold'
import { type Happening, fieldOf } from './happening'

/** A question as it arrives: times are texts by then. */
export type SentQuery = Omit<AnalyticsQuery, 'dateRanges'> & { dateRanges: { startDate: string; endDate: string }[] }

/** An answer for each span of time, in their order. A span's end belongs to the next. */
export function countHappenings(happenings: Happening[], query: SentQuery) {
  const groups = [...(query.filterCriterion ?? []), ...(query.filterBy ? [query.filterBy] : [])]
  const counted = happenings.filter(
    (one) => isAskedFor(one, query.dateRanges) && groups.every((group) => fitsGroup(one, group)),
  )
  return query.dateRanges.map((dateRange) => {
    const { startDate, endDate } = dateRange
    const found = counted.filter(({ timestamp }) => startDate <= timestamp && timestamp < endDate)
    return { dateRange, ...summarize(found, query.groupBy) }
  })
}

/** Asked first, since most of what has ever happened lies in none of them. */
export const isAskedFor = ({ timestamp }: Happening, ranges: SentQuery['dateRanges']): boolean =>
  ranges.some(({ startDate, endDate }) => startDate <= timestamp && timestamp < endDate)

function fitsGroup(one: Happening, { filters, operator }: AnalyticsFilterGroup): boolean {
  if (filters.length === 0) return true
  return operator === 'Or'
    ? filters.some((filter) => fitsFilter(one, filter))
    : filters.every((filter) => fitsFilter(one, filter))
}

export function fitsFilter(one: Happening, { fieldName, operator, value }: AnalyticsFilter): boolean {
  // A post lies in several feeds, and somebody in several groups.
  const own = [fieldOf(one, fieldName)].flat().map(writeValue)
  const isThere = [value].flat().some((wanted) => own.includes(writeValue(wanted)))
  return operator === 'NotEqual' ? !isThere : isThere
}

/** Asked for each of thousands of events, which share a few values. */
function writeValue(value: unknown): string {
  const text = String(value ?? '')
  const known = writtenValues.get(text) ?? fold(text)
  writtenValues.set(text, known)
  return known
}

const writtenValues = new Map<string, string>()

/** Without groups all are one, which has no name. */
function summarize(found: Happening[], group: AnalyticsQuery['groupBy']): AnalyticsRangeResult {
  const totalValue = found.length
  if (!group) return { totalValue, totalGroups: 0, items: found.length > 0 ? [{ name: '', count: totalValue }] : [] }
  const items = [...groupBy(found, (one) => nameGroup(fieldOf(one, group.fieldName)))]
    .map(([name, members]): AnalyticsGroupItem => ({
      name,
      count: members.length,
      facts: group.facts?.map(({ fieldName }) => ({ value: averageOf(fieldName, members) })),
    }))
    .toSorted((one, two) => two.count - one.count)
  return { totalValue, totalGroups: items.length, items }
}

/** What has no value is in no group. */
function nameGroup(value: unknown): string[] {
  if (value === undefined || value === null) return []
  if (typeof value === 'boolean') return [value ? 'True' : 'False']
  if (Array.isArray(value)) return value.map(String)
  return [String(value)]
}

function averageOf(fieldName: string, group: Happening[]): number {
  const values = group.map((one) => Number(fieldOf(one, fieldName))).filter(Number.isFinite)
  return values.length > 0 ? values.reduce((sum, value) => sum + value, 0) / values.length : 0
}
