import { type CalendarDate, getLocalTimeZone, today } from '@internationalized/date'
import { useState } from 'react'
import { FieldFrame, type FieldTexts } from '~/kit/fields/field-frame'
import { Input } from '~/kit/fields/input'
import { Select } from '~/kit/fields/select'
import { useTranslations } from '~/kit/translations'
import { presetDateRangeFilter } from '~/platform/time/preset-date-range-filter'
import { isNumber } from '~/platform/texts/typed-texts'
import { areDaysValid, type DayInstants, daysOf, instantsOf } from './day-instants'
import * as styles from './preset-date-range.css'
import { DateRangeField } from './range-fields'
import {
  type Bound,
  directions,
  isRelativeRangeValid,
  lastWeekUntilToday,
  readRelativeRange,
  type RelativeRange,
  units,
  writeRelativeRange,
} from './relative-range'

/** A preset such as "lastweek", a range around today such as "last7day:currentday", or two days. */
export interface PresetDateRangeValue extends DayInstants {
  pattern?: string
}

export interface PresetDateRangeProps extends FieldTexts {
  value?: PresetDateRangeValue | null
  /** The presets on offer. */
  options?: { customSourceValues?: readonly { value: string }[] }
  /** Presets come without `isValid`: they always are. */
  onChange: (value: PresetDateRangeValue, isValid?: boolean) => void
  disabled?: boolean
  id?: string
}

/** A span of time that is one of a few presets, counted from today, or two days. */
export function OvPresetDateRange({ value, options, onChange, disabled, id, ...texts }: PresetDateRangeProps) {
  const { translate } = useTranslations()
  // What people set up in one kind of range is still there when they come back to it.
  const [kept, setKept] = useState(firstRanges)
  const [chosen, setChosen] = useState<string | null>(null)

  const selected = kindOf(value) ?? chosen
  const isRelative = value?.pattern?.includes(':')
  const custom = isRelative && value?.pattern ? readRelativeRange(value.pattern, kept.custom) : kept.custom
  const days = value?.startDate || value?.endDate ? daysOf(value) : kept.days

  const reportCustom = (range: RelativeRange) => {
    setKept({ custom: range, days })
    onChange({ pattern: writeRelativeRange(range) }, isRelativeRangeValid(range))
  }
  const reportDays = (newDays: typeof days) => {
    setKept({ custom, days: newDays })
    setChosen('specific')
    onChange(instantsOf(newDays), areDaysValid(newDays))
  }
  const choose = (kind: string) => {
    setChosen(kind)
    if (kind === 'custom') reportCustom(custom)
    else if (kind === 'specific') reportDays(days)
    else onChange({ pattern: kind })
  }

  return (
    <div className={styles.fields}>
      <Select
        {...texts}
        id={id}
        disabled={disabled}
        options={[
          ...(options?.customSourceValues ?? []).map((preset) => ({
            value: preset.value,
            label: presetDateRangeFilter(preset.value),
          })),
          { value: 'custom', label: translate('Custom Range') },
          { value: 'specific', label: translate('Specific Dates') },
        ]}
        value={selected}
        onChange={choose}
      />
      {selected === 'custom' && (
        <div className={styles.editor}>
          <BoundField
            label={translate('From')}
            bound={custom.start}
            disabled={disabled}
            onChange={(start) => reportCustom({ ...custom, start })}
          />
          <BoundField
            label={translate('Until')}
            error={isRelativeRangeValid(custom) ? undefined : translate('This is over before the start.')}
            bound={custom.end}
            disabled={disabled}
            onChange={(end) => reportCustom({ ...custom, end })}
          />
        </div>
      )}
      {selected === 'specific' && <DateRangeField value={days} disabled={disabled} onChange={reportDays} />}
    </div>
  )
}

interface BoundProps extends Pick<FieldTexts, 'label' | 'error'> {
  bound: Bound
  disabled?: boolean
  onChange: (bound: Bound) => void
}

/** "Last", "7", "days". */
function BoundField({ bound, disabled, onChange, ...texts }: BoundProps) {
  const { translate } = useTranslations()
  const { direction, number, unit } = bound
  const directionNames = { last: translate('Last'), current: translate('Current'), next: translate('Next') }
  const count = { number: direction === 'current' ? 1 : (number ?? 0) }
  const unitNames = {
    hour: translate('{{number | one: Hour | other: Hours}}', count),
    day: translate('{{number | one: Day | other: Days}}', count),
    week: translate('{{number | one: Week | other: Weeks}}', count),
    month: translate('{{number | one: Month | other: Months}}', count),
    year: translate('{{number | one: Year | other: Years}}', count),
  }
  const turn = (direction: Bound['direction']) =>
    onChange({ unit, direction, number: direction === 'current' ? undefined : (number ?? 1) })

  return (
    <FieldFrame {...texts} isGroup disabled={disabled}>
      {(names) => (
        <div role="group" {...names} className={styles.bound}>
          <Select
            aria-label={translate('Direction')}
            options={directions.map((value) => ({ value, label: directionNames[value] }))}
            value={direction}
            disabled={disabled}
            onChange={turn}
          />
          {direction !== 'current' && (
            <Input
              aria-label={translate('Number')}
              inputMode="numeric"
              placeholder="1"
              maxLength={4}
              value={number === undefined ? '' : String(number)}
              disabled={disabled}
              onChange={({ target }) => {
                if (isNumber(target.value))
                  onChange({ ...bound, number: target.value ? Number(target.value) : undefined })
              }}
            />
          )}
          <Select
            aria-label={translate('Unit of time')}
            options={units.map((value) => ({ value, label: unitNames[value] }))}
            value={unit}
            disabled={disabled}
            onChange={(unit) => onChange({ ...bound, unit })}
          />
        </div>
      )}
    </FieldFrame>
  )
}

function firstRanges() {
  const day = today(getLocalTimeZone())
  return { custom: lastWeekUntilToday, days: daysOrNone(day, day) }
}
const daysOrNone = (start: CalendarDate | null, end: CalendarDate | null) => ({ start, end })

/** Which entry of the menu a value belongs to. */
function kindOf(value: PresetDateRangeValue | null | undefined): string | undefined {
  if (value?.pattern) return value.pattern.includes(':') ? 'custom' : value.pattern
  return value?.startDate || value?.endDate ? 'specific' : undefined
}
