import { useState } from 'react'
import { onceForEvent } from '~/data/reservations/bookings/once-for-event'
import { reservationEvents } from '~/data/reservations/bookings/reservation-events'
import { Button } from '~/kit/buttons/button'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogProps } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { readFailure } from '~/platform/requests/failure-texts'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

const { EventDelete } = ConsoleEventEnums.Reservations

/** Deletes a booking here and leaves it in the calendar that it came from. Its texts are English for everybody. */
export default function DeleteHereDialog({
  resolve,
  close,
  dismiss,
}: DialogProps<'reservationDeleteOrvantiEventModal'>) {
  const { id, title } = resolve.event
  const [isLoading, setIsLoading] = useState(false)

  async function remove(): Promise<void> {
    setIsLoading(true)
    try {
      await onceForEvent.deleteEvent(id, null, true)
    } catch (error) {
      const reason = readFailure(error)
      notificationHelper.showError(
        ['Failed to delete the reservation', reason && escapeHtml(reason)].filter(Boolean).join('<br>'),
      )
      reservationEvents.fireEvent({ type: EventDelete, state: 'error', item: { id }, error })
      close(false)
      return
    }
    reservationEvents.fireEvent({ type: EventDelete, state: 'success', item: { id } })
    close(true)
  }

  return (
    <>
      <ModalHeader>Delete Reservation From Orvanti</ModalHeader>
      <ModalBody>
        You are about to delete the reservation <b dir="auto">{title}</b> from Orvanti only. This can cause
        inconsistency between the events on Orvanti and provider. Do you wish to proceed?
      </ModalBody>
      <ModalFooter>
        <Button category="blind" disabled={isLoading} onClick={() => dismiss('cancel')} autoFocus>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button category="destructive" loading={isLoading} onClick={() => void remove()}>
          {t('COMMON.ACTIONS.DELETE', 'Delete')}
        </Button>
      </ModalFooter>
    </>
  )
}
