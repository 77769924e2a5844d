import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import type { ReservationProvider } from '~/data/reservations/outside-calendars/reservation-provider'
import { Button } from '~/kit/buttons/button'
import { Steps } from '~/kit/navigation/steps'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { ReadFirst } from '~/parts/editing/read-first'
import { StepBack } from '~/parts/editing/step-back'
import { FooterNote } from '~/parts/editing/stepped-body'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { AccountStep } from './account-step'
import { ReservationConfigureLocations } from './mapping/reservation-configure-locations'
import { readProvider } from './provider-draft'
import { createProviderSetup, type ProviderSetupStore, type SetupStep } from './provider-setup'
import { ReservationConfigureResources } from './rooms/reservation-configure-resources'
import { ReservationSyncSettings } from './reservation-sync-settings'

/** Connects an outside calendar, or changes what comes from it. */
export default function ReservationManageProvider(dialog: DialogProps<'reservationManageProvider'>) {
  const { model } = dialog.resolve
  if (!model) return <Setup {...dialog} />
  return (
    <ReadFirst
      title={model.name}
      read={() => readProvider(model.id)}
      failure={t('RESERVATIONS.CALENDARS.NOT_READ', 'Failed to retrieve provider details')}
    >
      {(provider) => <Setup {...dialog} provider={provider} />}
    </ReadFirst>
  )
}

interface Props extends DialogProps<'reservationManageProvider'> {
  provider?: ReservationProvider
}

const Setup = observer(function Setup({ resolve, provider, close, dismiss, guard }: Props) {
  const [setup] = useState(() => createProviderSetup(provider))
  const { step, waitsFor } = setup.state
  const isDirty = setup.isDirty()
  useEffect(() => guard(isDirty ? askToLeave : undefined), [guard, isDirty])

  // As the list names it, which may know several of one kind.
  const calendarName = resolve.model?.name ?? provider?.name
  const steps = setup.listSteps()
  const names: Record<SetupStep, string> = {
    // Whose it is stands already.
    account: calendarName ?? t('RESERVATIONS.CALENDARS.ACCOUNT', 'Account'),
    places: t('RESERVATIONS.CALENDARS.PLACES', 'Places'),
    rooms: t('RESERVATIONS.CALENDARS.ROOMS', 'Rooms'),
    bookings: t('RESERVATIONS.CALENDARS.BOOKINGS', 'Reservations'),
  }
  const finish = async () => {
    const saved = await setup.importClick()
    if (saved) close(saved)
  }
  return (
    <>
      <ModalHeader>
        {calendarName
          ? t('RESERVATIONS.CALENDARS.SET_UP', 'Set up {{name}}', { name: calendarName })
          : t('RESERVATIONS.CALENDARS.CONNECT', 'Connect a calendar')}
      </ModalHeader>
      {/* Each begins at its top. */}
      <ModalBody key={step} isTall className={wideStack}>
        <Steps steps={steps.map((one) => names[one])} current={steps.indexOf(step)} />
        <CurrentStep setup={setup} />
      </ModalBody>
      <ModalFooter>
        <FooterNote>{waitsFor}</FooterNote>
        <StepBack
          onPrevious={setup.canGoBack() ? setup.previous : undefined}
          disabled={waitsFor !== undefined}
          onCancel={() => void dismiss('cancel')}
        />
        <Button
          loading={waitsFor !== undefined}
          disabled={!setup.canGoOn()}
          onClick={() => void (setup.isLast() ? finish() : setup.next())}
        >
          {!setup.isLast()
            ? t('COMMON.ACTIONS.NEXT', 'Next')
            : steps.includes('rooms')
              ? t('COMMON.ACTIONS.IMPORT', 'Import')
              : t('COMMON.ACTIONS.SAVE', 'Save')}
        </Button>
      </ModalFooter>
    </>
  )
})

const CurrentStep = observer(function CurrentStep({ setup }: { setup: ProviderSetupStore }) {
  const { step, draft } = setup.state
  if (step === 'account' || !draft) return <AccountStep setup={setup} />
  switch (step) {
    case 'places':
      return <ReservationConfigureLocations mapping={draft.mapping} calendarName={draft.provider.name} />
    case 'rooms':
      return <ReservationConfigureResources draft={draft} />
    case 'bookings':
      return <ReservationSyncSettings draft={draft} />
  }
})
