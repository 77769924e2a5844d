/*
 * Plays through the sign-in field with what people type, and keeps it all in local state. At each
 * render the text is first sorted into one of the allowed types, which decides whether the country
 * list shows, how the text is checked and which error fits. Errors wait until the field is left.
 */
import { ChevronDown } from 'lucide-react'
import { useState } from 'react'
import { mark } from '~/kit/fields/field.css'
import { homeCountry } from '~/kit/fields/phone-countries'
import * as phoneStyles from '~/kit/fields/phone-entry.css'
import { Icon } from '~/kit/icons/icon'
import { getLocale, t } from '~/platform/texts/texts'
import { toInternationalNumber, useCountryDropdown } from './country-dropdown'
import { LargeInput } from './large-input'
import * as styles from './login-preview.css'
import { getValueType, isInputValid, type LoginValueType } from './login-value-type'

interface Props {
  label: string
  placeholder: string
  allowedTypes: readonly LoginValueType[]
}

/** The field in which people will say who they are. It behaves as on the sign-in page, and sends nothing. */
export function LoginPreview({ label, placeholder, allowedTypes }: Props) {
  // Worked out once, so the order of the countries holds as long as the field is mounted.
  const [defaultCountry] = useState(() => homeCountry(getLocale()))
  const { countryDropdownItems, getCountryByCode, getCountryByPhoneNumber } = useCountryDropdown({ defaultCountry })
  const [chosenCountry, setChosenCountry] = useState<string>(defaultCountry)
  const [value, setValue] = useState('')
  const [isTouched, setIsTouched] = useState(false)

  // People write numbers in groups.
  const type = getValueType(value.replaceAll(/[\s()/-]/g, ''), allowedTypes)
  // A country recognised from the number goes before the one chosen in the list. "+49" already
  // finds its country by prefix, while "030 1234" has no prefix and falls back to the choice.
  const country = getCountryByPhoneNumber(value) ?? getCountryByCode(chosenCountry)
  // A number without a prefix is read as one of the chosen country, since the check wants the
  // country's number in front. What can't be parsed stays as typed, and is checked like that.
  const typed = type === 'phone' ? toInternationalNumber(value, chosenCountry) : value
  // An empty field isn't wrong, even after it was left.
  const isWrong = isTouched && value !== '' && !isInputValid(typed, type)
  return (
    <div className={styles.field}>
      <LargeInput
        label={label}
        placeholder={placeholder}
        value={value}
        error={isWrong ? explain(type) : undefined}
        autoComplete="off"
        onChange={({ target }) => {
          setValue(target.value)
          // Typing takes the error away until the field is left again.
          setIsTouched(false)
        }}
        onBlur={() => setIsTouched(true)}
      >
        {type === 'phone' && (
          <span className={phoneStyles.country}>
            <select
              className={phoneStyles.countries}
              aria-label={t('COMMON.LABELS.COUNTRY', 'Country')}
              value={country?.value}
              onChange={({ target }) => setChosenCountry(target.value)}
            >
              {countryDropdownItems.map((item) => (
                <option key={item.value} value={item.value}>
                  {item.icon} {item.label} (+{item.callingCode})
                </option>
              ))}
            </select>
            <span aria-hidden dir="ltr">
              {country?.icon} +{country?.callingCode}
            </span>
            <Icon path={ChevronDown} size={16} className={mark} />
          </span>
        )}
      </LargeInput>
    </div>
  )
}

/**
 * Goes by the type that the text was taken for. Where email and phone are allowed, "john" counts
 * as an email, so the message speaks of an email address.
 */
function explain(type: LoginValueType): string {
  if (type === 'email') return t('USERS.SIGN_IN.WRONG_EMAIL', 'This isn’t an email address.')
  if (type === 'phone') return t('USERS.SIGN_IN.WRONG_PHONE', 'This isn’t a phone number.')
  return t('USERS.SIGN_IN.WRONG_USER_NAME', 'User names have 3 to 30 letters and digits, and begin with a letter.')
}
