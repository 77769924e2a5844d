import { Input } from '~/kit/fields/input'
import { isAllowedAddress, completeAddress } from '~/platform/texts/addresses'
import { t } from '~/platform/texts/texts'

interface Props {
  label?: string
  value: string | undefined
  onChange(address: string): void
}

/** Where a link or a frame leads. Pages of the app count too, and so do mail addresses. */
export const PageAddressField = ({ label, value = '', onChange }: Props) => (
  <Input
    type="url"
    label={label ?? t('LIBRARY.LABELS.ADDRESS', 'Address')}
    placeholder="https://"
    value={value}
    error={
      value.trim() !== '' &&
      !isAllowedAddress(completeAddress(value), 'link') &&
      t('COMMON.ERRORS.WEB_ADDRESS', 'This isn’t a web address. One looks like “https://harbour.example/menu”.')
    }
    onChange={({ target }) => onChange(target.value)}
  />
)
