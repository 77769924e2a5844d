import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { BannerAlert } from '~/kit/media/banner-alert'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'

const { EventStatus } = ReservationEnums

/** What isn't as it should be, or not yet. */
export function EventState({ event, isApprover }: { event: ReservationEvent; isApprover: boolean }) {
  const status = browseReservationUIService.getEventStatus(event)
  if (status === EventStatus.Cancelled) return <BannerAlert type="negative" message={writeCancelled(event)} />
  if (status === EventStatus.Completed) {
    return <BannerAlert message={t('EMPLOYEEAPP.RESERVATIONS.LABELS.IT_IS_OVER', 'This reservation is over.')} />
  }
  if (status === EventStatus.Conflict) return <Conflict event={event} />
  if (status === EventStatus.PendingApproval && !isApprover) {
    return (
      <BannerAlert
        type="warning"
        message={t(
          'EMPLOYEEAPP.RESERVATIONS.LABELS.WAITS_FOR_APPROVAL',
          'This reservation is waiting for approval. It counts once somebody has approved it.',
        )}
      />
    )
  }
  return null
}

function Conflict({ event }: { event: ReservationEvent }) {
  const reasons = findConflictReasons(event)
  return (
    <BannerAlert
      type="negative"
      message={t('EMPLOYEEAPP.RESERVATIONS.LABELS.CONFLICT_HEADER', 'You can’t have this place at that time.')}
    >
      {reasons.length > 0 && (
        <ul>
          {reasons.map((reason) => (
            <li key={reason}>{reason}</li>
          ))}
        </ul>
      )}
    </BannerAlert>
  )
}

/** What the first place says that can't be had. */
function findConflictReasons({ reservableResults: [result] }: ReservationEvent): string[] {
  const reason = conflictReasons[result?.unavailableReason ?? '']?.()
  const rules = (result?.constraintValidationResult?.errors ?? []).map(
    browseReservationUIService.getConstraintErrorLabel,
  )
  return [...new Set([reason, ...rules].filter((one) => one !== undefined))]
}

const conflictReasons: Readonly<Record<string, () => string>> = {
  Conflict: () =>
    t(
      'EMPLOYEEAPP.RESERVATIONS.LABELS.CHECKING_RESOURCE_AVAILABILTY_FOR_TIME_NOT_AVAILABLE',
      'Somebody else has it then.',
    ),
  ProviderResourceDecline: () =>
    t('EMPLOYEEAPP.RESERVATIONS.LABELS.RESERVATION_AUTO_DECLINED_BY_PROVIDER', 'The place’s own calendar said no.'),
}

const writeCancelled = ({ statusHistory = [] }: ReservationEvent) =>
  statusHistory.some(({ status, reason }) => status === EventStatus.Cancelled && reason === 'SystemAction')
    ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.CANCELLED_BY_SYSTEM', 'This reservation was canceled automatically.')
    : t('EMPLOYEEAPP.RESERVATIONS.LABELS.IT_IS_CANCELLED', 'This reservation is canceled.')
