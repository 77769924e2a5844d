import type { MenuGroup } from '~/kit/overlays/menu-entries'
import type { ListRecord } from '../store/list-record'

/** What a table reads on its rows besides their columns. */
export interface TableRecord extends ListRecord {
  rowClass?: string
  /** Stays at its place in a table whose rows can be moved. */
  isFixed?: boolean
  /** The row's own menu, in place of the table's. */
  _ActionMenu?: readonly MenuGroup[] | null
  /** In place of the table's. */
  onItemClick?(row: unknown): void
}
