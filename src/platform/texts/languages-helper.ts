import { getLanguage } from './texts'

export interface Language {
  /** Its code, such as "fr-CA". */
  value: string
  label: string
}

/** The languages in which the client speaks and people write. Keys are found in any case. */
export const languagesHelper = {
  /** Their names are English or, when `translated`, in the language of the page. */
  getSupportedLanguages: (translated = false): Language[] => {
    const names = new Intl.DisplayNames([translated ? getLanguage() : 'en', 'en'], { type: 'language' })
    return codes.map((value) => ({ value, label: names.of(value) ?? value }))
  },

  getLanguageByKey: (key: string, translated = false): Language | undefined =>
    languagesHelper.getSupportedLanguages(translated).find(({ value }) => isSame(value, key)),

  /** The key of a language as the server writes it. One that we don't know stays as it is. */
  mapLanguageCode: (code: string): string => codes.find((known) => isSame(known, code)) ?? code,
}

const codes = 'ar ca cs da de en en-AU en-GB es fi fr fr-CA it ja ko nb nl nl-BE pl pt ro sk sv th tr zh-Hans'.split(
  ' ',
)

const isSame = (one: string, other: string) => one.toLowerCase() === other.toLowerCase()
