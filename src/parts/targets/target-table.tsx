import type { Ref } from 'react'
import { ItemTable } from '~/kit/lists/table/item-table'
import { SearchableTable, type SearchableTableOptions } from '~/kit/lists/table/searchable-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableApi } from '~/kit/lists/table/table-options'
import { readableName } from '~/platform/texts/names'
import type { RecordRow } from '../records/record-columns'
import * as styles from './target-table.css'

interface Props<Row extends RecordRow> {
  options: SearchableTableOptions<Row>
  ref?: Ref<TableApi<Row>>
  /** False for a few that people see at once. */
  hasSearch?: boolean
  /** How many there are, whatever people look for among them. */
  onCount?: (count: number) => void
}

/**
 * Displays or people with picture, name and description. Several may have the same name, so in little room the
 * description moves below it.
 */
export function TargetTable<Row extends RecordRow>({ options, ref, hasSearch = true, onCount }: Props<Row>) {
  const tableOptions = { ...options.tableOptions, columns: options.tableOptions.columns.map(fitted) }
  return (
    <div className={styles.frame}>
      {hasSearch ? (
        <SearchableTable ref={ref} options={{ ...options, tableOptions }} onTableDataLoad={onCount} />
      ) : (
        <ItemTable ref={ref} {...tableOptions} />
      )}
    </div>
  )
}

function fitted<Row extends RecordRow>(column: TableColumn<Row>): TableColumn<Row> {
  if (column.name === 'thumbnail') return { ...column, cellClass: undefined }
  if (column.name === 'descLabel') return { ...column, width: '2fr' }
  if (column.name !== 'name') return column
  const template = ({ item }: { item: Row }) => (
    <>
      <bdi>{readableName(item.name)}</bdi>
      <span className={styles.description}>{item.descLabel}</span>
    </>
  )
  return { ...column, template }
}
