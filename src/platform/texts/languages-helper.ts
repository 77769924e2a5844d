import { languageCodes } from './language-codes'
import { getLocale } from './texts'
import { beginLine } from './phrases'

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
    return languageCodes.map((value) => ({ value, label: beginLine(names.of(value) ?? value) }))
  },

  getLanguageByKey: (key: string, translated = false): Language | undefined =>
    languagesHelper.getSupportedLanguages(translated).find(({ value }) => isSame(value, key)),

  /** The key of a language as the server writes it. One that we don't know stays as it is. */
  mapLanguageCode: (code: string): string => languageCodes.find((known) => isSame(known, code)) ?? code,

  /** In which of our languages the page speaks to somebody: in "pt" for "pt-PT". Where we have none, in English. */
  findSpokenLanguage(code: string): string {
    const known = languageCodes.find((one) => isSame(one, code))
    if (known || code === 'debug') return known ?? code
    const wanted = describe(code)
    return languageCodes.find((one) => describe(one) === wanted) ?? 'en'
  },
}

/** A language with its letters, since not everybody who reads "zh-Hant" reads "zh-Hans". Norwegian has three codes. */
function describe(code: string): string {
  try {
    const { language, script } = new Intl.Locale(code.replace('_', '-').replace(/^(?:no|nn)\b/i, 'nb')).maximize()
    return `${language} ${script}`
  } catch {
    return ''
  }
}

/** In the language of the page. One that we don't know is called by its key. */
export const nameLanguage = (key: string): string => languagesHelper.getLanguageByKey(key, true)?.label ?? key

const isSame = (one: string, other: string) => one.toLowerCase() === other.toLowerCase()
