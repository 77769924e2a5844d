import { buildInfo } from '~/platform/build-info'
import { deepCopy, isRecord } from '~/platform/records'
import { encodeValue } from '~/platform/requests/address'
import { fetchInTime } from '~/platform/requests/fetch-in-time'
import { baseLanguages } from './language-codes'

/** Texts by their keys, in families. One that begins with "@:" names the key of another. */
export type TranslationTable = { [key: string]: string | TranslationTable }

declare global {
  interface Orvanti {
    translationInfo?: typeof translationInfo
  }
}

/** The texts of every language that has been in use. */
export const translationInfo = {
  loadedLanguagesData: {} as Record<string, TranslationTable>,
  /** Nothing while the language's texts are on their way. */
  getCurrentLanguageData: (): TranslationTable | undefined =>
    translationInfo.loadedLanguagesData[translationInfo.currentLanguage],
  currentLanguage: 'en',
  /** The addresses of the account's own texts, by language. */
  customLanguagePath: {} as Record<string, string>,
}
window.orvanti = { ...window.orvanti, translationInfo }

/**
 * Loads a language's texts, with the account's own over them. The language "debug" is English with marks around every
 * text, so that those stand out that can't be translated. Never fails: what can't be loaded is left out.
 */
export async function translationLoader({ key }: { key: string }): Promise<TranslationTable> {
  const [file, ...ownTexts] = await Promise.all([
    fetchLanguageFile(key === 'debug' ? 'en' : key),
    // What an account calls its things in Dutch, it also calls them in Belgium.
    ...[baseLanguages[key], key].map((language = '') => fetchOwnTexts(translationInfo.customLanguagePath[language])),
  ])
  const texts = deepCopy(file)
  ownTexts.forEach((own) => mergeTranslations(texts, own))
  if (key === 'debug') debugPrefixLanguageTranslations(texts)
  translationInfo.loadedLanguagesData[key] = texts
  return texts
}

const files = new Map<string, Promise<TranslationTable>>()

/** Once for the page: an account's own texts may become known later. */
function fetchLanguageFile(language: string): Promise<TranslationTable> {
  // The page's first script asks for the same address.
  const file = files.get(language) ?? fetchTable(`lang/${encodeValue(language)}.json?_=${buildInfo.timestamp}`)
  files.set(language, file)
  void file.then((texts) => Object.keys(texts).length === 0 && files.delete(language))
  return file
}

async function fetchOwnTexts(address: string | undefined): Promise<TranslationTable> {
  if (!address) return {}
  const [texts, code] = await Promise.all([fetchTable(address), import('./moved-texts').catch(() => undefined)])
  code?.moveTexts(texts)
  return texts
}

async function fetchTable(address: string): Promise<TranslationTable> {
  try {
    // Our own files lie beside the page: "lang/en.json", without the "console/" that it stands in itself.
    const response = await fetchInTime(new URL(address, document.baseURI))
    const table: unknown = response.ok ? await response.json() : undefined
    return isRecord(table) ? (table as TranslationTable) : {}
  } catch {
    return {}
  }
}

/** Puts an account's own texts in the place of ours. It can only change what we have. */
export function mergeTranslations(main: TranslationTable, custom: TranslationTable): void {
  for (const [key, text] of Object.entries(main)) {
    const own = custom[key]
    if (typeof text === 'string') main[key] = typeof own === 'string' && own ? own : text
    else if (isRecord(own)) mergeTranslations(text, own)
  }
}

export function debugPrefixLanguageTranslations(table: TranslationTable): void {
  for (const [key, text] of Object.entries(table)) {
    if (typeof text !== 'string') debugPrefixLanguageTranslations(text)
    // The names in "{{name}}" have to stay as they are.
    else if (!text.startsWith('@:')) table[key] = `[${text.includes('{{') ? text : text.toUpperCase()}]`
  }
}
