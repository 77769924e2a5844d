import type {
  CalendarReports,
  HostMeeting,
  LocationEntry,
  PaneRequests,
  SentPlace,
} from '~/areas/calendar-plugin/meeting/host-messages'

/** What the pane says. With a `promiseId` it waits for an answer. */
export interface PaneMessage {
  eventName: string
  promiseId?: string
  data?: unknown
}

interface Options {
  /** Brings a message to the pane. */
  say(message: object): void
  /** Keeps a draft, and answers with its id. */
  save(): Promise<string>
  /** The pane has changed the meeting. */
  onChange?(places: SentPlace[]): void
}

export type Calendar = ReturnType<typeof createCalendar>

/** A calendar with the pane beside an open meeting: its side of their talk. */
export function createCalendar(meeting: HostMeeting, { say, save, onChange }: Options) {
  const calendar = {
    meeting,
    /** The names of requests that it turns down. */
    refusing: new Set<string>(),
    /** Milliseconds until it answers, and until it reports what has changed, here or in the pane. */
    delay: 0,
    lateness: 500,

    report<Name extends keyof CalendarReports>(eventName: Name, data?: CalendarReports[Name]): void {
      say({ eventName, data })
    },

    /** Somebody changes the meeting. */
    change(changes: Partial<HostMeeting>): void {
      Object.assign(calendar.meeting, changes)
      const { schedule, resources, attendees } = structuredClone(changes)
      setTimeout(() => {
        if (schedule) calendar.report('OnScheduleChanged', schedule)
        if (resources) calendar.report('OnResourcesChanged', resources)
        if (attendees) calendar.report('OnAttendeesChanged', attendees)
      }, calendar.lateness)
    },

    /** Answers what the pane asks for. */
    async answer({ eventName, promiseId, data }: PaneMessage): Promise<void> {
      await new Promise((resolve) => setTimeout(resolve, calendar.delay))
      const refusal = { promiseId, eventName, hasError: true, data: 'No' }
      if (calendar.refusing.has(eventName)) say(refusal)
      else
        await act(eventName, data).then(
          (answer) => say({ promiseId, eventName, hasError: false, data: answer }),
          () => say(refusal),
        )
    },
  }

  async function act(eventName: string, data: unknown): Promise<unknown> {
    const { resources, attendees } = calendar.meeting
    if (eventName === 'GetCurrentEvent') return calendar.meeting
    if (eventName === 'GetCommonId') return { commonId: (calendar.meeting.commonId ??= await save()) }
    if (eventName === 'UpdateResources') {
      const sent = data as PaneRequests['UpdateResources']['sent']
      calendar.change({ resources: [...sent.flatMap(asEntry), ...resources.filter(({ type }) => type === 'name')] })
      onChange?.(sent)
    }
    if (eventName === 'RemoveAttendees') {
      const gone = (data as PaneRequests['RemoveAttendees']['sent']).map(({ email }) => email)
      calendar.change({ attendees: attendees.filter(({ email }) => !gone.includes(email)) })
      onChange?.([])
    }
    return undefined
  }

  return calendar
}

/** Rooms are invited by the addresses of their calendars. Buildings have none. */
function asEntry(place: SentPlace): LocationEntry | LocationEntry[] {
  if (isForeign(place)) return place.location ?? []
  if (!('providerCalendar' in place || 'providerResource' in place)) return { type: 'resourceId', value: place.id }
  const address = place.providerCalendar?.calendarId ?? place.providerResource?.resourceEmailAddress
  return address ? { type: 'email', value: address } : { type: 'resourceId', value: place.id }
}

/** Places of ours may have a location too: where they are, in words. */
const isForeign = (place: SentPlace): place is Extract<SentPlace, { id: 'external' }> => place.id === 'external'
