import { basename } from 'node:path'
import { placeholder, readForms } from '../../src/platform/texts/forms.ts'
import type { EnglishText } from './english-texts.ts'
import { type Habits, habits } from './habits.ts'
import type { Table } from './tables.ts'

interface Translated extends EnglishText {
  key: string
  translation: string
}

/** What is often a slip, though it may be right: a line each, by what is odd about it. */
export function findDoubts(
  language: string,
  table: Table,
  texts: ReadonlyMap<string, EnglishText>,
): Map<string, string[]> {
  const translated = [...texts].flatMap(([key, text]): Translated[] => {
    const [english, translation] = table[key] ?? []
    return translation && english === text.english && text.shownBy.length > 0 ? [{ ...text, key, translation }] : []
  })
  const ways = habits[language]!
  const doubts = new Map(
    Object.entries(oddities).map(([name, isOdd]) => [
      name,
      translated
        .filter(({ english, translation }) => isOdd(asShown(english), asShown(translation), ways))
        .map(({ key, english, translation }) => `${key}: ${english} → ${translation}`),
    ]),
  )
  return doubts.set('one English text, several translations', findVariety(translated))
}

const oddities: Readonly<Record<string, (english: string, translation: string, ways: Habits) => boolean>> = {
  'the same as the English': (english, translation) => english === translation && /\p{L} +\p{L}/u.test(english),
  'another end': (english, translation, { hasNoFullStop }) =>
    endOf(translation) !== endOf(english) &&
    !(endOf(english) === '.' && (hasNoFullStop || /[!?！？؟]$/.test(translation))),
  'quotation marks of another language': (_, translation, { quotes }) =>
    [...translation].some((sign) => '"\'“”„‘‚«»‹›「」'.includes(sign) && !quotes.includes(sign)),
  'blanks before punctuation': (_, translation, { blanks }) => blanks?.test(translation) ?? false,
  'another form of address': (_, translation, { otherAddress }) => otherAddress?.test(translation) ?? false,
  'more than twice as long': (english, translation) =>
    translation.length > 2 * english.length && translation.length > 20,
}

/** With a sign for each name in braces, and the last form of a number. */
const asShown = (text: string): string =>
  text
    .replaceAll(placeholder, (_, name, forms) => (forms ? asShown(readForms(forms).other ?? '') : '\uFFFC'))
    .replaceAll(/<[^<>]+>/g, '')

/** A full stop, a colon or "…", also as other scripts write them, and before a closing quotation mark. */
function endOf(text: string): string {
  const [end = ''] = /(?:\.{3}|[.…:。：])(?=[)”“»」]?$)/u.exec(text.trim()) ?? []
  return { '...': '…', '。': '.', '：': ':' }[end] ?? end
}

/** "Free: Frei (event-group.tsx) · Kostenlos (place-card.tsx, 2 more)" */
function findVariety(translated: Translated[]): string[] {
  const places = new Map<string, Map<string, string[]>>()
  for (const { english, translation, shownBy } of translated) {
    const translations = places.get(english) ?? new Map<string, string[]>()
    places.set(english, translations.set(translation, [...(translations.get(translation) ?? []), ...shownBy]))
  }
  const write = ([translation, files]: [string, string[]]) =>
    `${translation} (${basename(files[0]!)}${files.length > 1 ? `, ${files.length - 1} more` : ''})`
  return [...places]
    .filter(([, translations]) => translations.size > 1)
    .map(([english, translations]) => `${english}: ${[...translations].map(write).join(' · ')}`)
}
