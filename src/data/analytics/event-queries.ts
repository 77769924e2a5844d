import { analyticsHelper } from './analytics-helper'
import type { AnalyticsField, AnalyticsFilterGroup, AnalyticsQuery, WidgetFilterOptions } from './analytics-query'
import type { WidgetLog } from './analytics-widget'

/** Which events count, whenever they were. */
export type EventQuery = Omit<AnalyticsQuery, 'dateRanges'>

interface Selection {
  /** By what they are grouped. */
  fieldName?: AnalyticsField
  /** What the whole dashboard is limited to. */
  options?: WidgetFilterOptions
  /** What the card itself asks for besides. */
  groups?: readonly AnalyticsFilterGroup[]
}

/** Events of these names, as most cards count them. */
export function selectEvents(
  eventNames: readonly string[],
  { fieldName, options, groups = [] }: Selection = {},
): EventQuery {
  const filters = analyticsHelper.createFilters(options)
  const all = filters ? [...groups, { filters }] : groups
  return analyticsHelper.createCriteria({}, eventNames, fieldName, all.length > 0 ? all : undefined)
}

/** The same about channels. Servers take those filters in another field. */
export function selectChannelEvents(
  eventNames: readonly string[],
  { fieldName, options }: Omit<Selection, 'groups'> = {},
): EventQuery {
  const filters = analyticsHelper.createFilters(options)
  return {
    ...analyticsHelper.createCriteria({}, eventNames, fieldName),
    ...(filters && { filterBy: { operator: 'And', filters } }),
  }
}

/** What a card is limited to besides its dashboard, whose own record stays as it is. */
export const withFilter = (
  options: WidgetFilterOptions | undefined,
  filterBy: NonNullable<WidgetFilterOptions['filterBy']>,
): WidgetFilterOptions => ({ filterBy: { ...options?.filterBy, ...filterBy } })

/** What lies behind a card that counts these events. */
export const createLog = (title: string, query: EventQuery, dateRanges: AnalyticsQuery['dateRanges']): WidgetLog => ({
  title,
  eventsCriteria: { ...query, groupBy: undefined, dateRanges },
  reportCriteria: { ...query, dateRanges },
})
