import {
  type CountryCode,
  isSupportedCountry,
  parsePhoneNumberFromString as parsePhoneNumber,
} from 'libphonenumber-js/min'
import { useMemo } from 'react'
import { listCountries } from '~/kit/fields/phone-countries'
import { getLocale } from '~/platform/texts/texts'

interface CountryDropdownItem {
  /** Without the "+". */
  callingCode: string
  label: string
  value: CountryCode
  /** Its flag, as a character. */
  icon: string
  isDefault: boolean
}

/** The countries of the sign-in page's field: first the one where people most likely are, then the others by name. */
export function useCountryDropdown({ defaultCountry }: { defaultCountry: string }) {
  const countryDropdownItems = useMemo(() => listItems(defaultCountry.toUpperCase()), [defaultCountry])
  const getCountryByCode = (code: string) => countryDropdownItems.find(({ value }) => value === code.toUpperCase())
  /** While only its first digits are there, those tell the country. */
  const getCountryByPhoneNumber = (number: string) => {
    const parsed = parsePhoneNumber(number)
    if (parsed) return parsed.country && getCountryByCode(parsed.country)
    return countryDropdownItems.find(({ callingCode }) => number.startsWith(`+${callingCode}`))
  }
  return { countryDropdownItems, getCountryByCode, getCountryByPhoneNumber }
}

function listItems(defaultCountry: string): CountryDropdownItem[] {
  const items = listCountries(getLocale()).map(({ code, name, callingCode }) => ({
    callingCode,
    label: name,
    value: code,
    icon: flagOf(code),
    isDefault: code === defaultCountry,
  }))
  return [...items.filter(({ isDefault }) => isDefault), ...items.filter(({ isDefault }) => !isDefault)]
}

/** As its people write it, or with the "+" already. */
export const toInternationalNumber = (number: string, country: string): string =>
  (isSupportedCountry(country) && parsePhoneNumber(number, country)?.number) || number

const flagOf = (code: string) =>
  String.fromCodePoint(...[...code].map((letter) => 0x1f1e6 + letter.charCodeAt(0) - 'A'.charCodeAt(0)))
