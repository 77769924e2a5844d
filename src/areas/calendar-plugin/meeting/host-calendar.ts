import dayjs from 'dayjs'
import type { Recurrence } from '~/data/reservations/times/recurrence'
import { pluginHelper } from '~/platform/hosts/plugin-helper'
import { isRecord } from '~/platform/records'
import type { DateInput } from '~/platform/time/time-zone-helper'
import type {
  CalendarReports,
  HostAttendee,
  HostMeeting,
  HostOrganizer,
  HostSchedule,
  LocationEntry,
  PaneNotices,
  PaneRequests,
} from './host-messages'

export const notifyCalendar = <Name extends keyof PaneNotices>(name: Name, data?: PaneNotices[Name]): void =>
  pluginHelper.notifyContainer(name, data)

/** Rejects when the calendar refuses, or is silent for half a minute. */
export const askCalendar = <Name extends keyof PaneRequests>(
  name: Name,
  data?: PaneRequests[Name]['sent'],
): Promise<unknown> => pluginHelper.post(name, data)

type Handlers = { [Name in keyof CalendarReports]: (data: unknown) => void }

/** The answer stops it. */
export function listenToCalendar(handlers: Handlers): () => void {
  const entries = Object.entries(handlers) as [keyof Handlers, Handlers[keyof Handlers]][]
  entries.forEach(([name, handler]) => pluginHelper.subscribe(name, handler))
  return () => entries.forEach(([name, handler]) => pluginHelper.unsubscribe(name, handler))
}

// Calendars differ in what they leave out. What can't be read isn't there.

export function readHostMeeting(data: unknown): HostMeeting | undefined {
  const schedule = isRecord(data) ? readHostSchedule(data.schedule) : undefined
  if (!isRecord(data) || !schedule) return undefined
  return {
    commonId: readText(data.commonId),
    parentCommonId: readText(data.parentCommonId),
    bookingId: readText(data.bookingId),
    type: readText(data.type),
    schedule,
    organizer: readHostOrganizer(data.organizer),
    resources: readLocationEntries(data.resources),
    attendees: readHostAttendees(data.attendees),
    capabilities: listOf(data.capabilities).filter((name) => typeof name === 'string'),
  }
}

/** Each calendar writes times in its own way. */
export function readHostSchedule(data: unknown): HostSchedule | undefined {
  if (!isRecord(data)) return undefined
  const [start, end] = [data.start, data.end].map((time) => dayjs(time ? (time as DateInput) : null))
  if (!start?.isValid() || !end?.isValid()) return undefined
  const recurrence = isRecord(data.recurrence) ? (data.recurrence as unknown as Recurrence) : null
  return { start: start.toISOString(), end: end.toISOString(), isAllDay: data.isAllDay === true, recurrence }
}

export const readLocationEntries = (data: unknown): LocationEntry[] =>
  listOf(data).filter(
    (entry): entry is LocationEntry => isRecord(entry) && Boolean(readText(entry.type) && readText(entry.value)),
  )

export const readHostAttendees = (data: unknown): HostAttendee[] =>
  listOf(data).filter((one): one is HostAttendee => isRecord(one) && Boolean(readText(one.email)))

export const readHostOrganizer = (data: unknown): HostOrganizer | undefined => (isRecord(data) ? data : undefined)

export const readText = (value: unknown): string | undefined => (typeof value === 'string' && value ? value : undefined)

const listOf = (data: unknown): unknown[] => (Array.isArray(data) ? data : [])
