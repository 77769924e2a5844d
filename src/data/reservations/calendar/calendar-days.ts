import { type CalendarDateTime, getDayOfWeek } from '@internationalized/date'
import { getLanguage, getLocale } from '~/platform/texts/texts'
import { toInstant, toWallClock } from '~/platform/time/time-zone-helper'
import { endOfDay, startOfDay } from '../times/booking-times'

export type CalendarViewType = 'day' | 'week' | 'month' | 'list'

/** A part of the time axis: an hour of the day, or a day of what is longer. */
export interface TimeSlot {
  label: string
  startTime: Date
  endTime: Date
  /** Of hours: the one where people begin to work, and the running one. */
  isStartOfWorkday?: boolean
  isNow?: boolean
  /** Of days: "14". */
  dateLabel?: string
  isToday?: boolean
  isSelectedDate?: boolean
}

/**
 * The first and the last moment of a view, by the device's clock. Weeks begin on Sunday in every language. A month begins
 * with the week of the chosen day; a list goes on for three months.
 */
export function setStartEndDates(date: CalendarDateTime, viewType: CalendarViewType) {
  const day = startOfDay(date)
  const sunday = day.subtract({ days: getDayOfWeek(day, 'en-US') })
  switch (viewType) {
    case 'week':
      return { startDate: sunday, endDate: endOfDay(sunday.add({ days: 6 })) }
    case 'month':
      return { startDate: sunday, endDate: endOfMonth(day) }
    case 'list':
      return { startDate: day, endDate: endOfMonth(day.add({ months: 3 })) }
    default:
      return { startDate: day, endDate: endOfDay(day) }
  }
}

/** One for each hour that passes on that day: 23 or 25 of them when the clocks change. */
export function initDayTimeSlots(date: CalendarDateTime): TimeSlot[] {
  const { from, to } = boundsOf(date)
  const now = Date.now()
  return Array.from({ length: Math.ceil((to - from) / anHour) }, (_, index) => {
    const [start, end] = [from + index * anHour, from + (index + 1) * anHour]
    return {
      label: writeHour(start),
      startTime: new Date(start),
      endTime: new Date(end),
      isStartOfWorkday: new Date(start).getHours() === startOfWork,
      isNow: start <= now && now < end,
    }
  })
}

export const initWeekTimeSlots = (date: CalendarDateTime): TimeSlot[] => daySlots(date, 'week', { weekday: 'short' })
export const initMonthTimeSlots = (date: CalendarDateTime): TimeSlot[] => daySlots(date, 'month', { month: 'short' })

function daySlots(date: CalendarDateTime, viewType: 'week' | 'month', label: Intl.DateTimeFormatOptions): TimeSlot[] {
  const write = new Intl.DateTimeFormat(getLocale(), label)
  const [today, chosen] = [toWallClock(Date.now()), date].map((day) => boundsOf(day).from)
  return listDays(setStartEndDates(date, viewType)).map(({ from, to }) => {
    const startTime = new Date(from)
    return {
      label: write.format(startTime),
      dateLabel: String(startTime.getDate()),
      startTime,
      endTime: new Date(to),
      isToday: from === today,
      isSelectedDate: from === chosen,
    }
  })
}

/**
 * Where now is on the time axis, as "37.5%". Where days are parts of the axis, it is the beginning of today. Nothing when
 * today isn't on show.
 */
export function calculateNowPosition(viewType: CalendarViewType, date = toWallClock(Date.now())): string | undefined {
  const days = listDays(setStartEndDates(date, viewType))
  const now = Date.now()
  const index = days.findIndex(({ from, to }) => from <= now && now < to)
  const today = days[index]
  if (!today) return undefined
  const share = viewType === 'day' ? (now - today.from) / (today.to - today.from) : index / days.length
  return `${share * 100}%`
}

/** A day from its midnight to the next, as instants. It has 23 or 25 hours when the clocks change. */
export interface DayBounds {
  from: number
  to: number
}

export function boundsOf(date: CalendarDateTime): DayBounds {
  const day = startOfDay(date)
  return { from: toInstant(day).getTime(), to: toInstant(day.add({ days: 1 })).getTime() }
}

export function listDays({ startDate, endDate }: { startDate: CalendarDateTime; endDate: CalendarDateTime }) {
  const days: DayBounds[] = []
  for (let day = startOfDay(startDate); day.compare(endDate) < 0; day = day.add({ days: 1 })) days.push(boundsOf(day))
  return days
}

/** Eight o'clock. */
export const startOfWork = 8

const endOfMonth = (date: CalendarDateTime) => endOfDay(date.set({ day: date.calendar.getDaysInMonth(date) }))

const anHour = 3_600_000

/** In Korean, there is room for "11시" only. */
const writeHour = (instant: number) =>
  new Intl.DateTimeFormat(getLocale(), {
    hour: 'numeric',
    ...(getLanguage() === 'ko' && { hourCycle: 'h23' }),
  }).format(instant)
