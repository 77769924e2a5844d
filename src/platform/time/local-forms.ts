import { localeOf } from '~/platform/texts/forms'

/**
 * A date, or a span of two, as people of a language write it: "5. Jan.", "5.–9. Jan.". English letters such as "MMM D"
 * only name what it shows. Both are the clocks' own time as if it were UTC.
 */
export function writeLocalDate(language: string, pattern: string, from: number, to?: number): string {
  const format = getFormat(language, pattern)
  if (to !== undefined) {
    // To the clocks alone of two days, browsers would add both dates, and the years to days of two of them.
    const { day: hasDay, year, hour: hasTime } = format.resolvedOptions()
    const isWhole = hasDay ? year || yearOf(from) === yearOf(to) : Math.floor(from / day) === Math.floor(to / day)
    const span = format.formatRange(from, to)
    // Some browsers write days of two months as "04.12." or "12/04" there, and "4. 12." alone.
    const isOdd = hasDay && !hasTime && /\b0|\//.test(span)
    return withClocks(language, isWhole && !isOdd ? span : `${format.format(from)} – ${format.format(to)}`)
  }
  const parts = format.formatToParts(from)
  // A day alone is a number on a badge, without the word that goes with it in Japanese.
  return /^D+$/.test(pattern)
    ? (parts.find(({ type }) => type === 'day')?.value ?? '')
    : withClocks(language, format.format(from))
}

/**
 * In a span, browsers spell Japanese hours out, "9時00分", and Thai ones, "9:00 น.". Those of Canada, "9 h 00", stay on
 * one line. In East Asia, the day stands before the time and apart from it: "日曜日 9:00", where browsers write
 * "9:00 (日曜日)". Danish and Finnish have a word before each clock, also after a weekday.
 */
const withClocks = (language: string, text: string) =>
  (beforeClocks[language] ? text.replaceAll(/(?<!–|kl\.|klo),? (?=\d?\d\.\d\d(?!\.))/g, beforeClocks[language]) : text)
    .replaceAll(/(\d)時(\d+)分/g, '$1:$2')
    .replaceAll(/(?<=\d)\sน\./g, '')
    .replaceAll(/(?<=\d)\sh\s(?=\d)/g, '\u00A0h\u00A0')
    .replaceAll(/(?<=\p{Script=Han})(?=\d+:)/gu, ' ')
    .replace(/^([\d:]+) \((\p{L}+)\)$/u, '$2 $1')
    .replace(/^\((\p{L}+)\) /u, '$1 ')

const beforeClocks: Readonly<Record<string, string>> = { da: ' kl. ', fi: ' klo ' }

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

/** "3 Tage", or "3 Tg." where there is little room. A number stays on the line of its unit, in Japanese without a blank. */
export const writeLocalLength = (language: string, count: number, unit: TimeUnit, isShort: boolean): string =>
  new Intl.NumberFormat(localeOf(language), {
    style: 'unit',
    unit,
    unitDisplay: isShort ? 'short' : 'long',
  })
    .format(count)
    .replaceAll(' ', language === 'ja' ? '' : '\u00A0')

/** "vor 3 Tagen", on one line; 0 is now. */
export const writeLocalAgo = (language: string, count: number, unit: TimeUnit, isShort: boolean): string =>
  (count === 0 && justNow[language]) ||
  new Intl.RelativeTimeFormat(localeOf(language), {
    style: isShort ? 'short' : 'long',
    numeric: count === 0 ? 'auto' : 'always',
  })
    .format(-count, unit)
    .replaceAll(' ', language === 'ja' ? '' : '\u00A0')

/** Where the word of browsers means this moment, and not the last one. */
const justNow: Readonly<Record<string, string>> = { ko: '방금', 'zh-Hans': '刚刚' }
