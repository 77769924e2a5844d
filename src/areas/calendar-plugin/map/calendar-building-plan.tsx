import { reservationFiltersHelper } from '~/data/reservations/availability/reservation-filters-helper'
import { resourceClient } from '~/data/reservations/places/resource-client'
import { Spinner } from '~/kit/feedback/spinner'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ReservationFloorplanViewer } from '~/parts/floor-plan/floor-plan-viewer'
import { LoadFailure } from '~/parts/screens/load-failure'
import { isForbidden, isGone } from '~/platform/requests/request-service'
import { t } from '~/platform/texts/texts'
import { PlanHead, UnknownLink } from './plan-parts'

/** The floors of a building, with how their places stand now. */
export function CalendarBuildingPlan({ id }: { id: string }) {
  const { result: building, hasFailed, failure, reload } = useLoaded(() => resourceClient.getNetworkResource(id))
  if (building === null || isGone(failure) || isForbidden(failure)) return <UnknownLink />
  if (hasFailed && !building) {
    const title = t('PLUGIN.CALENDAR.MAP.BUILDING_FAILED', 'We can’t look up this building right now')
    return <LoadFailure title={title} onTryAgain={reload} />
  }
  if (!building) return <Spinner size="large" />
  const { name } = building
  return (
    <ReservationFloorplanViewer
      options={{ showLegend: true, showSearch: false }}
      onApiReady={(viewer) => {
        const filters = reservationFiltersHelper.updateFiltersToIncludeNonReservable(
          reservationFiltersHelper.getDefaultWorkspaceFilters(),
        )
        // What doesn't load is said on the plan.
        viewer.load({ ...filters, location: { id, name } }).catch(() => {})
      }}
    >
      <PlanHead title={name} />
    </ReservationFloorplanViewer>
  )
}
