import { useCurrentStateAndParams } from '@uirouter/react'
import { FilePlus, FileText, Plus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useRef, useState } from 'react'
import { topicApiService } from '~/data/feeds/topic-api-service'
import { pageApiService } from '~/data/pages/page-api-service'
import { pagesHelper } from '~/data/pages/pages-helper'
import { getBatchPageMenu, getPageContextMenu, hasManyLanguages, mayFilePages } from '~/data/pages/pages-menu'
import { hasPostingPlace } from '~/data/posts/posting-places'
import { AdminPage, PageAction } from '~/kit/layout/admin-page'
import { useLoaded } from '~/kit/layout/use-loaded'
import { BatchBar } from '~/kit/lists/selection/batch-bar'
import type { ListSelection } from '~/kit/lists/selection/list-selection'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableApi } from '~/kit/lists/table/table-options'
import { Menu } from '~/kit/overlays/menu'
import { useFeedLocationFilter } from '~/parts/locations/use-feed-location-filter'
import { useUntickingOfChanged } from '~/parts/posts/actions/chosen-posts'
import { useFollowedPosts } from '~/parts/posts/actions/use-followed-posts'
import { type FilterKind, postFilters, renameFilters } from '~/parts/posts/filters/filter-values'
import { PostListBar } from '~/parts/posts/filters/post-list-bar'
import { useListQuery } from '~/parts/records/use-list-query'
import { useListSelection } from '~/parts/records/use-list-selection'
import { LoadFailure } from '~/parts/screens/load-failure'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { isGuid } from '~/platform/guids'
import { criteriaHelper } from '~/platform/requests/criteria'
import { writeCount } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { actOnPages, addPages } from './page-actions'
import { getPageColumns, type ListedPage, toPageRow } from './page-columns'
import { findPageView, type PageStateView, pageViews } from './page-views'
import { PagesFrame } from './pages-frame'

/** Pages in one state or in all, or those of a topic. */
export default function PagesPages() {
  const { id, name } = useCurrentStateAndParams().params
  if (isGuid(id)) return <PagesOfTopic key={id} id={id} name={name} />
  const view = findPageView(id)
  return <PagesTable key={view} place={{ section: 'pages', id: view }} view={view} title={pageViews[view].title()} />
}

/** An address may hold its name, too. */
function PagesOfTopic({ id, name: known }: { id: string; name?: string }) {
  const {
    result: name,
    hasFailed,
    reload,
  } = useLoaded(async () => known || topicApiService.getTopic(id).map((topic) => topic.name))
  const title = name ?? t('COMMON.RESOURCES.TOPIC', 'Topic')
  if (!hasFailed) {
    return <PagesTable place={{ section: 'currentTopic', id }} view="all" topic={{ id, name: title }} title={title} />
  }
  return (
    <AdminPage title={title}>
      <LoadFailure text={t('PAGES.ERRORS.TOPIC', 'Error getting the topic. Please try again.')} onTryAgain={reload} />
    </AdminPage>
  )
}

interface Props {
  place: { section: 'pages' | 'currentTopic'; id: string }
  view: PageStateView
  title: string
  /** Whose pages they are. */
  topic?: { id: string; name: string }
}

const kindsInTopic: readonly FilterKind[] = ['authors', 'languages', 'modified', 'created', 'published']
const allKinds: readonly FilterKind[] = ['topics', ...kindsInTopic]

function PagesTable({ place, view, title, topic }: Props) {
  const kinds = topic ? kindsInTopic : allKinds
  const { networkId, locationFilter } = useFeedLocationFilter(['search', ...postFilters(kinds).map(({ name }) => name)])
  const { bar, list } = useListQuery('pages.directory.pages', postFilters(kinds), getOrders())
  const filters = { ...bar, kinds }
  const [found, setFound] = useState<number>()
  const table = useRef<TableApi<ListedPage>>(null)
  const selection = useListSelection<ListedPage>(list.query, networkId)
  useUntickingOfChanged(selection)
  const { publishStatus, noneText } = pageViews[view]
  const topicId = topic?.id
  useFollowedPosts(table, async (id) => {
    const page = await pageApiService.getPage(id)
    const isHere = topicId
      ? page.feeds.some(({ feedId }) => feedId === topicId)
      : !publishStatus || page.publishStatus === publishStatus
    return isHere ? toPageRow(page, topicId) : undefined
  })
  return (
    <PagesFrame
      place={place}
      filters={filters}
      title={title}
      count={found === undefined ? undefined : writeCount(found)}
      action={view === 'expired' ? undefined : <CreateButton topic={topic} />}
    >
      <PostListBar
        {...filters}
        searchPlaceholder={t('PAGES.LABELS.SEARCH', 'Words of a page')}
        locationFilter={topic ? undefined : locationFilter}
      />
      <ItemTable
        {...list}
        key={networkId}
        ref={table}
        aria-label={title}
        selection={selection}
        columns={getPageColumns()}
        checkBox="onhover"
        selectAll="all"
        showHeader
        sortable
        paging={{ type: 'virtual', itemsPerPage: 20 }}
        noSearchResultsImage="images/smcta/no-search-results.svg"
        emptyState={
          <EmptyState
            imageSrc="images/smcta/no-content.svg"
            title={topic ? t('PAGES.EMPTY.TOPIC', 'There are no pages associated with this topic') : noneText()}
          />
        }
        retrieveItemsAsync={(criteria: ListCriteria) =>
          pageApiService
            .getPages(
              criteriaHelper.withFilters(renameFilters(criteria, { authorIds: 'authorId', feedIds: 'topicIds' }), {
                topicIds: topicId,
                locationids: topic ? undefined : networkId,
                publishStatus,
                includeNotPublishedVariations: hasManyLanguages() || undefined,
              }),
            )
            .map(({ items, size }) => ({ size, items: items.map((page) => toPageRow(page, topicId)) }))
        }
        onCountChange={setFound}
        onItemClick={({ page }) => void actOnPages('edit', [page])}
        onActionMenuItemClick={({ page }, action) => {
          const entry = getPageContextMenu(page, { topicId }).find(({ value }) => value === action)
          if (entry) void actOnPages(entry.value, [page], topicId)
        }}
      />
      <BatchPagesToolbar selection={selection} topicId={topicId} />
    </PagesFrame>
  )
}

/** By itself, so that the list isn't drawn again with every tick. */
const BatchPagesToolbar = observer(function BatchPagesToolbar({
  selection,
  topicId,
}: {
  selection: ListSelection<ListedPage>
  topicId: string | undefined
}) {
  const [isBusy, setIsBusy] = useState(false)
  const pages = selection.getItems().map(({ page }) => page)
  const entries = getBatchPageMenu(pages, topicId)
  return (
    <BatchBar
      selection={selection}
      isBusy={isBusy}
      entries={entries}
      onAction={async (_, action) => {
        const entry = entries.find(({ value }) => value === action)
        if (!entry) return
        setIsBusy(true)
        await actOnPages(entry.value, pages, topicId).finally(() => setIsBusy(false))
      }}
    />
  )
})

/** For those who have a place for a new page. */
function CreateButton({ topic }: Pick<Props, 'topic'>) {
  const { result: mayCreate } = useLoaded(async () =>
    topic ? mayFilePages(topic.id) : hasPostingPlace({ postTypes: [FeedEnums.PostType.Page] }),
  )
  if (!mayCreate) return null
  const create = () => void pagesHelper.openCreateOrEditPage({ topic })
  const title = t('PAGES.EDIT.CREATE', 'Create page')
  if (!topic) {
    return (
      <PageAction icon={Plus} onClick={create}>
        {title}
      </PageAction>
    )
  }
  const label = t('PAGES.ADD.TITLE', 'Add pages')
  return (
    <Menu
      align="end"
      title={label}
      items={[
        { value: 'create', label: title, icon: FilePlus },
        { value: 'add', label: t('PAGES.ADD.EXISTING', 'Add existing pages'), icon: FileText },
      ]}
      onAction={(way) => (way === 'add' ? void addPages(topic.id) : create())}
    >
      <PageAction icon={Plus}>{label}</PageAction>
    </Menu>
  )
}

const getOrders = () => [
  { value: '-updatedAt', label: t('POSTS.ORDERS.LATEST', 'Changed last') },
  { value: 'name', label: t('PAGES.ORDERS.NAME', 'Name, A to Z') },
  { value: '-name', label: t('PAGES.ORDERS.NAME_REVERSED', 'Name, Z to A') },
]
