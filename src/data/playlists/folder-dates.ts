import { CalendarDate, getLocalTimeZone, today } from '@internationalized/date'
import { recentDays, type RecentDays } from '~/platform/time/format'

/** The days of which a folder's contents play. */
export interface FolderDates {
  start: CalendarDate | null
  end: CalendarDate | null
}

/** Ranges that move on with the days, as filters store them. */
const written: Record<RecentDays, string> = {
  today: '1d',
  yesterday: '2d',
  'last 7 days': '7d',
  'last 30 days': '30d',
}

/** Reads "7d", "7D" or two days such as "05012025:09012025". Anything else is no range. */
export function readFolderDates(text: string | null | undefined): FolderDates {
  const range = text?.toLowerCase() ?? ''
  const now = today(getLocalTimeZone())
  if (range === '2d') return { start: now.subtract({ days: 1 }), end: now.subtract({ days: 1 }) }
  if (Object.values(written).includes(range))
    return { start: now.subtract({ days: Number.parseInt(range) - 1 }), end: now }
  const days = range.split(':').map(readDay)
  const [start, end] = days
  return days.length === 2 && start && end ? { start, end } : { start: null, end: null }
}

/** Null for no restriction. */
export function writeFolderDates({ start, end }: FolderDates): string | null {
  if (!start || !end) return null
  const zone = getLocalTimeZone()
  const name = recentDays(start.toDate(zone), end.toDate(zone))
  return name ? written[name] : `${writeDay(start)}:${writeDay(end)}`
}

/** "05012025" is 5 January. */
function readDay(text: string): CalendarDate | undefined {
  const [, day, month, year] = /^(\d\d)(\d\d)(\d{4})$/.exec(text) ?? []
  if (!year) return undefined
  const date = new CalendarDate(Number(year), Number(month), Number(day))
  // It would make the 28th of a 30 February.
  return date.day === Number(day) && date.month === Number(month) ? date : undefined
}

const writeDay = ({ day, month, year }: CalendarDate) =>
  `${String(day).padStart(2, '0')}${String(month).padStart(2, '0')}${String(year).padStart(4, '0')}`
