import type { Ref } from 'react'
import { useTranslations } from '~/kit/translations'
import { SearchBar, type SearchableHandlers, type SearchableOptions, useSearch } from '../bar/searchable-list'
import { EmptyState } from '../states/empty-state'
import type { ListCriteria } from '../store/list-record'
import { ItemTable } from './item-table'
import type { ItemTableProps, TableApi } from './table-options'
import type { TableRecord } from './table-record'

type RowHandlers = 'onCheckBoxItemClick' | 'onActionMenuItemClick' | 'onGroupActionMenuItemClick'

export interface SearchableTableOptions<Row extends TableRecord>
  extends SearchableOptions, Pick<ItemTableProps<Row>, RowHandlers> {
  /** `tableHelper` has them ready for the usual records. */
  tableOptions: Omit<
    ItemTableProps<Row>,
    'ref' | 'query' | 'onDataLoad' | 'onSortChange' | 'onClearSearch' | RowHandlers
  >
}

interface Props<Row extends TableRecord> extends SearchableHandlers {
  options: SearchableTableOptions<Row>
  ref?: Ref<TableApi<Row>>
  onTableDataLoad?: (totalItems: number, totalFilteredItems: number) => void
}

/**
 * Rows with search, filters and order above them, for dialogs, drawers and lists beside others: what people look for goes
 * with it. The list that a page is about keeps that in the address instead, with `useListQuery`. The loader gets all of it
 * in its criteria:
 *
 *     const tableOptions = { ...tableHelper.getDeviceTableOptions(['thumbnail', 'name']), retrieveItemsAsync }
 *     <SearchableTable options={{ typeLabel: 'display', filters, sortItems, tableOptions }} />
 */
export function SearchableTable<Row extends TableRecord>({ options, ref, ...handlers }: Props<Row>) {
  const { translate } = useTranslations()
  const { tableOptions, onCheckBoxItemClick, onActionMenuItemClick, onGroupActionMenuItemClick } = options
  const { bar, counts, list, sort } = useSearch(options, handlers, handlers.onTableDataLoad)
  const { retrieveItemsAsync } = tableOptions

  if (!retrieveItemsAsync) {
    return <EmptyState title={translate('Table setup error')} imageSrc="images/lgcta/guy-falling-into-a-box.svg" />
  }
  return (
    <div>
      <SearchBar {...{ options, bar, counts }} listName={tableOptions['aria-label']} />
      <ItemTable
        {...tableOptions}
        {...list}
        {...{ ref, onCheckBoxItemClick, onActionMenuItemClick, onGroupActionMenuItemClick }}
        noSearchResultsImage={options.noSearchResultsImage ?? tableOptions.noSearchResultsImage}
        retrieveItemsAsync={(criteria: ListCriteria) => retrieveItemsAsync({ ...criteria, maxResults: criteria.limit })}
        onSortChange={sort}
      />
    </div>
  )
}
