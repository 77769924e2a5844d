import type { SettingEntry } from '~/data/feeds/feed-configuration'
import { Select } from '~/kit/fields/select'
import { t } from '~/platform/texts/texts'
import { getAsAbove } from './social-names'

interface Props {
  /** What is set: comments, reactions or sharing. */
  label: string
  value: Pick<SettingEntry, 'value' | 'defaultValue'>
  /** It is settled above; the field shows what counts there. */
  isReadOnly?: boolean
  onChange(value: SettingEntry['value']): void
}

/** Whether people may react, comment or share in a feed. "Always" also holds for those who would change it in a post. */
export function SocialFeatureSettingDropdown({ label, value, isReadOnly = false, onChange }: Props) {
  return (
    <Select
      label={label}
      disabled={isReadOnly}
      value={isReadOnly ? 'Undefined' : value.value}
      onChange={onChange}
      options={[
        getAsAbove(value.defaultValue),
        { value: 'On', label: t('COMMON.LABELS.DEFAULT_ON', 'Usually on') },
        { value: 'Off', label: t('COMMON.LABELS.DEFAULT_OFF', 'Usually off') },
        { value: 'AlwaysOn', label: t('COMMON.LABELS.ALWAYS_ON', 'Always on') },
        { value: 'AlwaysOff', label: t('COMMON.LABELS.ALWAYS_OFF', 'Always off') },
      ]}
    />
  )
}
