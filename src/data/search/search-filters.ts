import type { GlobalSearchType, SearchDateRange, SearchSource } from '~/platform/enums/global-search-enums'
import type { ValueOf } from '~/platform/enums/value-of'

/** What people narrow a search to. */
export interface SearchFilters {
  /** Without any, all kinds that the person may find. */
  types?: GlobalSearchType[]
  sources?: ValueOf<typeof SearchSource>[]
  dateRange?: ValueOf<typeof SearchDateRange>
  /** Ids of people. */
  author?: string[]
  tags?: string[]
}
