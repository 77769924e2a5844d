import { useCurrentStateAndParams } from '@uirouter/react'
import { Plus, Tags } from 'lucide-react'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { channelService } from '~/data/channels/channel-service'
import { pageEvents } from '~/data/pages/page-events'
import type { SpaceOptions } from '~/data/spaces/space'
import { spacesHelper } from '~/data/spaces/spaces-helper'
import { PageAction } from '~/kit/layout/admin-page'
import { useLoaded } from '~/kit/layout/use-loaded'
import { BarButton } from '~/kit/lists/bar/bar-button'
import { ListBar } from '~/kit/lists/bar/list-bar'
import type { GridApi } from '~/kit/lists/grid/grid-options'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableApi } from '~/kit/lists/table/table-options'
import { EditorAction, EditorCount } from '~/parts/editing/editor-page'
import { useFeedLocationFilter } from '~/parts/locations/use-feed-location-filter'
import { useListQuery } from '~/parts/records/use-list-query'
import { ViewSwitch } from '~/parts/records/view-switch'
import { modalService } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import { routerService } from '~/platform/router/router'
import { userPreferencesService } from '~/platform/storage/user-preferences-service'
import { writeCount } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { NoSpaces } from './no-spaces'
import { SpacesOwnerFilter } from './owner-filter'
import { SpaceCard } from './space-card'
import { getSpaceColumns } from './space-columns'
import { getSpaceFilters, getSpaceOrders, ownerFilter } from './space-filters'
import { asSpace, type ListedSpace, toSpaceRow } from './space-record'
import { findSpaceView, type SpaceView } from './space-views'

/** The topics and communities of a location and of all below it. */
export default function SpacesDirectory() {
  const view = findSpaceView(useCurrentStateAndParams().params.type)
  const location = useFeedLocationFilter(['search', 'privacytype', ownerFilter, 'hasLibrary'])
  return <SpaceList key={`${view} ${location.networkId}`} {...location} view={view} />
}

type Props = ReturnType<typeof useFeedLocationFilter> & { view: SpaceView }

function SpaceList({ view, networkId, locationFilter }: Props) {
  const { bar, list } = useListQuery('spaces.directory', getSpaceFilters(), getSpaceOrders())
  const [isGrid, switchView] = useSpaceLook()
  const [found, setFound] = useState<number>()
  const api = useRef<GridApi<ListedSpace> & TableApi<ListedSpace>>(null)
  const retrieve = (criteria: ListCriteria) =>
    channelService.getChannels(
      criteriaHelper.withFilters(criteria, {
        type: kinds[view].join(','),
        IncludeSubnetworkChannels: true,
        networkid: networkId,
      }),
    )
  const { result: total, reload: countAgain } = useLoaded(() => retrieve({ limit: 0 }).map(({ size }) => size))
  useSpaceEvents((goneIds) => {
    goneIds.forEach((id) => api.current?.removeItem(id))
    void api.current?.reloadData()
    countAgain()
  })
  const { result: rights } = useLoaded(spacesHelper.canCreateSpaces)
  const mayCreate = rights && (rights.topics || rights.communities || rights.channels)

  const name = t('SPACES.TITLE', 'Spaces')
  const shared = {
    ...list,
    ref: api,
    'aria-label': name,
    paging: { type: 'virtual' as const, itemsPerPage: 60 },
    noSearchResultsImage: 'images/smcta/no-search-results.svg',
    emptyState: (
      <NoSpaces view={view} onCreate={offersCreation(view, rights) ? () => create(view, networkId) : undefined} />
    ),
    retrieveItemsAsync: (criteria: ListCriteria) =>
      retrieve(criteria).map(({ items, size }) => ({ size, items: items.map((space) => toSpaceRow(space, view)) })),
    onCountChange: setFound,
    onItemClick: ({ record }: ListedSpace) => void spacesHelper.openEditor(asSpace(record)),
  }
  return (
    <>
      {found !== undefined && <EditorCount>{writeCount(found)}</EditorCount>}
      {mayCreate && (
        <EditorAction>
          <PageAction icon={Plus} onClick={() => create('all', networkId)}>
            {t('SPACES.ACTIONS.CREATE', 'Create Space')}
          </PageAction>
        </EditorAction>
      )}
      <ListBar
        {...bar}
        aria-label={name}
        searchPlaceholder={t('SPACES.LABELS.SEARCH', 'Name of a space')}
        locationFilter={locationFilter}
        totalItems={total}
        totalFilteredItems={found}
      >
        <SpacesOwnerFilter value={bar.value} onChange={bar.onChange} />
        {view === 'topics' && rights?.topics && (
          <BarButton icon={Tags} onClick={() => void openCategories(() => void api.current?.reloadData())}>
            {t('SPACES.ACTIONS.CATEGORIES', 'Categories')}
          </BarButton>
        )}
        <ViewSwitch isGrid={isGrid} onChange={switchView} />
      </ListBar>
      {isGrid ? (
        <ItemGrid
          {...shared}
          itemTemplate={SpaceCard}
          itemWidth={160}
          onContextMenuClick={(action, { record }) => act(action, record)}
        />
      ) : (
        <ItemTable
          {...shared}
          columns={getSpaceColumns(view)}
          showHeader
          sortable
          onActionMenuItemClick={({ record }, action) => act(action, record)}
        />
      )}
    </>
  )
}

const { Community, Topic } = FeedEnums.FeedSubType
const kinds = { all: [Topic, Community], communities: [Community], topics: [Topic] }

function act(action: string, record: ListedSpace['record']): void {
  const space = asSpace(record)
  if (action === 'goto') spacesHelper.openSpace(space)
  else if (action === 'edit') void spacesHelper.openEditor(space)
  // People have been told.
  else if (action === 'delete') spacesHelper.deleteSpace(space).catch(() => {})
}

const types = { all: undefined, communities: Community, topics: Topic } satisfies Record<
  SpaceView,
  SpaceOptions['type']
>

/** The list hears of what is new. */
const create = (view: SpaceView, locationId: string | undefined): void =>
  void spacesHelper.openCreateSpaceModal({ type: types[view], locationId }).catch(() => {})

type Rights = Awaited<ReturnType<typeof spacesHelper.canCreateSpaces>>

function offersCreation(view: SpaceView, rights: Rights | undefined): boolean {
  if (!rights) return false
  return view === 'all' ? rights.topics || rights.communities || rights.channels : rights[view]
}

async function openCategories(onSaved: () => void): Promise<void> {
  const isSaved = await modalService.ask({
    component: 'manageTopicCategories',
    size: 'manage-topic-categories',
    resolve: {},
  })
  if (isSaved) onSaved()
}

const lookKey = 'spaces.directory.view'

/** As cards or as rows: as the address says, or as people chose last. */
function useSpaceLook(): [isGrid: boolean, change: (isGrid: boolean) => void] {
  const { view } = useCurrentStateAndParams().params
  const look = view ?? userPreferencesService.getPreference(lookKey)
  return [
    look !== 'list',
    (isGrid) => {
      const next = isGrid ? 'grid' : 'list'
      userPreferencesService.setPreference(lookKey, next)
      void routerService.changeParameters({ view: next }, 'replace')
    },
  ]
}

/** Hears of spaces that came, went or changed. */
function useSpaceEvents(onChange: (goneIds: readonly string[]) => void): void {
  const report = useEffectEvent(onChange)
  useEffect(() => {
    const { TopicDelete, TopicUpdate } = ConsoleEventEnums.Pages
    return pageEvents.subscribe(({ type, state, items }) => {
      if (state !== 'success') return
      if (type === TopicDelete) report(items.map(({ id }) => id))
      else if (type === TopicUpdate) report([])
    })
  }, [])
}
