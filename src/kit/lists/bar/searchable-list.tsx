/*
 * Holds the words, filters and order chosen for a list, and draws the bar and the count above it.
 * A change in the bar goes through `change` into `chosen`, from which `query` is derived for the
 * loader. The size that the loader reports comes back through `onDataLoad` into `counts`, which
 * `Counts` puts into words.
 */
import { useState } from 'react'
import { useTranslations } from '~/kit/translations'
import { type CountedNoun, itemCount } from '~/platform/texts/item-count'
import { writeCount } from '~/platform/texts/phrases'
import type { ListQuery } from '../store/list-record'
import { ListBar, type ListBarProps } from './list-bar'
import { count } from './searchable-list.css'

/** What grid and table with a bar have in common. */
export interface SearchableOptions extends Pick<ListBarProps, 'searchPlaceholder' | 'sortItems' | 'filters'> {
  /** One of what is listed, for the count: "device". */
  typeLabel?: CountedNoun
  noSearchResultsImage?: string
}

export interface SearchableHandlers {
  /** The parent's loader narrows the list too, so its size isn't that of the whole list. */
  externalFilters?: boolean
  /** People have chosen or cleared filters. */
  onFilterChange?: (filters: NonNullable<ListQuery['filters']>) => void
}

type Counted = (totalItems: number, totalFilteredItems: number) => void

/** Words, filters and order that people chose. They outlive new options. */
export function useSearch(
  { sortItems = [] }: SearchableOptions,
  { externalFilters = false, onFilterChange }: SearchableHandlers,
  onCounted: Counted | undefined,
) {
  const [chosen, setChosen] = useState<ListQuery>({})
  /** Nothing until the first rows are here. */
  const [counts, setCounts] = useState<{ total: number; found: number }>()
  const { filters = [] } = chosen
  // Blank words become undefined, so they don't count as a search. `bar` below keeps the text as
  // it was typed, or the field would lose its spaces.
  const query = {
    filters,
    keywords: chosen.keywords?.trim() || undefined,
    sortBy: chosen.sortBy ?? sortItems[0]?.value,
  }

  const change = (next: ListQuery) => {
    setChosen(next)
    // Compared by identity: the bar hands on an untouched array as it is, so new words or a new
    // order report nothing.
    if (next.filters !== chosen.filters) onFilterChange?.(next.filters ?? [])
  }
  return {
    bar: { value: { ...chosen, sortBy: query.sortBy }, onChange: change },
    counts,
    list: {
      query,
      // Words and filters go together; only the order stays.
      onClearSearch: () => change({ sortBy: chosen.sortBy }),
      onDataLoad(_: unknown, found: number) {
        const isNarrowed = externalFilters || query.keywords !== undefined || filters.length > 0
        // A narrowed answer can't tell the whole size, so the last one known stays: 64, then 12
        // found, gives 64 and 12. Without an earlier one the total is 0.
        const total = isNarrowed ? (counts?.total ?? 0) : found
        setCounts({ total, found })
        onCounted?.(total, found)
      },
    },
    search: (keywords: string) => change({ ...chosen, keywords }),
    sort: (sortBy: string) => change({ ...chosen, sortBy }),
  }
}

interface BarProps extends Pick<ReturnType<typeof useSearch>, 'bar' | 'counts'> {
  options: SearchableOptions
  listName: string | undefined
}

export function SearchBar({ options, listName, bar, counts }: BarProps) {
  const { translate } = useTranslations()
  const { searchPlaceholder = translate('Search'), typeLabel, filters, sortItems } = options
  return (
    <>
      <ListBar {...{ ...bar, searchPlaceholder, filters, sortItems }} aria-label={listName} />
      {typeLabel && (
        <p className={count} role="status">
          {counts && <Counts {...counts} noun={typeLabel} />}
        </p>
      )}
    </>
  )
}

function Counts({ total, found, noun }: { total: number; found: number; noun: CountedNoun }) {
  const { translate } = useTranslations()
  // The total may be 0 for want of a whole count, so the larger number is named: 0 and 12 read as
  // 12 items, 64 and 12 as 12 of 64.
  const number = Math.max(total, found)
  const items = itemCount({ number, text: writeCount(number) }, noun)
  return total <= found ? items : translate('{{found}} of {{items}}', { found: writeCount(found), items })
}
