import dayjs, { type Dayjs } from 'dayjs'
import type { DateInput } from './time-zone-helper'

interface Schedule {
  startDate?: DateInput | null
  endDate?: DateInput | null
}

/**
 * A schedule as services take it: what the clocks here show, without an offset ("2025-01-05T14:30:00"). One that only
 * ends starts now.
 */
export function formatScheduleDateRange({ startDate, endDate }: Schedule) {
  return { startDate: writeWallClock(startDate || (endDate && dayjs())), endDate: writeWallClock(endDate) }
}

/** What the clocks here show at a moment: "2025-01-05T14:30:00". Goes with `timeZoneOfDevice`. */
export const writeWallClock = (date: DateInput | null | undefined): string | null =>
  date ? dayjs(date).format('YYYY-MM-DDTHH:mm:ss') : null

export const timeZoneOfDevice = (): string => new Intl.DateTimeFormat().resolvedOptions().timeZone

/** The day of the one date at the time of the other. */
export const setTime = (date: Dayjs, time: Dayjs): Dayjs =>
  date.hour(time.hour()).minute(time.minute()).second(time.second()).millisecond(time.millisecond())

/** Reads a time of day as people type it, "2:30 PM" or "14:30", and puts it on today's date. */
export function parseTime(text: string): Dayjs | null {
  const [, hours, minutes, half] = /^\s*(\d{1,2}):(\d\d)\s*([ap]m)?\s*$/i.exec(text) ?? []
  const hour = Number(hours)
  const isTime = half ? hour >= 1 && hour <= 12 : hour < 24
  if (!isTime || Number(minutes) > 59) return null
  const afternoon = half?.toLowerCase() === 'pm' ? 12 : 0
  return dayjs()
    .startOf('day')
    .hour(half ? (hour % 12) + afternoon : hour)
    .minute(Number(minutes))
}
