import type { WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import type { ReservablePlace } from './place-search'
import type { ViewerItem } from './plan-drawing'
import type { ViewerFloor } from './viewer-floor'

/** What a screen that shows a floor plan decides about it. */
export interface ViewerOptions {
  /** On unless false. */
  showZones?: boolean
  showLegend?: boolean
  showFilters?: boolean
  showDate?: boolean
  showDuration?: boolean
  /** The field that finds places and people. On unless false. */
  showSearch?: boolean
  /** Shows the way to a place. */
  showPathfinder?: boolean
  /** For drawers, which scroll under the finger: the plan stays as it is framed, and has no controls. */
  isStill?: boolean
  /** The place that the plan is about. It is framed and marked as soon as it is drawn. */
  framedId?: string
}

/** Something on the plan that the search for places doesn't know: what nobody can book, or a place under other filters. */
export interface PickedPlanItem extends ViewerItem {
  floorName?: string
  buildingId?: string
  buildingName?: string
}

export interface ViewerHost {
  options: ViewerOptions
  /** `ReservablePlace` by its `_dtoType`, or else what is drawn there. */
  onItemSelect?: (item: ReservablePlace | PickedPlanItem) => void
  /** A zone that can be booked. */
  onZoneSelect?: (item: ViewerItem) => void
  /** A floor has been chosen and drawn, also again. */
  onFloorSelect?: (floor: ViewerFloor) => void
  /** Somebody has changed the filters. `filterCount` says how many aren't as usual. */
  onFiltersChange?: (filters: WorkspaceFilters, filterCount: number) => void
}
