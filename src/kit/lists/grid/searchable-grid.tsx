import { type Ref, useImperativeHandle, useRef } from 'react'
import { SearchBar, type SearchableHandlers, type SearchableOptions, useSearch } from '../bar/searchable-list'
import type { RetrieveItems } from '../store/list-record'
import type { GridApi, GridRecord, ItemGridProps } from './grid-options'
import { ItemGrid } from './item-grid'

export interface SearchableGridOptions<Item extends GridRecord> extends SearchableOptions {
  gridOptions: Omit<ItemGridProps<Item>, 'ref' | 'query' | 'onDataLoad' | 'onSelectionChange' | 'onClearSearch'> & {
    retrieveItemsAsync: RetrieveItems<Item>
  }
}

interface Props<Item extends GridRecord> extends SearchableHandlers {
  options: SearchableGridOptions<Item>
  ref?: Ref<SearchableGridApi<Item>>
  /** With every ticked item, whenever there are others. */
  onItemSelection?: (items: Item[]) => void
  onDataLoad?: (totalItems: number, totalFilteredItems: number) => void
}

export interface SearchableGridApi<Item extends GridRecord> extends GridApi<Item> {
  search(keywords: string): void
  getSelection(): Item[]
  resetSelection(): void
}

/**
 * Cards with search, filters and order above them, for the same places as a `SearchableTable`. The loader gets all of it
 * in its criteria:
 *
 *     <SearchableGrid options={{ typeLabel: 'channel', filters, sortItems, gridOptions }} onItemSelection={choose} />
 */
export function SearchableGrid<Item extends GridRecord>({ options, ref, ...handlers }: Props<Item>) {
  const { gridOptions } = options
  const { bar, counts, list, search } = useSearch(options, handlers, handlers.onDataLoad)
  const grid = useRef<GridApi<Item>>(null)
  useImperativeHandle(ref, () => {
    const api = grid.current!
    return { ...api, search, getSelection: api.getSelected, resetSelection: api.unselectAll }
  })

  return (
    <div>
      <SearchBar {...{ options, bar, counts }} listName={gridOptions['aria-label']} />
      <ItemGrid
        {...gridOptions}
        {...list}
        ref={grid}
        noSearchResultsImage={options.noSearchResultsImage ?? gridOptions.noSearchResultsImage}
        onSelectionChange={handlers.onItemSelection}
      />
    </div>
  )
}
