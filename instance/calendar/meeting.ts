import type { HostAttendee, LocationEntry } from '~/areas/calendar-plugin/meeting/host-messages'
import type { Recurrence } from '~/data/reservations/times/recurrence'
import type { Data } from '../core/data'
import { derive } from '../core/derive'
import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { madeDaysAgo } from '../core/times'

declare module '../core/data' {
  interface Records {
    calendarMeetings: Meeting
    calendarOwners: CalendarOwner
  }
}

/** One time of what stands in the pretended calendar. All times of a series have the id of the first. */
export interface Meeting extends Stored {
  title: string
  /** Rooms by the addresses of their calendars, buildings here by their ids, and what people have typed. */
  places: LocationEntry[]
  /** Those who are invited. */
  people: HostAttendee[]
  startAt: string
  /** Of whole days, the midnight after the last one. */
  endAt: string
  isAllDay?: boolean
  /** By whose clocks it was written. */
  timeZone?: string
  organizerEmail?: string
  seriesId?: string
  recurrence?: Recurrence
  /** Nobody knows of it yet but whoever writes it. */
  isDraft?: boolean
  /** The organisation hears of a change some time later. */
  arrivesAt?: string
  cancelledAt?: string
  /** The same here, and how it was when both last agreed. */
  here?: { bookingId: string; agreed?: string }
  /** Somebody has deleted it here, and wanted it to stay there. */
  isLeftAlone?: boolean
}

/** Somebody who keeps their meetings there. The record has the person's id. */
export interface CalendarOwner extends Stored {
  /** Opens the client beside their meetings, or by links in them. */
  launchId: string
}

export const meetingElsewhere = (
  title: string,
  roomEmail: string,
  [startAt, endAt]: readonly [string, string],
  organizerEmail?: string,
): Meeting => ({
  id: idOf(`meeting elsewhere ${title}`),
  title,
  places: roomEmail ? [{ type: 'email', value: roomEmail }] : [],
  people: [],
  startAt,
  endAt,
  organizerEmail,
  ...madeDaysAgo(2),
})

/** What the organisation knows it by: the same for all times of a series. */
export const commonIdOf = ({ id, seriesId = id }: Meeting): string => seriesId

/** All times of a series, or the meeting alone. */
export const timesOfMeeting = (commonId: string, { calendarMeetings }: Data): Meeting[] =>
  calendarMeetings.all().filter((one) => commonIdOf(one) === commonId)

/** Whether a booking stands in the calendar too. */
export const isElsewhere = (bookingId: string, data: Data): boolean => elsewhere(data).has(bookingId)

const elsewhere = derive(
  ['calendarMeetings'],
  ({ calendarMeetings }) => new Set(calendarMeetings.all().map(({ here }) => here?.bookingId)),
)

/** These bookings go, but not from the calendar. */
export function leaveMeetings(bookingIds: readonly string[], { calendarMeetings }: Data): void {
  for (const { id, here } of calendarMeetings.all()) {
    if (here && bookingIds.includes(here.bookingId)) calendarMeetings.change(id, { isLeftAlone: true })
  }
}
