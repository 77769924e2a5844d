import { useRef } from 'react'
import type { WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import type { MapViewAnswer } from '~/data/reservations/dialogs/building-map'
import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import { ReservationFloorplanViewer } from '~/parts/floor-plan/floor-plan-viewer'
import type { ReservablePlace } from '~/parts/floor-plan/place-search'
import type { ViewerApi } from '~/parts/floor-plan/viewer-api'
import type { ViewerFloor } from '~/parts/floor-plan/viewer-floor'
import type { PickedPlanItem } from '~/parts/floor-plan/viewer-host'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { MapHead, MapPage } from './map-page'
import { areZonesShown, describeSearch, openPickedPlace } from './open-picked-place'
import { describePick } from './picked-place'

/** A building's floors with all their places, for a time that people choose. A tap on a place tells more about it. */
export default function MapViewDialog({ resolve, close }: DialogProps<'reservationPlacesMapViewModal'>) {
  const { options = {} } = resolve
  const { isViewOnly = false, disableDate, disableDuration, onResourceClick, onZoneClick } = options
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
    options.onApiReady?.({ updateFilters: load, refresh: () => load(), close: () => close(answer.current) })
  }

  function onWorkspaceItemClick(item: ReservablePlace | PickedPlanItem): void {
    const api = viewer.current
    if (!api) return
    const filters = api.getFilters()
    if (onResourceClick) return onResourceClick(describePick(item, floor.current), filters)
    const drawer = openPickedPlace(item, floor.current, filters)
    drawer.result.then(api.leavePlace, api.leavePlace)
  }

  function onZoneItemClick(zone: PickedPlanItem): void {
    const filters = viewer.current?.getFilters()
    if (!filters) return
    if (onZoneClick) onZoneClick(zone, filters)
    else reservationSidebarHelper.openZoneSidebar(zone, describeSearch(filters, floor.current))
  }

  return (
    <MapPage>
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
        onZoneSelect={isViewOnly ? undefined : onZoneItemClick}
      >
        <MapHead
          title={resolve.filters.location?.name ?? t('EMPLOYEEAPP.HOME.ACTIONS.BUILDING_MAP', 'Floor plans')}
          onClose={() => close(answer.current)}
        />
      </ReservationFloorplanViewer>
    </MapPage>
  )
}
