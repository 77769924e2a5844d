import { NumberField } from '~/kit/fields/number-field'
import { RadioGroup } from '~/kit/fields/radio-group'
import { Switch } from '~/kit/fields/switch'
import { FieldPair } from '~/kit/layout/page-parts'
import { t } from '~/platform/texts/texts'
import { confirmRetention, isRetentionOn, longestRetention, type Retention, usualRetention } from './retention'

interface Props {
  label: string
  hint?: string
  /** Asked before it is switched on, as markup. */
  warning: string
  policy: Retention
  onChange: (policy: Retention) => void
}

/** Whether old records of people are deleted or masked, and when. Ask with `losesMore` before a stricter one is saved. */
export function RetentionFields({ label, hint, warning, policy, onChange }: Props) {
  const isOn = isRetentionOn(policy)
  const toggle = async () => {
    if (isOn) onChange({ ...policy, action: 'None' })
    else if (await confirmRetention(warning)) onChange(usualRetention)
  }
  return (
    <>
      <Switch label={label} hint={hint} checked={isOn} onChange={() => void toggle()} />
      {isOn && (
        <FieldPair>
          <RadioGroup
            label={t('RETENTION.WHAT', 'What happens then')}
            options={[
              { value: 'Delete', label: t('RETENTION.DELETE', 'All of it is deleted') },
              { value: 'Obfuscate', label: t('RETENTION.MASK', 'It stays, without names') },
            ]}
            value={policy.action}
            onChange={(action) => onChange({ ...policy, action })}
          />
          <NumberField
            label={t('RETENTION.AFTER', 'After how many days')}
            min={1}
            max={longestRetention}
            value={policy.days}
            onChange={(days) => onChange({ ...policy, days: days ?? 1 })}
          />
        </FieldPair>
      )}
    </>
  )
}
