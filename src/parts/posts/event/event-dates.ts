import type { EventSettings } from '~/data/posts/post'
import { daterange, datetime, formatDate } from '~/platform/time/format'
import { timeZoneHelper, type TimeZone } from '~/platform/time/time-zone-helper'
import { beginLine } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'

interface EventDateText {
  /** In the event's own zone. */
  displayDate: string
  displayTime: string
  /** "GMT +5:30" */
  displayTimezone: string
  /** The same for whoever reads it somewhere else. */
  isDifferentTimeZone: boolean
  displayLocalDate: string
  displayLocalTime: string
  displayLocalTimeZone: string
}

type Event = Pick<EventSettings, 'startAt' | 'endAt' | 'isAllDay' | 'timeZone'>

/** When an event is, in words. A whole day is the same day everywhere. */
export function useEventDateText({ startAt = '', endAt = startAt, isAllDay = false, timeZone }: Event): EventDateText {
  const localZone = timeZoneHelper.getCurrentTimeZone()
  const eventZone = (!isAllDay && timeZoneHelper.getTimeZone(timeZone)) || localZone
  const span = { startAt, endAt, isAllDay }
  return {
    displayDate: writeDays(span, eventZone),
    displayTime: writeTimes(span, eventZone),
    displayTimezone: timeZoneHelper.getGMTOffsetLabel(eventZone, startAt || Date.now()),
    isDifferentTimeZone: eventZone.value !== localZone.value,
    displayLocalDate: writeDays(span, localZone),
    displayLocalTime: writeTimes(span, localZone),
    displayLocalTimeZone: localZone.label,
  }
}

type Span = Required<Omit<Event, 'timeZone'>>

function writeDays({ startAt, endAt, isAllDay }: Span, { timezone }: TimeZone): string {
  if (!startAt) return ''
  const timeZone = isAllDay ? undefined : timezone
  const [first, last] = [startAt, endAt].map((date) => formatDate({ date, format: 'YYYY-MM-DD', timeZone }))
  const thisYear = String(new Date().getFullYear())
  const year = first?.startsWith(thisYear) && last?.startsWith(thisYear) ? '' : ', YYYY'
  return first === last
    ? beginLine(datetime(startAt, `dddd, MMM D${year}`, timeZone))
    : daterange(startAt, endAt, `MMM D${year}`, timeZone)
}

function writeTimes({ startAt, endAt, isAllDay }: Span, { timezone }: TimeZone): string {
  if (!startAt) return ''
  return isAllDay ? t('COMMON.LABELS.ALL_DAY', 'All day') : daterange(startAt, endAt, 'h:mm A', timezone)
}
