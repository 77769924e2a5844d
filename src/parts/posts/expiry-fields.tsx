import { getLocalTimeZone, today } from '@internationalized/date'
import { Select } from '~/kit/fields/select'
import { DateField } from '~/kit/pickers/date-field'
import { wideStack } from '~/kit/styles/arranging.css'
import { t } from '~/platform/texts/texts'
import { type Expiry, expiryChoices } from './expiry'

interface Props {
  value: Expiry
  onChange(value: Expiry): void
}

export const ExpiryFields = ({ value, onChange }: Props) => (
  <div className={wideStack}>
    <Select
      label={t('COMMON.LABELS.EXPIRES_AFTER', 'Ends after')}
      options={expiryChoices()}
      value={value.choice}
      onChange={(choice) => onChange({ choice, lastDay: null })}
    />
    {value.choice === 'Custom' && (
      <DateField
        label={t('COMMON.LABELS.LAST_DAY', 'Last day')}
        min={today(getLocalTimeZone())}
        value={value.lastDay}
        onChange={(lastDay) => onChange({ ...value, lastDay })}
      />
    )}
  </div>
)
