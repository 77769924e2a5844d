import type { CalendarDateTime } from '@internationalized/date'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { availabilityClient } from '~/data/reservations/availability-client'
import type { PlaceDrawerOptions } from '~/data/reservations/drawer-options'
import { hasReservableWorkspaces } from '~/data/reservations/home-building'
import { resourceClient } from '~/data/reservations/resource-client'
import { reservationSidebarHelper } from '~/data/reservations/reservation-sidebar-helper'
import { browseReservationUIService } from '~/data/reservations/reservation-ui-service'
import { Button } from '~/kit/buttons/button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { ModalBody, ModalFooter } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import { LoadFailure } from '~/parts/screens/load-failure'
import { AuthoredText } from '~/parts/texts/authored-text'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { criteriaHelper } from '~/platform/requests/criteria'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { toInstant, toWallClock } from '~/platform/time/time-zone-helper'
import type { PlaceDrawerProps } from '../drawer-props'
import { DrawerTop } from '../drawer-top'
import { photosOf } from '~/parts/reservations/place/resource-photos'
import { asPlace } from '~/parts/reservations/form/begin-booking'
import type { BookingTime } from '~/parts/reservations/form/time/booking-time'
import { PlaceFacts } from '~/parts/reservations/place/place-facts'
import { findTime, writeWindow } from './place-time'
import { nameDrawer, readOpened, writeGone } from './read-place'
import { ReservationWorkspaceRestrictions } from '~/parts/reservations/place/reservation-workspace-restrictions'
import { usePlace } from './use-place'

/** A building: what people can book in it, and whether they can have a pass for it. */
export default observer(function BuildingDrawer({ item, options, dismiss }: PlaceDrawerProps) {
  const [time] = useState(() => findPassTime(options))
  const { result, hasFailed, reload } = usePlace(() => readBuilding(item.id, time, options))
  const building = result?.building ?? readOpened(item)
  const isGone = result !== undefined && !result.building
  // Also on a day that is full, since people choose another one in the form.
  const hasPass = result?.hasPass && building
  const workspaces = { state: 'browse.places.workspaces', params: { buildingid: item.id } } as const

  const reserve = () => {
    if (!building) return
    const hasZone = featureService.isFeatureSupported(PlatformEnums.Features.ModuleReservationPlacesTimeZone)
    const { startDate, endDate } = time
    reservationSidebarHelper.openReservationSidebar(building, {
      startDate,
      endDate,
      isBuildingPass: true,
      ...(hasZone && { timeZone: building.timeZone }),
    })
  }
  return (
    <>
      <DrawerTop place={building} photos={photosOf(building)} title={nameDrawer(building, isGone, hasFailed)} />
      <ModalBody className={wideStack}>
        {!result && hasFailed && (
          <LoadFailure
            text={t('EMPLOYEEAPP.RESERVATIONS.ERRORS.BUILDING', 'Error getting the building info')}
            onTryAgain={reload}
          />
        )}
        {!result && !hasFailed && <Skeleton height={72} />}
        {isGone && building && <p>{writeGone()}</p>}
        {result?.building && (
          <>
            <PlaceFacts {...result.building} />
            {result.building.description && <AuthoredText html={result.building.description} />}
            {result.arePassesOn && (
              <ReservationWorkspaceRestrictions
                resource={result.building}
                date={toInstant(time.startDate, time.timeZone)}
              />
            )}
          </>
        )}
      </ModalBody>
      {(hasPass || result?.hasWorkspaces) && (
        <ModalFooter growButtons>
          {result?.hasWorkspaces && (
            <Button
              category={hasPass ? 'blind' : 'primary'}
              onClick={() => {
                void dismiss('closeAll')
                void routerService.goTo(workspaces)
              }}
            >
              {t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.VIEW_WORKSPACES', 'Rooms and desks')}
            </Button>
          )}
          {hasPass && (
            <Button onClick={reserve}>
              {t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.RESERVE_BUILDING', 'Book a building pass')}
            </Button>
          )}
        </ModalFooter>
      )}
    </>
  )
})

/** The page that leads here may have been open for an hour, or over night. */
function findPassTime({ startDate, endDate, ...options }: PlaceDrawerOptions): BookingTime {
  const now = toWallClock(Date.now(), options.timeZone ?? undefined)
  const isAhead = (date: CalendarDateTime) => date.compare(now) > 0
  const end = endDate && isAhead(endDate) ? endDate : undefined
  return findTime({
    isAllDay: !end,
    ...options,
    startDate: startDate && isAhead(startDate) ? startDate : now,
    endDate: end,
  })
}

async function readBuilding(id: string, time: BookingTime, { hideViewWorkspaces = false }: PlaceDrawerOptions) {
  await browseReservationUIService.refreshReservationConfiguration()
  const arePassesOn = browseReservationUIService.canBookPasses()
  const showsWorkspaces = browseReservationUIService.canBookWorkspaces() && !hideViewWorkspaces
  const filters = { includesourceobject: true, includeHealthInfo: true, ids: id }
  const { items } = await resourceClient.getResources(criteriaHelper.withFilters({ limit: 1 }, filters))
  const [resource] = items
  if (!resource) return { arePassesOn, hasPass: false, hasWorkspaces: false }

  // Without their answers, there is still a building to show.
  const [pass, hasWorkspaces] = await Promise.all([
    arePassesOn && resource.isReservable ? findPass(id, time).catch(() => undefined) : undefined,
    showsWorkspaces ? hasReservableWorkspaces(id).catch(() => false) : false,
  ])
  return {
    building: { ...asPlace(resource), ...pass },
    arePassesOn,
    hasPass: pass !== undefined,
    hasWorkspaces,
  }
}

const findPass = async (id: string, time: BookingTime) => {
  const query = { resourceIds: [id], includeSourceObject: true, limit: 1 }
  return (await availabilityClient.getReservableResourcesPost({ ...query, ...writeWindow(time) })).items[0]
}
