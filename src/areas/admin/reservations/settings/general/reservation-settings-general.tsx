import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { configurationClient } from '~/data/reservations/settings/configuration-client'
import type { ReservationConfiguration } from '~/data/reservations/settings/reservation-configuration'
import { Button } from '~/kit/buttons/button'
import { CheckboxGroup } from '~/kit/fields/checkbox'
import { Input } from '~/kit/fields/input'
import { NumberField } from '~/kit/fields/number-field'
import { Select } from '~/kit/fields/select'
import { Switch } from '~/kit/fields/switch'
import { FieldPair, PageSection } from '~/kit/layout/page-parts'
import type { Draft } from '~/parts/editing/draft'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { LoadedForm } from '~/parts/editing/loaded-form'
import { confirmRetention, losesMore } from '~/parts/retention/retention'
import { RetentionFields } from '~/parts/retention/retention-fields'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { featureService } from '~/platform/features/feature-service'
import { change } from '~/platform/records'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { durationInWords } from '~/platform/time/format'
import {
  type BookableKind,
  createGeneralDraft,
  type GeneralSettings,
  offeredDurations,
  type UsualDuration,
} from './general-settings'

const { DefaultReservationName, DurationType } = ReservationEnums

/** What can be booked in the account, and how a new booking begins. */
export default function ReservationSettingsGeneral() {
  return (
    <LoadedForm read={configurationClient.getConfigurations} fields={6}>
      {(configuration) => <GeneralForm configuration={configuration} />}
    </LoadedForm>
  )
}

const GeneralForm = observer(function GeneralForm({ configuration }: { configuration: ReservationConfiguration }) {
  const [draft] = useState(() => createGeneralDraft(configuration))
  const { model, saved, changes, isSaving, undo } = draft
  const save = async () => {
    if (!losesMore(saved.retention, model.retention) || (await confirmRetention(retentionWarning()))) await draft.save()
  }
  return (
    <>
      <Bookable draft={draft} />
      <NewBookings draft={draft} />
      <Conflicts draft={draft} />
      <PageSection title={t('RESERVATIONS.SETTINGS.OLD', 'Old reservations')}>
        <RetentionFields
          label={t('RESERVATIONS.SETTINGS.RETENTION', 'Delete or mask personal data')}
          hint={t('RESERVATIONS.SETTINGS.RETENTION_HINT', 'So that nobody finds out later who was where.')}
          warning={retentionWarning()}
          policy={model.retention}
          onChange={(retention) => change(model, { retention })}
        />
      </PageSection>
      <DraftSaveBar
        draft={{ changes, isSaving, undo, save }}
        isDisabled={model.duration.minutes === null}
        note={
          model.duration.minutes === null
            ? t('RESERVATIONS.SETTINGS.NO_DURATION', 'Say how long a new reservation is.')
            : undefined
        }
      />
    </>
  )
})

interface Props {
  draft: Draft<GeneralSettings>
}

const Bookable = observer(function Bookable({ draft: { model } }: Props) {
  return (
    <PageSection
      title={t('RESERVATIONS.SETTINGS.BOOKABLE', 'What people can book')}
      action={
        // How long and how far ahead people book is settled there.
        <Button category="icon" size="small" href={routerService.getHref('reservations.resources') ?? undefined}>
          {t('RESERVATIONS.SETTINGS.RULES', 'Rules of each place')}
        </Button>
      }
    >
      <CheckboxGroup<BookableKind>
        aria-label={t('RESERVATIONS.SETTINGS.BOOKABLE', 'What people can book')}
        options={[
          { value: 'Workspaces', label: t('RESERVATIONS.SETTINGS.WORKSPACES', 'Rooms, desks and other places') },
          { value: 'Buildings', label: t('RESERVATIONS.SETTINGS.BUILDINGS', 'Passes for buildings') },
          { value: 'Visitors', label: t('RESERVATIONS.SETTINGS.VISITORS', 'Visits of guests') },
        ]}
        hint={t('RESERVATIONS.SETTINGS.ONE_LEFT', 'One of them always stays.')}
        value={model.kinds}
        onChange={(kinds) => kinds.length > 0 && change(model, { kinds })}
      />
      <Switch
        label={t('RESERVATIONS.SETTINGS.ALL_DAY', 'Whole days')}
        hint={t('RESERVATIONS.SETTINGS.ALL_DAY_HINT', 'Otherwise people always choose a start and an end.')}
        checked={model.allowAllDay}
        onChange={(allowAllDay) => change(model, { allowAllDay })}
      />
      <Switch
        label={t('RESERVATIONS.SETTINGS.MIXED', 'Visitors and colleagues in one reservation')}
        checked={model.allowMixedInvitations}
        onChange={(allowMixedInvitations) => change(model, { allowMixedInvitations })}
      />
    </PageSection>
  )
})

const NewBookings = observer(function NewBookings({ draft }: Props) {
  const { model } = draft
  return (
    <PageSection title={t('RESERVATIONS.SETTINGS.NEW', 'How a new reservation begins')}>
      <DurationFields draft={draft} />
      <NameFields
        label={t('RESERVATIONS.SETTINGS.WORKSPACE_NAME', 'Name of a reservation')}
        name={model.workspaceName}
        onChange={(workspaceName) => change(model, { workspaceName })}
      />
      <NameFields
        label={t('RESERVATIONS.SETTINGS.BUILDING_NAME', 'Name of a building pass')}
        name={model.buildingName}
        onChange={(buildingName) => change(model, { buildingName })}
      />
      <Select
        label={t('RESERVATIONS.SETTINGS.PRIVACY', 'Who sees what it is about')}
        options={[
          { value: 'Public', label: t('RESERVATIONS.SETTINGS.PUBLIC', 'Everybody, unless people say otherwise') },
          { value: 'Private', label: t('RESERVATIONS.SETTINGS.PRIVATE', 'Only guests, unless people say otherwise') },
          { value: 'AlwaysPublic', label: t('RESERVATIONS.SETTINGS.ALWAYS_PUBLIC', 'Always everybody') },
          { value: 'AlwaysPrivate', label: t('RESERVATIONS.SETTINGS.ALWAYS_PRIVATE', 'Always only guests') },
        ]}
        value={model.sensitivity}
        onChange={(sensitivity) => change(model, { sensitivity })}
      />
      <Switch
        label={t('RESERVATIONS.SETTINGS.FREE', 'The organizer stays free')}
        hint={t('RESERVATIONS.SETTINGS.FREE_HINT', 'Otherwise their calendar says that they are busy.')}
        checked={model.isOrganizerFree}
        onChange={(isOrganizerFree) => change(model, { isOrganizerFree })}
      />
      <Switch
        label={t('RESERVATIONS.SETTINGS.VIRTUAL', 'Attendees take part online')}
        hint={t('RESERVATIONS.SETTINGS.VIRTUAL_HINT', 'Otherwise everybody needs a seat.')}
        checked={model.isVirtual}
        onChange={(isVirtual) => change(model, { isVirtual })}
      />
    </PageSection>
  )
})

const DurationFields = observer(function DurationFields({ draft: { model, saved } }: Props) {
  const { minutes, isOfficeHours, isCustom } = model.duration
  const hasOfficeHours = featureService.isFeatureSupported(PlatformEnums.Features.ReservationOfficeHours)
  const isShownAsHours = isOfficeHours && hasOfficeHours
  const set = (duration: UsualDuration) => change(model, { duration })
  const choose = (choice: string) => {
    const isHours = choice === DurationType.OfficeHours
    if (isHours) set({ ...saved.duration, isOfficeHours: true })
    else if (choice === 'Custom') set({ minutes: 5, isOfficeHours: false, isCustom: true })
    else set({ minutes: Number(choice), isOfficeHours: false, isCustom: false })
  }
  return (
    <FieldPair>
      <Select
        label={t('RESERVATIONS.SETTINGS.DURATION', 'Duration')}
        options={[
          ...offeredDurations.slice(0, 5).map(toOption),
          ...(hasOfficeHours
            ? [
                {
                  value: DurationType.OfficeHours,
                  label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.OFFICE_HOURS', 'Office hours'),
                },
              ]
            : []),
          ...offeredDurations.slice(5).map(toOption),
          { value: 'Custom', label: t('RESERVATIONS.SETTINGS.CUSTOM_DURATION', 'Another duration') },
        ]}
        value={isShownAsHours ? DurationType.OfficeHours : isCustom ? 'Custom' : String(minutes)}
        onChange={choose}
      />
      {isCustom && !isShownAsHours && (
        <NumberField
          label={t('RESERVATIONS.SETTINGS.MINUTES', 'Minutes')}
          min={1}
          max={ReservationEnums.Duration.OneDay}
          value={minutes}
          error={minutes === null && t('RESERVATIONS.SETTINGS.NO_DURATION', 'Say how long a new reservation is.')}
          onChange={(typed) => set({ ...model.duration, minutes: typed })}
        />
      )}
    </FieldPair>
  )
})

const toOption = (minutes: number) => ({
  value: String(minutes),
  label:
    minutes === ReservationEnums.Duration.OneDay
      ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.ALL_DAY', 'All day')
      : durationInWords(minutes),
})

interface NameProps {
  label: string
  name: GeneralSettings['buildingName']
  onChange: (name: GeneralSettings['buildingName']) => void
}

const NameFields = ({ label, name, onChange }: NameProps) => (
  <FieldPair>
    <Select
      label={label}
      options={[
        {
          value: DefaultReservationName.OrganizerName,
          label: t('RESERVATIONS.SETTINGS.ORGANIZER_NAME', 'The organizer’s name'),
        },
        {
          value: DefaultReservationName.OrganizerEmail,
          label: t('RESERVATIONS.SETTINGS.ORGANIZER_EMAIL', 'The organizer’s email address'),
        },
        { value: 'Custom', label: t('RESERVATIONS.SETTINGS.CUSTOM_NAME', 'A fixed name') },
      ]}
      value={name.choice}
      onChange={(choice) => onChange({ ...name, choice })}
    />
    {name.choice === 'Custom' && (
      <Input
        label={t('RESERVATIONS.SETTINGS.OTHER_NAME', 'Fixed name')}
        placeholder={t('RESERVATIONS.SETTINGS.NO_NAME', 'People choose one themselves')}
        value={name.text}
        onChange={({ target }) => onChange({ ...name, text: target.value })}
      />
    )}
  </FieldPair>
)

const Conflicts = observer(function Conflicts({ draft: { model } }: Props) {
  return (
    <PageSection title={t('RESERVATIONS.SETTINGS.CONFLICTS', 'When something is in the way')}>
      <Switch
        label={t('RESERVATIONS.SETTINGS.PROVIDER_CONFLICTS', 'Keep what an outside calendar contradicts')}
        hint={t('RESERVATIONS.SETTINGS.PROVIDER_CONFLICTS_HINT', 'Otherwise it is canceled.')}
        checked={model.allowProviderConflict}
        onChange={(allowProviderConflict) => change(model, { allowProviderConflict })}
      />
      <Switch
        label={t('RESERVATIONS.SETTINGS.LOCAL_CONFLICTS', 'Keep what another reservation contradicts')}
        hint={t('RESERVATIONS.SETTINGS.LOCAL_CONFLICTS_HINT', 'Otherwise the later one is canceled.')}
        checked={model.allowLocalConflict}
        onChange={(allowLocalConflict) => change(model, { allowLocalConflict })}
      />
      <Switch
        label={t('RESERVATIONS.SETTINGS.CAPACITY', 'Nobody more than a place has room for')}
        checked={model.checkCapacity}
        onChange={(checkCapacity) => change(model, { checkCapacity })}
      />
    </PageSection>
  )
})

const retentionWarning = () =>
  t(
    'RESERVATIONS.SETTINGS.RETENTION_WARNING',
    'When you enable to delete/obfuscate all personal data, it will permanently erase or mask all reservation activity for users. Do you wish to continue?',
  )
