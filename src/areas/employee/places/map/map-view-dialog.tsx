import { useRef } from 'react'
import { bookingSwitches } from '~/data/reservations/booking-switches'
import type { MapViewAnswer } from '~/data/reservations/building-map'
import type { PlaceDrawerOptions } from '~/data/reservations/drawer-options'
import { reservationSettings } from '~/data/reservations/reservation-settings'
import { reservationSidebarHelper } from '~/data/reservations/reservation-sidebar-helper'
import type { WorkspaceFilters } from '~/data/reservations/workspace-filters'
import { ReservationFloorplanViewer } from '~/parts/floor-plan/floor-plan-viewer'
import type { ReservablePlace } from '~/parts/floor-plan/place-search'
import type { ViewerApi } from '~/parts/floor-plan/viewer-api'
import type { ViewerFloor } from '~/parts/floor-plan/viewer-floor'
import type { PickedItem } from '~/parts/floor-plan/viewer-host'
import type { DialogProps } from '~/platform/dialogs'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { isMobileDevice } from '~/platform/session/surroundings'
import { t } from '~/platform/texts/texts'
import { MapPage } from './map-page'
import { describePick, isReservablePlace } from './picked-place'

/** A building's floors with all their places, for a time that people choose. A tap on a place tells more about it. */
export default function MapViewDialog({ resolve, close }: DialogProps<'reservationPlacesMapViewModal'>) {
  const { options = {} } = resolve
  const { isViewOnly = false, disableDate, disableDuration, onResourceClick, onZoneClick } = options
  const { hasSidebar, openZoneSidebar } = reservationSidebarHelper
  const answer = useRef<MapViewAnswer>({ filters: resolve.filters, filterCount: 0 })
  const viewer = useRef<ViewerApi>(undefined)
  const floor = useRef<ViewerFloor>(undefined)

  function load(filters: WorkspaceFilters = answer.current.filters): void {
    answer.current = { ...answer.current, filters }
    viewer.current?.load(filters).catch((failure: unknown) => console.error('Failed to load floorplan.', failure))
  }

  function start(api: ViewerApi): void {
    viewer.current = api
    load()
    options.onApiReady?.({ updateFilters: load, refresh: () => load() })
  }

  /** The time on show, and the layer. */
  function describeSearch(filters: WorkspaceFilters): PlaceDrawerOptions {
    const { startDate, duration, timeZone } = filters
    const layerId = floor.current?.currentLayer?.id
    return { startDate, duration, timeZone, filters, ...(layerId && { layerId }) }
  }

  function onWorkspaceItemClick(item: ReservablePlace | PickedItem): void {
    const api = viewer.current
    if (!api) return
    const place = describePick(item, floor.current)
    const filters = api.getFilters()
    if (onResourceClick) return onResourceClick(place, filters)
    const drawer = openPlace(item, place, describeSearch(filters))
    const unmark = () => api.selectResources()
    drawer.result.then(unmark, unmark)
  }

  function onZoneItemClick(zone: PickedItem): void {
    const filters = viewer.current?.getFilters()
    if (!filters) return
    if (onZoneClick) onZoneClick(zone, filters)
    else openZoneSidebar(zone, describeSearch(filters))
  }

  const canOpenZones = !isViewOnly && (onZoneClick !== undefined || hasSidebar())
  return (
    <MapPage
      title={resolve.filters.location?.name ?? t('EMPLOYEEAPP.HOME.ACTIONS.BUILDING_MAP', 'Floor plans')}
      onClose={() => close(answer.current)}
    >
      <ReservationFloorplanViewer
        options={{
          showZones: areZonesShown(),
          showLegend: !isViewOnly,
          showFilters: !isViewOnly,
          showDate: !disableDate,
          showDuration: !disableDuration,
        }}
        onApiReady={start}
        onFloorSelect={(selected) => (floor.current = selected)}
        onFiltersChange={(filters, filterCount) => (answer.current = { filters, filterCount })}
        onItemSelect={isViewOnly ? undefined : onWorkspaceItemClick}
        onZoneSelect={canOpenZones ? onZoneItemClick : undefined}
      />
    </MapPage>
  )
}

const { AlwaysHide, Hide } = ReservationEnums.DefaultZoneDisplay

function areZonesShown(): boolean {
  const display = reservationSettings.getReservationConfiguration()?.visualization?.defaultZoneDisplay
  return display !== AlwaysHide && display !== Hide
}

/** On a phone people also want to know how to get there. */
function openPlace(
  item: ReservablePlace | PickedItem,
  place: ReturnType<typeof describePick>,
  options: PlaceDrawerOptions,
): { result: Promise<unknown> } {
  const { hasSidebar, openMobileResourceSidebar, openPoiSidebar, openWorkspaceSidebar } = reservationSidebarHelper
  if (bookingSwitches.isWayfindingEnabled() && isMobileDevice()) return openMobileResourceSidebar(place, options)
  const canBeBooked = isReservablePlace(item) && item.isReservable && hasSidebar()
  return canBeBooked ? openWorkspaceSidebar(item, options) : openPoiSidebar(place, options)
}
