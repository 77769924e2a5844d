import type { CalendarDateTime } from '@internationalized/date'
import {
  boundsOf,
  type CalendarViewType,
  type DayBounds,
  listDays,
  setStartEndDates,
} from '~/data/reservations/calendar/calendar-days'

/**
 * How the calendar lies. On a wide screen places are rows and time runs sideways; on a narrow one places are columns and
 * time runs down. What is called long lies along the time axis, in pixels.
 */
export interface TimelineShape {
  isWide: boolean
  viewType: Exclude<CalendarViewType, 'list'>
  startDate: CalendarDateTime
  endDate: CalendarDateTime
  days: readonly DayBounds[]
  /** The one that stands open by the hour; the others are folded. -1 where all are. */
  openDay: number
  /** Along the axis: the names before it, an hour, and a folded day. */
  names: number
  hour: number
  fold: number
  /** All days together. */
  length: number
  /** How high a row is, or how wide a column. */
  column: number
}

interface Room {
  isWide: boolean
  /** Of the whole calendar. */
  width: number
  /** Of the letters, against the usual size. */
  textScale: number
  columnCount: number
  /** Bookings lie side by side in a column. */
  isCrowded: boolean
}

/** A phone shows a month as a week. */
const shownViewType = (viewType: CalendarViewType, isWide: boolean): TimelineShape['viewType'] => {
  if (viewType === 'week' || (viewType === 'month' && !isWide)) return 'week'
  return viewType === 'month' ? 'month' : 'day'
}

export function shapeTimeline(date: CalendarDateTime, wantedView: CalendarViewType, room: Room): TimelineShape {
  const { isWide } = room
  const viewType = shownViewType(wantedView, isWide)
  const range = setStartEndDates(date, viewType)
  const days = listDays(range)
  const isOpen = viewType === 'day' || (viewType === 'week' && isWide)
  const openDay = isOpen ? days.findIndex(({ from }) => from === boundsOf(date).from) : -1
  const sizes = isWide ? wideSizes(viewType, days.length, room) : narrowSizes(viewType, room)
  const folded = openDay < 0 ? days.length : days.length - 1
  return {
    isWide,
    viewType,
    ...range,
    days,
    openDay,
    ...sizes,
    length: folded * sizes.fold + hoursOf(days[openDay]) * sizes.hour,
  }
}

export const hoursOf = (day: DayBounds | undefined): number => (day ? (day.to - day.from) / 3_600_000 : 0)

/** Where a day begins on the axis. */
export function startOfAxisDay({ openDay, fold, hour, days }: TimelineShape, index: number): number {
  const isBehindOpen = openDay >= 0 && index > openDay
  return isBehindOpen ? (index - 1) * fold + hoursOf(days[openDay]) * hour : index * fold
}

function wideSizes(viewType: TimelineShape['viewType'], dayCount: number, { width, textScale }: Room) {
  const isLarge = width > 1200
  const names = Math.round((isLarge ? 216 : 160) * textScale)
  const rest = Math.max(width - names, 0)
  const fold =
    viewType === 'month'
      ? Math.max(Math.floor(rest / dayCount), Math.round(40 * textScale))
      : Math.round((isLarge ? 64 : 48) * textScale)
  // About nine hours in sight: a working day.
  const open = viewType === 'week' ? rest - 6 * fold : rest
  return {
    names,
    fold,
    hour: Math.max(Math.round(open / 9.5), Math.round(72 * textScale)),
    column: Math.round(96 * textScale),
  }
}

function narrowSizes(viewType: TimelineShape['viewType'], { width, textScale, columnCount, isCrowded }: Room) {
  const names = Math.round(44 * textScale)
  const most = isCrowded && viewType === 'day' ? 2 : 4
  const shown = Math.min(Math.max(columnCount, 1), most)
  return {
    names,
    fold: Math.round(104 * textScale),
    hour: Math.round(62 * textScale),
    column: Math.max(Math.floor((width - names) / shown), Math.round(76 * textScale)),
  }
}
