import { Download } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { AnalyticsQueryCriteria, InsightEvents } from '~/data/insights/insight-query'
import { insightsClient } from '~/data/insights/insights-client'
import { postClient } from '~/data/posts/post-client'
import { Button } from '~/kit/buttons/button'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import { Menu } from '~/kit/overlays/menu'
import { knownFeeds } from '~/parts/feeds/known-feeds'
import { titleOfPost } from '~/parts/posts/post-words'
import { createNamedRecords } from '~/parts/records/named-records'
import { criteriaHelper } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'
import { notificationHelper } from '~/platform/toasts'
import { type AnalyticsColumn, type ReaderEventRow, toReaderRow } from './event-columns'
import { runAnalyticsExport, type AnalyticsExportFormat } from './analytics-export'
import { InsightCard } from './insight-card'
import type { FeedPost } from '~/data/posts/post'

interface Props {
  events: InsightEvents & { columns: readonly AnalyticsColumn[] }
  criteria: AnalyticsQueryCriteria
}

/** Who did what, and when. */
export function EventTable({ events: { columns, ...counted }, criteria: { endDate, ...criteria } }: Props) {
  // All of a post's events are about that one.
  const events = { ...counted, columns: columns.filter(({ dataType }) => !(dataType === 'Post' && criteria.postIds)) }
  // Events keep coming while people read: without an end, each page would begin with some of the one before.
  const [now] = useState(() => new Date())
  const until = { ...criteria, endDate: endDate < now ? endDate : now }
  const [sortBy, setSortBy] = useState('-timestamp')
  const title = t('EMPLOYEEAPP.ANALYTICS.EVENTS.TITLE', 'Who, and when')

  const retrieveItemsAsync = async ({ start = 0, limit = 50 }: ListCriteria) => {
    const { items, size } = await insightsClient.getEvents(events, until, { start, limit, sort: sortBy })
    const rows = items.map((event) => toReaderRow(event, events.columns))
    await readPostNames(rows)
    return { items: rows, size }
  }
  return (
    <InsightCard title={title} action={<ExportButton events={events} criteria={until} />}>
      <ItemTable<ReaderEventRow>
        aria-label={title}
        columns={[...getCommonColumns(), ...events.columns.map(toTableColumn)]}
        showHeader
        sortable
        query={{ sortBy }}
        onSortChange={setSortBy}
        paging={{ type: 'virtual', itemsPerPage: 50 }}
        retrieveItemsAsync={retrieveItemsAsync}
        emptyState={<EmptyState title={t('ANALYTICS.EVENTS.NONE', 'No events in this time')} />}
      />
    </InsightCard>
  )
}

const getCommonColumns = (): TableColumn<ReaderEventRow>[] => [
  {
    name: 'user',
    label: t('EMPLOYEEAPP.ANALYTICS.LABELS.PERSON', 'Person'),
    sortable: false,
    template: ({ item }) => <bdi>{item.user.name ?? t('COMMON.LABELS.UNKNOWN_NAME', 'Not there anymore')}</bdi>,
  },
  {
    name: 'timestamp',
    label: t('COMMON.LABELS.DATE', 'Date'),
    template: ({ item }) => datetime(item.timestamp),
  },
]

const toTableColumn = ({ propertyName, name, dataType }: AnalyticsColumn): TableColumn<ReaderEventRow> => ({
  name: propertyName,
  label: name(),
  sortable: false,
  template({ item }) {
    const value = Reflect.get(item, propertyName)
    if (dataType === 'Post') return <Names of={knownPosts} ids={value ? [String(value)] : []} />
    if (dataType === 'FeedList') return <Names of={knownFeeds} ids={Array.isArray(value) ? value.map(String) : []} />
    return <bdi>{String(value ?? '')}</bdi>
  },
})

const Names = observer(function Names({ of: known, ids }: { of: Pick<typeof knownPosts, 'useNamed'>; ids: string[] }) {
  return (
    <bdi>
      {known
        .useNamed(ids)
        .map(({ name }) => name)
        .join(', ')}
    </bdi>
  )
})

const asNamed = (post: FeedPost) => ({ id: post.id, name: titleOfPost(post) })
const knownPosts = createNamedRecords((id) => postClient.getPost(id).map(asNamed))

/** All of a page at once. */
async function readPostNames(rows: readonly ReaderEventRow[]): Promise<void> {
  const postIds = [...new Set(rows.flatMap((row) => String(Reflect.get(row, 'postId') ?? '') || []))]
  if (postIds.length === 0) return
  const { items } = await postClient.getPosts(criteriaHelper.withFilters({ limit: postIds.length }, { postIds }))
  knownPosts.keep(items.map(asNamed))
}

function ExportButton({ events, criteria }: Props) {
  const [isRunning, setIsRunning] = useState(false)
  const run = async (format: AnalyticsExportFormat) => {
    setIsRunning(true)
    try {
      const count = await runAnalyticsExport(events, criteria, format)
      if (count === 0) notificationHelper.showInfo(t('ANALYTICS.EXPORT.NOTHING', 'There is nothing to export.'))
    } catch {
      notificationHelper.showError(t('ANALYTICS.EXPORT.FAILED', 'An error occurred while exporting analytics.'))
    }
    setIsRunning(false)
  }
  return (
    <Menu
      title={t('COMMON.ACTIONS.EXPORT', 'Export')}
      align="end"
      items={[
        { value: 'CSV', label: 'CSV' },
        { value: 'XLSX', label: 'Excel' },
        { value: 'JSON', label: 'JSON' },
      ]}
      onAction={(format) => void run(format as AnalyticsExportFormat)}
    >
      <Button category="secondary" size="small" icon={Download} loading={isRunning} dropdown>
        {t('COMMON.ACTIONS.EXPORT', 'Export')}
      </Button>
    </Menu>
  )
}
