import type { PostListParameters } from '~/data/posts/post-list-parameters'
import type { ListFilter } from '~/kit/lists/bar/list-bar'
import type { ListCriteria, ListQuery } from '~/kit/lists/store/list-record'

export type FilterKey = Exclude<keyof PostListParameters, 'search' | 'sort'>

/** What lists of posts, pages and reports can be narrowed by, and the keys under which that stands in their query. */
const keysOf = {
  types: ['postTypes'],
  status: ['status'],
  reportStatus: ['status'],
  tags: ['tags'],
  authors: ['authorIds'],
  feeds: ['feedIds'],
  topics: ['feedIds'],
  connectors: ['connectorIds', 'connectorStatus'],
  languages: ['filterByLanguageKeys'],
  modified: ['startUpdatedAt', 'endUpdatedAt'],
  created: ['startCreatedAt', 'endCreatedAt'],
  published: ['startPublishedAt', 'endPublishedAt'],
} satisfies Record<string, readonly FilterKey[]>

export type FilterKind = keyof typeof keysOf

/** For `useListQuery`. The `ListBar` leaves them to a `PostFilterForm`. */
export const postFilters = (kinds: readonly FilterKind[]): ListFilter<FilterKey>[] =>
  kinds.flatMap((kind) => keysOf[kind]).map((name) => ({ name, items: [] }))

export const readFilter = ({ filters = [] }: ListQuery, key: FilterKey): string[] =>
  String(filters.find((filter) => filter.key === key)?.value ?? '')
    .split(',')
    .filter(Boolean)

export type FilterChanges = { [Key in FilterKey]?: readonly string[] }

/** Everything else that narrows the list stays. */
export function withFilters(query: ListQuery, changes: FilterChanges): ListQuery {
  const others = (query.filters ?? []).filter(({ key }) => !(key in changes))
  const changed = Object.entries(changes).filter(([, values]) => values.length > 0)
  return { ...query, filters: [...others, ...changed.map(([key, values]) => ({ key, value: values.join(',') }))] }
}

/** For services that call filters otherwise than that of posts does: `{ authorIds: 'authorId' }`. */
export const renameFilters = (criteria: ListCriteria, names: { [Key in FilterKey]?: string }): ListCriteria => ({
  ...criteria,
  filters: criteria.filters?.map(({ key, value }) => ({ key: names[key as FilterKey] ?? key, value })),
})

export const isFilterSet = (query: ListQuery, kind: FilterKind): boolean =>
  keysOf[kind].some((key) => readFilter(query, key).length > 0)

/** How many kinds of filter are set. */
export const countPostFilters = (query: ListQuery, kinds: readonly FilterKind[]): number =>
  kinds.filter((kind) => isFilterSet(query, kind)).length
