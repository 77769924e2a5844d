/*
 * Puts the notification page together from the account's settings, the options of outside
 * calendars and the list of templates. The first two come from one reading and appear for account
 * owners alone. Each of them makes its own state from what was read: the settings wait in a draft
 * for the save bar, while the options save themselves. They share nothing afterwards, so saving
 * the options leaves half-finished edits of the settings alone.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { CheckboxGroup } from '~/kit/fields/checkbox'
import { Switch } from '~/kit/fields/switch'
import { BannerAlert } from '~/kit/media/banner-alert'
import { PageSection } from '~/kit/layout/page-parts'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { LoadedForm } from '~/parts/editing/loaded-form'
import { EmailLookFields } from '~/parts/notifications/email-look-fields'
import { PassportTypeahead } from '~/parts/passports/passport-typeahead'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { findListedValues } from '~/platform/features/listed-values'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { type AccountNotifications, createNotificationDraft, readNotificationSettings } from './account-notifications'
import { getProviderEvents } from './event-names'
import { createProviderOptions } from './provider-options'
import { TemplateList } from './template-list'

/** What people hear about reservations: in the whole account, for its owners, and in single locations. */
export default function ReservationSettingsNotifications() {
  // `TemplateList` stands outside `LoadedForm`, so it doesn't wait for the account's settings, and
  // people who aren't owners don't cause that reading.
  return (
    <>
      {permissionHelper.isAccountOwner() && (
        <LoadedForm read={readNotificationSettings} fields={6}>
          {({ settings, providerOptions }) => (
            <>
              <AccountForm settings={settings} />
              <ProviderOptions start={providerOptions} />
            </>
          )}
        </LoadedForm>
      )}
      <TemplateList />
    </>
  )
}

const AccountForm = observer(function AccountForm({ settings }: { settings: AccountNotifications }) {
  // Made on the first drawing and kept. Edits live in its model, so later drawings with other
  // `settings` don't touch them.
  const [draft] = useState(() => createNotificationDraft(settings))
  // Set by the fields for the look of e-mails while they are at work. The save bar is disabled for
  // that time, so that no half-done look is saved.
  const [isProcessing, setIsProcessing] = useState(false)
  const { model } = draft
  // Two empty values mean different things for the chat: null is an account without one and shows
  // an empty picker, undefined is a service that didn't answer and shows the warning. The switches
  // work in both cases. `EmailLookFields` gets the whole model, since the settings extend the
  // look, and what it hands back is laid over the model.
  return (
    <>
      <PageSection title={t('RESERVATIONS.NOTIFICATIONS.TITLE', 'What people are sent')}>
        <Switch
          label={t('RESERVATIONS.NOTIFICATIONS.EMAIL', 'Emails')}
          hint={t(
            'RESERVATIONS.NOTIFICATIONS.EMAIL_HINT',
            'About their own reservations, as soon as something happens.',
          )}
          checked={model.isEmailNotificationEnabled}
          onChange={(isEmailNotificationEnabled) => change(model, { isEmailNotificationEnabled })}
        />
        <Switch
          label={t('RESERVATIONS.NOTIFICATIONS.PUSH', 'Push notifications')}
          hint={t('RESERVATIONS.NOTIFICATIONS.PUSH_HINT', 'The same on their phones.')}
          checked={model.isPushNotificationEnabled}
          onChange={(isPushNotificationEnabled) => change(model, { isPushNotificationEnabled })}
        />
        <Switch
          label={t('RESERVATIONS.NOTIFICATIONS.DIGEST', 'Weekly digest')}
          hint={t('RESERVATIONS.NOTIFICATIONS.DIGEST_HINT', 'What they have reserved for the next days.')}
          checked={model.isWeeklyDigestEnabled}
          onChange={(isWeeklyDigestEnabled) => change(model, { isWeeklyDigestEnabled })}
        />
        <Switch
          label={t('RESERVATIONS.NOTIFICATIONS.ATTENDANCE', 'Emails ask people whether they come')}
          checked={model.isEmailAttendanceEnabled}
          onChange={(isEmailAttendanceEnabled) => change(model, { isEmailAttendanceEnabled })}
        />
        {model.messagingPassport === undefined ? (
          <BannerAlert
            type="warning"
            message={t(
              'RESERVATIONS.NOTIFICATIONS.NO_CHAT',
              'The chat for notifications can’t be chosen at the moment.',
            )}
          />
        ) : (
          <PassportTypeahead
            label={t('RESERVATIONS.NOTIFICATIONS.CHAT', 'Chat')}
            hint={t('RESERVATIONS.NOTIFICATIONS.CHAT_HINT', 'Notifications go there, too.')}
            options={{
              categories: ['social'],
              supportedTypes: findListedValues(FeatureEnums.Feature.ModuleReservationsNotificationsPassportTypes),
            }}
            model={model.messagingPassport}
            onChange={({ value, refreshConfig }) => {
              // What is gone stays on show until somebody chooses another.
              if (!refreshConfig) change(model, { messagingPassport: value && { id: value.id } })
            }}
          />
        )}
      </PageSection>
      <PageSection title={t('RESERVATIONS.NOTIFICATIONS.LOOK', 'How emails look')}>
        <EmailLookFields look={model} onProcessing={setIsProcessing} onChange={(changed) => change(model, changed)} />
      </PageSection>
      <DraftSaveBar draft={draft} isDisabled={isProcessing} />
    </>
  )
})

/**
 * Observes `options.chosen`, so a click shows before anything is saved.
 */
const ProviderOptions = observer(function ProviderOptions({ start }: { start: string[] }) {
  const [options] = useState(() => createProviderOptions(start))
  // Returns `save` as the clean-up and doesn't call it here. React calls it when this part goes
  // away, so a change made less than half a second before is still sent; with nothing waiting it
  // does nothing.
  useEffect(() => options.save, [options])
  // `onProviderChangeAndSubmit` can be handed over without its object, as it uses no `this`.
  return (
    <PageSection title={t('RESERVATIONS.NOTIFICATIONS.PROVIDERS', 'Outside calendars')}>
      <CheckboxGroup<string>
        label={t('RESERVATIONS.NOTIFICATIONS.PROVIDER_EVENTS', 'They also tell people about')}
        hint={t('RESERVATIONS.NOTIFICATIONS.AT_ONCE', 'Changes are saved at once.')}
        options={getProviderEvents()}
        value={options.chosen}
        onChange={options.onProviderChangeAndSubmit}
      />
    </PageSection>
  )
})
