import { languageCodes } from './language-codes'
import { getLocale } from './texts'

export interface Language {
  /** Its code, such as "fr-CA". */
  value: string
  label: string
}

/** The languages in which the client speaks and people write. Keys are found in any case. */
export const languagesHelper = {
  /** Their names are English or, when `translated`, in the language of the page. */
  getSupportedLanguages: (translated = false): Language[] => {
    const names = new Intl.DisplayNames([translated ? getLocale() : 'en', 'en'], { type: 'language' })
    return languageCodes.map((value) => ({ value, label: names.of(value) ?? value }))
  },

  getLanguageByKey: (key: string, translated = false): Language | undefined =>
    languagesHelper.getSupportedLanguages(translated).find(({ value }) => isSame(value, key)),

  /** The key of a language as the server writes it. One that we don't know stays as it is. */
  mapLanguageCode: (code: string): string => languageCodes.find((known) => isSame(known, code)) ?? code,
}

/** In the language of the page. One that we don't know is called by its key. */
export const nameLanguage = (key: string): string => languagesHelper.getLanguageByKey(key, true)?.label ?? key

const isSame = (one: string, other: string) => one.toLowerCase() === other.toLowerCase()
