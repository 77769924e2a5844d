import type {
  CalendarReports,
  HostMeeting,
  LocationEntry,
  PaneRequests,
  SentPlace,
} from '~/areas/calendar-plugin/meeting/host-messages'
import { integrationDetails } from '~/platform/hosts/integration-details'

interface PaneMessage {
  eventName: string
  promiseId?: string
  data?: unknown
}

/**
 * A calendar with the client in a pane beside this meeting. Call it after `startInstance`, which opens the page:
 *
 *     const calendar = openBesideCalendar({ resources: [{ type: 'email', value: 'birch@rooms.example' }] })
 *     calendar.report('OnScheduleChanged', { start, end })
 *
 * It answers each request after `delay` milliseconds, refuses those in `refusing`, and reports its changes after `lateness`.
 */
export function openBesideCalendar(given: Pick<HostMeeting, 'schedule'> & Partial<HostMeeting>) {
  const frame = document.body.appendChild(document.createElement('iframe'))
  const container = frame.contentWindow ?? window
  Object.assign(window, { opener: container })
  sessionStorage.setItem('containerOrigin', window.location.origin)
  integrationDetails.write({ sessionData: { type: 'outlookplugin', action: 'crossLaunchPluginPlaces' } })

  const calendar = {
    meeting: { resources: [], attendees: [], capabilities: [], ...given } as HostMeeting,
    /** All that the pane has said. */
    sent: [] as PaneMessage[],
    refusing: new Set<string>(),
    delay: 0,
    lateness: 5,

    report<Name extends keyof CalendarReports>(eventName: Name, data?: CalendarReports[Name]): void {
      say({ eventName, data })
    },
    /** What the pane has sent by this name. */
    heard: <Name extends string>(name: Name) =>
      calendar.sent.flatMap(({ eventName, data }) =>
        eventName === name ? [data as Name extends keyof PaneRequests ? PaneRequests[Name]['sent'] : unknown] : [],
      ),
  }

  function say(message: object): void {
    const data = structuredClone({ message: 'Plugin', ...message })
    window.dispatchEvent(new MessageEvent('message', { data, origin: window.location.origin, source: container }))
  }
  const reportLater = <Name extends keyof CalendarReports>(name: Name, data: CalendarReports[Name]) =>
    void setTimeout(() => calendar.report(name, data), calendar.lateness)

  function answer({ eventName, data }: PaneMessage): unknown {
    const { meeting } = calendar
    if (eventName === 'GetCurrentEvent') return meeting
    if (eventName === 'GetCommonId') return { commonId: (meeting.commonId ??= 'saved for the pane') }
    if (eventName === 'UpdateResources') {
      meeting.resources = (data as SentPlace[]).flatMap(asEntry)
      reportLater('OnResourcesChanged', meeting.resources)
    }
    if (eventName === 'RemoveAttendees') {
      const gone = (data as HostMeeting['attendees']).map(({ email }) => email)
      meeting.attendees = meeting.attendees.filter(({ email }) => !gone.includes(email))
      reportLater('OnAttendeesChanged', meeting.attendees)
    }
    return undefined
  }

  container.postMessage = (received: PaneMessage) => {
    const message = structuredClone(received)
    calendar.sent.push(message)
    const { promiseId, eventName } = message
    if (!promiseId) return
    setTimeout(() => {
      const hasError = calendar.refusing.has(eventName)
      say({ promiseId, eventName, hasError, data: hasError ? 'No' : answer(message) })
    }, calendar.delay)
  }
  return calendar
}

const asEntry = (place: SentPlace): LocationEntry | LocationEntry[] =>
  'location' in place ? (place.location ?? []) : { type: 'resourceId', value: place.id }
