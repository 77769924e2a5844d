import { buildInfo } from '~/platform/build-info'
import { featureService } from '~/platform/features/feature-service'
import { languagesHelper } from '~/platform/texts/languages-helper'
import { setCustomTexts } from '~/platform/texts/texts'

export interface PreferenceChoice {
  value: string
  label: string
}

/** The languages of the employee app, each in its own words, so that people find theirs whatever the page speaks. */
export const getSupportedLanguages = (): PreferenceChoice[] =>
  languagesHelper
    .getSupportedLanguages()
    .map(({ value: code }) => ({ value: code.toLowerCase(), label: nameOf(code) }))
    .toSorted((one, other) => inOrder(one.label, other.label))

/** Nothing for a language that we don't have. "debug" marks every text that can be translated. */
export function getSupportedLanguage(key: string): PreferenceChoice | null {
  if (key === 'debug') return { value: 'debug', label: 'Debug' }
  return getSupportedLanguages().find(({ value }) => value === key.toLowerCase()) ?? null
}

/** Puts an account's own texts in the place of ours. A switch for each language holds the address of its file. */
export function loadUserLanguages(): Promise<void> {
  const own = languagesHelper.getSupportedLanguages().flatMap(({ value: code }) => {
    const address = featureService.getFeature(`feature.employeeapp.language.${code.toLowerCase()}`)
    return typeof address === 'string' && address ? [[code, asBuilt(address)]] : []
  })
  return setCustomTexts(Object.fromEntries(own))
}

const inOrder = new Intl.Collator('en').compare

function nameOf(code: string): string {
  const name = new Intl.DisplayNames([code], { type: 'language', languageDisplay: 'standard' }).of(code) ?? code
  return name.charAt(0).toLocaleUpperCase(code) + name.slice(1)
}

/** Browsers keep the files that lie beside the page, so a new build asks for them anew. */
const asBuilt = (address: string) =>
  address.includes('console') ? `${address}${address.includes('?') ? '&' : '?'}_=${buildInfo.timestamp}` : address
