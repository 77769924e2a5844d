import type { BroadcastHistoryItem } from '~/data/broadcasts/broadcast-list-item'
import { broadcastsApiService } from '~/data/broadcasts/broadcasts-api-service'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import { stack } from '~/kit/styles/arranging.css'
import { text } from '~/kit/styles/text.css'
import { modalService } from '~/platform/dialogs'
import { criteriaHelper } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'
import { daterange, datetime } from '~/platform/time/format'

/** Each time that a broadcast was sent, the latest first. Each opens as it was then. */
export function BroadcastRuns({ broadcastId }: { broadcastId: string }) {
  const label = t('BROADCASTS.HISTORY.TITLE', 'When it ran')
  return (
    <section className={stack}>
      <h3 className={text.heading4}>{label}</h3>
      <ItemTable<BroadcastHistoryItem>
        aria-label={label}
        columns={columns}
        paging={{ itemsPerPage: 20, type: 'ondemand' }}
        emptyState={<EmptyState text={t('BROADCASTS.HISTORY.NEVER', 'It hasn’t run yet.')} />}
        retrieveItemsAsync={(criteria) =>
          broadcastsApiService.getBroadcastsHistory(
            criteriaHelper.withFilters({ ...criteria, sortBy: '-activatedAt' }, { broadcastid: broadcastId }),
          )
        }
        onItemClick={(run) =>
          void modalService.ask({ component: 'editBroadcast', size: 'edit-broadcast', resolve: { model: run } })
        }
      />
    </section>
  )
}

const columns: readonly TableColumn<BroadcastHistoryItem>[] = [
  { name: 'activatedAt', template: ({ item }) => writeRunTime(item), width: '3fr' },
  { name: 'title', template: ({ item }) => <bdi>{item.title ?? item.content?.title}</bdi>, width: '3fr' },
  { name: 'activatedBy', cellClass: 'hide-column-sm', width: '2fr' },
]

const writeRunTime = ({ activatedAt, deactivatedAt }: BroadcastHistoryItem) =>
  deactivatedAt
    ? daterange(activatedAt, deactivatedAt)
    : t('BROADCASTS.HISTORY.SINCE', 'Since {{start}}', { start: datetime(activatedAt) })
