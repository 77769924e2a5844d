import { useState } from 'react'
import { placeIds } from '~/data/library/library-places'
import { type LibraryQuery, readLibraryQuery, writeLibraryQuery } from '~/data/library/library-query'
import type { ListQuery } from '~/kit/lists/store/list-record'
import { userPreferencesService } from '~/platform/storage/user-preferences-service'

interface Options {
  placeId: string | undefined
  searchQueries: string | undefined
  search: (searchQueries: string | null) => void
}

/**
 * Order and filters of the page's list. People find their order again wherever they go, and filters only where they set
 * them. In a search, type and tags stand among its words, so that a link brings them along.
 */
export function useLibraryFilters({ placeId, searchQueries, search }: Options) {
  const [sortBy, setSortBy] = useState(readOrder)
  const [set, setSet] = useState<{ placeId: string | undefined; filters: Filters }>({ placeId, filters: [] })
  const kept = set.placeId === placeId ? set.filters : []

  const query = readLibraryQuery(searchQueries)
  const others = kept.filter((filter) => !isInWords(filter))
  const shown = searchQueries === undefined ? kept : [...others, ...writeFilters(query)]

  const change = ({ sortBy: order, filters = [] }: ListQuery) => {
    if (order && order !== sortBy) {
      setSortBy(order)
      // What was found once has little to say about the next folder.
      if (searchQueries === undefined) userPreferencesService.setPreference(orderKey, order)
    }
    if (searchQueries === undefined) return setSet({ placeId, filters })
    setSet({ placeId, filters: filters.filter((filter) => !isInWords(filter)) })
    const next = writeLibraryQuery({ ...query, ...readFilters(filters) })
    return next === writeLibraryQuery(query) ? undefined : search(next || null)
  }

  return {
    bar: {
      value: { sortBy, filters: shown },
      onChange: change,
      /** What is recent has only one. */
      hasOrder: searchQueries !== undefined || placeId !== placeIds.recent,
    },
    list: { sortBy, filters: searchQueries === undefined ? kept : others },
    /** Leaves the search, or takes the filters of a place away. */
    clear: () => (searchQueries === undefined ? change({ sortBy }) : search(null)),
    /** A search begins with the type and tags that the list had. */
    search: (words: string | null) =>
      search(
        words && searchQueries === undefined
          ? writeLibraryQuery({ ...readLibraryQuery(words), ...readFilters(kept) })
          : words,
      ),
  }
}

type Filters = NonNullable<ListQuery['filters']>

const orderKey = 'clm.content.sort'
const readOrder = (): string | undefined => {
  const order = userPreferencesService.getPreference(orderKey)
  return typeof order === 'string' ? order : undefined
}

const isInWords = ({ key }: Filters[number]) => key === 'type' || key === 'tags'

const writeFilters = ({ type, tags = [] }: LibraryQuery): Filters => [
  ...(type ? [{ key: 'type', value: type }] : []),
  ...(tags.length > 0 ? [{ key: 'tags', value: tags.join(',') }] : []),
]

function readFilters(filters: Filters): Pick<LibraryQuery, 'type' | 'tags'> {
  const textOf = (name: string) => String(filters.find(({ key }) => key === name)?.value ?? '')
  return { type: textOf('type') || undefined, tags: textOf('tags').split(',').filter(Boolean) }
}
