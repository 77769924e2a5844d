import { observer } from 'mobx-react-lite'
import { FieldFrame } from '~/kit/fields/field-frame'
import { TimeZoneDropdown } from '~/kit/overlays/time-zone-dropdown'
import { daysOf, instantsOf } from '~/kit/pickers/day-instants'
import { DateField } from '~/kit/pickers/date-field'
import { OvPresetDateRange } from '~/kit/pickers/preset-date-range'
import { DateRangeField } from '~/kit/pickers/range-fields'
import { readDay } from '~/platform/time/read-day'
import { timeZoneHelper } from '~/platform/time/time-zone-helper'
import type { ControlProps } from './field-controls'
import { partsIn, textIn } from './form-field'

export const DateControl = observer(function DateControl({ input, field, disabled, onChange }: ControlProps) {
  return (
    <DateField
      {...field}
      disabled={disabled}
      clearable={!input.isRequired}
      // Some presets also name a time.
      value={readDay(textIn(input.model?.value).slice(0, 'yyyy-mm-dd'.length)) ?? null}
      onChange={(day) => onChange({ value: day?.toString() ?? '' })}
    />
  )
})

export const DateRangeControl = observer(function DateRangeControl({ input, field, disabled, onChange }: ControlProps) {
  return (
    <FieldFrame {...field} isGroup disabled={disabled}>
      {(names) => (
        <div role="group" {...names}>
          <DateRangeField
            disabled={disabled}
            value={daysOf(partsIn(input.model?.value))}
            onChange={(days) => onChange({ value: instantsOf(days) })}
          />
        </div>
      )}
    </FieldFrame>
  )
})

export const PresetDateRangeControl = observer(function PresetDateRangeControl({
  input,
  field,
  disabled,
  onChange,
}: ControlProps) {
  return (
    <OvPresetDateRange
      {...field}
      disabled={disabled}
      options={{ customSourceValues: input.options?.customSourceValues }}
      value={partsIn(input.model?.value)}
      onChange={(value) => onChange({ value })}
    />
  )
})

export const TimeZoneControl = observer(function TimeZoneControl({ input, field, disabled, onChange }: ControlProps) {
  return (
    <FieldFrame {...field} isGroup disabled={disabled}>
      {(names) => (
        <TimeZoneDropdown
          {...names}
          disabled={disabled}
          value={textIn(input.model?.value) || undefined}
          timeZones={timeZoneHelper.getStandardTimeZones()}
          onTimeZoneChange={(value) => onChange({ value })}
        />
      )}
    </FieldFrame>
  )
})
