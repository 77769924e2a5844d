import { existsSync, readFileSync, writeFileSync } from 'node:fs'
import { baseLanguages, languageCodes } from '../../src/platform/texts/language-codes.ts'
import type { EnglishText } from './english-texts.ts'

/**
 * A translated text, with the English that was translated. One that has changed since is shown in English, until
 * somebody translates it again; meanwhile the old pair stands behind the new one.
 */
export type Entry = [english: string, translation: string, oldEnglish?: string, oldTranslation?: string]
export type Table = Record<string, Entry>

export const translatedLanguages = languageCodes.filter((language) => language !== 'en')

const fileOf = (language: string) => `languages/${language}.json`

export const hasTable = (language: string): boolean => existsSync(fileOf(language))

export const readTable = (language: string): Table =>
  hasTable(language) ? JSON.parse(readFileSync(fileOf(language), 'utf8')) : {}

/** One text a line, so that changes by several people meet rarely. */
export function writeTable(language: string, table: Table): void {
  const lines = Object.keys(table)
    .toSorted()
    .map((key) => `  ${JSON.stringify(key)}: [${table[key]!.map((text) => JSON.stringify(text)).join(', ')}]`)
  writeFileSync(fileOf(language), `{\n${lines.join(',\n')}\n}\n`)
}

type EnglishTexts = ReadonlyMap<string, EnglishText>

/** What the page loads. Every key is there, so that an account's own texts find it; what is empty shows as English. */
export function makeLanguageFile(language: string, texts: EnglishTexts, read = readTable): string {
  const tables = [language, baseLanguages[language]].filter((name) => name !== undefined).map(read)
  const translate = (key: string, english: string) =>
    tables.map((table) => table[key]).find((entry) => entry?.[0] === english && entry[1])?.[1] ?? ''
  const families: Families = {}
  for (const [key, { english }] of texts) {
    put(families, key.split('.'), language === 'en' ? english : translate(key, english))
  }
  return JSON.stringify(families)
}

type Families = { [key: string]: string | Families }

function put(families: Families, [first, ...rest]: string[], text: string): void {
  const known = families[first!]
  if (rest.length === 0 ? known !== undefined : typeof known === 'string') {
    throw new Error(`"${first}" is both a text and a family of texts`)
  }
  if (rest.length === 0) families[first!] = text
  else put((families[first!] ??= {}) as Families, rest, text)
}

/** What there is to do in a table, by key. Languages that stand on another one lack nothing. */
export function findWork(language: string, table: Table, texts: EnglishTexts): Map<string, 'missing' | 'outdated'> {
  const work = new Map<string, 'missing' | 'outdated'>()
  for (const [key, { english, shownBy }] of texts) {
    const [translated, translation, , oldTranslation] = table[key] ?? []
    if (translation ? translated !== english : oldTranslation) work.set(key, 'outdated')
    else if (!translation && shownBy.length > 0 && !baseLanguages[language]) work.set(key, 'missing')
  }
  return work
}

/** The table with a place for everything that there is to do, and without what has gone from the code. */
export function updateTable(language: string, table: Table, texts: EnglishTexts): Table {
  const work = findWork(language, table, texts)
  const updated: Table = {}
  for (const [key, { english }] of texts) {
    const [translated = '', translation = '', ...old] = table[key] ?? []
    if (work.get(key) === 'missing') updated[key] = [english, '']
    else if (work.has(key)) updated[key] = [english, '', ...(translation ? [translated, translation] : old)] as Entry
    else if (translation) updated[key] = [english, translation]
  }
  return updated
}
