/*
 * Draws the form for the calendar account and the meeting hosts around one draft. `LoadedForm`
 * reads the configuration and hands it to the form, which makes the draft; fields write into the
 * draft's model with `change`, MobX draws them again, and the save bar at the end works on the
 * same draft. Hosts depend on which features are supported, and their types double as keys of
 * `model.conferencing`, so they have to be in small letters, as `readIntegrations` writes them.
 */
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { configurationClient } from '~/data/reservations/settings/configuration-client'
import type { ReservationConfiguration } from '~/data/reservations/settings/reservation-configuration'
import { Switch } from '~/kit/fields/switch'
import { PageSection } from '~/kit/layout/page-parts'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { LoadedForm } from '~/parts/editing/loaded-form'
import { PassportTypeahead } from '~/parts/passports/passport-typeahead'
import type { PassportChoice } from '~/parts/passports/use-passport'
import { modalService } from '~/platform/dialogs'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { createIntegrationDraft, readIntegrations } from './integration-settings'

/** The accounts elsewhere that bookings go through: outside calendars, and those who host meetings. */
export default function ReservationSettingsIntegrations() {
  return (
    <LoadedForm read={configurationClient.getConfigurations} fields={3}>
      {(configuration) => <IntegrationForm configuration={configuration} />}
    </LoadedForm>
  )
}

/**
 * Has to be an observer: the model is changed in place, and otherwise neither a new choice nor the
 * hosts below the switch would show up.
 */
const IntegrationForm = observer(function IntegrationForm({
  configuration,
}: {
  configuration: ReservationConfiguration
}) {
  // Made once, on the first drawing. A configuration that comes in later doesn't replace it;
  // `readAgain` brings in newer values through `draft.renew`.
  const [draft] = useState(() => createIntegrationDraft(configuration))
  const { model } = draft
  /** Whoever has removed a passport may have chosen another one. */
  const readAgain = () =>
    void configurationClient.getConfigurations().then(
      (current) => draft.renew(readIntegrations(current)),
      () => {},
    )
  // Takes a field's own way of keeping a passport and gives back the handler for its picker. When
  // the picker asks for a refresh, its value is ignored and the configuration is read again.
  // Otherwise the id alone is kept, or null once the choice is cleared.
  const onPassportChange =
    (keep: (passport: { id: string } | null) => void) =>
    ({ value, refreshConfig }: PassportChoice) =>
      refreshConfig ? readAgain() : keep(value && { id: value.id })

  // Pickers for the hosts are there while conferencing is on. Turning it off leaves
  // `model.conferencing` as it is, so turning it on again shows the same accounts.
  return (
    <>
      <PageSection title={t('RESERVATIONS.SETTINGS.PLUGIN', 'Outside calendars')}>
        <PassportTypeahead
          label={t('RESERVATIONS.SETTINGS.PLUGIN_ACCOUNT', 'Account of the calendar add-in')}
          hint={t('RESERVATIONS.SETTINGS.PLUGIN_HINT', 'People reserve places from their own calendar with it.')}
          options={{ categories: ['calendar'] }}
          model={model.plugin}
          onChange={onPassportChange((plugin) => change(model, { plugin }))}
        />
      </PageSection>
      <PageSection title={t('RESERVATIONS.SETTINGS.CONFERENCING', 'Online meetings')}>
        <Switch
          label={t('RESERVATIONS.SETTINGS.CONFERENCING_ON', 'People can also meet online')}
          hint={t('RESERVATIONS.SETTINGS.CONFERENCING_HINT', 'Whoever reserves a place chooses who hosts the meeting.')}
          checked={model.isConferencingEnabled}
          onChange={(isOn) => {
            // Turning it on needs no question. Turning it off waits for the dialog, and the switch
            // stays on meanwhile since it shows the model; a refusal changes nothing. Even a yes
            // goes into the draft, which is saved separately.
            if (isOn) change(model, { isConferencingEnabled: true })
            else void confirmDisabling().then((isSure) => isSure && change(model, { isConferencingEnabled: false }))
          }}
        />
        {model.isConferencingEnabled && (
          <>
            {getConferencingKinds().map(({ type, name }) => (
              <PassportTypeahead
                key={type}
                label={t('RESERVATIONS.SETTINGS.HOST_ACCOUNT', 'Account at {{name}}', { name })}
                options={{ categories: ['conference'], supportedTypes: [type], supportedTypesOnly: true }}
                model={model.conferencing[type]}
                onChange={onPassportChange((passport) =>
                  change(model, { conferencing: { ...model.conferencing, [type]: passport } }),
                )}
              />
            ))}
            <Switch
              label={t('RESERVATIONS.SETTINGS.PREPOPULATE', 'New reservations come with an online meeting')}
              hint={t('RESERVATIONS.SETTINGS.PREPOPULATE_HINT', 'People can take it out again.')}
              checked={model.isPrePopulateEnabled}
              onChange={(isPrePopulateEnabled) => change(model, { isPrePopulateEnabled })}
            />
          </>
        )}
      </PageSection>
      <DraftSaveBar draft={draft} />
    </>
  )
})

/** Who can host meetings for this account. */
const getConferencingKinds = () => [
  ...(featureService.isFeatureSupported(PlatformEnums.Features.ReservationConferencingWebex)
    ? [{ type: 'webex', name: 'Webex' }]
    : []),
  ...(featureService.isFeatureSupported(PlatformEnums.Features.ReservationZoomConference)
    ? [{ type: 'zoom', name: 'Zoom' }]
    : []),
]

/**
 * Resolves to whether somebody agreed. It changes nothing itself; the caller does that.
 */
const confirmDisabling = () =>
  modalService.confirm({
    title: t('RESERVATIONS.SETTINGS.DISABLE_TITLE', 'Disable Conferencing Integration'),
    content: t(
      'RESERVATIONS.SETTINGS.DISABLE_TEXT',
      'You are about to disable the conferencing integration. By doing so, it will immediately remove the conferencing option from the end-user experience for all past and future reservations.',
    ),
    confirmLabel: t('COMMON.ACTIONS.CONFIRM', 'Confirm'),
    isDestructive: true,
  })
