import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { VisitorConfig } from '~/data/visitors/visitor-settings'
import { visitorSettingsClient } from '~/data/visitors/visitor-settings-client'
import { Input } from '~/kit/fields/input'
import { Switch } from '~/kit/fields/switch'
import { PageSection } from '~/kit/layout/page-parts'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { LoadedForm } from '~/parts/editing/loaded-form'
import { EmailLookFields } from '~/parts/notifications/email-look-fields'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { createVisitorNotificationDraft } from './notification-settings'

/** What visitors and their hosts are told, and how it looks. */
export default function VisitorsSettingsNotifications() {
  return (
    <LoadedForm
      read={visitorSettingsClient.getConfiguration}
      failure={t('VISITORS.SETTINGS.FAILED', 'Error getting the visitors configurations.')}
      fields={5}
    >
      {(configuration) => <NotificationForm configuration={configuration} />}
    </LoadedForm>
  )
}

const NotificationForm = observer(function NotificationForm({ configuration }: { configuration: VisitorConfig }) {
  const [draft] = useState(() => createVisitorNotificationDraft(configuration))
  const { model } = draft
  return (
    <>
      <PageSection title={t('VISITORS.NOTIFICATIONS.SENT', 'What is sent')}>
        <Switch
          label={t('VISITORS.NOTIFICATIONS.EMAIL', 'Emails')}
          hint={t('VISITORS.NOTIFICATIONS.EMAIL_HINT', 'Visitors get their invitation and the code for the reception.')}
          checked={model.isEmailNotificationEnabled}
          onChange={(isEmailNotificationEnabled) => change(model, { isEmailNotificationEnabled })}
        />
        <Switch
          label={t('VISITORS.NOTIFICATIONS.PUSH', 'Notifications in the app')}
          hint={t('VISITORS.NOTIFICATIONS.PUSH_HINT', 'Hosts learn at once who has arrived.')}
          checked={model.isPushNotificationEnabled}
          onChange={(isPushNotificationEnabled) => change(model, { isPushNotificationEnabled })}
        />
      </PageSection>
      <PageSection title={t('VISITORS.NOTIFICATIONS.LOOK', 'How emails look')}>
        <EmailLookFields look={model} allowUpload={false} onChange={(changed) => change(model, changed)}>
          <Input
            label={t('VISITORS.NOTIFICATIONS.SENDER', 'Name of the sender')}
            value={model.senderName}
            onChange={({ target }) => change(model, { senderName: target.value })}
          />
        </EmailLookFields>
      </PageSection>
      <DraftSaveBar draft={draft} />
    </>
  )
})
