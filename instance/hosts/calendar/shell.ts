/*
 * Runs the page of one meeting and stands between its form, the pane and the server. The embedded
 * JSON fills the fields first, then the calendar is created from them, and it holds people, places
 * and schedule from then on. Changes in the form go through `changeMeeting`, which tells the
 * calendar and draws the lists anew; changes from the pane arrive as messages and come back
 * through `onChange`. Sending asks a listening pane first, and `keep` posts the result and
 * remembers the id.
 */
import type { HostAttendee, LocationEntry, ValidationAnswer } from '~/areas/calendar-plugin/meeting/host-messages'
import type { Recurrence } from '~/data/reservations/times/recurrence'
import type { OpenMeeting } from '../../calendar/write-meeting'
import { button, find, inItem } from '../elements'
import { createCalendar, type PaneMessage } from './calendar'
import type { MeetingPage } from './calendar-pages'

/** Milliseconds. Calendars wait no longer for the pane before a meeting goes out. */
const longestWait = 10_000

const { meeting: opened, names, pane, host }: MeetingPage = JSON.parse(find('content', HTMLScriptElement).text)

// A real pane has a storage of its own: what this tab keeps is put away until the calendar closes.
const putAway = { ...sessionStorage }
sessionStorage.clear()
// On leaving, what the pane has stored goes and the tab's own entries return. The copy therefore
// has to be made before the first clearing.
window.addEventListener('pagehide', () => {
  sessionStorage.clear()
  Object.assign(sessionStorage, putAway)
})
// A page that the browser brings back from its cache doesn't run its script again, though the
// tab's entries have been restored meanwhile. Loading it afresh puts them away once more.
window.addEventListener('pageshow', ({ persisted }) => persisted && window.location.reload())

/**
 * The names, the ids and the types go by position, so a new field needs the same place in all
 * three lists.
 */
const [title, start, end, whole, count, person, place] = [
  'title',
  'start',
  'end',
  'whole',
  'count',
  'person',
  'place',
].map((id) => find(id, HTMLInputElement)) as [
  HTMLInputElement,
  HTMLInputElement,
  HTMLInputElement,
  HTMLInputElement,
  HTMLInputElement,
  HTMLInputElement,
  HTMLInputElement,
]
const repeat = find('repeat', HTMLSelectElement)
const said = find('said', HTMLElement)
const anyway = find('anyway', HTMLElement)
const frame = document.querySelector<HTMLIFrameElement>('#pane')

/**
 * Without a flag, a meeting that has no id is a draft and one with an id counts as sent.
 */
let { id, isDraft = !id } = opened
/** Of the meeting, in milliseconds. */
let length = 0
let isPaneListening = false
/**
 * Settles the check that is under way. It's undefined when nobody waits, and a late answer then
 * has no effect.
 */
let answerCheck: ((answer: ValidationAnswer | undefined) => void) | undefined

title.value = opened.title
whole.checked = Boolean(opened.schedule.isAllDay)
// Needs `whole` to be set already, since that decides what kind of fields the times go into.
showTimes(Date.parse(opened.schedule.start), Date.parse(opened.schedule.end))

/**
 * Must come after the fields are filled, because `readSchedule` reads them. A single occurrence
 * names its series as parent and has no `commonId`. When the pane asks for one that is missing,
 * the calendar calls `save` to get it.
 */
const calendar = createCalendar(
  {
    ...(opened.isOnlyThis ? { parentCommonId: opened.seriesId, type: 'instance' } : { commonId: id }),
    schedule: readSchedule(),
    organizer: opened.organizer,
    resources: opened.resources,
    attendees: [
      { name: opened.organizer?.displayName, email: opened.organizer?.emailAddress ?? '', isOrganizer: true },
      ...opened.attendees,
    ],
    capabilities: [],
  },
  {
    say: (message) => frame?.contentWindow?.postMessage({ message: 'Plugin', ...message }, window.location.origin),
    save: () => keep(true),
    onChange(places) {
      // The pane knows places that the page hasn't listed. Their names are kept by id, so that
      // `drawPlace` doesn't have to show the id.
      for (const one of places) if ('name' in one) names[one.id] = one.name
      draw()
    },
  },
)
if (host) {
  said.textContent = `${host} has called this meeting, so only they can change it.`
  // The disabled form stops only changes made here. The pane's have to be turned down as well.
  calendar.refusing = new Set(['UpdateResources', 'RemoveAttendees'])
}
draw()
openPane()

// The pane

function openPane(): void {
  if (!frame || !pane) return
  // Set back until the newly loaded page says `PageReady`. Asking before that would mean waiting
  // for an answer that nobody gives.
  isPaneListening = false
  find('ended', HTMLElement).hidden = true
  frame.hidden = false
  frame.src = pane
}

window.addEventListener('message', ({ source, origin, data }) => {
  if (source !== frame?.contentWindow || origin !== window.location.origin || data?.message !== 'PluginContainer')
    return
  const message: PaneMessage = data
  const { eventName, promiseId } = message
  find('heard', HTMLElement).prepend(inItem(`${new Date().toLocaleTimeString()} ${eventName}`))
  // Whatever has a `promiseId` waits for an answer, so the calendar takes it. The rest are mere
  // announcements, told apart by name; unknown ones are only listed.
  if (promiseId) void calendar.answer(message)
  else if (eventName === 'PageReady') isPaneListening = true
  else if (eventName === 'ValidateEvent') answerCheck?.(message.data as ValidationAnswer)
  else if (eventName === 'Unlink' || eventName === 'Timeout') closePane()
})

/** Nobody is signed in there any more. The next launch asks who it is. */
function closePane(): void {
  isPaneListening = false
  // A check still under way ends well at once, rather than waiting ten seconds for a pane that is
  // gone.
  answerCheck?.({ isSuccess: true })
  if (frame) frame.hidden = true
  find('ended', HTMLElement).hidden = false
}

/** Nothing means that the pane hasn't answered in time. */
function checkWithPane(): Promise<ValidationAnswer | undefined> {
  if (!isPaneListening) return Promise.resolve({ isSuccess: true })
  return new Promise((resolve) => {
    answerCheck = resolve
    // The timer resolves with undefined, which stands for silence. A promise settles only once, so
    // the timer does nothing if the answer came first.
    setTimeout(resolve, longestWait)
    calendar.report('ValidateEvent')
  })
}

// The meeting

function draw(): void {
  const { attendees, resources } = calendar.meeting
  const { activeElement } = document
  // Replacing the lists removes the focused button. Its label is noted and sought again among the
  // new buttons, so that somebody on the keyboard stays where they were. After a removal there is
  // no such button any more.
  const focused = activeElement instanceof HTMLButtonElement ? activeElement.ariaLabel : undefined
  find('people', HTMLElement).replaceChildren(...attendees.map(drawPerson))
  find('places', HTMLElement).replaceChildren(...resources.map(drawPlace))
  find('times', HTMLElement).hidden = !repeat.value
  if (focused) [...document.querySelectorAll('button')].find(({ ariaLabel }) => ariaLabel === focused)?.focus()
}

function drawPerson(one: HostAttendee): HTMLElement {
  const { name = one.email, isOrganizer, isOptional } = one
  if (isOrganizer) return inItem(`${name} calls it`)
  // The buttons compare entries by identity, not by address. That works because the lists are
  // drawn anew after each change and so hold the current entries.
  const { attendees } = calendar.meeting
  const invite = (people: HostAttendee[]) => changeMeeting({ attendees: people })
  return inItem(
    Object.assign(document.createElement('span'), { textContent: name, title: one.email }),
    button(isOptional ? 'May come' : 'Has to come', `Whether ${name} has to come`, () =>
      invite(attendees.map((other) => (other === one ? { ...one, isOptional: !isOptional } : other))),
    ),
    button('Remove', `Remove ${name}`, () => invite(attendees.filter((other) => other !== one))),
  )
}

function drawPlace(one: LocationEntry): HTMLElement {
  const name = names[one.value] ?? one.value
  const { resources } = calendar.meeting
  return inItem(
    Object.assign(document.createElement('span'), { textContent: name }),
    button('Remove', `Remove ${name}`, () => changeMeeting({ resources: resources.filter((other) => other !== one) })),
  )
}

function changeMeeting(changes: Parameters<typeof calendar.change>[0]): void {
  // An earlier verdict no longer fits the changed meeting, so it goes, together with the offer to
  // send all the same.
  said.textContent = ''
  anyway.hidden = true
  calendar.change(changes)
  draw()
}

onEnter(person, (email) => {
  const { attendees } = calendar.meeting
  if (attendees.some((one) => one.email.toLowerCase() === email.toLowerCase())) return
  const known = [...find('colleagues', HTMLDataListElement).options].find(({ value }) => value === email)
  changeMeeting({ attendees: [...attendees, { email, name: known?.text ?? email }] })
})
onEnter(place, (value) => {
  // Anything with an `@` is taken for the address of a room's calendar, anything else for a place
  // in plain words.
  const type = value.includes('@') ? 'email' : 'name'
  changeMeeting({ resources: [...calendar.meeting.resources, { type, value }] })
})

/** Later addresses are typed while the pane hears of the first. */
function onEnter(field: HTMLInputElement, add: (value: string) => void): void {
  field.addEventListener('keydown', (event) => {
    // While an input method is composing, Enter only confirms the characters. Otherwise it adds
    // the entry, and without `preventDefault` it would also submit the form.
    if (event.key !== 'Enter' || event.isComposing) return
    event.preventDefault()
    const value = field.value.trim()
    if (value) add(value)
    field.value = ''
  })
}

// Its time

/** Whole days are shown with their last one, not with the midnight after it. */
function showTimes(from: number, to: number): void {
  length = to - from
  // The type comes before the values, because a field empties itself of what doesn't fit its type.
  // Ten characters hold the date, sixteen reach to the minute. A whole day that ends at midnight
  // of the 7th shows the 6th, one millisecond earlier.
  for (const field of [start, end]) field.type = whole.checked ? 'date' : 'datetime-local'
  const cut = whole.checked ? 10 : 16
  start.value = clockOf(from).slice(0, cut)
  end.value = clockOf(whole.checked ? to - 1 : to).slice(0, cut)
}

function clockOf(moment: number): string {
  // The Swedish form is year, month, day and then the time, in local time. With a `T` for the
  // space, it's what the fields accept.
  return new Date(moment).toLocaleString('sv').replace(' ', 'T')
}

function readTimes(): [from: number, to: number] {
  if (!whole.checked) return [Date.parse(start.value), Date.parse(end.value)]
  // The time is added because a bare date would be read as UTC. The day is then advanced by the
  // calendar and not by 24 hours, as a day on which the clocks change is shorter or longer.
  const midnightAfter = new Date(`${end.value}T00:00`)
  midnightAfter.setDate(midnightAfter.getDate() + 1)
  return [Date.parse(`${start.value}T00:00`), midnightAfter.getTime()]
}

/**
 * Needs readable times, since `toISOString` throws on an invalid date.
 */
function readSchedule(): OpenMeeting['schedule'] {
  const [from, to] = readTimes()
  const startAt = new Date(from).toISOString()
  return {
    start: startAt,
    end: new Date(to).toISOString(),
    isAllDay: whole.checked,
    timeZone: Intl.DateTimeFormat().resolvedOptions().timeZone,
    recurrence: repeat.value ? repeatFrom(from, repeat.value as RepeatedAs) : undefined,
  }
}

type RepeatedAs = NonNullable<Recurrence['pattern']>['type']

function repeatFrom(from: number, type: RepeatedAs): Recurrence {
  return {
    pattern: {
      type,
      interval: 1,
      ...(type === 'Weekly' && {
        daysOfWeek: [new Date(from).toLocaleDateString('en', { weekday: 'long' })],
        firstDayOfWeek: 'Monday',
      }),
      ...(type === 'AbsoluteMonthly' && { dayOfMonth: new Date(from).getDate() }),
    },
    range: { type: 'Numbered', numberOfOccurrences: Number(count.value) },
  }
}

/** Whoever moves the beginning moves the end along. */
start.addEventListener('change', () => {
  const [from] = readTimes()
  // An emptied field gives NaN and moves nothing. If 9:00 to 10:00 is moved to 11:00, the end
  // becomes 12:00.
  if (from) showTimes(from, from + length)
})
whole.addEventListener('change', () => {
  // The fields still have their former type here. A start with a time keeps it; a bare date gets
  // nine o'clock, so unticking gives 9:00 to 10:00.
  const [from] = [Date.parse(start.value.length > 10 ? start.value : `${start.value}T09:00`)]
  const midnight = new Date(from).setHours(0, 0, 0, 0)
  if (whole.checked) showTimes(midnight, midnight + 86_400_000)
  else showTimes(from, from + 3_600_000)
})
// Listeners run in the order in which they were added. These have to come after the two above, so
// that they read the times already moved.
for (const field of [start, end, whole, repeat, count]) {
  field.addEventListener('change', () => {
    const [from, to] = readTimes()
    // Written this way round, it also catches NaN. The calendar then keeps its last good schedule.
    if (!(from < to)) return
    length = to - from
    changeMeeting({ schedule: readSchedule() })
  })
}

// Saving and sending

const form = find('meeting', HTMLFormElement)
form.addEventListener('submit', async (event) => {
  event.preventDefault()
  const [from, to] = readTimes()
  if (!(from < to)) {
    said.textContent = 'It ends before it begins.'
    return
  }
  said.textContent = 'Asking the pane …'
  const answer = await checkWithPane()
  answerCheck = undefined
  if (answer?.isSuccess) await send()
  else {
    said.textContent = answer?.message?.map(({ message }) => message).join(' ') ?? 'The pane doesn’t answer.'
    // Only silence can be overruled: the button appears when no answer came in time and stays away
    // when the pane has said no.
    anyway.hidden = answer !== undefined
  }
})
anyway.addEventListener('click', () => void send())
find('draft', HTMLElement).addEventListener('click', async () => {
  calendar.meeting.commonId = await keep(true)
  said.textContent = 'Saved. Nobody else knows of it yet.'
})

async function send(): Promise<void> {
  anyway.hidden = true
  const sent = await keep(false)
  // An occurrence keeps only the id of its series.
  if (!opened.isOnlyThis) calendar.meeting.commonId = sent
  find('draft', HTMLElement).hidden = true
  said.textContent = 'Sent. The organisation hears of it in a few seconds.'
}

async function keep(asDraft: boolean): Promise<string> {
  const { organizer, resources, attendees } = calendar.meeting
  // What has been sent once stays so.
  isDraft = isDraft && asDraft
  const { isOnlyThis } = opened
  const written: OpenMeeting = {
    id,
    isOnlyThis,
    isDraft,
    title: title.value || 'Meeting',
    schedule: readSchedule(),
    organizer,
    resources,
    attendees,
  }
  const answer = await fetch('/demo/calendar/write', {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(written),
  })
  // `fetch` doesn't fail on an error status by itself. Throwing keeps `send` from reporting
  // success, and a pane that was waiting for the id gets a refusal.
  if (!answer.ok) {
    said.textContent = 'That couldn’t be saved. Try again.'
    throw new Error(answer.statusText)
  }
  const saved: { id: string } = await answer.json()
  // The next save names this meeting, and so does the address, so that loading the page again
  // opens it instead of an empty one.
  id = saved.id
  const address = new URL(window.location.href)
  address.searchParams.set('id', id)
  window.history.replaceState(null, '', address)
  return id
}

// How it behaves

if (frame) {
  onSwitch('slow', (isOn) => (calendar.delay = isOn ? 4000 : 0))
  onSwitch('refuse', (isOn) => {
    // If somebody else has called the meeting, switching this off must not allow changes again.
    calendar.refusing = new Set(isOn || host ? ['UpdateResources', 'RemoveAttendees'] : [])
  })
  onSwitch('keep', (isOn) => {
    calendar.meeting.capabilities = isOn ? ['DisableLocationSync'] : []
    // The pane starts over, so that it can ask for the meeting with its changed capabilities.
    openPane()
  })
  find('sign-in', HTMLElement).addEventListener('click', openPane)
}

function onSwitch(name: string, act: (isOn: boolean) => void): void {
  const box = find(name, HTMLInputElement)
  box.addEventListener('change', () => act(box.checked))
}
