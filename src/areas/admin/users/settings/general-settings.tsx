import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { userAdminService } from '~/data/users/user-admin-service'
import { userService } from '~/data/users/user-service'
import { Switch } from '~/kit/fields/switch'
import { PageSection } from '~/kit/layout/page-parts'
import { createDraft } from '~/parts/editing/draft'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { LoadedForm } from '~/parts/editing/loaded-form'

/** What people may do themselves. */
export default function GeneralUserSettings() {
  return (
    <LoadedForm read={readGeneral} fields={1}>
      {(settings) => <GeneralForm settings={settings} />}
    </LoadedForm>
  )
}

const readGeneral = () =>
  userService.getGeneralConfiguration().map(({ homeLocationConfig }) => ({
    canChangeHomeLocation: homeLocationConfig?.canChangeHomeLocation === true,
  }))

const GeneralForm = observer(function GeneralForm({ settings }: { settings: { canChangeHomeLocation: boolean } }) {
  const [draft] = useState(() =>
    createDraft(settings, ({ after }) => userAdminService.updateGeneralConfiguration({ homeLocationConfig: after })),
  )
  return (
    <PageSection title={t('USERS.SETTINGS.PLACES', 'Places')}>
      <Switch
        label={t('USERS.SETTINGS.OWN_HOME', 'People choose their own home location')}
        hint={t(
          'USERS.SETTINGS.OWN_HOME_HINT',
          'They find it in their profile. Otherwise only administrators say where somebody belongs.',
        )}
        checked={draft.model.canChangeHomeLocation}
        onChange={(canChangeHomeLocation) => change(draft.model, { canChangeHomeLocation })}
      />
      <DraftSaveBar draft={draft} />
    </PageSection>
  )
})
