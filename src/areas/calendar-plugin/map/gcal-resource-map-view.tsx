import dayjs from 'dayjs'
import { useState } from 'react'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { getReservablesCriteriaFilters } from '~/data/reservations/availability/reservable-search'
import { reservationFiltersHelper } from '~/data/reservations/availability/reservation-filters-helper'
import { reservationApiService } from '~/data/reservations/reservation-api-service'
import { Spinner } from '~/kit/feedback/spinner'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ReservationFloorplanViewer } from '~/parts/floor-plan/floor-plan-viewer'
import type { ViewerApi } from '~/parts/floor-plan/viewer-api'
import { isMissingOn } from '~/parts/floor-plan/viewer-floor'
import type { ViewerOptions } from '~/parts/floor-plan/viewer-host'
import { LoadFailure } from '~/parts/screens/load-failure'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { RequestFailure } from '~/platform/requests/request-service'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { CalendarBuildingPlan } from './calendar-building-plan'
import { PlanHead, UnknownLink } from './plan-parts'

interface Props {
  resourceId: string
  options: ViewerOptions
}

/** Where a place lies on its floor, and how it stands now. */
export function GcalResourceMapView({ resourceId, options }: Props) {
  const { result: resource, hasFailed, reload } = useLoaded(() => readResource(resourceId))
  const [isOnNoPlan, setIsOnNoPlan] = useState(false)
  const onNoLocation = () => setIsOnNoPlan(true)

  if (hasFailed && !resource) {
    const title = t('PLUGIN.CALENDAR.MAP.PLACE_FAILED', 'We can’t look up this place right now')
    return <LoadFailure title={title} onTryAgain={reload} />
  }
  if (resource === undefined) return <Spinner size="large" />
  if (!resource) return <UnknownLink />
  const { id, name, type, floorId, floorName, networkName } = resource
  if (type === ReservationEnums.ResourceType.Building) return <CalendarBuildingPlan id={id} />
  const where = listFacts([networkName, floorName])
  if (isOnNoPlan || !floorId) {
    return (
      <EmptyState
        size="big"
        title={t('EMPLOYEEAPP.RESERVATIONS.MAP.ON_NO_PLAN', 'No plan shows {{place}}', { place: name })}
        text={where && t('PLUGIN.CALENDAR.MAP.WHERE', 'You’ll find it here: {{where}}', { where })}
      />
    )
  }

  async function showFloor(viewer: ViewerApi): Promise<void> {
    try {
      await viewer.loadFloor(floorId ?? '', resource, getReservablesCriteriaFilters(filtersFor(resource)))
    } catch (failure) {
      // What doesn't load is said on the plan. The floor may also be one that employees don't see.
      if (!(failure instanceof RequestFailure)) onNoLocation()
    }
  }

  return (
    <ReservationFloorplanViewer
      options={options}
      onApiReady={(viewer) => void showFloor(viewer)}
      onFloorSelect={(floor) => isMissingOn(floor, id) && onNoLocation()}
    >
      <PlanHead title={name} where={where} />
    </ReservationFloorplanViewer>
  )
}

/** With how it stands at this minute. Nothing when there is no such place. */
async function readResource(id: string): Promise<ReservableResource | null> {
  const now = dayjs()
  const { items } = await reservationApiService.getReservableResources({
    limit: 1,
    filters: [
      { key: 'ResourceIds', value: [id] },
      { key: 'StartAt', value: now.toDate() },
      { key: 'EndAt', value: now.add(1, 'minute').toDate() },
      { key: 'includesourceobject', value: true },
      { key: 'reservablestatus', value: 'available,unavailable,checkin' },
      { key: 'isReservable', value: 'true, false' },
      { key: 'includeHealthInfo', value: true },
    ],
  })
  return items[0] ?? null
}

const filtersFor = (resource?: ReservableResource | null) => ({
  ...reservationFiltersHelper.updateFiltersToIncludeNonReservable(
    reservationFiltersHelper.getDefaultWorkspaceFilters(),
  ),
  location: resource?.networkId ? { id: resource.networkId, name: resource.networkName } : undefined,
})
