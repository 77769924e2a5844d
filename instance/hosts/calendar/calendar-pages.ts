/*
 * Builds the pages of a pretended calendar and takes back what they send. One page lists the
 * coming meetings, gathered into series; the other shows a single meeting and embeds it as JSON,
 * from which the page's script starts and which it later posts to be written. Both call
 * `followCalendars` before they read any meetings. The `as` parameter says whose calendar it is,
 * so links and forms hand it on from page to page.
 */
import { join } from 'node:path'
import { html, raw } from 'hono/html'
import { calendarAccounts, type CalendarRoom } from '../../calendar-providers/calendar-provider'
import { showRoom } from '../../calendar-providers/rooms'
import { followCalendars } from '../../calendar/follow'
import { commonIdOf, type Meeting } from '../../calendar/meeting'
import { cancelMeetings, nameOf, type OpenMeeting, readMeeting, writeMeeting } from '../../calendar/write-meeting'
import type { Data } from '../../core/data'
import { groupBy } from '../../core/derive'
import { readForm, seeOther } from '../../core/forms'
import { htmlDocument } from '../../core/html-document'
import type { OpenCall } from '../../core/service'
import { quarterFromNow } from '../../core/times'
import { page } from '../../sign-in/page'
import { sendScript } from '../client-page'

/** A calendar of somebody else's. What is done there, the organisation follows, and the other way round. */
export const calendarPages = {
  'GET /calendar': listPage,
  'GET /calendar/meeting': meetingPage,
  'POST /calendar/write': ({ data, body }: OpenCall) => ({ id: writeMeeting(body<OpenMeeting>(), data) }),
  'POST /calendar/cancel': async ({ data, query, request }: OpenCall) => {
    // Both come from the form in the footer of the meeting's page: the button carries the id, a
    // hidden field carries `only`. An empty field counts as false and so means the whole meeting.
    const { id = '', only } = await readForm(request)
    cancelMeetings(id, Boolean(only), data)
    // The form's address has kept `as`, which leads back to the same person's list.
    return seeOther(`/demo/calendar?${new URLSearchParams({ as: query.as ?? '' })}`)
  },
  'GET /calendar/calendar': () => sendScript(join(import.meta.dirname, 'calendar.ts')),
  'GET /calendar/shell': () => sendScript(join(import.meta.dirname, 'shell.ts')),
}

/** Whose calendar is open, and how the client comes into it. */
function ownerOf({ data, query }: OpenCall) {
  // An unknown or missing `as` falls back to the first owner. An owner shares the id of a person,
  // which is how the name and address are found. Without any owner, all three results are
  // undefined, and the pages have to cope with that.
  const owners = data.calendarOwners.all()
  const owner = owners.find(({ id }) => id === query.as) ?? owners[0]
  const launch = data.launches.find(owner?.launchId)
  return { person: data.people.find(owner?.id), code: launch?.id, type: launch?.session.type }
}

function listPage(call: OpenCall) {
  const { data } = call
  followCalendars(data)
  const { person } = ownerOf(call)
  // Sorted before it is grouped, because `showMeeting` takes the first of a group for its heading
  // and the first eight for its dates.
  const coming = data.calendarMeetings
    .all()
    .filter(({ endAt, cancelledAt }) => !cancelledAt && Date.parse(endAt) > Date.now())
    .toSorted((one, other) => Date.parse(one.startAt) - Date.parse(other.startAt))
  const series = [...groupBy(coming, (meeting) => [commonIdOf(meeting)]).values()]
  const isMine = ([first]: Meeting[]) =>
    [first?.organizerEmail, ...(first?.people ?? []).map(({ email }) => email)].includes(person?.email)
  const names = namesIn(data)
  const show = (meetings: Meeting[]) => showMeeting(meetings, names, person?.id ?? '')
  return page(
    'Pretended calendar',
    undefined,
    html`
      <header>
        <h1>Pretended calendar</h1>
        <p>Somebody else’s, with rooms that the organisation can follow. Both know within seconds what has changed.</p>
      </header>
      <section class="panel">
        <h2>${person ? `The calendar of ${person.displayName}` : 'Nobody’s calendar'}</h2>
        <a class="action" href="${addressOf({ as: person?.id })}">Write a meeting</a>
        <ul>
          ${data.calendarOwners.all().map(({ id }) => {
            const name = data.people.find(id)?.displayName
            return (
              id !== person?.id && html`<li><a href="/demo/calendar?as=${id}">Open the calendar of ${name}</a></li>`
            )
          })}
        </ul>
      </section>
      ${series.filter(isMine).map(show)}
      <h2>What else stands in its rooms</h2>
      ${series
        .filter((meetings) => !isMine(meetings))
        .slice(0, 60)
        .map(show)}
    `,
  )
}

/**
 * Parameters without a value are left out, as `URLSearchParams` would write the word "undefined"
 * for them. With `as` missing and `id` being `m1`, the query is just `id=m1`.
 */
const addressOf = (parameters: Record<string, string | undefined>) =>
  `/demo/calendar/meeting?${new URLSearchParams(Object.entries(parameters).flatMap(([name, value]) => (value ? [[name, value]] : [])))}`

/**
 * Draws one group as a panel. A series gets a link to the whole and links to at most eight dates,
 * which add `only`; its text doesn't matter, since the reader merely asks whether it's there. Any
 * other meeting gets a single link.
 */
function showMeeting(meetings: Meeting[], names: Record<string, string>, as: string) {
  const [first] = meetings
  if (!first) return ''
  const { title, places, isDraft, seriesId } = first
  // The template leaves out `false`, so nothing is added to the title of a meeting that isn't a
  // draft.
  return html`<section class="panel">
    <h2>${title}${isDraft && ' (a draft)'}</h2>
    <p>${places.map(({ value }) => names[value] ?? value).join(', ')}</p>
    ${
      seriesId
        ? html`<a href="${addressOf({ as, id: seriesId })}">Open the series “${title}”</a>
            <ul>
              ${meetings
                .slice(0, 8)
                .map(
                  ({ id, startAt }) =>
                    html`<li><a href="${addressOf({ as, id, only: 'this' })}">${timeOf(startAt)}</a></li>`,
                )}
            </ul>`
        : html`<a href="${addressOf({ as, id: first.id })}">Open “${title}”, ${timeOf(first.startAt)}</a>`
    }
  </section>`
}

/** As the clocks show it where the instance runs. */
const timeOf = (time: string) =>
  new Date(time).toLocaleString('en-GB', {
    weekday: 'short',
    day: 'numeric',
    month: 'short',
    hour: '2-digit',
    minute: '2-digit',
  })

/** What the page's script finds in it. */
export interface MeetingPage {
  /**
   * As it stood when the page was built. The script fills its fields and its calendar from it.
   */
  meeting: OpenMeeting
  /** What places are called, by the addresses of their calendars or their ids. */
  names: Record<string, string>
  /** What opens in the pane. Missing where there is none. */
  pane?: string | undefined
  /** Who has called the meeting, if it's somebody else: then nothing can be changed. */
  host?: string | undefined
}

function meetingPage(call: OpenCall) {
  const { data, query } = call
  followCalendars(data)
  const { person, code, type } = ownerOf(call)
  const meeting = query.id ? readMeeting(query.id, Boolean(query.only), data) : newMeeting(person?.email, data)
  // A new meeting has been given the person's own address as organiser, so it counts as theirs,
  // even if nobody was found and both sides are undefined. This decides whether the form can be
  // used, whether a host is named and whether cancelling is offered.
  const isMine = meeting.organizer?.emailAddress === person?.email
  const hasPane = type === 'outlookplugin'
  const launch = new URLSearchParams({ authorizationCode: code ?? '', integrationType: type ?? '' })
  // When this is written into the page, each `<` becomes an escape. A title containing a closing
  // script tag would otherwise end the element early. `JSON.parse` in the script turns the escape
  // back into the character.
  const content: MeetingPage = {
    meeting,
    names: namesIn(data),
    pane: hasPane ? `/console/?${launch}` : undefined,
    host: isMine ? undefined : (meeting.organizer?.displayName ?? 'somebody else'),
  }
  const repeated = meeting.schedule.recurrence?.pattern?.type ?? ''
  // Title, times, people and places are left empty here, because the script fills them. It only
  // reads the repetition and the count, so those need their values in the markup. The draft button
  // is there for new meetings and drafts, and hidden once a meeting has been sent. The form for
  // cancelling stands outside the other one, as HTML doesn't allow forms within forms.
  return htmlDocument({
    title: meeting.title || 'New meeting',
    head: html`<link rel="stylesheet" href="/demo/hosts.css" />
      <script type="module" src="/demo/calendar/shell"></script>`,
    body: html`<body class="calendar">
      <script type="application/json" id="content">
        ${raw(JSON.stringify(content).replaceAll('<', String.raw`\u003c`))}
      </script>
      <main>
        <h1>Pretended calendar</h1>
        <section class="screen" aria-label="Beside the meeting">
          ${
            hasPane
              ? html`<iframe id="pane" title="The client"></iframe>
                  <div id="ended" class="ended" hidden>
                    <p>Nobody is signed in to the pane.</p>
                    <button id="sign-in" type="button">Sign in</button>
                  </div>`
              : showLinks(meeting, launch, data)
          }
        </section>
        <form id="meeting">
          <fieldset ${isMine ? '' : 'disabled'}>
            <label>Title <input id="title" autocomplete="off" placeholder="What is it about?" /></label>
            <div class="times">
              <label>From <input id="start" required /></label>
              <label>Until <input id="end" required /></label>
            </div>
            <div class="times">
              <label class="switch"><input id="whole" type="checkbox" /> All day</label>
              <label
                >Repeat
                <select id="repeat" ${meeting.isOnlyThis ? 'disabled' : ''}>
                  ${Object.entries(repetitions).map(
                    ([value, name]) =>
                      html`<option value="${value}" ${value === repeated ? 'selected' : ''}>${name}</option>`,
                  )}
                </select></label
              >
              <label id="times"
                >Times
                <input
                  id="count"
                  type="number"
                  min="2"
                  max="52"
                  value="${meeting.schedule.recurrence?.range?.numberOfOccurrences ?? 4}"
              /></label>
            </div>
            <div class="entries">
              <label
                >People <input id="person" list="colleagues" autocomplete="off" placeholder="Address, then Enter"
              /></label>
              <ul id="people"></ul>
            </div>
            <div class="entries">
              <label
                >Places
                <input id="place" list="rooms" autocomplete="off" placeholder="Room or any other place, then Enter"
              /></label>
              <ul id="places"></ul>
            </div>
            <div class="actions">
              <button id="send" class="main">Send</button>
              <button id="draft" type="button" ${!meeting.id || meeting.isDraft ? '' : 'hidden'}>Save as draft</button>
              <button id="anyway" type="button" hidden>Send all the same</button>
            </div>
          </fieldset>
          <p id="said" role="status"></p>
          <datalist id="colleagues">
            ${data.people.all().map(({ email, displayName }) => html`<option value="${email}">${displayName}</option>`)}
          </datalist>
          <datalist id="rooms">
            ${Object.entries(roomsIn(data)).map(([email, name]) => html`<option value="${email}">${name}</option>`)}
          </datalist>
        </form>
        ${hasPane && switches}
        <footer>
          ${
            isMine &&
            meeting.id &&
            html`<form method="post" action="/demo/calendar/cancel?as=${person?.id}">
              <input type="hidden" name="only" value="${query.only}" />
              <button name="id" value="${meeting.id}">Cancel this meeting</button>
            </form>`
          }
          <a href="/demo/calendar?as=${person?.id}">All meetings</a>
        </footer>
      </main>
    </body>`,
  })
}

/**
 * Shown only beside a pane. The script looks up these ids under the same condition, so both have
 * to change together.
 */
const switches = html`<details>
  <summary>How the calendar behaves</summary>
  <label class="switch"><input id="slow" type="checkbox" /> Answers after four seconds</label>
  <label class="switch"><input id="refuse" type="checkbox" /> Refuses what the pane changes</label>
  <label class="switch"><input id="keep" type="checkbox" /> Lets the pane replace places, but not take them out</label>
  <h2>What the pane says</h2>
  <ol id="heard"></ol>
</details>`

/**
 * The keys are the option values, and the script writes the chosen one into the recurrence as its
 * type without checking it. The empty key means no recurrence at all.
 */
const repetitions = { '': 'Never', Daily: 'Every day', Weekly: 'Every week', AbsoluteMonthly: 'Every month' }

/**
 * It has no id yet. By that the page knows to offer a draft and not to offer cancelling, and the
 * script takes it for a draft.
 */
const newMeeting = (email: string | undefined, data: Data): OpenMeeting => ({
  title: '',
  schedule: { start: quarterFromNow(60), end: quarterFromNow(120) },
  organizer: { emailAddress: email, displayName: nameOf(email, data) },
  resources: [],
  attendees: [],
})

/** Some calendars have no pane, but links. Whoever is signed in already needs no code. */
function showLinks({ id, resources }: OpenMeeting, launch: URLSearchParams, data: Data) {
  const names = namesIn(data)
  const booking = data.bookings.find(data.calendarMeetings.find(id)?.here?.bookingId)
  // The booking knows best which places are meant. Until there is one, only entries of type
  // `resourceId` help, because the values of the others are addresses or plain words and not ids.
  const placeIds = booking?.resourceIds ?? resources.flatMap(({ type, value }) => (type === 'resourceId' ? value : []))
  const links = [
    ...placeIds.map((placeId) => {
      // Locations and resources are opened by different parameters. Whatever isn't found among the
      // locations is taken for a resource.
      const parameter = data.locations.find(placeId) ? 'locationid' : 'resourceid'
      const name = data.places.find(placeId)?.name ?? names[placeId] ?? 'the place'
      return { text: `See where ${name} is`, query: `${parameter}=${placeId}` }
    }),
    ...(booking ? [{ text: 'Do what the place asks of you', query: `checkpointeventid=${booking.id}` }] : []),
  ]
  // The code goes into the query, which has to stand before the `#`. After it, it would belong to
  // the fragment and wouldn't reach the client as a query.
  return html`<ul class="received">
    ${links.length === 0 && html`<li>Once the meeting has been sent, links to its place stand here.</li>`}
    ${links.map(({ text, query }) => {
      const page = `#!/plugins/googlecalendar?${query}`
      return html`<li>
        <a href="/console/?${launch}${page}" target="_blank">${text}</a>
        <a href="/console/${page}" target="_blank">the same without a code</a>
      </li>`
    })}
  </ul>`
}

/**
 * One record serves both kinds of entry: rooms stand under their addresses, locations under their
 * ids.
 */
const namesIn = (data: Data): Record<string, string> => ({
  ...roomsIn(data),
  ...Object.fromEntries(data.locations.all().map(({ id, name }) => [id, name])),
})

/** Those that somebody follows come first, then what fits into a menu. */
function roomsIn(data: Data): Record<string, string> {
  const followed = new Set(data.calendarProviders.all().map(({ passportId }) => passportId))
  // Subtracting the flags puts followed accounts first: a followed one against another gives 0 -
  // 1, which is negative. The sort is stable, so the accounts otherwise keep their order.
  const accounts = calendarAccounts(data)
    .all()
    .toSorted((one, other) => Number(followed.has(other.id)) - Number(followed.has(one.id)))
  // Missing parts leave no stray comma: a room `Blue` without a building in the account `North`
  // becomes `Blue, North`.
  const nameOfRoom = (room: CalendarRoom, account: (typeof accounts)[number]) =>
    [room.name, showRoom(account, room).building, account.appDisplayName].filter(Boolean).join(', ')
  // Each account gives at most forty rooms. Those beyond are missing from the names as well, so a
  // meeting in one of them shows the bare address. If two accounts have the same address, the
  // later name wins.
  return Object.fromEntries(
    accounts.flatMap((account) =>
      account.rooms.slice(0, 40).map((room) => [room.email ?? '', nameOfRoom(room, account)] as const),
    ),
  )
}
