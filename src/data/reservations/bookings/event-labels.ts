import dayjs from 'dayjs'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import { beginLine, joinEnds } from '~/platform/texts/phrases'
import { daterange, datetime } from '~/platform/time/format'
import { timeLabels, writeUntil } from '../times/time-labels'
import { type DatedEvent, findEventDays } from './event-days'
import type { ReservationEvent } from './reservation'

const { EventStatus, StatusReason } = ReservationEnums

/** What people see a booking as, or one of its times: one that somebody else has to allow is "PendingApproval". */
export function getEventStatus(booked: Standing & { events?: Standing[] }): string {
  const { status = '', statusReason = booked.events?.[0]?.statusReason } = booked
  const isWaiting = status === EventStatus.NotConfirmed && statusReason === StatusReason.PendingApproval
  return isWaiting ? EventStatus.PendingApproval : status
}

type Standing = Pick<ReservationEvent, 'status' | 'statusReason'>

/** How a booked event stands, in the user's language. */
export const translateEventStatus = (status: string): string => statusLabels[status]?.() ?? status

const statusLabels: Readonly<Record<string, () => string>> = {
  [EventStatus.Pending]: () => t('EMPLOYEEAPP.RESERVATIONS.LABELS.STATUS_CONFIRMED', 'Confirmed'),
  [EventStatus.Active]: () => t('EMPLOYEEAPP.RESERVATIONS.LABELS.STATUS_ACTIVE', 'Active'),
  [EventStatus.Checkin]: () => t('EMPLOYEEAPP.RESERVATIONS.LABELS.STATUS_CHECK_IN', 'Check in'),
  [EventStatus.Conflict]: () => t('EMPLOYEEAPP.RESERVATIONS.LABELS.STATUS_CONFLICT', 'Conflict'),
  [EventStatus.NotConfirmed]: () => t('EMPLOYEEAPP.RESERVATIONS.LABELS.STATUS_NOT_CONFIRMED', 'Not confirmed'),
  [EventStatus.Cancelled]: () => t('EMPLOYEEAPP.RESERVATIONS.LABELS.STATUS_CANCELLED', 'Canceled'),
  [EventStatus.PendingApproval]: () =>
    t('EMPLOYEEAPP.RESERVATIONS.LABELS.STATUS_PENDING_APPROVAL', 'Waiting for approval'),
  [EventStatus.Completed]: () => t('EMPLOYEEAPP.RESERVATIONS.LABELS.STATUS_COMPLETED', 'Completed'),
}

/** When it begins; once it has, when it ends; and once it is over, both. */
export function writeNextTime(event: ReservationEvent): string {
  if (event.isAllDay || new Date(event.endAt) <= new Date()) return writeEventTime(event)
  const hasBegun = new Date(event.startAt) <= new Date()
  return hasBegun
    ? writeUntil(event.endAt, isToday(event.endAt))
    : t('COMMON.DATETIME.DATE_AT_TIME', '{{date}} at {{time}}', {
        date: beginLine(writeDay(event.startAt)),
        time: datetime(event.startAt, 't'),
      })
}

/** Of today's, both ends. Other days are named as in the rows around them. */
export const writeTodaysTime = (event: ReservationEvent): string =>
  isToday(event.startAt) ? writeEventTime(event) : writeNextTime(event)

const isToday = (date: string) => new Date(date).toDateString() === new Date().toDateString()

/** "Today at 8:30 AM - 5:00 PM", or "Today · All day", which is a day where the place is. */
export function writeEventTime(event: DatedEvent): string {
  if (!event.isAllDay) return daterange(event.startAt, event.endAt)
  const { first, last } = findEventDays(event)
  const days = new Set([first, last].map((day) => writeDay(day.toString())))
  return `${beginLine([...days].reduce(joinEnds))} · ${t('COMMON.LABELS.ALL_DAY', 'All day')}`
}

/** The same by the clocks that it was booked by: "Today at 9:00 AM - 10:00 AM (Kolkata)". */
export function writeEventTimeThere(event: ReservationEvent): string {
  const { startAt, endAt, isAllDay, startTimeZone } = event
  const zone = timeLabels.getTimeZoneLabel(startTimeZone)
  return isAllDay || !zone ? writeEventTime(event) : `${timeLabels.getTimeLabel(startAt, endAt, startTimeZone)} ${zone}`
}

/** "Tomorrow", then for some days "Sunday", then the date. */
function writeDay(date: string): string {
  const distance = dayjs(date).startOf('day').diff(dayjs().startOf('day'), 'day')
  return datetime(date, distance > 1 && distance < 6 ? 'dddd' : 'd')
}
