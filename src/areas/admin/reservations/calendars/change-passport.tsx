import { useState } from 'react'
import { providerClient } from '~/data/reservations/outside-calendars/provider-client'
import type { PassportProvider } from '~/data/reservations/outside-calendars/reservation-provider'
import { TextButton } from '~/kit/buttons/text-button'
import { Select } from '~/kit/fields/select'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import { LoadingForm } from '~/parts/editing/editor-states'
import { SaveFooter } from '~/parts/editing/save-footer'
import { LoadFailure } from '~/parts/screens/load-failure'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { createAccount, mayConnect, nameAccount, readAccounts, readProvidersOf } from './accounts'

/** Lets a calendar go on with another of the organisation's accounts there. */
export default function ReservationProviderChangePassportModal({
  resolve: { model },
  close,
  dismiss,
}: DialogProps<'reservationProviderChangePassportModal'>) {
  const accounts = useLoaded(() => readAccounts(model.type))
  const [passportId, setPassportId] = useState(model.passportId)
  return (
    <>
      <ModalHeader subtitle={model.name}>{t('RESERVATIONS.PROVIDERS.CHANGE', 'Change passport')}</ModalHeader>
      <ModalBody className={wideStack}>
        {accounts.result ? (
          <Account accounts={accounts.result} value={passportId} onChange={setPassportId} />
        ) : accounts.hasFailed ? (
          <LoadFailure
            text={t('RESERVATIONS.CALENDARS.ACCOUNTS_FAILED', 'The accounts didn’t load.')}
            onTryAgain={accounts.reload}
          />
        ) : (
          <LoadingForm fields={1} />
        )}
        <TextButton
          onClick={() =>
            void createAccount(model.type).then((created) => {
              if (!created) return
              accounts.reload()
              setPassportId(created.id)
            })
          }
        >
          {t('RESERVATIONS.CALENDARS.NEW_ACCOUNT', 'Connect a new account')}
        </TextButton>
      </ModalBody>
      <SaveFooter
        isChanged={passportId !== model.passportId}
        isSure={async () => {
          const account = accounts.result?.find(({ id }) => id === passportId)
          const providers = account ? await readProvidersOf(account, model.syncType) : []
          // It has the account itself when only the answer to the last try got lost.
          const others = providers.filter(({ id }) => id !== model.id)
          return !account || mayConnect(account, others)
        }}
        save={async () =>
          (await providerClient.updateProvider({ id: model.id, passportId })) ?? { ...model, passportId }
        }
        onSaved={close}
        onCancel={() => void dismiss('cancel')}
      />
    </>
  )
}

interface AccountProps {
  accounts: readonly PassportProvider[]
  value: string | undefined
  onChange(id: string): void
}

function Account({ accounts, value, onChange }: AccountProps) {
  const hasOthers = accounts.some(({ id }) => id !== value) || accounts.length > 1
  return (
    <Select
      label={t('RESERVATIONS.CALENDARS.ACCOUNT', 'Account')}
      hint={
        hasOthers
          ? t('RESERVATIONS.CALENDARS.OTHER_ACCOUNT_HINT', 'It has to know the same rooms.')
          : t('RESERVATIONS.CALENDARS.NO_OTHER_ACCOUNT', 'Your organization has no other account there.')
      }
      options={accounts.map((account) => ({ value: account.id, label: nameAccount(account) }))}
      value={value ?? null}
      disabled={!hasOthers}
      onChange={onChange}
    />
  )
}
