import i18next from 'i18next'
import { createAtom } from 'mobx'
import { loadDateLocale } from '~/platform/time/date-locales'
import { translationInfo, translationLoader } from './language-files'

/**
 * The user's language. English stands in the code beside its key; a language file or an organisation's own texts
 * replace it.
 */
void i18next.init({
  lng: 'en',
  resources: {},
  fallbackLng: 'en',
  initAsync: false,
  // Keys that arrive as data may be plain sentences.
  nsSeparator: false,
  // Texts are drawn as text; what is drawn as markup goes through `cleanMarkup`.
  interpolation: { escapeValue: false },
  showSupportNotice: false,
  returnNull: false,
  returnEmptyString: false,
})

/** Whoever draws a text as an observer draws it again when it changes. */
const texts = createAtom('texts')

export type TextParameters = Record<string, string | number>

/** The text of a key in the user's language: t('COMMON.LABELS.X_DAYS', '{{days}} days', { days: 3 }) */
export const t = (key: string, english: string, parameters: TextParameters = {}): string =>
  read(key, { ...parameters, defaultValue: english })

/** For keys that arrive as data, such as a menu entry's. A key without a text is shown as it is. */
export const translate = (key: string, parameters: TextParameters = {}): string => read(key, parameters)

function read(key: string, options: TextParameters): string {
  texts.reportObserved()
  const text = i18next.t(key, options)
  return text.startsWith('@:') ? i18next.t(text.slice(2), options) : text
}

export function getLanguage(): string {
  texts.reportObserved()
  return i18next.language
}

const namespace = 'translation'
const loads = new Map<string, Promise<void>>()
let wanted = 'en'
let switching = Promise.resolve()

/** Resolves when texts and dates are there in the new language. Never rejects: what doesn't arrive stays English. */
export function setLanguage(language: string): Promise<void> {
  if (language !== wanted || !loads.has(language)) switching = show(language)
  return switching
}

/** Replaces our texts by an account's own. They lie in files, whose addresses are given by language. */
export async function setCustomTexts(customLanguagePath: Record<string, string>): Promise<void> {
  const before = translationInfo.customLanguagePath
  const changed = Object.keys({ ...before, ...customLanguagePath }).filter(
    (language) => before[language] !== customLanguagePath[language],
  )
  translationInfo.customLanguagePath = customLanguagePath
  changed.forEach((language) => loads.delete(language))
  if (changed.length > 0) await (switching = show(wanted))
}

async function show(language: string): Promise<void> {
  wanted = language
  await Promise.allSettled([loadDateLocale(language), loadTexts(language), loadTexts('en')])
  // Somebody may have chosen another one meanwhile.
  if (wanted !== language) return
  await i18next.changeLanguage(language)
  translationInfo.currentLanguage = language
  // Browsers hyphenate and read aloud by the one, and turn the page round by the other.
  Object.assign(document.documentElement, { lang: language, dir: language.startsWith('ar') ? 'rtl' : 'ltr' })
  texts.reportChanged()
}

async function loadTexts(language: string): Promise<void> {
  const load = loads.get(language) ?? addTexts(language)
  loads.set(language, load)
  // English stands in the code, so nobody waits for its file unless the account has other texts, or had.
  const isInCode =
    language === 'en' && !translationInfo.customLanguagePath.en && !i18next.hasResourceBundle('en', namespace)
  if (!isInCode) await load
}

async function addTexts(language: string): Promise<void> {
  const table = await translationLoader({ key: language })
  i18next.addResourceBundle(language, namespace, table, false, true)
}
