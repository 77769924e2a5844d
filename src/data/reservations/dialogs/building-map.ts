import type { MediaAsset } from '~/data/maps/map-item'
import { modalService } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { reservationFiltersHelper, showsColleaguesOnPlans } from '../availability/reservation-filters-helper'
import type { WorkspaceFilters } from '../availability/workspace-filters'
import { reservationEvents } from '../bookings/reservation-events'
import type { Resource } from '../places/resource'
import type { PlaceDrawerOptions } from './drawer-options'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** The floor plans of a building, over the whole screen. */
    reservationPlacesMapViewModal: {
      resolve: { filters: WorkspaceFilters; options?: MapViewOptions }
      result: MapViewAnswer
    }
    /** The way to a place, from wherever people say they are. */
    reservationPlacesMapDirectionModal: { resolve: { resource: PickedPlace }; result: unknown }
    /** What a place is, how it stands, and the way there. */
    reservationPlaceModal: { resolve: { resource: PickedPlace; options: PlaceDrawerOptions }; result: unknown }
  }
}

/** A room, a desk or anything else that somebody has picked on a plan: as much as the plan knows of it. */
export interface PickedPlace extends Partial<Pick<Resource, 'capacity' | 'currentCapacity' | 'facilities'>> {
  id: string
  name: string
  /** See `ResourceType`. */
  type: string
  subType?: string
  floorId?: string
  floorName?: string
  /** The building. */
  networkId?: string
  networkName?: string
  isReservable?: boolean
  /** See `ResourceStatus`. */
  reservableStatus?: string
  mediaAssets?: MediaAsset[] | null
  /** Where it lies, when it was read with its map record. */
  sourceObject?: { layerId?: string | null; layerSettingId?: string; mediaAssets?: MediaAsset[] | null } | null
}

/** What the opener of the plans decides about them. */
export interface MapViewOptions {
  /** People only look: no legend, no filters, and nothing to tap. */
  isViewOnly?: boolean
  disableDate?: boolean
  disableDuration?: boolean
  onApiReady?: (api: MapViewApi) => void
  /** These two take the place of the drawers that open otherwise. `filters` are those on show. */
  onResourceClick?: (resource: PickedPlace, filters: WorkspaceFilters) => void
  onZoneClick?: (zone: { id: string; name: string }, filters: WorkspaceFilters) => void
}

interface MapViewApi {
  /** Shows the plans under the opener's new filters. */
  updateFilters: (filters: WorkspaceFilters) => void
  refresh: () => void
  close: () => void
}

/** How people have left the plans. */
export interface MapViewAnswer {
  filters: WorkspaceFilters
  /** How many of them aren't as usual. */
  filterCount: number
}

/** Shows a building's floors with all their places, also those that nobody can book. */
export function openBuildingMap(location: WorkspaceFilters['location'], defaultFloorId?: string): void {
  const filters = reservationFiltersHelper.updateFiltersToIncludeNonReservable(
    reservationFiltersHelper.getDefaultWorkspaceFilters(),
  )
  openMapView({ ...filters, location, defaultFloorId, showAttendees: showsColleaguesOnPlans() })
}

/** Lists hear when people open the plans, and when they leave them, in whichever way. */
export function openMapView(filters: WorkspaceFilters, options?: MapViewOptions): Promise<MapViewAnswer> {
  const { MapViewOpened, MapViewClosed } = ConsoleEventEnums.Reservations
  const { result } = modalService.open({
    component: 'reservationPlacesMapViewModal',
    windowClass: 'modal-fullscreen',
    size: 'reservation-places-map-view',
    resolve: { filters, options },
  })
  reservationEvents.fireEvent({ type: MapViewOpened })
  const tell = () => reservationEvents.fireEvent({ type: MapViewClosed })
  result.then(tell, tell)
  return result
}
