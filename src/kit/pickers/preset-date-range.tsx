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

/** "7", "days ago". */
function BoundField({ bound, disabled, onChange, ...texts }: BoundProps) {
  const { translate } = useTranslations()
  const { direction, number, unit } = bound
  const choose = (direction: Bound['direction'], unit: Bound['unit']) =>
    onChange({ unit, direction, number: direction === 'current' ? undefined : (number ?? 1) })
  const distances = directions.flatMap((direction) =>
    units.map((unit) => ({ direction, unit, value: `${direction} ${unit}` })),
  )
  const names = nameDistances(translate, { number: direction === 'current' ? 1 : (number ?? 0) })

  return (
    <FieldFrame {...texts} isGroup disabled={disabled}>
      {(frame) => (
        <div role="group" {...frame} className={direction === 'current' ? undefined : styles.bound}>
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
            options={distances.map(({ direction, unit, value }) => ({ value, label: names[direction][unit] }))}
            value={`${direction} ${unit}`}
            disabled={disabled}
            onChange={(chosen) => {
              const distance = distances.find(({ value }) => value === chosen)
              if (distance) choose(distance.direction, distance.unit)
            }}
          />
        </div>
      )}
    </FieldFrame>
  )
}

type Translate = ReturnType<typeof useTranslations>['translate']

/** How far something is from now, behind its number. */
const nameDistances = (
  translate: Translate,
  count: { number: number },
): Record<Bound['direction'], Record<Bound['unit'], string>> => ({
  last: {
    hour: translate('{{number | one: hour ago | other: hours ago}}', count),
    day: translate('{{number | one: day ago | other: days ago}}', count),
    week: translate('{{number | one: week ago | other: weeks ago}}', count),
    month: translate('{{number | one: month ago | other: months ago}}', count),
    year: translate('{{number | one: year ago | other: years ago}}', count),
  },
  current: {
    hour: translate('This hour'),
    day: translate('Today'),
    week: translate('This week'),
    month: translate('This month'),
    year: translate('This year'),
  },
  next: {
    hour: translate('{{number | one: hour from now | other: hours from now}}', count),
    day: translate('{{number | one: day from now | other: days from now}}', count),
    week: translate('{{number | one: week from now | other: weeks from now}}', count),
    month: translate('{{number | one: month from now | other: months from now}}', count),
    year: translate('{{number | one: year from now | other: years from now}}', count),
  },
})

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
