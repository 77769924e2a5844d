/*
 * Serves a page that plays an outside calendar, with forms to add, move and cancel meetings. The
 * forms post to one route, which writes to the meetings table and sends the browser back to the
 * page. Both routes call followCalendars, so that calendar and bookings are matched before the
 * page is drawn and around each change.
 */
import { html } from 'hono/html'
import { calendarAccounts, type CalendarRoom } from '../calendar-providers/calendar-provider'
import { showRoom } from '../calendar-providers/rooms'
import type { Data } from '../core/data'
import { readForm, seeOther } from '../core/forms'
import { Refusal } from '../core/refusal'
import { defineService, type OpenCall } from '../core/service'
import { newRecord } from '../core/table'
import { quarterFromNow } from '../core/times'
import { page } from '../sign-in/page'
import { followCalendars } from './follow'
import type { Meeting } from './meeting'

/** A calendar of somebody else's. What is done here, the organisation follows, and the other way round. */
export const service = defineService({
  openOperations: {
    'GET /calendar': ({ data }) => showCalendar(data),
    'POST /calendar/:change': async ({ data, params, request }: OpenCall<'/:change'>) => {
      // Where a booking has changed since the last pass, it wins over its meeting. Matching both
      // sides first keeps such an older change from overwriting what the form is about to do.
      followCalendars(data)
      const { meeting: id = '', title = '', room = '', start, minutes = '60' } = await readForm(request)
      // The meeting stays in the table with a time stamp, so the next pass can still find it and
      // cancel its booking.
      if (params.change === 'cancel') data.calendarMeetings.change(id, { cancelledAt: new Date().toISOString() })
      else {
        // Read before anything is written, so a refused time leaves the table as it was.
        const time = readTime(start, Number(minutes))
        if (params.change === 'move') data.calendarMeetings.change(id, time)
        else data.calendarMeetings.add({ ...newRecord(), title: title || 'Meeting', roomEmails: [room], ...time })
      }
      // The first pass can't have seen this change; the second hands it on now and not at the next
      // page load.
      followCalendars(data)
      return seeOther('/demo/calendar')
    },
  },
})

function readTime(start = '', minutes: number): Pick<Meeting, 'startAt' | 'endAt'> {
  // A datetime-local field sends no time zone, so the text is read in the zone of the instance,
  // the same one that clockOf writes in. From 09:00 with 90 minutes the end is 10:30.
  const from = Date.parse(start)
  // The comparison is negated so that it also catches NaN, which minutes that aren't a number turn
  // into.
  if (Number.isNaN(from) || !(minutes > 0)) throw new Refusal(400, 'When is it?')
  return { startAt: new Date(from).toISOString(), endAt: new Date(from + minutes * 60_000).toISOString() }
}

function showCalendar(data: Data) {
  followCalendars(data)
  const rooms = roomsIn(data)
  // The end decides, so a meeting that is under way is still listed.
  const coming = data.calendarMeetings
    .all()
    .filter(({ endAt, cancelledAt }) => !cancelledAt && Date.parse(endAt) > Date.now())
    .toSorted((one, other) => Date.parse(one.startAt) - Date.parse(other.startAt))
  return page(
    'Pretended calendar',
    undefined,
    html`
      <header>
        <h1>Pretended calendar</h1>
        <p>Somebody else’s, with rooms that the organisation can follow. Both know within seconds what has changed.</p>
      </header>
      <section class="panel">
        <h2>A new meeting</h2>
        <form method="post" action="/demo/calendar/add">
          <label>Called <input name="title" required autocomplete="off" /></label>
          <label
            >Room
            <select name="room">
              ${[...rooms].map(([email, name]) => html`<option value="${email}">${name}</option>`)}
            </select></label
          >
          ${timeFields({ startAt: quarterFromNow(60), endAt: quarterFromNow(120) })}
          <button>Add it</button>
        </form>
      </section>
      ${coming.slice(0, 60).map(
        (meeting) =>
          html`<section class="panel">
            <h2>${meeting.title}</h2>
            <p>${meeting.roomEmails.map((email) => rooms.get(email) ?? email).join(', ')}</p>
            <form method="post" action="/demo/calendar/move">
              <input type="hidden" name="meeting" value="${meeting.id}" />
              ${timeFields(meeting)}
              <button>Move “${meeting.title}”</button>
            </form>
            <form method="post" action="/demo/calendar/cancel">
              <button name="meeting" value="${meeting.id}">Cancel “${meeting.title}”</button>
            </form>
          </section>`,
      )}
    `,
  )
}

/**
 * The length is worked out from both times: 09:00 to 10:30 shows 90.
 */
const timeFields = ({ startAt, endAt }: Pick<Meeting, 'startAt' | 'endAt'>) =>
  html`<label>From <input name="start" type="datetime-local" value="${clockOf(startAt)}" required /></label>
    <label
      >Minutes
      <input
        name="minutes"
        type="number"
        min="5"
        max="1440"
        value="${(Date.parse(endAt) - Date.parse(startAt)) / 60_000}"
        required
    /></label>`

/** As the clocks show it where the instance runs. */
const clockOf = (time: string) => new Date(time).toLocaleString('sv').slice(0, 16).replace(' ', 'T')

/** Those that somebody follows come first, then what fits into a menu. */
function roomsIn(data: Data): Map<string, string> {
  // Followed accounts sort first: with one followed and the other not, the comparison gives 0 - 1
  // = -1. Accounts that are alike keep their order.
  const followed = new Set(data.calendarProviders.all().map(({ passportId }) => passportId))
  const accounts = calendarAccounts(data)
    .all()
    .toSorted((one, other) => Number(followed.has(other.id)) - Number(followed.has(one.id)))
  // Missing parts are dropped before joining, so no stray commas appear.
  const nameOf = (room: CalendarRoom, account: (typeof accounts)[number]) =>
    [room.name, showRoom(account, room).building, account.appDisplayName].filter(Boolean).join(', ')
  // Keyed by address, so rooms without one share a single entry, and of two with the same address
  // the later name stays.
  return new Map(
    accounts.flatMap((account) =>
      account.rooms.slice(0, 40).map((room) => [room.email ?? '', nameOf(room, account)] as const),
    ),
  )
}
