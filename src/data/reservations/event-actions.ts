import { modalService } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { RequestFailure } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import type { Reservation, ReservationEvent } from './reservation'
import { reservationEvents } from './reservation-events'
import { eventClient } from './event-client'
import { reservationClient } from './reservation-client'
import type { AtPlace, CheckinRequest, ReservationRequest } from './reservation-request'

const { ReservationCreate, ReservationUpdate: type } = ConsoleEventEnums.Reservations

/** What people do with bookings. Each says how it went, to them and to all subscribers. */
export const eventActions = {
  /** Also rejects when it fails. */
  createReservation(model: ReservationRequest): Task<Reservation | null> {
    reservationEvents.fireEvent({ type: ReservationCreate, state: 'start', item: model })
    const request = reservationClient.createReservation(model)
    request.then(
      (reservation) =>
        reservationEvents.fireEvent({ type: ReservationCreate, state: 'success', item: reservation ?? model }),
      (error: unknown) => {
        const text = t('EMPLOYEEAPP.RESERVATIONS.LABELS.CREATE_ERROR', 'Failed to create the reservation.')
        notificationHelper.showError(`${text}${reasonOf(error)}`)
        reservationEvents.fireEvent({ type: ReservationCreate, state: 'error', item: model, error })
      },
    )
    return request
  },

  /** Also rejects when it fails. */
  checkinEvent(event: ReservationEvent, payload?: CheckinRequest): Task<ReservationEvent | null> {
    reservationEvents.fireEvent({ type, state: 'start', item: event })
    const request = eventClient.checkinEvent(event, payload)
    request.then(
      (item) => reservationEvents.fireEvent({ type, state: 'success', item: item ?? event }),
      (error: unknown) => {
        const text = t('EMPLOYEEAPP.RESERVATIONS.LABELS.CHECKIN_ERROR', 'Failed to checkin the reservation.')
        notificationHelper.showError(`${text}${reasonOf(error)}`)
        reservationEvents.fireEvent({ type, state: 'error', item: event, error })
      },
    )
    return request
  },

  /** Asks first. Never rejects. */
  async endEvent(event: ReservationEvent, payload?: AtPlace): Promise<void> {
    const isWanted = await modalService
      .openConfirmation({
        title: t('EMPLOYEEAPP.RESERVATIONS.LABELS.END_RESERVATION_CONFIRM_HEADER', 'End reservation'),
        content: t(
          'EMPLOYEEAPP.RESERVATIONS.LABELS.END_RESERVATION_CONFIRM_TEXT',
          'Do you want to end <b>{{title}}</b> now? Others can book the place then.',
          { title: escapeHtml(event.title) },
        ),
        confirmLabel: t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.END', 'End'),
      })
      .catch(() => false)
    if (!isWanted) return
    try {
      await eventClient.endEvent(event.id, payload)
    } catch (error) {
      notificationHelper.showError(
        t(
          'EMPLOYEEAPP.RESERVATIONS.LABELS.END_RESERVATION_ERROR',
          'Your reservation is still running. Please try again.',
        ),
      )
      reservationEvents.fireEvent({ type, state: 'error', item: event, error })
      return
    }
    notificationHelper.showSuccess(
      t('EMPLOYEEAPP.RESERVATIONS.LABELS.END_RESERVATION_SUCCESS', 'Your reservation has ended.'),
    )
    reservationEvents.fireEvent({ type, state: 'success', item: event })
  },
}

function reasonOf(error: unknown): string {
  const message = error instanceof RequestFailure ? error.error.data?.message : undefined
  return message?.includes('is not available')
    ? ` ${t('EMPLOYEEAPP.RESERVATIONS.LABELS.RESOURCE_UNAVAILABLE', 'The resource is unavailable for the selected period.')}`
    : ''
}
