import type { Dayparting } from '~/platform/time/dayparting'
import { day, hour, minute, type Span } from '../core/clocks'

/** Whether a time, as clocks show it, lies within blocks of the week, some of which may follow each other. */
export function isWithin(blocks: readonly Dayparting[], { from, to }: Span): boolean {
  const open = datesAround({ from, to })
    .flatMap((date) => blocks.filter(({ days }) => days.includes(weekdayOf(date))).map((block) => timesOf(block, date)))
    .toSorted((one, other) => one.from - other.from)
  // As far as one can stay from the beginning on.
  const end = open.reduce((reached, block) => (block.from <= reached ? Math.max(reached, block.to) : reached), from)
  return end >= to
}

/** The midnights before which, and after which, something can have begun that still goes on. */
function datesAround({ from, to }: Span): number[] {
  const first = Math.floor(from / day) - 1
  const last = Math.floor((to - 1) / day)
  return Array.from({ length: last - first + 1 }, (_, index) => (first + index) * day)
}

/** A block that ends when it starts lasts all day, and one that ends before that goes on after midnight. */
function timesOf({ startTime, endTime }: Dayparting, midnight: number): Span {
  const [start, end] = [sinceMidnight(startTime), sinceMidnight(endTime)]
  if (start === end) return { from: midnight, to: midnight + day }
  return { from: midnight + start, to: midnight + end + (end < start ? day : 0) }
}

/** The last minute of a day means midnight. */
function sinceMidnight(time: string): number {
  const [hours = 0, minutes = 0] = time.split(':').map(Number)
  return hours === 23 && minutes === 59 ? day : hours * hour + minutes * minute
}

const weekdays = ['sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday']

/** Clocks began to count on a Thursday. */
const weekdayOf = (midnight: number) => weekdays.at((midnight / day + 4) % 7) ?? ''
