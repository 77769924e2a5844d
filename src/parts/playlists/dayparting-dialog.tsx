import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { areHoursValid, WeekHours } from '~/kit/pickers/week-hours'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import type { Dayparting } from '~/platform/time/dayparting'

/** The hours of the week in which something holds. */
export default function DaypartingDialog({ resolve, close, dismiss }: DialogProps<'daypartingModal'>) {
  const { daypartings, options = {} } = resolve.model
  const [hours, setHours] = useState<Dayparting[]>()
  return (
    <>
      <ModalHeader>{options.title || t('PLAYOUT.LABELS.EDIT_DAYPARTS', 'Edit Daypart Schedule')}</ModalHeader>
      <ModalBody>
        <WeekHours
          value={hours ?? daypartings}
          onChange={setHours}
          placeholder={
            options.placeholder || t('PLAYOUT.LABELS.CHOOSE_DAYPARTS', 'It holds at any hour. “Add hours” limits it.')
          }
        />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={!hours || !areHoursValid(hours)} onClick={() => hours && close(hours)}>
          {t('COMMON.ACTIONS.APPLY', 'Apply')}
        </Button>
      </ModalFooter>
    </>
  )
}
