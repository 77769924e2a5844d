import {
  type CalendarDateTime,
  getLocalTimeZone,
  type Time,
  toCalendarDate,
  toCalendarDateTime,
  toTime,
  today,
} from '@internationalized/date'
import { FieldFrame } from '~/kit/fields/field-frame'
import { Select } from '~/kit/fields/select'
import { FieldPair } from '~/kit/layout/page-parts'
import { TimeZoneDropdown } from '~/kit/overlays/time-zone-dropdown'
import { DateField } from '~/kit/pickers/date-field'
import { TimeField } from '~/kit/pickers/time-field'
import { t } from '~/platform/texts/texts'
import { timeZoneHelper } from '~/platform/time/time-zone-helper'

interface ZoneProps {
  timeZone: string
  onTimeZoneChange(timeZone: string): void
}

/** By whose clocks the days and times around it are meant. */
export const PublishTimeZoneField = ({ timeZone, onTimeZoneChange }: ZoneProps) => (
  <FieldFrame label={t('EMPLOYEEAPP.PAGES.PUBLISH_SETTINGS.TIMEZONE', 'Time zone')}>
    {(names) => (
      <TimeZoneDropdown
        {...names}
        value={timeZoneHelper.getTimeZone(timeZone)?.value}
        timeZones={timeZoneHelper.getStandardTimeZones()}
        onTimeZoneChange={onTimeZoneChange}
      />
    )}
  </FieldFrame>
)

interface DateProps {
  label: string
  timeLabel: string
  hint?: string
  error?: string | false
  date: CalendarDateTime | null
  /** At which a newly chosen day begins or ends. */
  usualTime: Time
  onDateChange(date: CalendarDateTime | null): void
  onClear?(): void
}

/** A day and a time. Another day keeps the time. */
export function PublishDateField({ label, timeLabel, hint, error, date, usualTime, onDateChange, onClear }: DateProps) {
  const time = date ? toTime(date) : usualTime
  return (
    <FieldPair>
      <DateField
        label={label}
        hint={hint}
        error={error || undefined}
        clearable={onClear !== undefined}
        min={today(getLocalTimeZone())}
        value={date && toCalendarDate(date)}
        onChange={(day) => (day ? onDateChange(toCalendarDateTime(day, time)) : onClear?.())}
      />
      <TimeField
        label={timeLabel}
        disabled={!date}
        value={date && time}
        onChange={(chosen) => date && chosen && onDateChange(toCalendarDateTime(toCalendarDate(date), chosen))}
      />
    </FieldPair>
  )
}

export type FeaturedUntil = 'NotFeatured' | 'Week' | 'Month' | 'Custom'

interface FeaturedProps {
  value: FeaturedUntil
  onChange(value: FeaturedUntil): void
}

export const FeaturedUntilSelect = ({ value, onChange }: FeaturedProps) => (
  <Select
    label={t('EMPLOYEEAPP.POSTS.LABELS.FEATURED_UNTIL', 'Featured until')}
    hint={t('EMPLOYEEAPP.POSTS.LABELS.FEATURE_HINT', 'It appears among the first things on people’s home page.')}
    options={[
      { value: 'NotFeatured', label: t('EMPLOYEEAPP.PAGES.NOT_FEATURED', 'Not featured') },
      { value: 'Week', label: t('COMMON.LABELS.DATE_NEXT_WEEK', 'Next week') },
      { value: 'Month', label: t('EMPLOYEEAPP.POSTS.LABELS.NEXT_MONTH', 'Next Month') },
      { value: 'Custom', label: t('COMMON.LABELS.CUSTOM_DATE', 'On a day of your choice') },
    ]}
    value={value}
    onChange={onChange}
  />
)
