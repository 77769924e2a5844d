import type { FeedTab, PostFilter, WidgetData } from '~/data/theme/homepage'
import type { Paging } from '~/kit/lists/store/list-record'
import type { WidgetSize } from '../widget-contract'

interface ListSettings {
  pageSize: number
  /** No more than these are shown in all; 0 for any number. */
  mostItems: number
  pagingType: NonNullable<Paging['type']>
}

interface PageChoice {
  queryCount?: number
  maxResults?: number
  pagingType?: string
}

/** Which posts the widget lists. What the open feed tab leaves open is settled by the widget. */
export function recentPostsSettings(
  { filter = {}, ...page }: Partial<WidgetData['RecentPosts']>,
  tab: FeedTab | undefined,
  size: WidgetSize,
  isResized = false,
): ListSettings & { filter: PostFilter } {
  const { postTypes, feedTypes, feedIds } = filter
  return {
    ...listSettings({ ...page, ...given(tab) }, size, isResized),
    filter: { postTypes, feedTypes, feedIds, ...given(tab) },
  }
}

/** A page size that somebody chose was meant for the width of then: a widget that `isResized` has its usual one. */
export function listSettings(
  { queryCount, maxResults = 0, pagingType }: PageChoice,
  size: WidgetSize,
  isResized = false,
): ListSettings {
  const usual = size === 'small' ? 8 : 16
  const pageSize = (isResized ? undefined : queryCount) ?? usual
  return {
    pageSize: maxResults > 0 ? Math.min(pageSize, maxResults) : pageSize,
    mostItems: maxResults,
    pagingType: pagingTypes.find((type) => type === pagingType?.toLowerCase()) ?? 'virtual',
  }
}

const pagingTypes = ['virtual', 'ondemand', 'paged'] as const

/** The fields that have a value. */
const given = <T extends object>(record: T | undefined): Partial<T> =>
  Object.fromEntries(
    Object.entries(record ?? {}).filter(([, value]) => value !== undefined && value !== null),
  ) as Partial<T>
