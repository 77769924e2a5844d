import { getLocalTimeZone, startOfWeek, today as thisDay } from '@internationalized/date'
import dayjs from 'dayjs'
import { getLocale, t } from '~/platform/texts/texts'
import { daterange, datetime, daysFromToday } from '~/platform/time/format'
import { type DateInput, timeZoneHelper, toWallClock } from '~/platform/time/time-zone-helper'
import { hasOwnClocks } from '~/platform/time/zones'

/** What lists and toasts say about times. */
export const timeLabels = {
  /** The heading in a list: "Today", "This week", "Next week", "This month", "September", "2028". */
  getDateLabel(startDate: DateInput, endDate: DateInput): string {
    const start = dayjs(startDate)
    const today = dayjs()
    const isUnderWay = start.isBefore(today, 'day') && !dayjs(endDate).isBefore(today, 'day')
    if (isUnderWay || start.isSame(today, 'day')) return t('COMMON.LABELS.DATE_TODAY', 'Today')
    if (start.isAfter(today)) {
      const startsWithin = (weeks: number) =>
        toWallClock(start).compare(startOfWeek(thisDay(getLocalTimeZone()), getLocale()).add({ weeks })) < 0
      if (startsWithin(1)) return t('COMMON.LABELS.DATE_THIS_WEEK', 'This week')
      if (startsWithin(2)) return t('COMMON.LABELS.DATE_NEXT_WEEK', 'Next week')
      if (today.isSame(start, 'month')) return t('COMMON.LABELS.DATE_THIS_MONTH', 'This month')
    }
    return datetime(startDate, today.isSame(start, 'year') ? 'MMMM' : 'YYYY')
  },

  /**
   * "(Kolkata)", or, in full, "(GMT +5:30) Kolkata" with the offset of the date. Nothing where the clocks
   * show the same as the device's: only times from elsewhere need one.
   */
  getTimeZoneLabel(timeZone: string | null | undefined, isFull = false, date?: DateInput): string {
    if (!timeZone) return ''
    const zone = timeZoneHelper.getTimeZone(timeZone)
    if (!zone) return `(${timeZone})`
    if (hasOwnClocks(zone.value)) return ''
    const label = date === undefined ? zone.label : timeZoneHelper.getTimeZoneGmtOffsetLabel(date, zone)
    return isFull ? label : `(${label.slice(label.indexOf(')') + 2)})`
  },

  /** A time that is suggested, by the clocks of the zone: "Today at 2:00 PM - 3:00 PM". */
  getTimeLabel: (startAt: DateInput, endAt: DateInput, timeZone?: string | null): string =>
    daterange(startAt, endAt, undefined, timeZone ?? undefined),
}

/** "today" or "tomorrow", as they stand within a sentence; nothing for other days. */
export function writeNearDay(date: DateInput, timeZone?: string): string | undefined {
  const distance = daysFromToday(date, timeZone)
  if (distance === 0) return t('COMMON.LABELS.WITHIN_TODAY', 'today')
  return distance === 1 ? t('COMMON.LABELS.WITHIN_TOMORROW', 'tomorrow') : undefined
}

/** The same with the time: "tomorrow at 2:30 PM", and the date for other days. */
export function writeMoment(moment: DateInput, timeZone?: string): string {
  const date = writeNearDay(moment, timeZone)
  if (!date) return datetime(moment, undefined, timeZone)
  return t('COMMON.DATETIME.DATE_AT_TIME', '{{date}} at {{time}}', { date, time: datetime(moment, 't', timeZone) })
}

/** "Until 5:00 PM", or "Until tomorrow at 5:00 PM": in many languages, a time and a day take another word before them. */
export const writeUntil = (moment: DateInput, isOnDay: boolean, timeZone?: string): string =>
  isOnDay
    ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.UNTIL', 'Until {{time}}', { time: datetime(moment, 't', timeZone) })
    : t('EMPLOYEEAPP.RESERVATIONS.LABELS.UNTIL_MOMENT', 'Until {{time}}', { time: writeMoment(moment, timeZone) })
