import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { BroadcastSettings } from '~/data/broadcasts/broadcast-permission'
import { broadcastSettingsClient } from '~/data/broadcasts/broadcast-settings-client'
import { RadioGroup } from '~/kit/fields/radio-group'
import { PageSection } from '~/kit/layout/page-parts'
import { createDraft } from '~/parts/editing/draft'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { LoadedForm } from '~/parts/editing/loaded-form'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'

/** What those may do who publish on channels anyway. */
export default function BroadcastsSettingsGeneral() {
  return (
    <LoadedForm read={broadcastSettingsClient.getBroadcastSettings} fields={4}>
      {(settings) => <GeneralForm settings={settings} />}
    </LoadedForm>
  )
}

const GeneralForm = observer(function GeneralForm({ settings }: { settings: BroadcastSettings }) {
  const [draft] = useState(() =>
    createDraft(settings, ({ after }) => broadcastSettingsClient.updateBroadcastSettings(after)),
  )
  return (
    <PageSection title={t('BROADCASTS.SETTINGS.PUBLISHERS', 'Channel publishers')}>
      <RadioGroup
        label={t('BROADCASTS.SETTINGS.PUBLISHERS_MAY', 'What they may do with broadcasts')}
        hint={t('BROADCASTS.SETTINGS.PUBLISHERS_HINT', 'Under Permissions, you can allow single people more.')}
        options={getChoices()}
        value={draft.model.publisherPermission}
        onChange={(publisherPermission) => change(draft.model, { publisherPermission })}
      />
      <DraftSaveBar draft={draft} />
    </PageSection>
  )
})

const { NoAccess, CanTargetDevices, CanTargetUsers, FullAccess } = BroadcastEnums.PublisherPermissions

const getChoices = () => [
  {
    value: NoAccess,
    label: t('BROADCASTS.SETTINGS.NO_ACCESS', 'Nothing'),
    hint: t('BROADCASTS.SETTINGS.NO_ACCESS_HINT', 'Only administrators send broadcasts, and those whom you allow it.'),
  },
  {
    value: CanTargetDevices,
    label: t('BROADCASTS.SETTINGS.DEVICES', 'Send them to displays'),
    hint: t('BROADCASTS.SETTINGS.DEVICES_HINT', 'Whoever passes one sees them.'),
  },
  {
    value: CanTargetUsers,
    label: t('BROADCASTS.SETTINGS.USERS', 'Send them to people'),
    hint: t('BROADCASTS.SETTINGS.USERS_HINT', 'In the app, by email, as text or chat messages.'),
  },
  {
    value: FullAccess,
    label: t('BROADCASTS.SETTINGS.FULL_ACCESS', 'Send them to displays and people'),
    hint: t('BROADCASTS.SETTINGS.FULL_ACCESS_HINT', 'Critical ones stay with administrators.'),
  },
]
