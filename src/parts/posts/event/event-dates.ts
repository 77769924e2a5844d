import type { EventSettings } from '~/data/posts/post'
import { formatDate } from '~/platform/time/format'
import { timeZoneHelper, type TimeZone } from '~/platform/time/time-zone-helper'
import { getLanguage, t } from '~/platform/texts/texts'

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
  const write = (date: string, format: string) =>
    formatDate({ date, format, locale: getLanguage(), ...(!isAllDay && { timeZone: timezone }) })
  const thisYear = String(new Date().getFullYear())
  const year = [startAt, endAt].every((date) => write(date, 'YYYY') === thisYear) ? '' : ', YYYY'
  const isOneDay = write(startAt, 'YYYY-MM-DD') === write(endAt, 'YYYY-MM-DD')
  if (isOneDay) return write(startAt, `dddd, MMM D${year}`)
  return `${write(startAt, `MMM D${year}`)} - ${write(endAt, `MMM D${year}`)}`
}

function writeTimes({ startAt, endAt, isAllDay }: Span, { timezone: timeZone }: TimeZone): string {
  if (!startAt) return ''
  if (isAllDay) return t('COMMON.LABELS.ALL_DAY', 'All day')
  const write = (date: string) => formatDate({ date, format: 'h:mm A', locale: getLanguage(), timeZone })
  return `${write(startAt)} - ${write(endAt)}`
}
