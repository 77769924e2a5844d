import { Check, ListChecks } from 'lucide-react'
import type { Reservation, ReservationEvent } from '~/data/reservations/bookings/reservation'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import type { IconShape } from '~/kit/icons/icon'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

const { EventStatus, EventSyncStatus } = ReservationEnums

/** What somebody does with a booking next. */
export interface EventStep {
  label: string
  icon?: IconShape
  /** It is why they look at the booking now. */
  isDue: boolean
  /** Settles when it is done, or has failed and said so. Answers "checkedIn" to whoever is now. */
  run(): Promise<'checkedIn' | void>
}

/** Nothing while a calendar elsewhere is being told, nor for what has to be done at the place itself, as a rule. */
export function findNextStep(event: ReservationEvent, skipQrCodeCheck = false): EventStep | undefined {
  const { processCheckpoints, getMultiResourceEventSupportedActions, getResourcePayload } = browseReservationUIService
  if (event.syncStatus === EventSyncStatus.InProgress) return undefined

  const { reservation, status } = event
  const isAsked = processCheckpoints(event).activeCheckpoints.length > 0
  if (isAsked && reservation) {
    return {
      label: t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.CONFIRM', 'Confirm'),
      icon: ListChecks,
      isDue: true,
      run: () => confirmReservation(reservation),
    }
  }

  const supported = getMultiResourceEventSupportedActions(event, skipQrCodeCheck)
  const payload = getResourcePayload(event.resource?.id)
  if (status === EventStatus.Checkin && supported.checkin) {
    return {
      label: t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.CHECK_IN', 'Check in'),
      icon: Check,
      isDue: true,
      run: () =>
        browseReservationUIService.checkinEvent(event, payload).then(
          () => 'checkedIn',
          () => {},
        ),
    }
  }
  if (status !== EventStatus.Active || !supported.end || !event.isEditable) return undefined
  return {
    label: t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.END', 'End'),
    isDue: false,
    run: () => browseReservationUIService.endEvent(event, payload),
  }
}

/** Lets people do what they have to before they come. Never rejects. "gcal" is for links and panes of calendars. */
export async function confirmReservation(reservation: Reservation, type?: 'gcal'): Promise<void> {
  try {
    await browseReservationUIService.openCheckpointModal(reservation, false, type)
  } catch {
    return
  }
  // They may have declined something, or somebody else has to allow it.
  if (!browseReservationUIService.isConfirmed(reservation)) return
  notificationHelper.showSuccess(
    t('EMPLOYEEAPP.RESERVATIONS.LABELS.RESERVATION_CONFIRMED_TEXT', 'Your reservation has been confirmed.'),
  )
}
