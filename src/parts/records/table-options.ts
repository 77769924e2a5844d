import { CircleMinus } from 'lucide-react'
import type { ListTexts } from '~/kit/lists/states/list-states'
import type { Paging } from '~/kit/lists/store/list-record'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { ItemTableOptions } from '~/kit/lists/table/table-options'
import type { TableRecord } from '~/kit/lists/table/table-record'
import type { MenuGroup } from '~/kit/overlays/menu-entries'
import { t } from '~/platform/texts/texts'
import { columnsOf } from './record-columns'

/** For `ItemTable` and `SearchableTable`. It is the caller's own: change it freely, and set `retrieveItemsAsync`. */
export interface TableOptions<Row extends TableRecord>
  extends ItemTableOptions<Row>, Pick<ListTexts, 'noSearchResultsImage'> {
  paging: Paging
  columns: TableColumn<Row>[]
}

/** Entries by name, as one group, or as groups with headings. */
export type MenuNames = readonly MenuItemName[] | readonly NamedGroup[]

interface NamedGroup {
  header: string
  showHeader?: boolean
  items: readonly MenuItemName[]
}

/** Ready-made options for tables of records. Without `columns` a table has thumbnail and name. */
export const tableHelper = {
  getBasicTableOptions: <Row extends TableRecord>(
    itemMenus?: MenuNames,
    groupMenus?: MenuNames,
  ): TableOptions<Row> => ({
    checkBox: null,
    dragSort: false,
    orderInput: false,
    sortable: false,
    paging: { currentPage: 1, itemsPerPage: 10 },
    items: [],
    retrieveItemsAsync: null,
    showHeader: false,
    sortOrder: '-updateDate',
    groupActionMenus: getContextMenu(groupMenus),
    actionMenus: getContextMenu(itemMenus),
    columns: [],
  }),

  getUserTableOptions: forKind(columnsOf.users, { noSearchResultsImage: 'images/smcta/no-users.svg' }),
  getDeviceTableOptions: forKind(columnsOf.devices, { noSearchResultsImage: 'images/smcta/no-devices.svg' }),
  getNetworkTableOptions: forKind(columnsOf.networks),
  getChannelTableOptions: forKind(columnsOf.channels),
  getChannelGroupTableOptions: forKind(columnsOf.channelGroups),
  getContentTableOptions: forKind(columnsOf.contents, { sortOrder: '-createdat' }),

  getContextMenu,
}

function forKind<Row extends TableRecord, Key extends string>(
  makeColumns: () => Record<Key | 'thumbnail' | 'name', TableColumn<Row>>,
  own: Partial<TableOptions<Row>> = {},
) {
  return (columns: readonly Key[] = [], itemMenus?: MenuNames, groupMenus?: MenuNames): TableOptions<Row> => {
    const all = makeColumns()
    const chosen = columns.map((key) => all[key])
    return {
      ...tableHelper.getBasicTableOptions<Row>(itemMenus, groupMenus),
      ...own,
      columns: chosen.length > 0 ? chosen : [all.thumbnail, all.name],
    }
  }
}

const menuItems = {
  remove: () => ({ value: 'remove', label: t('COMMON.ACTIONS.REMOVE', 'Remove'), icon: CircleMinus }),
}
type MenuItemName = keyof typeof menuItems

function getContextMenu(menus: MenuNames = []): MenuGroup[] {
  if (menus.length === 0) return []
  const groups = areNames(menus) ? [{ header: 'action', items: menus }] : menus
  return groups.map(({ header, showHeader = false, items }, index) => ({
    header,
    showHeader,
    insertDivider: index > 0,
    items: items.map((name) => menuItems[name]()),
  }))
}

const areNames = (menus: MenuNames): menus is readonly MenuItemName[] => typeof menus[0] === 'string'
