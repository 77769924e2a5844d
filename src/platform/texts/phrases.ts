import { writeNumber } from './forms'
import { rulesOf } from './language-rules'
import { getLanguage, getLocale, t } from './texts'

/** "a, b and c", as people write it in their language: "Ana e Inés". */
export function arrayToLabel(texts: readonly string[], conjunction: Conjunction = 'and'): string {
  if (texts.length < 2) return texts[0] ?? ''
  // Between Thai names, which have blanks themselves, browsers put nothing but more of them.
  if (['en', 'th'].includes(getLanguage())) return joinWithCommas(texts, conjunctions[conjunction]())
  const type = conjunction === 'or' ? 'disjunction' : 'conjunction'
  return new Intl.ListFormat(getLocale(), { type }).format(texts)
}

/** The same in English, for texts that stay English; nothing for an empty list. */
export const arrayToCommaSeparatedString = (texts: readonly string[] | null | undefined): string | null =>
  texts?.length ? joinWithCommas(texts, 'and') : null

type Conjunction = keyof typeof conjunctions

const conjunctions = {
  and: () => t('COMMON.LABELS.AND', 'and'),
  or: () => t('COMMON.LABELS.OR', 'or'),
  '&': () => '&',
}

const joinWithCommas = (texts: readonly string[], conjunction: string) =>
  texts.length < 2 ? (texts[0] ?? '') : `${texts.slice(0, -1).join(', ')} ${conjunction} ${texts.at(-1)}`

/** "a, b, c": short facts beside each other. What is missing stays out. */
export const listFacts = (facts: readonly (string | false | null | undefined)[]): string =>
  facts.filter(Boolean).join(rulesOf(getLanguage()).comma ?? ', ')

/** What browsers write in small letters, "sábado" or "inglese", has a capital at the beginning of a row or a button. */
export const beginLine = (text: string): string => text.charAt(0).toLocaleUpperCase(getLocale()) + text.slice(1)

/** "8:00 AM - 5:00 PM". Other languages have a longer dash there. */
export const joinEnds = (from: string, to: string): string => `${from} ${getLanguage() === 'en' ? '-' : '–'} ${to}`

/** For names that a sentence lists. Where the sentence has one, its own text has the marks. */
export const inQuotes = (name: string): string => t('COMMON.LABELS.QUOTED', '“{{name}}”', { name })

const KB = 1024
const MB = 1024 * KB
const GB = 1024 * MB

/** A size at a glance: "2 KB", "1.5 MB". */
export function formatFileSize(bytes: number): string {
  const step = [KB, MB, GB].filter((unit) => Math.abs(bytes) >= unit).length
  // Through a number, so that a trailing ".0" goes.
  const size = Number((bytes / KB ** step).toFixed(step > 1 ? 1 : 0))
  return inBytes(writeNumber(size, getLanguage()), step)
}

const inBytes = (size: string | number, step: number) =>
  `${size} ${(rulesOf(getLanguage()).byteUnits ?? ['B', 'KB', 'MB', 'GB'])[step]}`

/** A size at a glance, with a text of one's own for nothing. */
export const filesize = (bytes: number | null | undefined, nothing = formatFileSize(0)): string =>
  bytes ? formatFileSize(bytes) : nothing

/** A size to compare: "1.46 KB". */
export function formatBytes(size: number): string {
  if (size > MB) return inBytes(writeExactly(size / MB), 2)
  return size > KB ? inBytes(writeExactly(size / KB), 1) : inBytes(size, 0)
}

const writeExactly = (number: number) =>
  new Intl.NumberFormat(getLocale(), {
    minimumFractionDigits: 2,
    maximumFractionDigits: 2,
    useGrouping: false,
  }).format(number)

/** "1.5K" for 1550. Cut, not rounded: a counter never promises more than there is. */
export function formatCompactCount(count: number): string {
  if (count < 1000) return String(count)
  return getLanguage() === 'en' ? `${Math.floor(count / 100) / 10}K` : writeCompact(Math.floor(count / 100) * 100)
}

/** A number at a glance in the user's language. Those that can be read at a glance stand in full: "9,999", "12.3K". */
export const ovuiQuantity = (count: number | null | undefined): string =>
  (count || 0) < 10_000 ? writeCount(count || 0) : writeCompact(count || 0)

/** The same in full, however large: "12,345". */
export const writeCount = (count: number): string => new Intl.NumberFormat(getLocale()).format(count)

/** "67%", and "67 %" where people put a blank there. */
export const writePercent = (percent: number): string =>
  new Intl.NumberFormat(getLocale(), { style: 'percent' }).format(percent / 100)

const writeCompact = (count: number) =>
  new Intl.NumberFormat(getLocale(), { notation: 'compact', maximumFractionDigits: 1 }).format(count)
