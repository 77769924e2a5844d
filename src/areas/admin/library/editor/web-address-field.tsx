import { Input } from '~/kit/fields/input'
import { completeAddress } from '~/platform/texts/addresses'
import { t } from '~/platform/texts/texts'
import { isWebAddress } from '~/platform/texts/addresses'

/** Where a content lies. People may leave out the beginning of the address. */
export const WebAddressField = ({ value, onChange }: { value: string; onChange(address: string): void }) => (
  <Input
    type="url"
    label={t('LIBRARY.LABELS.ADDRESS', 'Address')}
    labelRequired
    placeholder="https://"
    value={value}
    error={
      value.trim() !== '' &&
      !isWebAddress(value) &&
      t('COMMON.ERRORS.WEB_ADDRESS', 'This isn’t a web address. One looks like “https://harbour.example/menu”.')
    }
    onChange={({ target }) => onChange(target.value)}
    onBlur={() => isWebAddress(value) && onChange(completeAddress(value))}
  />
)
