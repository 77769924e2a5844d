import {
  AsYouType,
  type CountryCode,
  getCountryCallingCode,
  getExampleNumber,
  isSupportedCountry,
  parsePhoneNumberFromString as parsePhoneNumber,
} from 'libphonenumber-js/min'
import examples from 'libphonenumber-js/mobile/examples'
import { ChevronDown } from 'lucide-react'
import { useMemo, useState } from 'react'
import { useLocale } from 'react-aria/I18nProvider'
import { Icon } from '~/kit/icons/icon'
import { useTranslations } from '~/kit/translations'
import { autofill } from './autofill'
import { bareInput, mark } from './field.css'
import { FieldBox } from './field-box'
import { homeCountry, listCountries } from './phone-countries'
import * as styles from './phone-entry.css'
import type { PhoneEntryProps } from './plain-phone-entry'

/** What stands in the field for a value. */
interface Entry {
  value: string
  country: CountryCode
  text: string
}

/** Country and number in one field. */
export default function PhoneEntry({ value, onChange, names, isInvalid, placeholder, disabled }: PhoneEntryProps) {
  const { translate } = useTranslations()
  const { locale } = useLocale()
  const [typed, setTyped] = useState<Entry>()
  const { country, text } = typed?.value === value ? typed : readEntry(value, typed?.country ?? homeCountry(locale))
  const countries = useMemo(() => countryOptions(locale), [locale])

  const type = (text: string, inCountry: CountryCode) => {
    const entry = writeEntry(text, inCountry)
    setTyped(entry)
    if (entry.value !== value) onChange(entry.value)
  }
  return (
    <FieldBox isInvalid={isInvalid} disabled={disabled}>
      <span className={styles.country}>
        <select
          className={styles.countries}
          aria-label={translate('Country')}
          disabled={disabled}
          value={country}
          onChange={({ target }) => {
            if (isSupportedCountry(target.value)) type(withoutCountry(text), target.value)
          }}
        >
          {countries}
        </select>
        <span aria-hidden dir="ltr">
          +{getCountryCallingCode(country)}
        </span>
        <Icon path={ChevronDown} size={16} className={mark} />
      </span>
      <input
        {...names}
        type="tel"
        autoComplete={autofill('tel')}
        dir="ltr"
        className={`${bareInput} ${styles.number}`}
        aria-invalid={isInvalid || undefined}
        disabled={disabled}
        placeholder={placeholder ?? getExampleNumber(country, examples)?.formatNational()}
        value={text}
        onChange={({ target }) => type(target.value, country)}
        // Only now: while people type, it would move the caret.
        onBlur={() => value && setTyped(readEntry(value, country))}
      />
    </FieldBox>
  )
}

function readEntry(value: string, country: CountryCode): Entry {
  const number = parsePhoneNumber(value, country)
  return number
    ? { value, country: number.country ?? country, text: number.formatNational() }
    : { value, country, text: value }
}

function writeEntry(text: string, country: CountryCode): Entry {
  const number = new AsYouType(country)
  number.input(text)
  return { text, value: number.getNumberValue() ?? '', country: number.getCountry() ?? country }
}

/** A number that was pasted with its "+" moves to the country that is chosen then. */
const withoutCountry = (text: string): string =>
  text.trim().startsWith('+') ? (parsePhoneNumber(text)?.nationalNumber ?? '') : text

function countryOptions(locale: string) {
  return listCountries(locale).map(({ code, name, callingCode }) => (
    <option key={code} value={code}>
      {name} (+{callingCode})
    </option>
  ))
}
