import { useCurrentStateAndParams } from '@uirouter/react'
import { Plus, Tags } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { Topic } from '~/data/feeds/topic'
import { topicApiService } from '~/data/feeds/topic-api-service'
import { pagesHelper } from '~/data/pages/pages-helper'
import { getTopicContextMenu } from '~/data/pages/pages-menu'
import { spacesHelper } from '~/data/spaces/spaces-helper'
import { PageAction } from '~/kit/layout/admin-page'
import { useLoaded } from '~/kit/layout/use-loaded'
import { BarButton } from '~/kit/lists/bar/bar-button'
import type { GridApi } from '~/kit/lists/grid/grid-options'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { BatchBar } from '~/kit/lists/selection/batch-bar'
import type { ListSelection } from '~/kit/lists/selection/list-selection'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { useFeedLocationFilter } from '~/parts/locations/use-feed-location-filter'
import { type FilterKind, postFilters, renameFilters } from '~/parts/posts/filters/filter-values'
import { PostListBar } from '~/parts/posts/filters/post-list-bar'
import { useListQuery } from '~/parts/records/use-list-query'
import { useListSelection } from '~/parts/records/use-list-selection'
import { modalService } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { changeEach, reportBatch } from '~/platform/requests/batch-result'
import { criteriaHelper } from '~/platform/requests/criteria'
import { routerService } from '~/platform/router/router'
import { writeCount } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { PagesFrame } from './pages-frame'
import { type ListedTopic, PagesCardTopic } from './topic-card'

/** All topics of a location and of those below it, where the organisation has no spaces. */
export default function PagesTopics() {
  const view = findTopicView(useCurrentStateAndParams().params.id)
  return <TopicList key={view} view={view} />
}

type TopicView = keyof typeof topicViews

const kinds: readonly FilterKind[] = ['authors', 'modified', 'created']

function TopicList({ view }: { view: TopicView }) {
  const { networkId, locationFilter } = useFeedLocationFilter(['search', ...postFilters(kinds).map(({ name }) => name)])
  const { bar, list } = useListQuery('pages.directory.topics', postFilters(kinds), pagesHelper.getTopicsSortOptions())
  const filters = { ...bar, kinds }
  const [found, setFound] = useState<number>()
  const grid = useRef<GridApi<ListedTopic>>(null)
  const selection = useListSelection<ListedTopic>(list.query, networkId)
  useTopicEvents((goneIds) => {
    goneIds.forEach((id) => {
      selection.forget(id)
      grid.current?.removeItem(id)
    })
    if (goneIds.length === 0) void grid.current?.reloadData()
  })
  const { result: rights } = useLoaded(spacesHelper.canCreateSpaces)
  // The list hears of a new one.
  const create = () => void spacesHelper.openCreateSpaceModal({ type: 'Topic', locationId: networkId }).catch(() => {})
  const { title, isPublished, noneText } = topicViews[view]
  const createLabel = t('SPACES.ACTIONS.CREATE_TOPIC', 'Create Topic')
  return (
    <PagesFrame
      place={{ section: 'topics', id: view }}
      filters={filters}
      title={title()}
      count={found === undefined ? undefined : writeCount(found)}
      action={
        rights?.topics && (
          <PageAction icon={Plus} onClick={create}>
            {createLabel}
          </PageAction>
        )
      }
    >
      <PostListBar
        {...filters}
        searchPlaceholder={t('PAGES.TOPICS.SEARCH', 'Name of a topic')}
        locationFilter={locationFilter}
      >
        {permissionHelper.isChannelManagerAdmin() && (
          <BarButton icon={Tags} onClick={() => void openCategories()}>
            {t('SPACES.ACTIONS.CATEGORIES', 'Categories')}
          </BarButton>
        )}
      </PostListBar>
      <ItemGrid
        {...list}
        key={networkId}
        ref={grid}
        aria-label={title()}
        selection={selection}
        checkBox="onhover"
        itemTemplate={PagesCardTopic}
        itemWidth={160}
        paging={{ type: 'virtual', itemsPerPage: 60 }}
        noSearchResultsImage="images/smcta/no-search-results.svg"
        emptyState={
          <EmptyState
            imageSrc="images/lgcta/topics-cta.svg"
            title={noneText()}
            buttonText={rights?.topics ? createLabel : undefined}
            onButtonClick={rights?.topics ? create : undefined}
          />
        }
        retrieveItemsAsync={(criteria: ListCriteria) =>
          topicApiService
            .getTopics(toTopicCriteria(criteria, { networkid: networkId, isPublished }))
            .map(({ items, size }) => ({ size, items: items.map(toTopicCard) }))
        }
        onCountChange={setFound}
        onItemClick={({ topic }) => act('edit', topic)}
        onContextMenuClick={(action, { topic }) => act(action, topic)}
      />
      <ChosenTopics selection={selection} />
    </PagesFrame>
  )
}

const topicViews = {
  all: {
    title: () => t('PAGES.VIEWS.ALL_TOPICS', 'All Topics'),
    isPublished: undefined,
    noneText: () => t('PAGES.EMPTY.TOPICS', 'You have no topics setup'),
  },
  published: {
    title: () => t('PAGES.VIEWS.PUBLISHED_TOPICS', 'Published Topics'),
    isPublished: true,
    noneText: () => t('PAGES.EMPTY.PUBLISHED_TOPICS', 'You have no published topics'),
  },
  unpublished: {
    title: () => t('PAGES.VIEWS.UNPUBLISHED_TOPICS', 'Unpublished Topics'),
    isPublished: false,
    noneText: () => t('PAGES.EMPTY.UNPUBLISHED_TOPICS', 'You have no unpublished topics'),
  },
}

/** Every other word in an address stands for all topics. */
const findTopicView = (word: string | undefined): TopicView =>
  word && word in topicViews ? (word as TopicView) : 'all'

/** The service of topics has names of its own for what people look for. */
const toTopicCriteria = ({ keywords, ...criteria }: ListCriteria, place: Record<string, unknown>) =>
  criteriaHelper.withFilters(renameFilters(criteria, { authorIds: 'createdBy' }), {
    ...place,
    includesubnetworktopics: true,
    keyword: keywords || undefined,
  })

const toTopicCard = (topic: Topic): ListedTopic => ({
  id: topic.id,
  name: topic.name,
  topic,
  contextMenu: getTopicContextMenu(topic),
})

function act(action: string, topic: Topic): void {
  if (action === 'edit') void routerService.navigate('pages.topics', { id: topic.id })
  // People have been told.
  else if (action === 'delete') pagesHelper.deleteTopic(topic).catch(() => {})
}

const openCategories = () =>
  modalService.ask({ component: 'manageTopicCategories', size: 'manage-topic-categories', resolve: {} })

/** Hears of topics that are gone, and of others that came or changed. */
function useTopicEvents(onChange: (goneIds: readonly string[]) => void): void {
  const report = useEffectEvent(onChange)
  useEffect(() => {
    const { TopicDelete, TopicUpdate } = ConsoleEventEnums.Pages
    return pagesHelper.subscribe(({ type, state, items }) => {
      if (state !== 'success') return
      if (type === TopicDelete) report(items.map(({ id }) => id))
      else if (type === TopicUpdate) report([])
    })
  }, [])
}

/** By itself, so that the list isn't drawn again with every tick. */
const ChosenTopics = observer(function ChosenTopics({ selection }: { selection: ListSelection<ListedTopic> }) {
  const [isBusy, setIsBusy] = useState(false)
  const topics = selection.getItems().map(({ topic }) => topic)
  const mayDelete = topics.every(({ permission }) => permissionHelper.canDelete(permission))
  const deleteAll = async () => {
    setIsBusy(true)
    await deleteTopics(topics).finally(() => setIsBusy(false))
  }
  return (
    <BatchBar
      selection={selection}
      isBusy={isBusy}
      entries={
        mayDelete
          ? [{ value: 'delete', label: t('COMMON.ACTIONS.DELETE', 'Delete'), icon: 'icon-trash', isNegative: true }]
          : []
      }
      onAction={() => void deleteAll()}
    />
  )
})

/** Those that the server refuses stay ticked. */
async function deleteTopics(topics: readonly Topic[]): Promise<void> {
  const [first, ...others] = topics
  if (first && others.length === 0) {
    await pagesHelper.deleteTopic(first).catch(() => {})
    return
  }
  const isSure = await modalService.confirm({
    title: t('PAGES.TOPICS.DELETE_TITLE', 'Delete Confirmation'),
    content: t('PAGES.TOPICS.DELETE_TEXT', 'You are about to delete {{count}} topics. Do you wish to proceed?', {
      count: topics.length,
    }),
    confirmLabel: t('COMMON.ACTIONS.DELETE', 'Delete'),
    isDestructive: true,
  })
  if (!isSure) return
  const refused = await changeEach(topics, ({ id }) => topicApiService.deleteTopic(id))
  const goneTopics = topics.filter(({ id }) => !refused.some((one) => one.id === id))
  pagesHelper.fireEvent({ type: ConsoleEventEnums.Pages.TopicDelete, state: 'success', items: goneTopics })
  reportBatch(refused, topics, t('PAGES.TOPICS.DELETED', 'The topics are deleted.'))
}
