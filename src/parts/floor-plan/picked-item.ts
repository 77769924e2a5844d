import { deepCopy } from '~/platform/records'
import type { ViewerItem } from './plan-drawing'
import type { ViewerStore } from './viewer-store'

/** A zone comes nearer, so that its places can be picked. The screen around hears of everything else. */
export function pickItem(viewer: ViewerStore, item: ViewerItem): void {
  const { state, getHost, getFpeApi } = viewer
  const { onItemSelect, onZoneSelect } = getHost()
  if (item.type !== 'Zone') {
    if (!onItemSelect) return
    // There, the ends of the way are marked.
    if (!getHost().options.showPathfinder) viewer.selectResources([item.id])
    onItemSelect(state.places?.get(item.id) ?? describeItem(viewer, item))
    return
  }
  if (!state.zoneOnTop) return
  if (onZoneSelect && isZoneResourceReservable(viewer, item)) onZoneSelect(item)
  getFpeApi()?.zoomInToItem(item.id, 0.8)
  viewer.uncoverPlaces()
  viewer.updateZoneRendering()
}

function isZoneResourceReservable({ state }: ViewerStore, { id, poi }: ViewerItem): boolean {
  const isReservable = poi !== undefined && 'isReservable' in poi && poi.isReservable === true
  return isReservable && [...(state.places?.values() ?? [])].some((place) => place.zoneId === id && place.isReservable)
}

function describeItem({ state }: ViewerStore, item: ViewerItem) {
  const floor = state.floors.find(({ id }) => id === item.floorId)
  const building = state.filters.location
  return {
    ...deepCopy(item),
    ...(floor && { floorName: floor.name }),
    ...(building && { buildingId: building.id, buildingName: building.name }),
  }
}
