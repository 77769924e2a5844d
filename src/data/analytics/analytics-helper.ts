import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { isRecord } from '~/platform/records'
import { sessionService } from '~/platform/session/session-service'
import { getPreviousTrendDateRange } from '~/platform/time/periods'
import type {
  AnalyticsField,
  AnalyticsFilter,
  AnalyticsFilterGroup,
  AnalyticsGroupItem,
  AnalyticsQuery,
  AnalyticsRangeResult,
  WidgetFilterOptions,
} from './analytics-query'
import { resolveAnalyticGroupItems, resolveAnalyticsGroupName } from './group-names'

/** What all dashboards share to ask for figures, and to read them. */
export const analyticsHelper = {
  /** A question about events of the current account, unless it names another. */
  createCriteria<Given extends Partial<AnalyticsQuery>>(
    criteria: Given,
    eventNames: readonly string[],
    fieldName?: AnalyticsField,
    groups?: readonly AnalyticsFilterGroup[],
  ): Given & Pick<AnalyticsQuery, 'accountId' | 'eventNames' | 'groupBy' | 'filterCriterion'> {
    return {
      ...criteria,
      accountId: criteria.accountId ?? String(sessionService.getUserSession().currentAccountId),
      eventNames,
      ...(fieldName && { groupBy: { fieldName } }),
      ...(groups && {
        filterCriterion: groups.map(({ filters, operator = 'And' }) =>
          filters.length > 1 ? { filters, operator } : { filters },
        ),
      }),
    }
  },

  /** The filters of a dashboard. What has no value limits nothing. */
  createFilters: (options: WidgetFilterOptions | undefined): AnalyticsFilter[] | undefined =>
    options?.filterBy &&
    Object.entries(options.filterBy)
      .filter(([, value]) => value !== undefined)
      .map(([key, value]) => ({
        fieldName: findFieldName(key),
        ...(isRecord(value) && 'operator' in value && 'value' in value
          ? { operator: String(value.operator), value: value.value }
          : { operator: 'Equal', value }),
      })),

  groupItems,
  resolveAnalyticGroupItems,
  resolveAnalyticsGroupName,
  getPreviousTrendDateRange,
}

/** A key names the first field that ends with it: "resourceId" and "resourceid" are one. */
function findFieldName(key: string): string {
  const name = key.toLowerCase()
  const { ContentId, ChannelId, ContentType } = AnalyticsEnum.FieldName
  const fields = [ContentId, ChannelId, ContentType, ...Object.values(AnalyticsEnum.FieldName)]
  return fields.find((field) => field.toLowerCase().endsWith(name)) ?? name
}

/** Groups in the order in which charts show them. */
export interface GroupedCounts {
  /** By their names in small letters. Whatever found no place of its own is in "other", the last. */
  groups: { name: string; count: number }[]
  total: number
}

/** The `required` groups first, also where nothing fell into them, then the largest, until there are `most`. */
function groupItems(
  items: readonly AnalyticsGroupItem[],
  { required = [], most }: { required?: readonly string[]; most: number },
): GroupedCounts {
  const groups = new Map(required.map((name) => [name, 0]))
  let [other, total] = [0, 0]
  for (const { name, count } of items.toSorted((one, two) => two.count - one.count)) {
    const group = name.toLowerCase()
    total += count
    if (group !== 'other' && (groups.has(group) || groups.size < most)) {
      groups.set(group, (groups.get(group) ?? 0) + count)
    } else other += count
  }
  const named = [...groups].map(([name, count]) => ({ name, count }))
  return { groups: other > 0 ? [...named, { name: 'other', count: other }] : named, total }
}

/**
 * How many there were, from an answer without groups; null when there is none. With groups, the first of them would only be
 * the largest.
 */
export const readTotal = (result: AnalyticsRangeResult | undefined): number | null =>
  result ? (result.totalValue ?? result.totalCount ?? result.items?.[0]?.count ?? 0) : null

/** How many different values there were, from an answer with groups, such as people. They don't add up over time. */
export const readGroupCount = (result: AnalyticsRangeResult | undefined): number | null =>
  result ? (result.totalGroups ?? result.items?.length ?? 0) : null
