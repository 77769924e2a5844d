import { randomUUID } from 'node:crypto'
import type { HostMeeting } from '~/areas/calendar-plugin/meeting/host-messages'
import type { Data } from '../core/data'
import { newRecord } from '../core/table'
import { fromNow } from '../core/times'
import { timesOf } from '../reservations/series'
import { commonIdOf, type Meeting, timesOfMeeting } from './meeting'

/** A meeting as somebody has it open. */
export interface OpenMeeting extends Pick<HostMeeting, 'organizer' | 'resources' | 'attendees'> {
  /** Missing until it is saved. */
  id?: string | undefined
  /** One time of a series, without the others. */
  isOnlyThis?: boolean
  seriesId?: string
  isDraft?: boolean
  title: string
  schedule: Pick<Meeting, 'isAllDay' | 'recurrence' | 'timeZone'> & { start: string; end: string }
}

/** By the id of one time, or by that which all of a series have. */
export function readMeeting(id: string, isOnlyThis: boolean, data: Data): OpenMeeting {
  const meeting = data.calendarMeetings.get(id)
  const { title, startAt: start, endAt: end, isAllDay, timeZone, recurrence, organizerEmail, people, isDraft } = meeting
  return {
    id,
    isOnlyThis: isOnlyThis && meeting.seriesId !== undefined,
    seriesId: meeting.seriesId,
    isDraft,
    title,
    schedule: { start, end, isAllDay, timeZone, recurrence: isOnlyThis ? undefined : recurrence },
    organizer: { emailAddress: organizerEmail, displayName: nameOf(organizerEmail, data) },
    resources: meeting.places,
    attendees: people,
  }
}

export const nameOf = (email: string | undefined, data: Data): string | undefined =>
  data.people.all().find((person) => person.email === email)?.displayName ?? email

/** Keeps it, and answers with its id. The organisation hears of it some seconds later, as from real calendars. */
export function writeMeeting(written: OpenMeeting, data: Data): string {
  const { id = randomUUID(), isOnlyThis, isDraft = false, title, schedule, organizer, resources, attendees } = written
  const { start: startAt, end: endAt, isAllDay, recurrence, timeZone } = schedule
  const before = isOnlyThis ? [data.calendarMeetings.get(id)] : timesOfMeeting(id, data)
  const [first] = before
  const isPlanned =
    first?.startAt === startAt &&
    first.endAt === endAt &&
    JSON.stringify(first.recurrence ?? null) === JSON.stringify(recurrence ?? null)
  const times = isOnlyThis || !recurrence ? [{ startAt, endAt }] : timesOf(recurrence, { startAt, endAt, timeZone })
  const shared: Partial<Meeting> = {
    title,
    isAllDay: Boolean(isAllDay),
    timeZone,
    places: resources,
    people: attendees.filter(({ isOrganizer }) => !isOrganizer),
    organizerEmail: organizer?.emailAddress,
    isDraft,
    arrivesAt: fromNow({ minutes: 0.05 }),
    cancelledAt: undefined,
    isLeftAlone: false,
    ...(!isOnlyThis && { recurrence, seriesId: recurrence ? id : undefined }),
  }
  // Whoever changes only the title of a series leaves a time where it has been moved to.
  const planned = isPlanned ? before : times
  planned.forEach((time, index) => {
    const record = { ...shared, startAt: time.startAt, endAt: time.endAt ?? endAt }
    const known = before[index]
    const here = data.bookings.find(known?.here?.bookingId) ? known?.here : undefined
    if (known) data.calendarMeetings.change(known.id, { ...record, here })
    else data.calendarMeetings.add({ ...newRecord(), ...(index === 0 && { id }), ...(record as Omit<Meeting, 'id'>) })
  })
  before.slice(planned.length).forEach((one) => cancelMeeting(one, data))
  return id
}

/** With all its times, if it isn't one of a series. */
export function cancelMeetings(id: string, isOnlyThis: boolean, data: Data): void {
  const meeting = data.calendarMeetings.get(id)
  const meant = isOnlyThis ? [meeting] : timesOfMeeting(commonIdOf(meeting), data)
  meant.forEach((one) => cancelMeeting(one, data))
}

const cancelMeeting = ({ id }: Meeting, data: Data) =>
  data.calendarMeetings.change(id, { cancelledAt: new Date().toISOString(), arrivesAt: undefined })
