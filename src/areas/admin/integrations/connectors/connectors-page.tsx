/*
 * Shows the connectors in a table with search, filters and paging, and opens the editor above it.
 * One query drives both the bar and the table. The table loads its rows through getConnectors and
 * reports how many match, which the bar shows beside a total that is counted separately. After a
 * change nobody calls the table directly: a connector event reloads the rows and the total
 * together.
 */
import { Plus } from 'lucide-react'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { connectorEvents } from '~/data/feed-connectors/connector-events'
import { connectorHelper } from '~/data/feed-connectors/connector-helper'
import { feedConnectorApiService } from '~/data/feed-connectors/feed-connector-api-service'
import { PageAction } from '~/kit/layout/admin-page'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ListBar } from '~/kit/lists/bar/list-bar'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableApi } from '~/kit/lists/table/table-options'
import { nameConnectorStatus, nameConnectorType } from '~/parts/connectors/connector-cells'
import { EditorAction } from '~/parts/editing/editor-page'
import { useListQuery } from '~/parts/records/use-list-query'
import { useDialogAddress } from '~/parts/screens/use-dialog-address'
import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { actOnConnector } from './connector-actions'
import { type ListedConnector, getListedConnectorColumns, listConnector } from './connector-rows'

/** What brings posts in from outside. The editor of one stands above the list, at an address of its own. */
export default function IntegrationsConnectors() {
  const { bar, list } = useListQuery('integrations.connectors', getFilters(), [], '-createdAt')
  const table = useRef<TableApi<ListedConnector>>(null)
  // How many match the search and the filters: undefined until a first load ends, and 0 after one
  // that failed.
  const [found, setFound] = useState<number>()
  // Counts the connectors without any filter. A limit of 0 asks for no items, since only the size
  // is used.
  const { result: total, reload: countAgain } = useLoaded(() => feedConnectorApiService.getConnectors({ limit: 0 }))
  // As an effect event it can be called from a subscription that is made once, and it still uses
  // countAgain from the latest render.
  const refreshTable = useEffectEvent(() => {
    void table.current?.reloadData()
    countAgain()
  })
  // What subscribe returns becomes the effect's clean-up, so it has to be the function that ends
  // the subscription. The arrow around refreshTable drops whatever arguments an event brings.
  useEffect(() => connectorEvents.subscribe(() => refreshTable()), [])

  // A click on a row and the menu's edit entry both go through here. Adding opens the same editor
  // without an id, and past this hook.
  const edit = useDialogAddress({
    list: 'integrations.connectors',
    editing: 'integrations.connectors.view',
    parameter: 'id',
    open: (id) => connectorHelper.openEditConnectorModal({ id }),
  })
  const add = t('CONNECTORS.ACTIONS.ADD', 'Add connector')
  // Nobody awaits this promise, so a rejection is caught here and doesn't surface as an unhandled
  // one.
  const onAdd = () => void connectorHelper.openEditConnectorModal({}).catch(() => {})
  return (
    <>
      <EditorAction>
        <PageAction icon={Plus} onClick={onAdd}>
          {add}
        </PageAction>
      </EditorAction>
      <ListBar
        {...bar}
        searchPlaceholder={t('CONNECTORS.LIST.SEARCH', 'Search connectors')}
        totalItems={total?.size}
        totalFilteredItems={found}
      />
      <ItemTable
        {...list}
        ref={table}
        aria-label={t('INTEGRATIONS.TABS.CONNECTORS', 'Connectors')}
        columns={getListedConnectorColumns()}
        showHeader
        sortable
        checkBox="none"
        paging={{ type: 'virtual', itemsPerPage: 25 }}
        retrieveItemsAsync={getConnectors}
        onDataLoad={(_, size) => setFound(size)}
        onDataFailure={() => {
          // Otherwise the bar would go on showing the count of the last load that worked.
          setFound(0)
          notificationHelper.showError(
            t('CONNECTORS.ERRORS.LIST', 'An error occurred while retrieving the connectors. Please try again.'),
          )
        }}
        noSearchResultsImage="images/smcta/no-search-results.svg"
        emptyState={
          <EmptyState
            title={t('CONNECTORS.LIST.NONE', 'Nothing comes in from outside yet')}
            text={t('CONNECTORS.LIST.NONE_HINT', 'Connectors bring the news of other services into your channels.')}
            buttonText={add}
            onButtonClick={onAdd}
          />
        }
        onItemClick={({ id }) => edit(id)}
        onActionMenuItemClick={({ id, connector }, action) =>
          void (action === 'edit' ? edit(id) : actOnConnector(connector, action))
        }
      />
    </>
  )
}

/**
 * The channels column is built from the outputs, so they have to be asked for. The map on the
 * service's result works on the whole answer, and the inner one on its items. The size goes on as
 * the total, because the items are only one page.
 */
const getConnectors = (criteria: ListCriteria) =>
  feedConnectorApiService
    .getConnectors(criteriaHelper.withFilters(criteria, { IncludeSources: true, IncludeOutputs: true }))
    .map(({ items, size }) => ({ items: items.map(listConnector), totalItems: size }))

/**
 * Read only when getFilters runs, which is after the module has loaded, so it may stand below the
 * component.
 */
const { ConnectorType, Status } = FeedConnectorEnums

/**
 * The options follow the enums: a new status or type appears here by itself, and takes its label
 * from the naming functions. The names are marked const to keep their literal types.
 */
const getFilters = () => [
  {
    name: 'status' as const,
    label: t('COMMON.LABELS.STATUS', 'Status'),
    items: [
      { value: 'all', label: t('CONNECTORS.FILTERS.ALL_STATUSES', 'All Statuses') },
      ...Object.values(Status).map((value) => ({ value, label: nameConnectorStatus(value) })),
    ],
  },
  {
    name: 'connectorType' as const,
    label: t('COMMON.LABELS.TYPE', 'Type'),
    items: [
      { value: 'all', label: t('CONNECTORS.FILTERS.ALL_TYPES', 'All Types') },
      ...Object.values(ConnectorType).map((value) => ({ value, label: nameConnectorType(value) })),
    ],
  },
]
