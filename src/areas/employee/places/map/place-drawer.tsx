import { CalendarPlus, Route } from 'lucide-react'
import { translateMapsPoi } from '~/data/maps/place-kinds'
import { poiStyleHelper } from '~/data/maps/poi-style-helper'
import { bookingSwitches } from '~/data/reservations/booking-switches'
import type { PickedPlace } from '~/data/reservations/building-map'
import { translateResourceStatus } from '~/data/reservations/labels'
import { reservationSidebarHelper } from '~/data/reservations/reservation-sidebar-helper'
import { Button } from '~/kit/buttons/button'
import { Badge } from '~/kit/feedback/badge'
import { PictureFrame } from '~/kit/media/picture-frame'
import { Thumbnail } from '~/kit/media/thumbnail'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { signOf } from '~/parts/reservations/place-picture'
import { useMapTheme } from '~/parts/reservations/workspace-card/use-map-theme'
import type { DialogProps } from '~/platform/dialogs'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import * as styles from './place-drawer.css'

const { ResourceStatus, ResourceType } = ReservationEnums

/** What a place on the plan is, how it stands, and what people can do: go there, or book it. */
export default function PlaceDrawer({ resolve, close }: DialogProps<'reservationPlaceModal'>) {
  const { resource, options } = resolve
  const { name, subType, floorName, networkName, mediaAssets = resource.sourceObject?.mediaAssets } = resource
  const kind = translateMapsPoi(subType)
  const theme = useMapTheme()
  const photo = poiStyleHelper.getResourcePhoto({ ...resource, mediaAssets }, theme)
  const status = resource.isReservable ? resource.reservableStatus : ResourceStatus.Inactive
  const canReserve = status === ResourceStatus.Available

  const reserve = () => {
    const { sourceObject: _, ...place } = resource
    const { startDate, endDate, duration, timeZone } = options
    const isAllDay = options.isAllDay ?? duration === ReservationEnums.Duration.AllDay
    close(undefined)
    reservationSidebarHelper.openReservationSidebar(place, { startDate, endDate, duration, timeZone, isAllDay })
  }
  return (
    <>
      <ModalHeader subtitle={[kind === name ? '' : kind, floorName, networkName].filter(Boolean).join(' · ')}>
        <bdi>{name}</bdi>
      </ModalHeader>
      <ModalBody className={styles.body}>
        {photo ? (
          <PictureFrame imageSrc={photo} kind={signOf(resource)} className={styles.photo} />
        ) : (
          <Thumbnail iconPath={translateMapsPoi(subType, 'icon')} kind={signOf(resource)} size={96} />
        )}
        {canBeBookedAtAll(resource) && (
          <Badge
            tone="own"
            style={{ '--tint': poiStyleHelper.getReservableStatusColor(resource, status, theme) ?? undefined }}
          >
            {translateResourceStatus(status)}
          </Badge>
        )}
      </ModalBody>
      <ModalFooter growButtons>
        {bookingSwitches.isWayfindingEnabled() && (
          <Button
            category={canReserve ? 'secondary' : 'primary'}
            icon={Route}
            onClick={() => reservationSidebarHelper.openPathfinderMapView(resource)}
          >
            {t('EMPLOYEEAPP.RESERVATIONS.MAP.SHOW_WAY', 'Show the way')}
          </Button>
        )}
        {canReserve && (
          <Button icon={CalendarPlus} onClick={reserve}>
            {t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.RESERVE', 'Reserve')}
          </Button>
        )}
      </ModalFooter>
    </>
  )
}

/** Kitchens and lifts neither are free nor taken. */
const canBeBookedAtAll = ({ type }: PickedPlace) => type !== ResourceType.Poi
