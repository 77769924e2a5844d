import { Check, ListChecks } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { Button, type ButtonProps } from '~/kit/buttons/button'
import { StepsFooter } from '~/kit/overlays/steps-footer'
import { t } from '~/platform/texts/texts'
import type { Control, EventControls } from './event-controls'
import type { EventStore } from './event-store'

interface Props {
  controls: EventControls
  store: EventStore
}

/** What to do next as the large button, and what else is possible below it. */
export const EventFooter = observer(function EventFooter({ controls, store }: Props) {
  const { confirm, checkIn, edit, cancel, end } = controls
  const shown = [confirm, checkIn, edit, cancel, end].filter((one) => one !== undefined)
  if (shown.length === 0) return null

  const { busyWith } = store.state
  const button = (control: Control, name?: string): ButtonProps => ({
    disabled: control.hindrance !== undefined,
    loading: name !== undefined && busyWith === name,
  })
  const hindrances = new Set(shown.flatMap(({ hindrance }) => hindrance ?? []))
  return (
    <StepsFooter
      hindrances={[...hindrances]}
      next={
        <>
          {confirm && (
            <Button {...button(confirm)} size="jumbo" icon={ListChecks} onClick={() => void store.confirm()}>
              {t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.CONFIRM', 'Confirm')}
            </Button>
          )}
          {checkIn && (
            <Button
              {...button(checkIn, 'checkIn')}
              category={confirm ? 'secondary' : 'primary'}
              size="jumbo"
              icon={Check}
              onClick={() => void store.checkIn()}
            >
              {t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.CHECK_IN', 'Check in')}
            </Button>
          )}
        </>
      }
    >
      {edit && (
        <Button {...button(edit)} category="secondary" onClick={store.edit}>
          {t('COMMON.ACTIONS.EDIT', 'Edit')}
        </Button>
      )}
      {end && (
        <Button {...button(end, 'end')} category="blind" onClick={() => void store.end()}>
          {t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.END', 'End')}
        </Button>
      )}
      {cancel && (
        <Button {...button(cancel)} category="blind" isNegative onClick={() => void store.cancel()}>
          {t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.CANCEL_BOOKING', 'Cancel reservation')}
        </Button>
      )}
    </StepsFooter>
  )
})
