import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { RadioGroup } from '~/kit/fields/radio-group'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogProps } from '~/platform/dialogs'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import { getScopeChoices } from './scope-choices'

/** Asks for how much of a series a change is meant. */
export default function ScopeDialog({
  resolve,
  close,
  dismiss,
}: DialogProps<'reservationEditRecurringEventConfirmation'>) {
  const choices = getScopeChoices(resolve.options)
  const [scope, setScope] = useState(choices[0]?.value ?? ReservationEnums.RecurrenceUpdate.ThisEventOnly)
  const title = t('EMPLOYEEAPP.RESERVATIONS.LABELS.CHANGE_SERIES', 'What do you want to change?')
  return (
    <>
      <ModalHeader>{title}</ModalHeader>
      <ModalBody>
        <RadioGroup aria-label={title} options={choices} value={scope} onChange={setScope} />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button onClick={() => close(scope)}>{t('COMMON.ACTIONS.SAVE', 'Save')}</Button>
      </ModalFooter>
    </>
  )
}
