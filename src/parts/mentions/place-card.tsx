import { Building2, DoorOpen, Users } from 'lucide-react'
import { translateMapsPoi } from '~/data/maps/place-kinds'
import type { MentionedRecord } from '~/data/mentions/mentioned-record'
import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import { getPlacePhoto } from '~/data/reservations/places/place-photo'
import { Button } from '~/kit/buttons/button'
import { Icon } from '~/kit/icons/icon'
import { PictureFrame } from '~/kit/media/picture-frame'
import { useReservablePlace } from '~/parts/reservations/reservable-place'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import * as styles from './mentions.css'
import { openMentionedPlace } from './open-place'

/** A building, room or desk, and whether it can be booked now. */
export function MentionResourceCard({ resource }: { resource: MentionedRecord }) {
  const { id, type, title = '', building, floor, capacity } = resource
  // Without it the card still says what the place is.
  const { data: place } = useReservablePlace(id)
  const isAvailable = place?.reservableStatus === ReservationEnums.ResourceStatus.Available
  const details = [
    { icon: DoorOpen, text: translateMapsPoi(type) ?? type },
    { icon: Building2, text: building && listFacts([building, floor]) },
    { icon: Users, text: capacity },
  ]
  return (
    <article aria-label={title}>
      <PictureFrame
        imageSrc={getPlacePhoto(place ?? undefined, 'image-mid')}
        kind={type === 'Building' ? 'building' : 'room'}
        className={styles.picture}
      />
      <div className={styles.words}>
        <button type="button" className={styles.titleButton} onClick={() => openMentionedPlace(id, type)}>
          {title}
        </button>
        {isAvailable && (
          <p className={styles.available}>{t('EMPLOYEEAPP.RESERVATIONS.LABELS.RESOURCE_AVAILABLE', 'Available')}</p>
        )}
        {details.map(
          ({ icon, text }, index) =>
            text && (
              <p key={index} className={styles.detail}>
                <Icon path={icon} size={16} /> {text}
              </p>
            ),
        )}
        {place?.isReservable && (
          <Button size="small" onClick={() => void reservationSidebarHelper.openReservationSidebar(place)}>
            {t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.BOOK', 'Book')}
          </Button>
        )}
      </div>
    </article>
  )
}
