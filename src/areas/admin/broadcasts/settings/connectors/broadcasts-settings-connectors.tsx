import { Inbox, Plus, RefreshCw } from 'lucide-react'
import { useRef, useState } from 'react'
import type { BroadcastConnector } from '~/data/broadcasts/broadcast-connector'
import { broadcastConnectorClient } from '~/data/broadcasts/broadcast-connector-client'
import { PageAction } from '~/kit/layout/admin-page'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ListBar } from '~/kit/lists/bar/list-bar'
import { ListItem } from '~/kit/lists/items/list-item'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableApi } from '~/kit/lists/table/table-options'
import { Menu } from '~/kit/overlays/menu'
import { cutOff } from '~/kit/styles/text.css'
import { EditorAction } from '~/parts/editing/editor-page'
import { useListQuery } from '~/parts/records/use-list-query'
import { deleteAction, editAction } from '~/parts/records/usual-actions'
import { askToDelete } from '~/platform/ask-to-delete'
import { type Dialogs, modalService } from '~/platform/dialogs'
import { deleteOnce } from '~/platform/requests/lost-answers'
import { tellOutcome } from '~/platform/requests/tell-outcome'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { isPushed } from './connector-draft'

const { deleteConnector, getConnector, getConnectors, getPushAddress } = broadcastConnectorClient

/** The services whose alerts become broadcasts. */
export default function BroadcastsSettingsConnectors() {
  const { bar, list } = useListQuery('broadcasts.settings.connectors', [], [{ value: 'name', label: byName() }])
  const table = useRef<TableApi<BroadcastConnector>>(null)
  const [found, setFound] = useState<number>()
  const { result: total, reload: countAgain } = useLoaded(() => getConnectors({ limit: 0 }).map(({ size }) => size))
  const refreshTable = () => {
    void table.current?.reloadData()
    countAgain()
  }
  const openConnectorModal = async (resolve: Dialogs['broadcastsConnectorsModal']['resolve']) => {
    const dialog = { component: 'broadcastsConnectorsModal', size: 'broadcasts-connectors', resolve } as const
    if ((await modalService.ask(dialog)) !== undefined) refreshTable()
  }
  const remove = async (connector: BroadcastConnector) => {
    if (await deleteAfterAsking(connector)) refreshTable()
  }
  return (
    <>
      <EditorAction>
        <AddMenu onAdd={(connectionType) => void openConnectorModal({ model: { connectionType } })} />
      </EditorAction>
      <ListBar
        {...bar}
        sortItems={[]}
        searchPlaceholder={t('BROADCASTS.CONNECTORS.SEARCH', 'Search connectors')}
        totalItems={total}
        totalFilteredItems={found}
      />
      <ItemTable
        {...list}
        ref={table}
        aria-label={t('BROADCASTS.SETTINGS.CONNECTORS', 'Broadcast Connectors')}
        columns={getColumns()}
        showHeader
        sortable
        paging={{ type: 'virtual', itemsPerPage: 20 }}
        retrieveItemsAsync={getConnectors}
        onDataLoad={(_, size) => setFound(size)}
        onDataFailure={() =>
          notificationHelper.showError(t('BROADCASTS.CONNECTORS.FAILED', 'Error getting connectors'))
        }
        noSearchResultsImage="images/smcta/no-search-results.svg"
        emptyState={
          <EmptyState
            title={t('BROADCASTS.CONNECTORS.NONE', 'No service warns you yet')}
            text={t(
              'BROADCASTS.CONNECTORS.NONE_HINT',
              'Its alerts, such as of storms, become broadcasts by themselves.',
            )}
          />
        }
        onItemClick={(connector) => void openConnectorModal({ connector })}
        actionMenus={[{ items: [editAction(), deleteAction()] }]}
        onActionMenuItemClick={(connector, action) =>
          void (action === 'edit' ? openConnectorModal({ connector }) : remove(connector))
        }
      />
    </>
  )
}

const byName = () => t('COMMON.LABELS.NAME', 'Name')

function AddMenu({ onAdd }: { onAdd(type: BroadcastConnector['connectionType']): void }) {
  const title = t('BROADCASTS.CONNECTORS.ADD', 'Add connector')
  const items = [
    {
      value: 'Push',
      label: t('BROADCASTS.CONNECTORS.PUSH', 'Push'),
      icon: Inbox,
      hint: t('BROADCASTS.CONNECTORS.PUSH_HINT', 'The service sends its alerts here'),
    },
    {
      value: 'Api',
      label: t('BROADCASTS.CONNECTORS.PULL', 'Pull'),
      icon: RefreshCw,
      hint: t('BROADCASTS.CONNECTORS.PULL_HINT', 'We fetch them from its address'),
    },
  ]
  return (
    <Menu title={title} items={items} onAction={(type) => onAdd(type === 'Api' ? type : 'Push')} align="end">
      <PageAction icon={Plus}>{title}</PageAction>
    </Menu>
  )
}

const getColumns = (): TableColumn<BroadcastConnector>[] => [
  {
    name: 'name',
    label: byName(),
    template: ({ item }) => <ListItem size="cell" title={item.name} subtitle={item.description} />,
  },
  {
    name: 'connectorType',
    label: t('BROADCASTS.CONNECTORS.KIND', 'Connector'),
    sortable: false,
    width: 108,
    cellClass: 'hide-column-sm',
    template: ({ item }) => item.connectorType?.toUpperCase(),
  },
  {
    name: 'url',
    label: t('BROADCASTS.CONNECTORS.URL', 'URL'),
    sortable: false,
    cellClass: 'hide-column-sm',
    // Whoever sends alerts has to know it.
    template: ({ item }) => {
      const url = isPushed(item) ? getPushAddress(item.id) : item.url
      return (
        <div className={cutOff} dir="ltr" title={url ?? undefined}>
          {url}
        </div>
      )
    },
  },
  {
    name: 'connectionType',
    label: t('COMMON.LABELS.TYPE', 'Type'),
    sortable: false,
    width: 88,
    template: ({ item }) =>
      isPushed(item) ? t('BROADCASTS.CONNECTORS.PUSH', 'Push') : t('BROADCASTS.CONNECTORS.PULL', 'Pull'),
  },
]

async function deleteAfterAsking({ id, name }: BroadcastConnector): Promise<boolean> {
  const isSure = await askToDelete(
    t(
      'BROADCASTS.CONNECTORS.CONFIRM_DELETE',
      'You are about to delete connector for <b>{{name}}</b>. Do you wish to proceed?',
      { name: escapeHtml(name) },
    ),
  )
  return isSure && tellOutcome(deleteOnce(deleteConnector(id), () => getConnector(id)))
}
