import { FieldFrame } from '~/kit/fields/field-frame'
import { TimeZoneDropdown } from '~/kit/overlays/time-zone-dropdown'
import { t } from '~/platform/texts/texts'
import { timeZoneHelper } from '~/platform/time/time-zone-helper'

interface Props {
  /** By any of its names. */
  value: string
  disabled?: boolean
  onChange: (timeZone: string) => void
}

/** By whose clocks the times of a booking or a visit are meant. */
export const TimeZoneField = ({ value, disabled, onChange }: Props) => (
  <FieldFrame label={t('COMMON.LABELS.TIMEZONE', 'Time zone')} disabled={disabled}>
    {(names) => (
      <TimeZoneDropdown
        {...names}
        disabled={disabled}
        value={timeZoneHelper.getTimeZone(value)?.value}
        timeZones={timeZoneHelper.getStandardTimeZones()}
        onTimeZoneChange={onChange}
      />
    )}
  </FieldFrame>
)
