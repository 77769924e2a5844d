import { QrCode as QrCodeSign } from 'lucide-react'
import { Suspense, useState } from 'react'
import { getRecordHref, recordStates } from '~/data/links/record-links'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { Button } from '~/kit/buttons/button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { lazyPart } from '~/kit/overlays/lazy-part'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import * as styles from './event-code.css'
import { findRoles, isBookingOver } from './event-controls'
import { isBuildingPass } from './event-store'

const QrCode = lazyPart(() => import('~/kit/media/qr-code'))
const size = 200

/** A code that leads to the booking, to be shown at the reception or opened on another phone. */
export function EventCode({ event }: { event: ReservationEvent }) {
  const [isOpen, setIsOpen] = useState(false)
  const href = getRecordHref(recordStates.reservation(event.id))
  if (!href || !hasCode(event)) return null
  return (
    <div className={styles.code}>
      <Button category="blind" size="small" icon={QrCodeSign} aria-expanded={isOpen} onClick={() => setIsOpen(!isOpen)}>
        {isOpen
          ? t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.HIDE_CODE', 'Hide the code')
          : t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.SHOW_CODE', 'Show the code')}
      </Button>
      {isOpen && (
        <Suspense fallback={<Skeleton width={size} height={size} />}>
          <QrCode
            text={href}
            size={size}
            label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.CODE_OF', 'QR code of {{title}}', { title: event.title })}
          />
        </Suspense>
      )}
    </div>
  )
}

/** Buildings may do without codes, except for visitors. While it waits for approval, only those who come have one. */
function hasCode(event: ReservationEvent): boolean {
  const { Visitor } = ReservationEnums.AttendanceType
  const isVisit = event.attendees.some(({ type, attendanceType }) => type === Visitor || attendanceType === Visitor)
  const isWaiting = browseReservationUIService.getEventStatus(event) === ReservationEnums.EventStatus.PendingApproval
  if (isBookingOver(event) || (isWaiting && !findRoles(event, {}).isAttendee)) return false
  return !isBuildingPass(event) || isVisit || event.resource?.currentQRCodeSettings !== 'Disabled'
}
