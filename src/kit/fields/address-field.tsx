import { useTranslations } from '~/kit/translations'
import { autofill } from './autofill'
import { FieldFrame, type FieldTexts } from './field-frame'
import * as styles from './address-field.css'
import { Input } from './input'

export interface PostalAddress {
  addressLine1?: string
  addressLine2?: string
  city?: string
  state?: string
  zipcode?: string
  country?: string
}

export interface AddressFieldProps extends FieldTexts {
  value: PostalAddress
  onChange: (value: PostalAddress) => void
  disabled?: boolean
  id?: string
}

/** A postal address in its parts, which the browser can fill in. */
export function AddressField({ value, onChange, disabled, id, ...texts }: AddressFieldProps) {
  const { translate } = useTranslations()
  const part = (name: keyof PostalAddress, autoComplete: string, label: string) => ({
    'aria-label': label,
    placeholder: label,
    autoComplete: autofill(autoComplete),
    disabled,
    value: value[name] ?? '',
    'aria-invalid': (Boolean(texts.error) && isMissing(value, name)) || undefined,
    onChange: ({ target }: { target: { value: string } }) => onChange({ ...value, [name]: target.value }),
  })
  return (
    <FieldFrame {...texts} id={id} isGroup disabled={disabled}>
      {(names) => (
        <div role="group" {...names} className={styles.parts}>
          <Input {...part('addressLine1', 'address-line1', translate('Street and number'))} />
          <Input {...part('addressLine2', 'address-line2', translate('Apartment, floor or company'))} />
          <div className={styles.pair}>
            <Input {...part('zipcode', 'postal-code', translate('Postal code'))} />
            <Input {...part('city', 'address-level2', translate('City'))} />
          </div>
          <div className={styles.pair}>
            <Input {...part('state', 'address-level1', translate('Region'))} />
            <Input {...part('country', 'country-name', translate('Country'))} />
          </div>
        </div>
      )}
    </FieldFrame>
  )
}

/** The second line is the only one that an address can do without. */
export const isAddressComplete = (address: PostalAddress): boolean => neededParts.every((part) => address[part]?.trim())

const neededParts = ['addressLine1', 'city', 'state', 'zipcode', 'country'] as const
const isMissing = (address: PostalAddress, name: keyof PostalAddress) =>
  neededParts.some((part) => part === name) && !address[name]?.trim()
