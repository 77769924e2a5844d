import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { arrayToLabel, listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { daterange } from '~/platform/time/format'
import { translateEventStatus } from '../bookings/event-labels'
import type { ReservationEvent } from '../bookings/reservation'
import { getRecurrenceLabel } from '../times/recurrence-label'
import { type CalendarEvent, wholeEvent } from './calendar-layout'

/** Of others' private bookings people see only that the time is taken. */
export const isHidden = ({ sensitivity, organizer }: Pick<ReservationEvent, 'sensitivity' | 'organizer'>): boolean =>
  sensitivity === 'Private' && !organizer

export const nameEvent = (event: ReservationEvent): string =>
  isHidden(event) ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.PRIVATE', 'Private') : event.title

/** On the card. Bookings without a title are called like their place, which people see already: then, who has it. */
export function nameOnCard(event: CalendarEvent): string {
  const isCalledLikePlace = isOfPlace(event) && event.title === event.resource?.name
  return (isCalledLikePlace && event.organizer?.name) || nameEvent(event)
}

const isOfPlace = ({ calendarSource }: CalendarEvent) => calendarSource === ReservationEnums.CalendarSource.Concierge

/** "9:00 - 10:30 AM" */
export function writeCardTime({ startAt, endAt, isAllDay }: ReservationEvent): string {
  if (isAllDay) return t('EMPLOYEEAPP.RESERVATIONS.LABELS.ALL_DAY', 'All day')
  return daterange(startAt, endOf(endAt), 'LT').replace(/ ([AP]M)(?= - .* \1$)/, '')
}

/** The same, but of a piece the days and times of the whole booking. */
export function writeWholeTime(event: CalendarEvent): string {
  const { startAt, endAt } = wholeEvent(event)
  if (!event.isMultiday) return writeCardTime(event)
  return daterange(startAt, endOf(endAt), 'LLL')
}

/** Whoever looks at a place wants to know who has it; whoever looks at a person, where they are. */
export function nameOtherSide(event: CalendarEvent): string {
  if (isOfPlace(event)) return event.organizer?.name ?? ''
  const places = event.resources.flatMap(({ resource }) => resource?.name ?? [])
  const names = places.length > 0 ? places : [event.resource?.name ?? '']
  const text = arrayToLabel(names, '&')
  return text.length > longestNames ? `${text.slice(0, longestNames)}...` : text
}

/** All that a card says, also what doesn't fit on it. It begins with what people see. */
export function describeEvent(event: CalendarEvent): string {
  const { recurrence, status = '' } = event
  const parts = [
    nameOnCard(event),
    writeCardTime(event),
    event.isMultiday ? writeWholeTime(event) : '',
    nameOtherSide(event),
    recurrence ? getRecurrenceLabel(recurrence) : '',
    t('EMPLOYEEAPP.RESERVATIONS.LABELS.STATUS_IS', 'Status: {{status}}', { status: translateEventStatus(status) }),
  ]
  return listFacts([...new Set(parts)])
}

const longestNames = 225

/** What ends with the last moment of a day ends at midnight. */
const endOf = (endAt: string) => new Date(Math.ceil(Date.parse(endAt) / 1000) * 1000)
