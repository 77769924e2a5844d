import dayjs, { type Dayjs } from 'dayjs'

export const directions = ['last', 'current', 'next'] as const
export const units = ['hour', 'day', 'week', 'month', 'year'] as const

type Direction = (typeof directions)[number]
type Unit = (typeof units)[number]

/** "Last 7 days" begins 7 days ago; "current day" is today. */
export interface Bound {
  direction: Direction
  /** Missing for "current". */
  number?: number
  unit: Unit
}

/** A span around today that moves on with it. It is stored as "last7day:currentday". */
export interface RelativeRange {
  start: Bound
  end: Bound
}

/** What the text leaves out is taken from `otherwise`, and for the end from the start. */
export function readRelativeRange(text: string, otherwise: RelativeRange): RelativeRange {
  const [startText = '', endText = ''] = text.split(':')
  const start = readBound(startText, otherwise.start)
  return { start, end: readBound(endText, start) }
}

export const writeRelativeRange = ({ start, end }: RelativeRange): string => `${writeBound(start)}:${writeBound(end)}`

/** Whether the range ends after it has begun, for somebody whose clock shows `now`. */
export const isRelativeRangeValid = ({ start, end }: RelativeRange, now: Dayjs = dayjs()): boolean =>
  periodOf(end, now).end.isAfter(periodOf(start, now).start)

/** The same for a stored text. Presets such as "lastweek" always are. */
export const isRelativeTextValid = (text: string): boolean =>
  !text.includes(':') || isRelativeRangeValid(readRelativeRange(text, lastWeekUntilToday))

/** What an editor begins with. */
export const lastWeekUntilToday: RelativeRange = {
  start: { direction: 'last', number: 7, unit: 'day' },
  end: { direction: 'current', unit: 'day' },
}

/** The hour, day, week from Sunday on, month or year that a bound means. */
export function periodOf({ direction, number = 0, unit }: Bound, now: Dayjs): { start: Dayjs; end: Dayjs } {
  const shift = { last: -number, current: 0, next: number }[direction]
  // Some languages begin their weeks on Monday.
  const moment = now.locale('en').add(shift, unit)
  return { start: moment.startOf(unit), end: moment.endOf(unit) }
}

function readBound(text: string, otherwise: Bound): Bound {
  const number = Number.parseInt(text.split(/last|current|next|hour|day|week|month|year/).find(Boolean) ?? '', 10)
  return {
    direction: directions.find((direction) => text.includes(direction)) ?? otherwise.direction,
    number: Number.isNaN(number) ? undefined : number,
    unit: units.find((unit) => text.includes(unit)) ?? otherwise.unit,
  }
}

const writeBound = ({ direction, number, unit }: Bound): string =>
  `${direction}${direction === 'current' ? '' : (number ?? '')}${unit}`
