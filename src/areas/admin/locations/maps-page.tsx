import { useCurrentStateAndParams } from '@uirouter/react'
import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState } from 'react'
import type { Building } from '~/data/maps/building'
import { buildingClient } from '~/data/maps/building-client'
import { AdminPage } from '~/kit/layout/admin-page'
import { PageColumns } from '~/kit/layout/page-parts'
import { ScreenView } from '~/kit/layout/screen-view'
import { useLoaded } from '~/kit/layout/use-loaded'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { ListBar } from '~/kit/lists/bar/list-bar'
import { PanelFilter } from '~/kit/lists/bar/panel-filter'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { type Breadcrumb, Breadcrumbs } from '~/kit/navigation/breadcrumbs'
import { mediaQueries } from '~/kit/styles/tokens'
import type { NetworkNode } from '~/parts/locations/arrange-networks'
import { locationIcon } from '~/parts/locations/location-icon'
import type { NetworkTreeStore } from '~/parts/locations/network-tree-store'
import * as styles from '~/parts/locations/tree-beside-list.css'
import { ViewSwitch } from '~/parts/records/view-switch'
import { LoadFailure } from '~/parts/screens/load-failure'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { MapEnums } from '~/platform/enums/map-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { emptyGuid } from '~/platform/guids'
import { serviceUtils } from '~/platform/requests/service-utils'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { routerService } from '~/platform/router/router'
import { sessionService } from '~/platform/session/session-service'
import { itemCount } from '~/platform/texts/item-count'
import { writeCount } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { BuildingsContext, PlaceInGrid } from './list/location-cells'
import { MapsLocationList } from './list/location-list'
import { filterByLocationType, getLocationOrders, nameLocationSearch } from './list/location-queries'
import { MapNetworkTree } from './map-network-tree'
import { AddFloorButton, NewPlace } from './new-place'
import { findEntries, useLocationsTree } from './use-locations-tree'
import { useMapEvents } from './use-map-events'
import { useNewFloor } from './use-new-floor'

/** Locations, their floors, and how plans look. */
export default function MapsPage() {
  const { state } = useCurrentStateAndParams()
  useFailureToasts(state.name === 'map.location.floor')
  return state.name === 'map.theme' ? <ScreenView /> : <LocationsPage />
}

const LocationsPage = observer(function LocationsPage() {
  const { store, network, currentId } = useShownLocation()
  const { arranged, hasFailed } = store.tree
  const buildings = useBuildings()
  const { isAdding, addFloor } = useNewFloor()
  const [counted, setCounted] = useState<{ id: string; count: number }>()

  const hasRoom = useMediaQuery(mediaQueries.tabletLandscape)
  // What stands above the tree holds nothing itself.
  const parent = network?.type ? network : (arranged?.lookup.get(currentId) ?? { id: currentId })
  const creation = { parent, isAddingFloor: isAdding, onAddFloor: (id: string) => void addFloor(id) }
  const drawTree = (close?: () => void) => <MapNetworkTree store={store} onSelect={close} />
  return (
    <>
      <AdminPage
        title={t('MAPS.LABELS.LOCATIONS', 'Locations')}
        count={counted && counted.id === network?.id ? countIn(network, counted.count) : undefined}
        action={arranged && <NewPlace {...creation} />}
      >
        {hasFailed && !arranged ? (
          <LoadFailure
            title={t('MAPS.ERRORS.TREE', 'The locations didn’t load')}
            text={t('MAPS.ERRORS.TREE_TEXT', 'Error loading your location tree.')}
            onTryAgain={() => void store.load()}
          />
        ) : (
          <div className={styles.columns}>
            <PageColumns sideAt="start" side={hasRoom && <div className={styles.sidebar}>{drawTree()}</div>}>
              {!network && <ListToCome />}
              {network?.parentId && <Breadcrumbs items={listWay(network, store)} />}
              {network && (
                <BuildingsContext value={buildings}>
                  <MapsLocationList
                    key={network.id}
                    network={network}
                    tree={store.tree}
                    onCount={(count) => setCounted({ id: network.id, count })}
                    emptyAction={network.type === RAZEnums.NetworkType.Building && <AddFloorButton {...creation} />}
                  >
                    {!hasRoom && (
                      <PanelFilter
                        icon={network.icon ?? locationIcon(network.type)}
                        name={network.name}
                        title={t('MAPS.LABELS.LOCATIONS', 'Locations')}
                        picker={drawTree}
                      />
                    )}
                  </MapsLocationList>
                </BuildingsContext>
              )}
            </PageColumns>
          </div>
        )}
      </AdminPage>
      <ScreenView />
    </>
  )
})

/** The location in the address. Where there is none, the page leads on to the first that the person looks after. */
function useShownLocation() {
  const { state, params } = useCurrentStateAndParams()
  const shownId = params.networkid ? String(params.networkid) : undefined
  const currentId = String(sessionService.getUserSession().currentNetworkId)
  const store = useLocationsTree(shownId)
  const { arranged, hasFailed, isReading } = store.tree
  const network = arranged?.lookup.get(shownId ?? '')
  // The editor of a floor covers the list, and knows by itself whom it is for.
  const isHere = ['map', 'map.location'].includes(state.name ?? '')
  const isLost = isHere && arranged && !network && !isReading && !hasFailed
  useEffect(() => {
    // What is new is being read at this moment.
    if (!isLost || store.tree.isReading) return
    const entriesToCome = findEntries([...arranged.lookup.values()], currentId)
    if (entriesToCome.some(({ id }) => id === shownId)) return
    const networkid = (!shownId && entriesToCome[0]?.id) || currentId
    routerService.makeWayFor({ state: 'map.location', params: { networkid } })
  })
  return { store, network, currentId }
}

/** Beside "Locations", a number alone would be one of locations. */
const countIn = ({ type }: NetworkNode, count: number) =>
  type === RAZEnums.NetworkType.Building ? itemCount(writeCount(count), 'floor') : writeCount(count)

/** As high as the list will be, as long as nobody knows what it is about. */
const ListToCome = () => (
  <div inert>
    <ListBar
      value={{}}
      onChange={() => {}}
      searchPlaceholder={nameLocationSearch()}
      filters={[filterByLocationType({ id: MapEnums.LocationTreeNode.AllLocations })]}
      sortItems={getLocationOrders(false)}
    >
      <ViewSwitch isGrid onChange={() => {}} />
    </ListBar>
    <ItemGrid retrieveItemsAsyncOnload={false} itemTemplate={PlaceInGrid} itemWidth={160} />
  </div>
)

/** From the top down. */
function listWay(network: NetworkNode, { tree }: NetworkTreeStore): Breadcrumb[] {
  const way: Breadcrumb[] = [{ name: network.name }]
  const findAbove = ({ parentId = '' }: NetworkNode) => tree.arranged?.lookup.get(parentId)
  for (let above = findAbove(network); above; above = findAbove(above)) {
    const { id: networkid, name } = above
    way.unshift({ name, href: routerService.getHref('map.location', { networkid }) })
  }
  return way
}

/** The service for maps knows their photos and floors. The list does without while they are missing. */
function useBuildings(): ReadonlyMap<string, Building> {
  const { result, reload } = useLoaded(async () => {
    const filters = [
      { key: 'parentnetworkid', value: emptyGuid() },
      { key: 'includesubnetworks', value: true },
    ]
    const read = serviceUtils.getAllItemsPagedParallel(buildingClient.getBuildings, { limit: 200, filters })
    return new Map((await read).items.map((building) => [building.id, building]))
  })
  useMapEvents(({ type, state }) => {
    if (state === 'success' && countsAgain.includes(type)) reload()
  })
  return result ?? none
}

const none: ReadonlyMap<string, Building> = new Map()
const { FloorCreate, FloorDelete, NetworkCreate, NetworkUpdate, BatchFloorDelete } = ConsoleEventEnums.Maps
const countsAgain: readonly string[] = [FloorCreate, FloorDelete, NetworkCreate, NetworkUpdate]

/** The editor of a floor speaks for itself, and whoever deletes several floors names those that stay. */
function useFailureToasts(isInEditor: boolean): void {
  const isBatch = useRef(false)
  useMapEvents((event) => {
    if (event.type === BatchFloorDelete) isBatch.current = event.state === 'start'
    if (event.state !== 'error' || isInEditor || isBatch.current) return
    tellFailure(event.error)
  })
}
