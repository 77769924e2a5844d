import { type CalendarDate, parseDate } from '@internationalized/date'
import { observer } from 'mobx-react-lite'
import type { DeviceConfig } from '~/data/devices/device-configuration'
import { RadioGroup } from '~/kit/fields/radio-group'
import { Select } from '~/kit/fields/select'
import { PageSection } from '~/kit/layout/page-parts'
import { DateField } from '~/kit/pickers/date-field'
import { SoftwareUpdateMode, UpdateFrequency, UpdateScheduleType } from '~/platform/enums/device-enums'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { chooseUpdateMode, type SectionProps } from './configuration-model'

const { Automatic, Manual, Inherited } = SoftwareUpdateMode
const { Recurring, Scheduled } = UpdateScheduleType

interface Props extends SectionProps {
  /** What the player can do, and what holds as long as the display says nothing itself. */
  updates: NonNullable<DeviceConfig['softwareUpdatesConfiguration']>
}

/** When the player's own software is brought up to date. */
export const UpdateFields = observer(function UpdateFields({ device: { readOnly }, draft, updates }: Props) {
  const { model, saved } = draft
  const canPlan = featureService.isFeatureOn(PlatformEnums.Features.DevicesAppUpdateManagement)
  const hasFrequencies = canPlan && updates.isFrequencyUpdateSupported === true
  const hasDays = canPlan && updates.isSchedulingUpdateSupported === true
  const schedule = model.softwareUpdatesSchedule

  const [automatic, manual] = [t('DEVICES.UPDATES.AUTOMATIC', 'Automatic'), t('DEVICES.UPDATES.MANUAL', 'Manual')]
  return (
    <PageSection title={t('DEVICES.UPDATES.TITLE', 'Software updates')}>
      <RadioGroup
        aria-label={t('DEVICES.UPDATES.TITLE', 'Software updates')}
        options={[
          { value: Automatic, label: automatic },
          { value: Manual, label: manual },
          {
            value: Inherited,
            label: t('DEVICES.UPDATES.INHERITED', 'Inherited ({{mode}})', {
              mode: updates.isDefaultAutomaticUpdatesEnabled ? automatic : manual,
            }),
          },
        ]}
        value={model.softwareUpdates}
        disabled={readOnly}
        onChange={(mode) => change(model, chooseUpdateMode(mode, saved, { hasFrequencies }))}
      />
      {hasFrequencies && model.softwareUpdates === Automatic && (
        <Select
          label={t('DEVICES.UPDATES.FREQUENCY', 'How often')}
          options={[
            { value: UpdateFrequency.Daily, label: t('COMMON.LABELS.DAILY', 'Daily') },
            { value: UpdateFrequency.Weekly, label: t('COMMON.LABELS.WEEKLY', 'Weekly') },
            { value: UpdateFrequency.Monthly, label: t('COMMON.LABELS.MONTHLY', 'Monthly') },
          ]}
          value={schedule?.updateType === Recurring ? schedule.updateTime : UpdateFrequency.Daily}
          disabled={readOnly}
          onChange={(updateTime) => change(model, { softwareUpdatesSchedule: { updateType: Recurring, updateTime } })}
        />
      )}
      {hasDays && model.softwareUpdates === Manual && (
        <DateField
          label={t('DEVICES.UPDATES.DAY', 'Day of the next update')}
          value={schedule?.updateType === Scheduled ? readDay(schedule.scheduledDate) : null}
          clearable
          disabled={readOnly}
          onChange={(day) => change(model, { softwareUpdatesSchedule: writeDay(day, saved.softwareUpdatesSchedule) })}
        />
      )}
    </PageSection>
  )
})

/** Some servers write a time behind the day. */
const readDay = (text: string): CalendarDate | null =>
  /^\d{4}-\d\d-\d\d/.test(text) ? parseDate(text.slice(0, 10)) : null

/** The stored day stays as it was written, so that choosing it again changes nothing. */
function writeDay(day: CalendarDate | null, saved: Props['draft']['saved']['softwareUpdatesSchedule']) {
  if (!day) return null
  const isSaved = saved?.updateType === Scheduled && saved.scheduledDate.startsWith(day.toString())
  return isSaved ? saved : { updateType: Scheduled, scheduledDate: day.toString() }
}
