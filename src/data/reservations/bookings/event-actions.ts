import { modalService } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { readRefusal } from '~/platform/requests/failure-texts'
import { saveOnce } from '~/platform/requests/lost-answers'
import type { Task } from '~/platform/requests/task'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { createFailureMessage, notificationHelper } from '~/platform/toasts'
import { eventClient } from './event-client'
import { findReservation } from './find-reservation'
import { onceForEvent } from './once-for-event'
import type { Reservation, ReservationEvent } from './reservation'
import { reservationClient } from './reservation-client'
import { type ReservationDomainEvent, reservationEvents } from './reservation-events'
import type { AtPlace, CheckinRequest, ReservationChange, ReservationRequest } from './reservation-request'
import { isTaken } from './taken'

const { ReservationCreate, ReservationUpdate, ReservationDelete } = ConsoleEventEnums.Reservations

/** What people do with bookings. Each says how it went, to them and to all subscribers. */
export const eventActions = {
  /** Also rejects when it fails. Made once, even when its answer is lost and people try again. */
  createReservation: (model: ReservationRequest): Task<Reservation | null> =>
    announce(ReservationCreate, model, bookOnce(model), () =>
      t('EMPLOYEEAPP.RESERVATIONS.LABELS.CREATE_ERROR', 'Failed to create the reservation.'),
    ),

  /** Changes all times of a booking. Also rejects when it fails. */
  patchReservation: (reservation: ReservationChange): Task<Reservation | null> =>
    announce(ReservationUpdate, reservation, reservationClient.patchReservation(reservation), writeUpdateError),

  /** Changes one time, or as many as `updateOption` says. Also rejects when it fails. */
  patchEvent: (event: ReservationChange): Task<ReservationEvent | null> =>
    announce(ReservationUpdate, event, eventClient.patchEvent(event), writeUpdateError),

  /** Also rejects when it fails. */
  checkinEvent: (event: ReservationEvent, payload?: CheckinRequest): Task<ReservationEvent | null> =>
    announce(ReservationUpdate, event, onceForEvent.checkinEvent(event, payload), () =>
      t('EMPLOYEEAPP.RESERVATIONS.LABELS.CHECKIN_ERROR', 'Failed to checkin the reservation.'),
    ),

  /** Leaves it to the caller to say that it has failed. */
  deleteReservation(reservationId: string): Task<unknown> {
    const item = { reservationId }
    return announce(
      ReservationDelete,
      item,
      reservationClient.deleteReservation(reservationId).map(() => item),
    )
  },

  /** Asks first. Never rejects. With `isQuiet` the caller shows that it has ended. */
  async endEvent(event: ReservationEvent, payload?: AtPlace, { isQuiet = false } = {}): Promise<void> {
    const isWanted = await modalService.confirm({
      title: t('EMPLOYEEAPP.RESERVATIONS.LABELS.END_RESERVATION_CONFIRM_HEADER', 'End reservation'),
      content: t(
        'EMPLOYEEAPP.RESERVATIONS.LABELS.END_RESERVATION_CONFIRM_TEXT',
        'Do you want to end <b>{{title}}</b> now? Others can book the place then.',
        { title: escapeHtml(event.title) },
      ),
      confirmLabel: t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.END', 'End'),
    })
    if (!isWanted) return
    failure.clear()
    try {
      await onceForEvent.endEvent(event.id, payload)
    } catch (error) {
      failure.show(
        t(
          'EMPLOYEEAPP.RESERVATIONS.LABELS.END_RESERVATION_ERROR',
          'Your reservation is still running. Please try again.',
        ),
        readRefusal(error),
      )
      reservationEvents.fireEvent({ type: ReservationUpdate, state: 'error', item: event, error })
      return
    }
    if (!isQuiet) {
      notificationHelper.showSuccess(
        t('EMPLOYEEAPP.RESERVATIONS.LABELS.END_RESERVATION_SUCCESS', 'Your reservation has ended.'),
      )
    }
    reservationEvents.fireEvent({ type: ReservationUpdate, state: 'success', item: event })
  },

  /** Never rejects, but answers whether it has worked: if not, whoever has typed a reason should keep it. */
  approveEvent: (event: ReservationEvent, reason?: string): Promise<boolean> =>
    decide(event, onceForEvent.approveEvent(event.id, reason), (eventName) =>
      t('EMPLOYEEAPP.RESERVATIONS.LABELS.RESERVATION_APPROVED_SUCCESSFUL', 'You have approved <b>{{eventName}}</b>.', {
        eventName,
      }),
    ),
  declineEvent: (event: ReservationEvent, reason?: string): Promise<boolean> =>
    decide(event, onceForEvent.declineEvent(event.id, reason), (eventName) =>
      t('EMPLOYEEAPP.RESERVATIONS.LABELS.RESERVATION_DECLINED_SUCCESSFUL', 'You have declined <b>{{eventName}}</b>.', {
        eventName,
      }),
    ),
}

const bookOnce = saveOnce(reservationClient.createReservation, findReservation)

/** Above what hasn't worked stands why, in the server's own words. */
const failure = createFailureMessage()

/** Tells subscribers of a request when it leaves and when it is answered, and people when it fails. */
function announce<Answer extends ReservationDomainEvent['item'] | null>(
  type: ReservationDomainEvent['type'],
  item: NonNullable<ReservationDomainEvent['item']>,
  request: Task<Answer>,
  writeError?: () => string,
): Task<Answer> {
  failure.clear()
  reservationEvents.fireEvent({ type, state: 'start', item })
  request.then(
    (answer) => reservationEvents.fireEvent({ type, state: 'success', item: answer ?? item }),
    (error: unknown) => {
      if (writeError && isTaken(error)) failure.show(`${writeError()} ${writeTaken()}`)
      else if (writeError) failure.show(writeError(), readRefusal(error))
      reservationEvents.fireEvent({ type, state: 'error', item, error })
    },
  )
  return request
}

async function decide(
  event: ReservationEvent,
  request: Task<unknown>,
  writeSuccess: (eventName: string) => string,
): Promise<boolean> {
  failure.clear()
  try {
    await request
  } catch (error) {
    reservationEvents.fireEvent({ type: ReservationUpdate, state: 'error', item: event })
    failure.show(undefined, readRefusal(error))
    return false
  }
  notificationHelper.showSuccess(writeSuccess(escapeHtml(event.title)))
  reservationEvents.fireEvent({ type: ReservationUpdate, state: 'success', item: event })
  return true
}

export const writeUpdateError = () =>
  t('EMPLOYEEAPP.RESERVATIONS.LABELS.UPDATE_ERROR', 'Failed to update the reservation.')

const writeTaken = () =>
  t('EMPLOYEEAPP.RESERVATIONS.LABELS.UNAVAILABLE_THEN', 'The resource is unavailable for the selected period.')
