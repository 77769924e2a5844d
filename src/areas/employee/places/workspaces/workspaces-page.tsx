import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useState } from 'react'
import type {
  ReservableResource,
  ReservableResourceSuggestion,
} from '~/data/reservations/availability/reservable-resource'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import type { Resource } from '~/data/reservations/places/resource'
import { Skeleton } from '~/kit/feedback/skeleton'
import { wideStack, wrappingRow } from '~/kit/styles/arranging.css'
import { card } from '~/kit/styles/surfaces.css'
import { mapBuilding } from '~/parts/reservations/buildings/building-list'
import { useCurrentMinute } from '~/kit/layout/use-current-minute'
import { LoadFailure } from '~/parts/screens/load-failure'
import { router, routerService } from '~/platform/router/router'
import { toWallClock } from '~/platform/time/time-zone-helper'
import { readBookableKinds } from '~/data/reservations/settings/places-state'
import { useHandOver } from '../bookable-kinds'
import { findLinkedResource } from '../linked-resource'
import { describeSearch } from '../map/open-picked-place'
import { openPlace } from '../open-place'
import { EaPlacesRecentWorkspacesGrid } from './recent-workspaces-grid'
import { EaPlacesReservableWorkspacesGrid } from './reservable-workspaces-grid'
import { WhereAndWhen } from './where-and-when'
import { WorkspacesPlan } from './workspaces-plan'
import * as styles from './workspaces-page.css'
import { type WorkspacesStore, createWorkspacesStore } from './workspaces-store'

/** Rooms and desks, free when people need them: those of a building, or else where somebody has booked lately. */
const EaPlacesWorkspaces = observer(function EaPlacesWorkspaces() {
  useHandOver('workspaces')
  const [store] = useState(createWorkspacesStore)
  useFollowedAddress(store)
  const minute = useCurrentMinute()
  useEffect(() => store.leavePast(), [store, minute])
  const { filters, defaultFilters, filterInit, view } = store.page

  const onWorkspaceClick = (place: ReservableResource | ReservableResourceSuggestion) => {
    const freeFrom = 'startAt' in place ? place.startAt : undefined
    const startDate = freeFrom ? toWallClock(freeFrom, filters.timeZone ?? undefined) : filters.startDate
    openPlace(place, { ...filters, startDate })
  }
  const onBuildingClick = (building: Resource) => {
    if (readBookableKinds().workspaceEnabled) return void store.setLocation(mapBuilding(building))
    const { startDate, duration } = filters
    reservationSidebarHelper.openBuildingSidebar(building, {
      hideViewWorkspaces: true,
      startDate,
      endDate: browseReservationUIService.getBuildingDurationEndDate(startDate, duration),
    })
  }

  const isBuildingAwaited = filterInit && routerService.getParameter('buildingid') !== ''
  if (isBuildingAwaited && store.page.hasFailed) {
    return (
      <div className={card}>
        <LoadFailure onTryAgain={() => void store.open()} />
      </div>
    )
  }
  if (isBuildingAwaited) return <Skeleton className={styles.plan} borderRadius={28} />
  if (!filters.location) {
    return (
      <div className={wideStack}>
        <div className={wrappingRow}>
          <WhereAndWhen store={store} />
        </div>
        <EaPlacesRecentWorkspacesGrid
          filters={filters}
          onWorkspaceClick={onWorkspaceClick}
          onBuildingClick={onBuildingClick}
        />
      </div>
    )
  }
  if (view === 'plan') return <WorkspacesPlan store={store} />
  return (
    <div className={wideStack}>
      <div className={wrappingRow}>
        <WhereAndWhen store={store} />
      </div>
      <EaPlacesReservableWorkspacesGrid
        key={filters.location.id}
        filters={filters}
        defaultFilters={defaultFilters}
        onWorkspaceClick={onWorkspaceClick}
        onFiltersChange={store.onFiltersChange}
      />
    </div>
  )
})
export default EaPlacesWorkspaces

/** Begins with the address, and again when a link leads here while the page is open. */
function useFollowedAddress(store: WorkspacesStore): void {
  const follow = useEffectEvent(async (isFirst: boolean) => {
    const placeId = routerService.getParameter('resourceid')
    const linked = placeId ? findLinkedResource(placeId) : undefined
    if (isFirst || store.isElsewhere()) await store.open()
    // From then on the address is that of the page.
    else if (placeId) store.writeAddress()
    const place = await linked
    if (place) openPlace(place, store.page.filters)
    else if (placeId) reservationSidebarHelper.openWorkspaceSidebar({ id: placeId }, describeSearch(store.page.filters))
  })
  useEffect(() => {
    void follow(true)
    const stop = router.transitionService.onSuccess({ to: 'browse.places.workspaces' }, () => void follow(false))
    return () => void stop()
  }, [])
}
