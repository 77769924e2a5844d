import { observer } from 'mobx-react-lite'
import { TextButton } from '~/kit/buttons/text-button'
import { ComboBox } from '~/kit/fields/combo-box'
import { RadioGroup } from '~/kit/fields/radio-group'
import { providerClient } from '~/data/reservations/outside-calendars/provider-client'
import { widerStack } from '~/kit/styles/arranging.css'
import { soft } from '~/kit/styles/text.css'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { createAccount, nameAccount } from './accounts'
import { isOnlyCalendar } from './provider-draft'
import type { ProviderSetupStore } from './provider-setup'

const { SyncType } = ReservationEnums

/** Whose calendar it is, and what comes from it. */
export const AccountStep = observer(function AccountStep({ setup }: { setup: ProviderSetupStore }) {
  const { state, getSyncType } = setup
  const { passport } = state
  return (
    <div className={widerStack}>
      <div>
        <ComboBox
          label={t('RESERVATIONS.CALENDARS.ACCOUNT', 'Account')}
          labelRequired
          placeholder={t('RESERVATIONS.CALENDARS.CHOOSE_ACCOUNT', 'Choose an account')}
          hint={t(
            'RESERVATIONS.CALENDARS.ACCOUNT_HINT',
            'Your organization’s login at the calendar where rooms are booked so far.',
          )}
          autoFocus
          value={passport ? toRow(passport) : null}
          retrieveItemsAsync={(keywords, { start, limit }) =>
            providerClient
              .getPassportProviders({ start, limit, keywords: keywords || undefined })
              .map(({ items, size }) => ({ items: items.map(toRow), size }))
          }
          onChange={(row) => change(state, { passport: row && 'passport' in row ? row.passport : undefined })}
        />
        <TextButton
          onClick={() => void createAccount().then((created) => created && change(state, { passport: created }))}
        >
          {t('RESERVATIONS.CALENDARS.NEW_ACCOUNT', 'Connect a new account')}
        </TextButton>
      </div>
      {passport && isOnlyCalendar(passport) ? (
        <p className={soft}>
          {t('RESERVATIONS.CALENDARS.ONLY_BOOKINGS', 'This account brings reservations alone, and no rooms.')}
        </p>
      ) : (
        <RadioGroup
          label={t('RESERVATIONS.CALENDARS.WHAT_COMES', 'What comes from it')}
          options={[
            {
              value: SyncType.Resource,
              label: t('RESERVATIONS.PROVIDERS.SYNC_ALL', 'Sync Resources & Calendar Events'),
              hint: t('RESERVATIONS.CALENDARS.SYNC_ALL_HINT', 'Its rooms can be booked here, and there as before.'),
            },
            {
              value: SyncType.Calendar,
              label: t('RESERVATIONS.PROVIDERS.CALENDAR_ONLY', 'Calendar Events Only'),
              hint: t('RESERVATIONS.CALENDARS.CALENDAR_ONLY_HINT', 'For rooms that you look after here.'),
            },
          ]}
          value={getSyncType()}
          onChange={(providerSyncType) => change(state, { providerSyncType })}
        />
      )}
    </div>
  )
})

const toRow = (passport: Parameters<typeof nameAccount>[0]) => ({
  id: passport.id,
  label: nameAccount(passport),
  passport,
})
