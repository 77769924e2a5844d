import { observer } from 'mobx-react-lite'
import { type ReactNode, useRef, useState } from 'react'
import { mapsLocationListHelper } from '~/data/locations/location-list'
import { useLoaded } from '~/kit/layout/use-loaded'
import { useScrollPlace } from '~/kit/layout/use-scroll-place'
import { ListBar } from '~/kit/lists/bar/list-bar'
import type { GridApi } from '~/kit/lists/grid/grid-options'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { BatchBar } from '~/kit/lists/selection/batch-bar'
import { createSelection, type ListSelection } from '~/kit/lists/selection/list-selection'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria, RecordId } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableApi } from '~/kit/lists/table/table-options'
import type { NetworkNode } from '~/parts/locations/arrange-networks'
import type { NetworkTreeStore } from '~/parts/locations/network-tree-store'
import { useListQuery } from '~/parts/records/use-list-query'
import { ViewSwitch } from '~/parts/records/view-switch'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { MapEnums } from '~/platform/enums/map-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { sessionService } from '~/platform/session/session-service'
import { userPreferencesService } from '~/platform/storage/user-preferences-service'
import { t } from '~/platform/texts/texts'
import { openListed } from '../open-place'
import { useMapEvents } from '../use-map-events'
import { isFloor } from './listed-place'
import { actOnPlaces } from './location-actions'
import { getLocationColumns, PlaceInGrid } from './location-cells'
import { getLocationContextMenu } from './location-menu'
import { nameLocationSearch, filterByLocationType, getLocationOrders, inServerWords } from './location-queries'
import { type ListedLocation, toLocationRow } from './location-rows'

interface Props {
  /** The location whose places these are, or one of the entries above the tree. */
  network: NetworkNode
  /** Knows what lies where. */
  tree: NetworkTreeStore['tree']
  onCount(count: number): void
  /** What to do where nothing is yet. */
  emptyAction?: ReactNode
  /** Further buttons of the bar. */
  children?: ReactNode
}

/** What lies in a location, as cards or as rows. It follows what happens to locations and floors. */
export function MapsLocationList({ network, tree, onCount, emptyAction, children }: Props) {
  const isBuilding = network.type === RAZEnums.NetworkType.Building
  const isEverywhere = network.id === MapEnums.LocationTreeNode.AllLocations
  const [selection] = useState(() => createSelection({ isCovered: selectSubLocations(tree) }))
  const [isGrid, setIsGrid] = useState(userPreferencesService.getPreference(gridKey) !== false)
  const [found, setFound] = useState<number>()
  const parent = { ...network, rootId: String(sessionService.getUserSession().currentNetworkId) }
  const content = useRef<HTMLDivElement>(null)
  useScrollPlace(content)
  const api = useRef<GridApi<ListedLocation> & TableApi<ListedLocation>>(null)
  const total = useLoaded(
    () => mapsLocationListHelper.getTotalLocationCount(parent),
    (count) => count !== undefined && onCount(count),
  )
  useMapEvents(({ type, state }) => {
    // A new location opens by itself.
    if (state !== 'success' || type === ConsoleEventEnums.Maps.NetworkCreate) return
    selection.clear()
    void api.current?.reloadData()
    total.reload()
  })

  const { bar, list } = useListQuery('map.location', [filterByLocationType(network)], getLocationOrders(isBuilding))
  const viewModeClick = (isNowGrid: boolean) => {
    userPreferencesService.setPreference(gridKey, isNowGrid)
    selection.clear()
    setIsGrid(isNowGrid)
  }
  const act = async (action: string, rows: readonly ListedLocation[]) => {
    const findBelow = (id: string) => listBelow(tree.arranged?.lookup.get(id))
    const places = rows.map(({ record }) => record)
    const unchanged = await actOnPlaces(action, places, isEverywhere ? findBelow : undefined)
    selection.clear()
    // For another try.
    selection.tick(
      rows.filter(({ id }) => unchanged.includes(id)),
      true,
    )
  }

  const name = isBuilding ? t('MAPS.LABELS.FLOORS', 'Floors') : t('MAPS.LABELS.LOCATIONS', 'Locations')
  const shared = {
    ...list,
    ref: api,
    selection,
    'aria-label': name,
    paging: { type: 'virtual' as const, itemsPerPage: 60 },
    noSearchResultsImage: 'images/smcta/no-search-results.svg',
    emptyState: <NothingHere isBuilding={isBuilding}>{emptyAction}</NothingHere>,
    retrieveItemsAsync: (criteria: ListCriteria) =>
      mapsLocationListHelper
        .getLocations(parent, inServerWords(criteria))
        .map(({ items, totalItems }) => ({ totalItems, items: items.map(toLocationRow) })),
    onDataLoad: (_: unknown, count: number) => setFound(count),
    onItemClick: ({ record }: ListedLocation) => openListed(record),
  }
  return (
    <div ref={content}>
      <ListBar
        {...bar}
        aria-label={name}
        searchPlaceholder={nameLocationSearch(network)}
        totalItems={total.result}
        totalFilteredItems={found}
      >
        {children}
        <ViewSwitch isGrid={isGrid} onChange={viewModeClick} />
      </ListBar>
      {isGrid ? (
        <ItemGrid
          {...shared}
          itemTemplate={PlaceInGrid}
          itemWidth={160}
          checkBox="onhover"
          onContextMenuClick={(action, row) => void act(action, [row])}
        />
      ) : (
        <ItemTable
          {...shared}
          columns={getLocationColumns(isBuilding)}
          checkBox="always"
          selectAll="all"
          showHeader
          sortable
          onActionMenuItemClick={(row, action) => void act(action, [row])}
        />
      )}
      <MapsLocationBatchToolbar selection={selection} onAction={(rows, action) => void act(action, rows)} />
    </div>
  )
}

/** What lies below a ticked location goes with it, as far as the list shows it. */
const selectSubLocations =
  (tree: NetworkTreeStore['tree']) =>
  ({ record }: ListedLocation, isTicked: (id: RecordId) => boolean): boolean => {
    if (isFloor(record)) return false
    const findParent = (id: string) => tree.arranged?.lookup.get(id)?.parentId
    for (let id = record.parentId; id; id = findParent(id)) if (isTicked(id)) return true
    return false
  }

const listBelow = ({ subNetworks }: Partial<NetworkNode> = {}): NetworkNode[] =>
  (subNetworks ?? []).flatMap((node) => [node, ...listBelow(node)])

/** By itself, so that the list isn't drawn again with every tick. */
const MapsLocationBatchToolbar = observer(function MapsLocationBatchToolbar({
  selection,
  onAction,
}: {
  selection: ListSelection<ListedLocation>
  onAction(rows: readonly ListedLocation[], action: string): void
}) {
  const entries = getLocationContextMenu(selection.getItems().map(({ record }) => record))
  return <BatchBar selection={selection} entries={entries} onAction={onAction} />
})

const NothingHere = ({ isBuilding, children }: { isBuilding: boolean; children: ReactNode }) => (
  <EmptyState
    title={
      isBuilding ? t('MAPS.EMPTY.FLOORS', 'No floors here yet') : t('MAPS.EMPTY.LOCATIONS', 'No locations here yet')
    }
    text={
      isBuilding
        ? t('MAPS.EMPTY.FLOORS_TEXT', 'A picture of its plan makes a floor. Then you can draw its rooms and desks.')
        : t('MAPS.EMPTY.LOCATIONS_TEXT', 'Buildings and other locations that lie here are listed here.')
    }
  >
    {children}
  </EmptyState>
)

const gridKey = 'maps.location.gridView'
