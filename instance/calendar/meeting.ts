import type { Data } from '../core/data'
import { derive } from '../core/derive'
import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { madeDaysAgo } from '../core/times'

declare module '../core/data' {
  interface Records {
    calendarMeetings: Meeting
  }
}

/** What stands in the pretended calendar. */
export interface Meeting extends Stored {
  title: string
  /** The addresses of its rooms' calendars. */
  roomEmails: string[]
  startAt: string
  endAt: string
  organizerEmail?: string
  cancelledAt?: string
  /** The same here, and how it was when both last agreed. */
  here?: { bookingId: string; agreed: string }
  /** Somebody has deleted it here, and wanted it to stay there. */
  isLeftAlone?: boolean
}

export const meetingElsewhere = (
  title: string,
  roomEmail: string,
  [startAt, endAt]: readonly [string, string],
  organizerEmail?: string,
): Meeting => ({
  id: idOf(`meeting elsewhere ${title}`),
  title,
  roomEmails: [roomEmail],
  startAt,
  endAt,
  organizerEmail,
  ...madeDaysAgo(2),
})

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
