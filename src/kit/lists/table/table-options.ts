import type { Ref } from 'react'
import type { MenuGroup } from '~/kit/overlays/menu-entries'
import type { WaitingTicks } from '../selection/waiting-ticks'
import type { ListTexts } from '../states/list-states'
import type { RecordId } from '../store/list-record'
import type { ListOptions, ListStore, PlaceOfNew, SaveOrder } from '../store/list-store'
import type { TableColumn } from './table-columns'
import type { TableRecord } from './table-record'
import type { useColumnWidths } from './use-column-widths'

export interface ItemTableOptions<Row extends TableRecord> extends ListOptions<Row> {
  columns: readonly TableColumn<Row>[]
  showHeader?: boolean
  showHeaderWhenNoData?: boolean
  /** Whether headers sort. */
  sortable?: boolean
  /** Boxes to tick rows: always there, or only on the row under the pointer and on ticked ones. */
  checkBox?: 'always' | 'onhover' | 'none' | null
  /** A click anywhere on a row ticks it, in lists that are only there to choose from. */
  ticksOnClick?: boolean
  /** "all": the box in the header ticks every row of the list, not only those on show. */
  selectAll?: 'all'
  /** A handle to drag rows by. */
  dragSort?: boolean
  /** A field to type a row's place. */
  orderInput?: boolean
  actionMenus?: readonly MenuGroup[]
  /** What can be done with the ticked rows. */
  groupActionMenus?: readonly MenuGroup[]
}

export interface ItemTableProps<Row extends TableRecord> extends ItemTableOptions<Row>, ListTexts {
  /** Its name for screen readers. */
  'aria-label'?: string
  ref?: Ref<TableApi<Row>>
  /** A click on a row, or Enter. */
  onItemClick?: (row: Row) => void
  /** Rows have a menu only when somebody listens to it. */
  onActionMenuItemClick?: (row: Row, value: string) => void
  onGroupActionMenuItemClick?: (rows: Row[], value: string) => void
  onSortChange?: (sortOrder: string) => void
  /** Saves a row's new place. The row is there already, and goes back if the promise rejects. */
  sortOrderChanged?: SaveOrder<Row>
}

export interface TableApi<Row extends TableRecord> {
  /** Reads the rows on show again; with a page, that one, from its top. It is done when they are here. */
  reloadData(page?: number): Promise<void>
  /** Brings a row of the page into sight. */
  showItem(id: RecordId): void
  /** Draws the rows again without reading them, for cells that show more than their record. */
  refresh(): void
  getItems(): readonly Row[]
  getCheckedItems(): Row[]
  toggleCheckAll(isTicked: boolean): void
  /** By the row's place on the page, from 0. */
  toggleCheckbox(place: number, isTicked: boolean): void
  /** Shows a record that is new on the server or has changed there. */
  putItem(row: Row, place?: PlaceOfNew<Row>): void
  /** Takes away a record that has gone from the server. */
  removeItem(id: RecordId): void
}

/** What the parts of a table share. */
export interface TableView<Row extends TableRecord> {
  options: ItemTableProps<Row>
  store: ListStore<Row>
  /** Those that there is room for. */
  columns: readonly TableColumn<Row>[]
  /** The first with words: it names the row. */
  lead: TableColumn<Row> | undefined
  resizing: ReturnType<typeof useColumnWidths>
  /** On a phone. */
  hasCards: boolean
  hasTicks: boolean
  waitingTicks: WaitingTicks<Row>
  hasMenus: boolean
  canOpen: (item: Row) => boolean
  open: (item: Row) => void
}

/** A row's own menu, or the one of all rows. */
export const menuOfRow = (
  { _ActionMenu: own }: TableRecord,
  { actionMenus }: Pick<ItemTableOptions<never>, 'actionMenus'>,
) => own ?? actionMenus
