import { type CountryCode, getCountries, getCountryCallingCode, isSupportedCountry } from 'libphonenumber-js/min'

interface PhoneCountry {
  code: CountryCode
  name: string
  /** Without the "+". */
  callingCode: string
}

/** All whose numbers are known, by name. */
export function listCountries(locale: string): PhoneCountry[] {
  const names = new Intl.DisplayNames(locale, { type: 'region' })
  return getCountries()
    .map((code) => ({ code, name: names.of(code) ?? code, callingCode: getCountryCallingCode(code) }))
    .toSorted((one, other) => one.name.localeCompare(other.name, locale))
}

/** Where people who speak so mostly are; their device may know it better than the console's language. */
export function homeCountry(locale: string): CountryCode {
  const regions = [navigator.language, locale].map((language) => new Intl.Locale(language).region)
  const likely = [...regions, new Intl.Locale(locale).maximize().region]
  return likely.find((region) => region !== undefined && isSupportedCountry(region)) ?? 'US'
}
