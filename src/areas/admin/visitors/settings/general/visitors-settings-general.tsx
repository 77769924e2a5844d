import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { VisitorConfig } from '~/data/visitors/visitor-settings'
import { visitorSettingsClient } from '~/data/visitors/visitor-settings-client'
import { Switch } from '~/kit/fields/switch'
import { PageSection } from '~/kit/layout/page-parts'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { LoadedForm } from '~/parts/editing/loaded-form'
import { confirmRetention, losesMore } from '~/parts/retention/retention'
import { RetentionFields } from '~/parts/retention/retention-fields'
import { change } from '~/platform/records'
import { isVisitorsHostPrivacySupported } from '~/platform/session/platform-version'
import { t } from '~/platform/texts/texts'
import { createVisitorDataDraft } from './data-settings'

/** How long visitors and their visits are kept, and who finds them. */
export default function VisitorsSettingsGeneral() {
  return (
    <LoadedForm
      read={visitorSettingsClient.getConfiguration}
      failure={t('VISITORS.SETTINGS.FAILED', 'Error getting the visitors configurations.')}
      fields={3}
    >
      {(configuration) => <GeneralForm configuration={configuration} />}
    </LoadedForm>
  )
}

const GeneralForm = observer(function GeneralForm({ configuration }: { configuration: VisitorConfig }) {
  const [draft] = useState(() => createVisitorDataDraft(configuration))
  const { model, saved, changes, isSaving, undo } = draft
  /** What is gone can't be had back, so each stricter policy is asked about. */
  const save = async () => {
    if (losesMore(saved.visitors, model.visitors) && !(await confirmRetention(warnOfVisitors()))) return
    if (losesMore(saved.invitations, model.invitations) && !(await confirmRetention(warnOfInvitations()))) return
    await draft.save()
  }
  return (
    <>
      <PageSection title={t('VISITORS.SETTINGS.OLD', 'Old data')}>
        <RetentionFields
          label={t('VISITORS.SETTINGS.OLD_VISITORS', 'Delete or mask visitors')}
          hint={t('VISITORS.SETTINGS.OLD_VISITORS_HINT', 'The days count from their last visit.')}
          warning={warnOfVisitors()}
          policy={model.visitors}
          onChange={(visitors) => change(model, { visitors })}
        />
        <RetentionFields
          label={t('VISITORS.SETTINGS.OLD_INVITATIONS', 'Delete or mask invitations')}
          hint={t('VISITORS.SETTINGS.OLD_INVITATIONS_HINT', 'So that nobody finds out later who visited whom.')}
          warning={warnOfInvitations()}
          policy={model.invitations}
          onChange={(invitations) => change(model, { invitations })}
        />
      </PageSection>
      {isVisitorsHostPrivacySupported() && (
        <PageSection title={t('VISITORS.SETTINGS.PRIVACY', 'Privacy')}>
          <Switch
            label={t('VISITORS.SETTINGS.HOST_PRIVACY', 'Hosts find only their own visitors')}
            hint={t(
              'VISITORS.SETTINGS.HOST_PRIVACY_HINT',
              'Otherwise everybody can look up whom their colleagues have invited.',
            )}
            checked={model.isHostPrivacyEnabled}
            onChange={(isHostPrivacyEnabled) => change(model, { isHostPrivacyEnabled })}
          />
        </PageSection>
      )}
      <DraftSaveBar draft={{ changes, isSaving, undo, save }} />
    </>
  )
})

const warnOfVisitors = () =>
  t(
    'VISITORS.SETTINGS.VISITORS_WARNING',
    'When you enable to delete/obfuscate all visitor data, it will permanently erase or mask all visitor records for users. Do you wish to continue?',
  )
const warnOfInvitations = () =>
  t(
    'VISITORS.SETTINGS.INVITATIONS_WARNING',
    'When you enable to delete/obfuscate all visitor invites data, it will permanently erase or mask all visitor invitation records for users. Do you wish to continue?',
  )
