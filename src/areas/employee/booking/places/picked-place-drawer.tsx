import { Ellipsis } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState } from 'react'
import { translateMapsPoi } from '~/data/maps/place-kinds'
import { poiStyleHelper } from '~/data/maps/poi-style-helper'
import type { PickedPlace } from '~/data/reservations/dialogs/building-map'
import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import { translateResourceStatus } from '~/data/reservations/places/place-labels'
import { bookingSwitches } from '~/data/reservations/settings/booking-switches'
import { Button } from '~/kit/buttons/button'
import { Badge } from '~/kit/feedback/badge'
import { PictureFrame } from '~/kit/media/picture-frame'
import { Thumbnail } from '~/kit/media/thumbnail'
import { ConfirmFooter } from '~/kit/overlays/confirm-footer'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wrappingRow } from '~/kit/styles/arranging.css'
import { writeBookingTime } from '~/parts/reservations/form/time/time-words'
import { signOf } from '~/parts/reservations/place-picture'
import { PlaceFacts } from '~/parts/reservations/place/place-facts'
import { useMapTheme } from '~/parts/reservations/workspace-card/use-map-theme'
import type { DialogProps } from '~/platform/dialogs'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { bookAtOnce } from '../form/book-at-once'
import { WayButton } from '../way-button'
import * as styles from './place-drawer.css'
import { askForTime, findTime } from './place-time'

const { ResourceStatus, ResourceType } = ReservationEnums

/** What a place on the plan is, how it stands, and what people can do: book it for the time on show, or go there. */
export default observer(function PickedPlaceDrawer({ resolve, close }: DialogProps<'reservationPlaceModal'>) {
  const { resource, options } = resolve
  const { name, subType, floorName, networkName, mediaAssets = resource.sourceObject?.mediaAssets } = resource
  const { capacity, currentCapacity, facilities } = resource
  const kind = translateMapsPoi(subType)
  const theme = useMapTheme()
  const photo = poiStyleHelper.getResourcePhoto({ ...resource, mediaAssets }, theme)
  const status = resource.isReservable ? resource.reservableStatus : ResourceStatus.Inactive
  const canBeHad = status === ResourceStatus.Available && bookingSwitches.canBookWorkspaces()

  const [time] = useState(() => findTime(options))
  const [isBooking, setIsBooking] = useState(false)
  const { sourceObject: _, ...place } = resource
  const isHere = useRef(true)
  useEffect(() => {
    isHere.current = true
    return () => void (isHere.current = false)
  }, [])
  const openForm = () => {
    close(undefined)
    reservationSidebarHelper.openReservationSidebar(place, askForTime(time))
  }
  /** When it is free again, what there is, and the way to book it for then. */
  const openDay = () => {
    close(undefined)
    reservationSidebarHelper.openWorkspaceSidebar(place, options)
  }
  const book = async () => {
    setIsBooking(true)
    if (await bookAtOnce(place, askForTime(time))) close(undefined)
    // The form says what stands against it. Whoever has gone on meanwhile stays there.
    else if (isHere.current) openForm()
    else {
      const message = t('EMPLOYEEAPP.RESERVATIONS.LABELS.NOT_BOOKED', '{{name}} isn’t booked.', {
        name: escapeHtml(name),
      })
      notificationHelper.showWarning(message)
    }
  }
  const way = bookingSwitches.isWayfindingEnabled() && (
    <WayButton place={resource} category={canBeHad ? 'blind' : 'primary'} size={canBeHad ? 'small' : 'large'} />
  )
  return (
    <>
      <ModalHeader subtitle={[kind === name ? '' : kind, floorName, networkName].filter(Boolean).join(' · ')}>
        <bdi>{name}</bdi>
      </ModalHeader>
      <ModalBody className={styles.picked}>
        {photo ? (
          <PictureFrame imageSrc={photo} kind={signOf(resource)} className={styles.photo} />
        ) : (
          <Thumbnail iconPath={translateMapsPoi(subType, 'icon')} kind={signOf(resource)} size={96} />
        )}
        <div className={wrappingRow}>
          {canBeBookedAtAll(resource) && (
            <Badge
              tone="own"
              style={{ '--tint': poiStyleHelper.getReservableStatusColor(resource, status, theme) ?? undefined }}
            >
              {translateResourceStatus(status)}
            </Badge>
          )}
          <PlaceFacts capacity={capacity} currentCapacity={currentCapacity} facilities={facilities} />
        </div>
        {canBeHad && (
          <div className={wrappingRow}>
            {way}
            <Button category="blind" size="small" icon={Ellipsis} disabled={isBooking} onClick={openForm}>
              {t('COMMON.LABELS.MORE', 'More')}
            </Button>
          </div>
        )}
      </ModalBody>
      {canBeHad ? (
        <ConfirmFooter loading={isBooking} onClick={() => void book()}>
          {t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.BOOK_TIME', 'Book {{time}}', { time: writeBookingTime(time) })}
        </ConfirmFooter>
      ) : (
        (way || resource.isReservable) && (
          <ModalFooter growButtons>
            {resource.isReservable && (
              <Button category={way ? 'blind' : 'primary'} icon={Ellipsis} onClick={openDay}>
                {t('COMMON.LABELS.MORE', 'More')}
              </Button>
            )}
            {way}
          </ModalFooter>
        )
      )}
    </>
  )
})

/** Kitchens and lifts neither are free nor taken. */
const canBeBookedAtAll = ({ type }: PickedPlace) => type !== ResourceType.Poi
