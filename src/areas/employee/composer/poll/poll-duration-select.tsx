import { useState } from 'react'
import { NumberField } from '~/kit/fields/number-field'
import { Select } from '~/kit/fields/select'
import { pair } from '~/parts/posts/writing/event-fields.css'
import { t } from '~/platform/texts/texts'

interface Props {
  /** In days; null while nobody has said so. */
  pollLength: number | null
  onChange(pollLength: number | null): void
}

const presets = { 1: '1', 3: '3', 7: '7', 14: '14' } as const
type Preset = keyof typeof presets
const isPreset = (days: number | null): days is Preset => days !== null && Object.hasOwn(presets, days)

/** For how long people can vote. */
export function PollDurationSelect({ pollLength, onChange }: Props) {
  const [isCustom, setIsCustom] = useState(pollLength !== null && !isPreset(pollLength))
  const choose = (value: string) => {
    setIsCustom(value === custom)
    onChange(value === custom ? 15 : Number(value))
  }
  return (
    <div className={pair}>
      <Select
        label={t('EMPLOYEEAPP.SHAREBOX.LABELS.POLL_LENGTH', 'Poll duration')}
        options={[
          { value: presets[1], label: t('EMPLOYEEAPP.SHAREBOX.LABELS.ONE_DAY', '1 day') },
          { value: presets[3], label: t('EMPLOYEEAPP.SHAREBOX.LABELS.THREE_DAYS', '3 days') },
          { value: presets[7], label: t('EMPLOYEEAPP.SHAREBOX.LABELS.ONE_WEEK', '1 week') },
          { value: presets[14], label: t('EMPLOYEEAPP.SHAREBOX.LABELS.TWO_WEEKS', '2 weeks') },
          { value: custom, label: t('COMMON.LABELS.CUSTOM', 'Custom') },
        ]}
        value={isCustom ? custom : isPreset(pollLength) ? presets[pollLength] : null}
        onChange={choose}
      />
      {isCustom && (
        <NumberField
          label={t('EMPLOYEEAPP.SHAREBOX.LABELS.DAYS', 'Days')}
          min={0}
          value={pollLength}
          onChange={(days) => onChange(days || null)}
        />
      )}
    </div>
  )
}

const custom = 'custom'
