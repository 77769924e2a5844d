import type { SettingEntry } from '~/data/feeds/feed-configuration'
import { Select } from '~/kit/fields/select'
import { t } from '~/platform/texts/texts'

type Value = SettingEntry['value']

interface Props {
  /** What is set: comments, reactions or sharing. */
  label: string
  value: Value
  /** As it was read. */
  entry: Pick<SettingEntry, 'value' | 'defaultValue'> | undefined
  /** The organisation has settled it for all feeds. */
  isFixed?: boolean
  disabled?: boolean
  onChange(value: Value): void
}

/** Whether people may react, comment or share in a feed, or what usually holds: "Inherit (On)". */
export function InheritedSetting({ label, value, entry, isFixed = false, disabled = false, onChange }: Props) {
  const names = getNames()
  const usual = entry?.defaultValue && (names[entry.defaultValue] ?? entry.defaultValue)
  const inherit = usual
    ? t('PUBLISHING.EMPLOYEE_APP.INHERIT_FROM', 'Inherit ({{usual}})', { usual })
    : t('PUBLISHING.EMPLOYEE_APP.INHERIT', 'Inherit')
  // Others may have chosen more than this form offers.
  const offered = new Set<Value>(['On', 'Off', ...(entry && entry.value !== 'Undefined' ? [entry.value] : [])])
  return (
    <Select
      label={label}
      hint={
        isFixed ? t('PUBLISHING.EMPLOYEE_APP.FIXED', 'Your organization has settled this for all channels.') : undefined
      }
      options={[
        { value: 'Undefined', label: inherit },
        ...[...offered].map((one) => ({ value: one, label: names[one] ?? one })),
      ]}
      value={value}
      disabled={disabled || isFixed}
      onChange={onChange}
    />
  )
}

const getNames = (): Partial<Record<Value, string>> => ({
  On: t('COMMON.LABELS.ON', 'On'),
  Off: t('COMMON.LABELS.OFF', 'Off'),
  AlwaysOn: t('PUBLISHING.EMPLOYEE_APP.ALWAYS_ON', 'Always On'),
  AlwaysOff: t('PUBLISHING.EMPLOYEE_APP.ALWAYS_OFF', 'Always Off'),
})
