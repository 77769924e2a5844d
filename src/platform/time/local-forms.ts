import { localeOf } from '~/platform/texts/forms'
import { rulesOf } from '~/platform/texts/language-rules'

/**
 * A date, or a span of two, as people of a language write it: "5. Jan.", "5.–9. Jan.". English letters such as "MMM D"
 * only name what it shows. Both are the clocks' own time as if it were UTC.
 */
export function writeLocalDate(language: string, pattern: string, from: number, to?: number): string {
  const format = getFormat(language, pattern)
  if (to !== undefined) return correct(language, writeSpan(format, from, to))
  // A day alone is a number on a badge, without the word that goes with it in Japanese.
  if (/^D+$/.test(pattern)) return format.formatToParts(from).find(({ type }) => type === 'day')?.value ?? ''
  return correct(language, format.format(from))
}

function writeSpan(format: Intl.DateTimeFormat, from: number, to: number): string {
  const { day: hasDay, year: hasYear, hour: hasTime } = format.resolvedOptions()
  const span = format.formatRange(from, to)
  // To the clocks alone of two days, browsers add both dates, and to the days of two years the years.
  const isLonger = hasDay ? !hasYear && yearOf(from) !== yearOf(to) : Math.floor(from / day) !== Math.floor(to / day)
  // Some browsers write days of two months as "04.12." or "12/04" there, and "4. 12." alone.
  const isOdd = hasDay && !hasTime && /\b0|\//.test(span)
  return isLonger || isOdd ? `${format.format(from)} – ${format.format(to)}` : span
}

/** What a browser has written, as people do. */
const correct = (language: string, text: string) =>
  (rulesOf(language).corrections ?? []).reduce((written, [wrong, right]) => written.replace(wrong, right), text)

const day = 86_400_000
const yearOf = (moment: number) => new Date(moment).getUTCFullYear()

const formats = new Map<string, Intl.DateTimeFormat>()

function getFormat(language: string, pattern: string): Intl.DateTimeFormat {
  const key = `${language} ${pattern}`
  const format = formats.get(key) ?? new Intl.DateTimeFormat([localeOf(language), 'en'], readPattern(pattern, language))
  formats.set(key, format)
  return format
}

/** Short names for whole formats. */
const named: Readonly<Record<string, string>> = {
  LT: 'hm',
  LTS: 'hms',
  L: 'DDMMY',
  LL: 'DMMMMY',
  LLL: 'DMMMMYhm',
  LLLL: 'ddddDMMMMYhm',
  l: 'DMY',
  ll: 'DMMMY',
  lll: 'DMMMYhm',
  llll: 'dddDMMMYhm',
}

function readPattern(pattern: string, language: string): Intl.DateTimeFormatOptions {
  const letters = pattern.replaceAll(/\[[^\]]*]/g, '').replaceAll(/LTS?|L+|l+/g, (name) => named[name] ?? '')
  const count = (letter: RegExp) => letters.match(letter)?.[0].length ?? 0
  const months = count(/M+/)
  return {
    timeZone: 'UTC',
    ...(count(/d+/) && { weekday: count(/d+/) === 4 ? 'long' : 'short' }),
    ...(count(/Y+/) && { year: count(/Y+/) === 2 ? '2-digit' : 'numeric' }),
    ...(months && { month: (['numeric', '2-digit', 'short', 'long'] as const)[months - 1] }),
    ...(count(/D+/) && { day: months === 2 ? '2-digit' : 'numeric' }),
    ...(count(/[hH]/) && { hour: hasZeros(localeOf(language)) ? '2-digit' : 'numeric' }),
    ...(count(/m/) && { minute: '2-digit' }),
    ...(count(/s/) && { second: '2-digit' }),
  }
}

/**
 * Whether people write "09:00". In a span, browsers know that without being told: "9.00–10.00" in Finnish, though asked
 * for two digits.
 */
export const hasZeros = (locale: string): boolean =>
  new Intl.DateTimeFormat(locale, { hour: '2-digit', minute: '2-digit', timeZone: 'UTC' })
    .formatRange(nine, ten)
    .startsWith('0')
const [nine, ten] = [9, 10].map((hour) => Date.UTC(2000, 0, 1, hour)) as [number, number]

type TimeUnit = 'year' | 'month' | 'week' | 'day' | 'hour' | 'minute' | 'second'

/** "3 Tage", or "3 Tg." where there is little room. */
export const writeLocalLength = (language: string, count: number, unit: TimeUnit, isShort: boolean): string =>
  onOneLine(
    language,
    new Intl.NumberFormat(localeOf(language), { style: 'unit', unit, unitDisplay: isShort ? 'short' : 'long' }).format(
      count,
    ),
  )

/** "vor 3 Tagen"; 0 is now. */
export const writeLocalAgo = (language: string, count: number, unit: TimeUnit, isShort: boolean): string =>
  onOneLine(
    language,
    new Intl.RelativeTimeFormat(localeOf(language), {
      style: isShort ? 'short' : 'long',
      numeric: count === 0 ? 'auto' : 'always',
    }).format(-count, unit),
  )

const onOneLine = (language: string, text: string) => correct(language, text).replaceAll(' ', '\u00A0')
