import { type Dialogs, modalService } from '~/platform/dialogs'
import type { ReservationEvent } from '../bookings/reservation'
import type { RecurrenceUpdate } from '../bookings/reservation-request'

type ScopeOptions = Dialogs['reservationEditRecurringEventConfirmation']['resolve']['options']

/** What people are asked before a booking changes or goes. Dismissing a question rejects. */
export const eventQuestions = {
  /** Cancels the event, or deletes it; with the last one only here, while an outside calendar keeps it. */
  openDeleteEventModal: (event: ReservationEvent, isDelete = false, isDeleteOrvantiOnly = false): Promise<boolean> =>
    isDeleteOrvantiOnly
      ? modalService.openCustom({ component: 'reservationDeleteOrvantiEventModal', size: 'sm', resolve: { event } })
      : modalService.openCustom({
          component: 'reservationDeleteEventModal',
          size: 'sm',
          resolve: { event, isDelete },
        }),

  /** How much of a series is meant. */
  openEditRecurringEventConfirmation: (options?: ScopeOptions): Promise<RecurrenceUpdate> =>
    modalService.openCustom({
      component: 'reservationEditRecurringEventConfirmation',
      size: 'sm',
      resolve: { options },
    }),
}
