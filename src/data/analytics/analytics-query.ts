import type { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import type { ValueOf } from '~/platform/enums/value-of'
import type { AnalyticsDateRange } from '~/platform/time/periods'

export type AnalyticsField = ValueOf<typeof AnalyticsEnum.FieldName>

/** Asks how many events there were in each of some spans of time. */
export interface AnalyticsQuery {
  accountId: string
  /** Any of them. Reports about registrations have none. */
  eventNames?: readonly string[]
  groupBy?: {
    fieldName: AnalyticsField
    /** What to work out of each group besides its count. */
    facts?: { summarizeFunction: 'Average'; fieldName: AnalyticsField }[]
  }
  /** Every group applies. */
  filterCriterion?: AnalyticsFilterGroup[]
  /** The same for a single group, as questions about channels have it. */
  filterBy?: AnalyticsFilterGroup
  dateRanges: AnalyticsDateRange[]
}

export interface AnalyticsFilterGroup {
  filters: AnalyticsFilter[]
  /** Left out where there are less than two filters. */
  operator?: 'And' | 'Or'
}

export interface AnalyticsFilter {
  /** A field, or the name of another in small letters: servers compare them without case. */
  fieldName: string
  operator: string
  value: unknown
}

/** What a dashboard is limited to, such as { contentId } or { floorId: { operator: 'NotEqual', value } }. */
export interface WidgetFilterOptions {
  filterBy?: Readonly<Record<string, unknown>>
}

/** The answer for one span of time. Read its total with `readTotal`. */
export interface AnalyticsRangeResult {
  totalValue?: number
  /** So many different values the field of `groupBy` had. */
  totalGroups?: number
  /** What reports about registrations have in place of `totalValue`. */
  totalCount?: number
  items?: AnalyticsGroupItem[]
}

/** Also known as `AnalyticsGroup`. */
export interface AnalyticsGroupItem {
  /** The value that its events share: an id, the name of a type, or "True". */
  name: string
  count: number
  /** In the order in which they were asked for. */
  facts?: { value: number | string }[]
}

/** An event as lists show it. What else it tells depends on its name. */
export interface AnalyticsEventRecord {
  id: string
  timestamp: string
  origin?: string
  name: string
  accountName?: string
  /** Who or what caused it. */
  sourceName?: string
  [detail: string]: unknown
}
