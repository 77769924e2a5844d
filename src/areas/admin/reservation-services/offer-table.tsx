import { type ReactNode, useEffect, useRef } from 'react'
import { workplaceServiceEvents } from '~/data/workplace-services/ancillary-api-service'
import { Badge } from '~/kit/feedback/badge'
import { ListItem } from '~/kit/lists/items/list-item'
import type { RetrieveItems } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableApi } from '~/kit/lists/table/table-options'
import { deleteAction, editAction } from '~/parts/records/usual-actions'
import { t } from '~/platform/texts/texts'
import type { Offer } from './dialogs'

interface Props<Item extends Offer & { id: string }> {
  label: string
  retrieveItemsAsync: RetrieveItems<Item>
  describe?(item: Item): string
  emptyState: ReactNode
  onOpen(item: Item): void
  onEdit(item: Item): void
  onDelete(item: Item): void
}

/** Services or menus. A row leads to what is in it. */
export function OfferTable<Item extends Offer & { id: string }>({
  label,
  retrieveItemsAsync,
  describe,
  emptyState,
  onOpen,
  onEdit,
  onDelete,
}: Props<Item>) {
  const table = useRef<TableApi<Item>>(null)
  useEffect(() => workplaceServiceEvents.subscribe(() => void table.current?.reloadData()), [])
  return (
    <ItemTable<Item>
      ref={table}
      aria-label={label}
      columns={getColumns(describe)}
      showHeader
      checkBox="none"
      paging={{ type: 'virtual', itemsPerPage: 25 }}
      sortOrder="name"
      retrieveItemsAsync={retrieveItemsAsync}
      emptyState={emptyState}
      onItemClick={onOpen}
      actionMenus={[{ items: [editAction(), deleteAction()] }]}
      onActionMenuItemClick={(item, action) => (action === 'delete' ? onDelete(item) : onEdit(item))}
    />
  )
}

const getColumns = <Item extends Offer & { id: string }>(describe?: (item: Item) => string): TableColumn<Item>[] => [
  {
    name: 'name',
    label: t('COMMON.LABELS.NAME', 'Name'),
    width: '3fr',
    template: ({ item }) => <ListItem size="cell" title={item.name} subtitle={describe?.(item)} />,
  },
  {
    name: 'status',
    label: t('SERVICES.STATUS', 'Orders'),
    template: ({ item: { status } }) =>
      status === 'Inactive' ? (
        <Badge>{t('SERVICES.CLOSED', 'Closed')}</Badge>
      ) : (
        <Badge tone="good">{t('SERVICES.OPEN', 'Open')}</Badge>
      ),
  },
]
