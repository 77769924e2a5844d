import {
  type CalendarDateTime,
  fromAbsolute,
  getLocalTimeZone,
  parseDateTime,
  toCalendarDateTime,
} from '@internationalized/date'
import dayjs, { type Dayjs } from 'dayjs'
import { findZoneName, getOwnZoneName, getZoneOffset, readZoneOffset, renamedZones } from './zones'

/** A moment. A text without a zone is read as the device's own time. */
export type DateInput = Date | Dayjs | number | string

export interface TimeZone {
  /** What is stored and sent, such as "Europe/Amsterdam". */
  value: string
  /** The same name, for looking up offsets. */
  timezone: string
  /** "(GMT +1:00) Amsterdam" */
  label: string
  /** Hours from UTC now, with fractions: 5.5 in India. */
  offset: number
}

/**
 * Time zones by any of their names: "Europe/Kyiv", the older "Europe/Kiev" and Windows' "FLE Standard Time" all find
 * one record, so that two zones can be compared by `value`.
 */
export const timeZoneHelper = {
  /** The device's own. */
  getCurrentTimeZone: (): TimeZone => describe(getOwnZoneName()),

  getTimeZone(name: string | null | undefined): TimeZone | undefined {
    const zone = findZoneName(name)
    return zone === undefined ? undefined : describe(zone)
  },

  /** Every zone, from west to east: about 420, so let people search them. */
  getStandardTimeZones,

  /** Hours from UTC at that date. A name that nobody knows counts as the device's own zone, so nothing is shifted. */
  getTimeZoneOffset: (name: string | null | undefined, date: DateInput = Date.now()): number =>
    getZoneOffset(name, dayjs(date).valueOf()),

  /** "GMT +5:30". Hand over the event's date: summer time changes the answer. */
  getGMTOffsetLabel: (zone: TimeZone, date: DateInput = Date.now()): string =>
    writeOffset(timeZoneHelper.getTimeZoneOffset(zone.timezone, date)),

  /** The zone's label with the offset that holds at that date. */
  getTimeZoneGmtOffsetLabel: (date: DateInput, zone: TimeZone): string =>
    writeLabel(zone.timezone, timeZoneHelper.getTimeZoneOffset(zone.timezone, date)),

  /** Whether a date is a moment that can be moved to another zone. A text without "Z" or an offset is wall clock. */
  hasTimeZone: (date: DateInput | null | undefined): boolean =>
    typeof date === 'string' ? /\d[T ]\d.*(?:Z|[+-]\d\d:?\d\d)$/i.test(date) : Boolean(date),
}

/** What the clocks in a zone show at a moment; without a zone, those of the device. */
export function toWallClock(moment: DateInput, zoneName?: string): CalendarDateTime {
  return toCalendarDateTime(fromAbsolute(dayjs(moment).valueOf(), findZoneName(zoneName) ?? getLocalTimeZone()))
}

/**
 * The moment at which the clocks in a zone show this time. Of an hour that comes twice it takes the first; a time
 * that summer time skips is counted on from before the gap. Convert once, when a time is sent: what people have stored,
 * such as filters, stays as it was.
 */
export function toInstant(wallClock: CalendarDateTime, zoneName?: string): Date {
  return wallClock.toDate(findZoneName(zoneName) ?? getLocalTimeZone())
}

/**
 * Reads a time that is stored as wall clock, with its zone in a field beside it. Broadcasts, pages and stories put a
 * "Z" behind such a time; it means nothing. `toString()` of the result writes it back, without one.
 */
export const readWallClock = (text: string): CalendarDateTime =>
  parseDateTime(text.replace(/(?<=[T ]\d.*)(?:Z|[+-]\d\d:?\d\d)$/i, '').replace(' ', 'T'))

function describe(zone: string, offset = getZoneOffset(zone)): TimeZone {
  return { value: zone, timezone: zone, label: writeLabel(zone, offset), offset }
}

const writeLabel = (zone: string, offset: number) => `(${writeOffset(offset)}) ${placeOf(zone)}`

function writeOffset(offset: number): string {
  if (offset === 0) return 'GMT'
  const minutes = Math.round(Math.abs(offset) * 60)
  return `GMT ${offset < 0 ? '-' : '+'}${Math.floor(minutes / 60)}:${String(minutes % 60).padStart(2, '0')}`
}

/** "Buenos Aires" for "America/Argentina/Buenos_Aires"; the signs of zones such as "Etc/GMT+12" are the wrong way round. */
function placeOf(zone: string): string {
  const [, sign, hours] = /^Etc\/GMT([+-])(\d+)$/.exec(zone) ?? []
  if (hours) return `UTC${sign === '+' ? '-' : '+'}${hours}`
  return zone.slice(zone.lastIndexOf('/') + 1).replaceAll('_', ' ')
}

let standardZones: { day: string; zones: readonly TimeZone[] } | undefined

function getStandardTimeZones(): readonly TimeZone[] {
  // Asking for 420 offsets takes a while, and they change only with summer time.
  const day = new Date().toDateString()
  if (standardZones?.day !== day) {
    const zones = ['UTC', ...Intl.supportedValuesOf('timeZone').filter((name) => name !== 'UTC')]
      .map((name) => describe(renamedZones[name] ?? name, readZoneOffset(name)))
      .toSorted((one, other) => one.offset - other.offset || one.label.localeCompare(other.label, 'en'))
    standardZones = { day, zones }
  }
  return standardZones.zones
}
