import { Plus } from 'lucide-react'
import { useRef } from 'react'
import { type WatchlistEntry, watchlistClient } from '~/data/visitors/watchlist-client'
import { PageAction } from '~/kit/layout/admin-page'
import { ListBar, type ListBarProps } from '~/kit/lists/bar/list-bar'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { ItemTableProps, TableApi } from '~/kit/lists/table/table-options'
import { EditingPage, EditorAction } from '~/parts/editing/editor-page'
import { useListQuery, useOwnListQuery } from '~/parts/records/use-list-query'
import { deleteAction, editAction } from '~/parts/records/usual-actions'
import { askToDelete } from '~/platform/ask-to-delete'
import { modalService } from '~/platform/dialogs'
import { criteriaHelper } from '~/platform/requests/criteria'
import { deleteOnce } from '~/platform/requests/lost-answers'
import { tellOutcome } from '~/platform/requests/tell-outcome'
import { escapeHtml } from '~/platform/texts/markup'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/** Whom no reception lets in. */
export default function VisitorsSettingsWatchlist() {
  return <Watchlist {...useListQuery('visitors.settings.watchlist', [], [])} />
}

/** The same as a page by itself, whose address knows nothing of it. */
export const MountedWatchlist = () => (
  <EditingPage title={t('VISITORS.SETTINGS.WATCHLIST', 'Watchlist')}>
    <Watchlist {...useOwnListQuery()} />
  </EditingPage>
)

interface Props {
  bar: ListBarProps
  list: Pick<ItemTableProps<Row>, 'query' | 'onSortChange' | 'onClearSearch'>
}

function Watchlist({ bar, list }: Props) {
  const table = useRef<TableApi<Row>>(null)
  const reload = () => void table.current?.reloadData()
  const open = async (item?: WatchlistEntry) => {
    if (await modalService.ask({ component: 'visitorsEditWatchlistEntry', resolve: { item } })) reload()
  }
  const remove = async (row: Row) => {
    if (await deleteEntry(row)) reload()
  }
  return (
    <>
      <EditorAction>
        <PageAction icon={Plus} onClick={() => void open()}>
          {t('VISITORS.WATCHLIST.ADD', 'Add person')}
        </PageAction>
      </EditorAction>
      <ListBar {...bar} searchPlaceholder={t('VISITORS.WATCHLIST.SEARCH', 'Name, address or phone')} />
      <ItemTable
        {...list}
        ref={table}
        aria-label={t('VISITORS.SETTINGS.WATCHLIST', 'Watchlist')}
        columns={getColumns()}
        showHeader
        paging={{ type: 'virtual', itemsPerPage: 50 }}
        retrieveItemsAsync={(criteria) =>
          watchlistClient.getEntries(criteria).map(({ items, size }) => ({ items: items.map(toRow), size }))
        }
        onDataFailure={() =>
          notificationHelper.showError(t('VISITORS.WATCHLIST.FAILED', 'Error getting the watchlist'))
        }
        noSearchResultsImage="images/smcta/no-search-results.svg"
        emptyState={
          <EmptyState
            imageSrc="images/smcta/no-users.svg"
            title={t('VISITORS.WATCHLIST.NONE', 'Nobody is on the watchlist')}
            text={t('VISITORS.WATCHLIST.NONE_HINT', 'Whoever is on it can’t check in at a reception.')}
          />
        }
        onItemClick={({ entry }) => void open(entry)}
        actionMenus={[{ items: [editAction(), deleteAction()] }]}
        onActionMenuItemClick={(row, action) => void (action === 'edit' ? open(row.entry) : remove(row))}
      />
    </>
  )
}

interface Row {
  id: string
  name: string
  entry: WatchlistEntry
}

/** Of some, only an address or a number is known. */
const toRow = (entry: WatchlistEntry): Row => ({
  id: entry.id,
  name: [entry.firstName, entry.lastName].filter(Boolean).join(' ') || entry.email || entry.phoneNumber || '',
  entry,
})

const getColumns = (): TableColumn<Row>[] => [
  {
    name: 'name',
    label: t('COMMON.LABELS.NAME', 'Name'),
    template: ({ item }) => <bdi>{readableName(item.name)}</bdi>,
  },
  { name: 'email', label: t('COMMON.LABELS.EMAIL', 'Email'), template: ({ item }) => item.entry.email },
  {
    name: 'phoneNumber',
    label: t('VISITORS.WATCHLIST.PHONE', 'Phone'),
    template: ({ item }) => <bdi dir="ltr">{item.entry.phoneNumber}</bdi>,
  },
]

async function deleteEntry({ id, name }: Row): Promise<boolean> {
  const isSure = await askToDelete(
    t('VISITORS.WATCHLIST.CONFIRM_DELETE', '<b>{{name}}</b> can visit you again.', {
      name: escapeHtml(name),
    }),
  )
  const countLeft = () =>
    watchlistClient.getEntries(criteriaHelper.withFilters({ limit: 0 }, { ids: id })).map(({ size }) => size)
  return isSure && tellOutcome(deleteOnce(watchlistClient.deleteEntry(id), countLeft))
}
