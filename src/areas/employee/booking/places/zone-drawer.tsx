import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { mapApiService } from '~/data/maps/map-api-service'
import type { MapTheme } from '~/data/maps/map-theme'
import { poiStyleHelper } from '~/data/maps/poi-style-helper'
import { availabilityClient } from '~/data/reservations/availability/availability-client'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import { translateResourceStatus } from '~/data/reservations/places/place-labels'
import { resourceClient } from '~/data/reservations/places/resource-client'
import { bookingSwitches } from '~/data/reservations/settings/booking-switches'
import { Button } from '~/kit/buttons/button'
import { Badge } from '~/kit/feedback/badge'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import { asPlace } from '~/parts/reservations/form/begin-booking'
import type { BookingTime } from '~/parts/reservations/form/time/booking-time'
import { PlaceOnPlan } from '~/parts/reservations/place/place-on-plan'
import { useMapTheme } from '~/parts/reservations/workspace-card/use-map-theme'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { featureService } from '~/platform/features/feature-service'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import type { PlaceDrawerProps } from '../drawer-props'
import { askForTime, findTime, writeWindow } from './place-time'
import { PlaceToCome } from './place-to-come'
import { usePlace } from './use-place'

const { ResourceStatus, ResourceType } = ReservationEnums
const { Available, Checkin, Inactive, Unavailable } = ResourceStatus

/** A zone with its places. Whoever books it gets one of them. */
export default observer(function ZoneDrawer({ item, options }: PlaceDrawerProps) {
  const [time] = useState(() => findTime(options))
  const reading = usePlace(item, () => readZone(item.id, time))
  const { found, place: zone, title } = reading
  const theme = useMapTheme()
  return (
    <>
      <ModalHeader subtitle={listFacts([zone?.floorName, zone?.networkName])}>
        <bdi>{title}</bdi>
      </ModalHeader>
      <ModalBody className={wideStack}>
        <PlaceToCome reading={reading} />
        {found?.place && (
          <>
            <FreePlaces zone={found.place} places={found.places} theme={theme} />
            {found.isOnPlan && <PlaceOnPlan place={found.place} time={time} />}
          </>
        )}
      </ModalBody>
      {found?.mayReserve && zone && bookingSwitches.canBookWorkspaces() && (
        <ModalFooter growButtons>
          <Button size="jumbo" onClick={() => reservationSidebarHelper.openReservationSidebar(zone, askForTime(time))}>
            {t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.BOOK', 'Book')}
          </Button>
        </ModalFooter>
      )}
    </>
  )
})

interface FreePlacesProps {
  zone: ReservableResource
  places: readonly ReservableResource[]
  theme: MapTheme
}

/** A zone is free as long as one of its places is. */
function FreePlaces({ zone, places, theme }: FreePlacesProps) {
  const free = places.filter(({ reservableStatus }) => reservableStatus === Available).length
  const ofPlaces = free > 0 ? Available : Unavailable
  const status = zone.isReservable ? ofPlaces : Inactive
  return (
    <>
      <p>
        <Badge
          tone="own"
          style={{ '--tint': poiStyleHelper.getReservableStatusColor(zone, status, theme) ?? undefined }}
        >
          {translateResourceStatus(status)}
        </Badge>
      </p>
      <p>
        {t(
          'EMPLOYEEAPP.RESERVATIONS.LABELS.FREE_IN_ZONE',
          '{{free}} of {{resources | one: # place | other: # places}} are free then.',
          { free, resources: places.length },
        )}
      </p>
    </>
  )
}

async function readZone(id: string, time: BookingTime) {
  const [resource, found] = await Promise.all([
    resourceClient.getResource(id, { filters: [{ key: 'includesourceobject', value: true }] }),
    availabilityClient.getReservableResourcesPost({
      resourceIds: [id],
      includeSourceObject: true,
      reservableStatus: ['available', 'unavailable', 'checkin'],
      isReservable: ['true', 'false'],
      limit: 1,
      ...writeWindow(time),
    }),
  ])
  const [reservable] = found.items
  const mayReserve = reservable !== undefined
  if (!resource && !reservable) return { places: [], mayReserve, isOnPlan: false }
  const { networkName, floorName, sourceObject, capacity, currentCapacity } = resource ?? reservable ?? {}
  const details = { networkName, floorName, sourceObject, capacity, currentCapacity }
  const zone = { ...asPlace(reservable ?? resource ?? { id, name: '' }), ...details, type: ResourceType.Zone }
  const [places, isOnPlan] = await Promise.all([mayReserve ? findPlaces(id, time) : [], isPlanShown(zone.floorId)])
  return { place: zone, places, mayReserve, isOnPlan }
}

const findPlaces = async (zoneId: string, time: BookingTime) => {
  const { items } = await availabilityClient.getReservableResourcesPost({
    zoneIds: [zoneId],
    types: [ResourceType.Room, ResourceType.Space, ResourceType.Poi],
    isReservable: ['true', 'false'],
    reservableStatus: [Available, Unavailable, Checkin],
    limit: 1000,
    ...writeWindow(time),
  })
  return items
}

/** Of a floor with layers, employees may see none. */
async function isPlanShown(floorId: string | undefined): Promise<boolean> {
  if (!floorId || !featureService.isFeatureSupported(PlatformEnums.Features.ReservationMultiLayerFloor)) return true
  const floor = await mapApiService.getFloor(floorId).catch(() => null)
  return Boolean(floor?.metadata?.employeeAppVisibleLayers)
}
