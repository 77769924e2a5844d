import { planSearch } from './plan-search'
import type { ViewerStore } from './viewer-store'
import type { ViewerWayfinding } from './wayfinding/viewer-wayfinding'

export type ViewerApi = ReturnType<typeof createViewerApi>

/** What the screen around the plan may ask of it. */
export const createViewerApi = (viewer: ViewerStore, { pathfinding, loadBuildingPathfinding }: ViewerWayfinding) => ({
  load: viewer.load,
  loadReservableWorkspaces: viewer.loadReservableWorkspaces,
  loadFloor: viewer.loadFloor,
  loadFloors: viewer.loadFloors,
  /** Reads again how the places stand. Bookings made here are followed anyway. */
  refresh: viewer.refresh,
  resetZoom: viewer.resetZoom,
  getWorkspaceResources: () => [...(viewer.state.places?.values() ?? [])],
  getFilters: () => viewer.state.filters,
  zoomInToResource: viewer.zoomInToResource,
  /** The same for where people sit. */
  zoomInToAttendees: (userIds: readonly string[], share?: number) =>
    viewer.zoomInToResource(planSearch.getResourcesFromAttendees(viewer, userIds), share),
  /** Marks places. */
  selectResources: viewer.selectResources,
  /** For when the drawer of a place has closed: there, people may have heard that somebody else was quicker. */
  leavePlace(): void {
    viewer.selectResources()
    viewer.refresh()
  },

  /** These need the option `showPathfinder`. */
  loadBuildingPathfinding,
  resetPathfindingResources: pathfinding.resetPathfindingResources,
  recalculatePathfinding: pathfinding.recalculatePathfinding,
  /** The place that people want to go to. The way there begins at the building's entrance. */
  setPathfinderInitialResource: pathfinding.setInitialResource,
  /** A place that somebody picks while one end of the way is being chosen. */
  setPathfinderActiveResource: pathfinding.setActive,
  isMultiFloorSearch: pathfinding.isMultiFloorSearch,
})
