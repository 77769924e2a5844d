import type { CalendarDateTime } from '@internationalized/date'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { availabilityClient } from '~/data/reservations/availability/availability-client'
import { hasReservableWorkspaces } from '~/data/reservations/availability/home-building'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import type { PlaceDrawerOptions } from '~/data/reservations/dialogs/drawer-options'
import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import { resourceClient } from '~/data/reservations/places/resource-client'
import { Button } from '~/kit/buttons/button'
import { ModalBody, ModalFooter } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import { asPlace } from '~/parts/reservations/form/begin-booking'
import type { BookingTime } from '~/parts/reservations/form/time/booking-time'
import { PlaceFacts } from '~/parts/reservations/place/place-facts'
import { ReservationWorkspaceRestrictions } from '~/parts/reservations/place/reservation-workspace-restrictions'
import { photosOf } from '~/parts/reservations/place/resource-photos'
import { AuthoredText } from '~/parts/texts/authored-text'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { criteriaHelper } from '~/platform/requests/criteria'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { toInstant, toWallClock } from '~/platform/time/time-zone-helper'
import type { PlaceDrawerProps } from '../drawer-props'
import { DrawerTop } from '../drawer-top'
import { findTime, writeWindow } from './place-time'
import { PlaceToCome } from './place-to-come'
import { usePlace } from './use-place'

/** A building: what people can book in it, and whether they can have a pass for it. */
export default observer(function BuildingDrawer({ item, options, dismiss }: PlaceDrawerProps) {
  const [time] = useState(() => findPassTime(options))
  const reading = usePlace(item, () => readBuilding(item.id, time, options))
  const { found, place: building, title } = reading
  // Also on a day that is full, since people choose another one in the form.
  const hasPass = found?.hasPass && building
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
      <DrawerTop place={building} photos={photosOf(building)} title={title} />
      <ModalBody className={wideStack}>
        <PlaceToCome
          reading={reading}
          failureText={t('EMPLOYEEAPP.RESERVATIONS.ERRORS.BUILDING', 'Error getting the building info')}
        />
        {found?.place && (
          <>
            <PlaceFacts {...found.place} />
            {found.place.description && <AuthoredText html={found.place.description} />}
            {found.arePassesOn && (
              <ReservationWorkspaceRestrictions
                resource={found.place}
                date={toInstant(time.startDate, time.timeZone)}
              />
            )}
          </>
        )}
      </ModalBody>
      {(hasPass || found?.hasWorkspaces) && (
        <ModalFooter growButtons>
          {found?.hasWorkspaces && (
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
    place: { ...asPlace(resource), ...pass },
    arePassesOn,
    hasPass: pass !== undefined,
    hasWorkspaces,
  }
}

const findPass = async (id: string, time: BookingTime) => {
  const query = { resourceIds: [id], includeSourceObject: true, limit: 1 }
  return (await availabilityClient.getReservableResourcesPost({ ...query, ...writeWindow(time) })).items[0]
}
