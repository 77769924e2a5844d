import { rulesOf } from '~/platform/texts/language-rules'
import { getLanguage, getLocale } from '~/platform/texts/texts'

/** As most records write them. */
export const weekdays = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday']

/** A weekday in the user's language, from the English name that records have, in any case. */
export const writeWeekday = (name: string): string => writeDay(name, 'long')

/** "Mon", or a letter or two where a language hardly shortens the names in any other way. */
export function writeShortWeekday(name: string): string {
  const isShortened = weekdays.some((day) => writeDay(day, 'short') !== writeDay(day, 'long'))
  return writeDay(name, isShortened && !rulesOf(getLanguage()).hasNarrowWeekdays ? 'short' : 'narrow')
}

/** A month in the user's language; 1 is January. */
export const writeMonth = (month: number): string => write({ month: 'long' }, Date.UTC(2024, month - 1))

/** "March 29" */
export const writeDayOfYear = (month: number, day: number): string =>
  write({ month: 'long', day: 'numeric' }, Date.UTC(2024, month - 1, day))

function writeDay(name: string, weekday: 'long' | 'short' | 'narrow'): string {
  const index = weekdays.indexOf(name.toLowerCase())
  // Any week that begins on the first of a month.
  return index < 0 ? name : write({ weekday }, Date.UTC(2024, 0, index + 1))
}

const write = (format: Intl.DateTimeFormatOptions, date: number) =>
  new Intl.DateTimeFormat(getLocale(), { ...format, timeZone: 'UTC' }).format(date)
