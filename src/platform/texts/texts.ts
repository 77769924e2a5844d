import { createAtom } from 'mobx'
import { waitForNextTry } from '~/platform/browser/coming-back'
import { whenCalm } from '~/platform/console-state'
import { fillIn, localeOf, type TextParameters } from './forms'
import { type TranslationTable, translationInfo, translationLoader } from './language-files'

/**
 * The user's language. English stands in the code beside its key; a language file or an organisation's own texts
 * replace it.
 */
let language = 'en'

/** The texts that have arrived, by language. */
const tables = new Map<string, TranslationTable>()

/** Whoever draws a text as an observer draws it again when it changes. */
const texts = createAtom('texts')

/**
 * The text of a key in the user's language. One that counts something has a form for each kind of number:
 * `t(key, '{{count | one: # seat | other: # seats}}', { count })`. A `name` that is empty reads "Without a name".
 */
export function t(key: string, english: string, parameters?: TextParameters): string {
  texts.reportObserved()
  const own = find(key)
  // A text may name the key of another: "@:COMMON.ACTIONS.SAVE".
  const { text, spoken } = (own?.text.startsWith('@:') ? find(own.text.slice(2)) : own) ?? {
    text: english,
    spoken: 'en',
  }
  if (!parameters) return text
  const isNameless = 'name' in parameters && !parameters.name
  return fillIn(text, isNameless ? { ...parameters, name: nameless() } : parameters, spoken)
}

/** Stands in lists and sentences for records that have no name: people need something to read and to tap. */
export const nameless = (): string => t('COMMON.LABELS.NAMELESS', 'Without a name')

/** For keys that arrive as data, such as a menu entry's. A key without a text is shown as it is. */
export function translate(key: string, parameters?: TextParameters): string {
  if (!loads.has('en')) void loadTexts('en').then(() => texts.reportChanged())
  return t(key, key, parameters)
}

/** What the user's language lacks is English. */
const find = (key: string) => findIn(language, key) ?? findIn('en', key)

function findIn(spoken: string, key: string): { text: string; spoken: string } | undefined {
  let found: TranslationTable | string | undefined = tables.get(spoken)
  for (const name of key.split('.')) {
    if (typeof found !== 'object') return undefined
    found = found[name]
  }
  return typeof found === 'string' && found ? { text: found, spoken } : undefined
}

/** Whether the user's language has it itself. */
export const hasOwnText = (key: string): boolean => findIn(language, key) !== undefined

/** What `read` takes from our texts is in English, whoever is signed in: for what is stored as English. */
export function inEnglish<Result>(read: () => Result): Result {
  const own = language
  language = 'en'
  try {
    return read()
  } finally {
    language = own
  }
}

export function getLanguage(): string {
  texts.reportObserved()
  return language
}

/** The user's language for `Intl`. */
export const getLocale = (): string => localeOf(getLanguage())

const loads = new Map<string, Promise<void>>()
let wanted = 'en'
let switching = Promise.resolve()

// English stands in the code. Its file is for accounts that have other texts, and for keys that arrive as data.
void whenCalm().then(() => loadTexts('en'))

/** Resolves when the texts are there in the new language. Never rejects: what doesn't arrive stays English. */
export function setLanguage(next: string): Promise<void> {
  if (next !== wanted) switching = show(next)
  return switching
}

/** Asks for the texts of a language that will soon be shown. */
export const prepareLanguage = (language: string): void => void (language !== 'en' && loadTexts(language))

/** Replaces our texts by an account's own. They lie in files, whose addresses are given by language. */
export async function setCustomTexts(customLanguagePath: Record<string, string>): Promise<void> {
  const before = translationInfo.customLanguagePath
  const changed = Object.keys({ ...before, ...customLanguagePath }).filter(
    (language) => before[language] !== customLanguagePath[language],
  )
  translationInfo.customLanguagePath = customLanguagePath
  if (changed.length === 0) return
  // Other languages may stand on those that changed.
  loads.clear()
  await (switching = show(wanted))
}

async function show(next: string): Promise<void> {
  wanted = next
  await Promise.all([next, 'en'].filter(isInFile).map(loadTexts))
  // Somebody may have chosen another one meanwhile.
  if (wanted !== next) return
  language = next
  translationInfo.currentLanguage = next
  // Browsers hyphenate and read aloud by the one, and turn the page round by the other.
  Object.assign(document.documentElement, { lang: next, dir: next.startsWith('ar') ? 'rtl' : 'ltr' })
  texts.reportChanged()
}

const isInFile = (language: string) =>
  language !== 'en' || tables.has('en') || Boolean(translationInfo.customLanguagePath.en)

function loadTexts(language: string): Promise<void> {
  const load: Promise<void> =
    loads.get(language) ??
    translationLoader({ key: language }).then((table) => {
      // Meanwhile the account's own texts may have become known.
      if (loads.get(language) !== load) return
      tables.set(language, table)
      if (Object.keys(table).length === 0) loadLater(language)
    })
  loads.set(language, load)
  return load
}

const askedTwice = new Set<string>()

/** A lost answer leaves people in English for seconds, or else until they come back to the page, or the line does. */
function loadLater(language: string): void {
  const pause = askedTwice.has(language) ? aDay : aMoment
  askedTwice.add(language)
  void waitForNextTry(pause).then(() => {
    loads.delete(language)
    if (language === wanted) switching = show(language)
  })
}

/** Milliseconds. */
const aMoment = 5000
const aDay = 86_400_000
