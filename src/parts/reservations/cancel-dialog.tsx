import { useState } from 'react'
import { onceForEvent } from '~/data/reservations/bookings/once-for-event'
import { writeEventTime } from '~/data/reservations/bookings/event-labels'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { Button } from '~/kit/buttons/button'
import { RadioGroup } from '~/kit/fields/radio-group'
import { BannerAlert } from '~/kit/media/banner-alert'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { useProblem } from '~/kit/overlays/use-problem'
import { wideStack } from '~/kit/styles/arranging.css'
import type { DialogProps } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { readFailure } from '~/platform/requests/failure-texts'
import { t } from '~/platform/texts/texts'
import { getScopeChoices } from './confirmations/scope-choices'

const type = ConsoleEventEnums.Reservations.EventCancel

/** Cancels a booking, or deletes it for good. Of a series it asks first how much is meant. */
export default function CancelDialog({ resolve, close, dismiss }: DialogProps<'reservationDeleteEventModal'>) {
  const { event, isDelete = false } = resolve
  const isSeries = Boolean(event.recurrence)
  const [scope, setScope] = useState<Scope>(ReservationEnums.RecurrenceUpdate.ThisEventOnly)
  const [isBusy, setIsBusy] = useState(false)
  const [failure, setFailure] = useProblem()

  async function cancel(): Promise<void> {
    setIsBusy(true)
    setFailure(undefined)
    const updateOption = isSeries ? scope : undefined
    const payload = browseReservationUIService.getResourcePayload(event.resource?.id)
    try {
      await (isDelete
        ? onceForEvent.deleteEvent(event.id, updateOption)
        : onceForEvent.cancelEvent(event.id, updateOption, payload))
    } catch (error) {
      setIsBusy(false)
      setFailure(
        readFailure(error) ??
          t('EMPLOYEEAPP.RESERVATIONS.LABELS.CANCEL_ERROR', 'Your reservation is still there. Please try again.'),
      )
      browseReservationUIService.fireEvent({ type, state: 'error', item: event, error })
      return
    }
    browseReservationUIService.fireEvent({ type, state: 'success', item: event })
    close(true)
  }

  return (
    <>
      <ModalHeader subtitle={writeEventTime(event)}>
        <span dir="auto">{nameAction(event.title, isDelete)}</span>
      </ModalHeader>
      <ModalBody className={wideStack}>
        {failure && <BannerAlert type="negative" message={failure} />}
        {isSeries ? (
          <RadioGroup
            label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.CANCEL_SCOPE', 'This reservation repeats. What should go?')}
            options={getScopeChoices()}
            value={scope}
            onChange={setScope}
          />
        ) : (
          <p>
            {isDelete
              ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.DELETE_HINT', 'Nothing of it will remain. This can’t be undone.')
              : t('EMPLOYEEAPP.RESERVATIONS.LABELS.CANCEL_HINT', 'Others can book the place then.')}
          </p>
        )}
      </ModalBody>
      <ModalFooter>
        <Button category="blind" disabled={isBusy} onClick={() => dismiss('cancel')} autoFocus>
          {t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.KEEP', 'Keep it')}
        </Button>
        <Button category="destructive" loading={isBusy} onClick={() => void cancel()}>
          {isDelete
            ? t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.DELETE_BOOKING', 'Delete reservation')
            : t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.CANCEL_BOOKING', 'Cancel reservation')}
        </Button>
      </ModalFooter>
    </>
  )
}

type Scope = ReturnType<typeof getScopeChoices>[number]['value']

const nameAction = (title: string, isDelete: boolean) =>
  isDelete
    ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.DELETE_BOOKING', 'Delete “{{title}}”?', { title })
    : t('EMPLOYEEAPP.RESERVATIONS.LABELS.CANCEL_BOOKING', 'Cancel “{{title}}”?', { title })
