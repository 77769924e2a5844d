import { Download, Eye } from 'lucide-react'
import { useState } from 'react'
import { feedConnectorApiService } from '~/data/feed-connectors/feed-connector-api-service'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ListBar } from '~/kit/lists/bar/list-bar'
import { BatchBar } from '~/kit/lists/selection/batch-bar'
import { createSelection, type ListSelection } from '~/kit/lists/selection/list-selection'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListQuery } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import { modalService } from '~/platform/dialogs'
import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { exportLogs } from './export-logs'
import { getPostLogColumns, type PostLogRow, nameLogStatus, processItem } from './log-rows'

const newestFirst: ListQuery = { sortBy: '-createdAt' }

/** Each try of a connector to make a post, and how it went. */
export function ViewConnectorLogs({ connectorId }: { connectorId: string }) {
  const [query, setQuery] = useState(newestFirst)
  const [selection] = useState(createSelection<PostLogRow>)
  const [found, setFound] = useState<number>()
  const { result: summary } = useLoaded(() => feedConnectorApiService.getLogsSummaryByConnectorId(connectorId))
  return (
    <div>
      <ListBar
        value={query}
        onChange={setQuery}
        searchPlaceholder={t('CONNECTORS.LOGS.SEARCH', 'Search logs')}
        filters={[getStatusFilter()]}
        totalItems={summary?.logsCount}
        totalFilteredItems={found}
      />
      <ItemTable
        query={query}
        onSortChange={(sortBy) => setQuery({ ...query, sortBy })}
        onClearSearch={() => setQuery({ sortBy: query.sortBy })}
        aria-label={t('CONNECTORS.LOGS.TITLE', 'Logs')}
        columns={getPostLogColumns()}
        selection={selection}
        checkBox="onhover"
        selectAll="all"
        showHeader
        sortable
        paging={{ type: 'virtual', itemsPerPage: 25 }}
        retrieveItemsAsync={(criteria) =>
          feedConnectorApiService
            .getLogsByConnectorId(connectorId, criteria)
            .map(({ items, size }) => ({ items: items.map(processItem), totalItems: size }))
        }
        onDataLoad={(_, size) => setFound(size)}
        onDataFailure={() => {
          setFound(0)
          notificationHelper.showError(
            t('CONNECTORS.LOGS.NOT_LOADED', 'An error occurred while retrieving the connector logs. Please try again.'),
          )
        }}
        emptyState={<EmptyState text={t('CONNECTORS.LOGS.NONE', 'It hasn’t made any posts yet.')} />}
        onItemClick={openPreview}
        actionMenus={[
          { items: [{ value: 'view', label: t('COMMON.ACTIONS.VIEW', 'View'), icon: Eye }, exportEntry()] },
        ]}
        onActionMenuItemClick={(log, action) => void (action === 'export' ? exportLogs([log]) : openPreview(log))}
      />
      <LogsBatchToolbar selection={selection} />
    </div>
  )
}

const LogsBatchToolbar = ({ selection }: { selection: ListSelection<PostLogRow> }) => (
  <BatchBar selection={selection} entries={[exportEntry()]} onAction={(logs) => void exportLogs(logs)} />
)

const exportEntry = () => ({ value: 'export', label: t('COMMON.ACTIONS.EXPORT', 'Export'), icon: Download })

const openPreview = (item: PostLogRow) => void modalService.ask({ component: 'previewLogModal', resolve: { item } })

const getStatusFilter = () => ({
  name: 'status',
  label: t('COMMON.LABELS.STATUS', 'Status'),
  items: [
    { value: 'all', label: t('CONNECTORS.FILTERS.ALL_STATUSES', 'All Statuses') },
    ...Object.values(FeedConnectorEnums.PostLogStatus).map((value) => ({ value, label: nameLogStatus(value) })),
  ],
})
