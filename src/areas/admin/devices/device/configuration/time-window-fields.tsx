import { parseTime, type Time } from '@internationalized/date'
import type { TimeWindow } from '~/data/devices/device-configuration'
import { FieldPair } from '~/kit/layout/page-parts'
import { TimeField } from '~/kit/pickers/time-field'
import { t } from '~/platform/texts/texts'

interface Props {
  /** What happens between the two times, for screen readers. */
  name: string
  value: TimeWindow | null
  disabled?: boolean
  onChange(value: TimeWindow): void
}

/** From one time of day to another, which may be on the next day. */
export function TimeWindowFields({ name, value, disabled, onChange }: Props) {
  const { startTime, endTime } = value ?? {}
  const field = { labelRequired: true, disabled }
  return (
    <div role="group" aria-label={name}>
      <FieldPair>
        <TimeField
          {...field}
          label={t('COMMON.LABELS.FROM', 'From')}
          value={readTime(startTime)}
          onChange={(time) => onChange({ startTime: writeTime(time), endTime })}
        />
        <TimeField
          {...field}
          label={t('COMMON.LABELS.UNTIL', 'Until')}
          value={readTime(endTime)}
          onChange={(time) => onChange({ startTime, endTime: writeTime(time) })}
        />
      </FieldPair>
    </div>
  )
}

const readTime = (text = ''): Time | null => (/^\d\d:\d\d/.test(text) ? parseTime(text.slice(0, 5)) : null)
const writeTime = (time: Time | null) => time?.toString().slice(0, 5)
