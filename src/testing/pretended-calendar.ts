import { createCalendar, type PaneMessage } from '~instance/hosts/calendar/calendar'
import type { HostMeeting, PaneRequests } from '~/areas/calendar-plugin/meeting/host-messages'
import { integrationDetails } from '~/platform/hosts/integration-details'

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

  function say(message: object): void {
    const data = structuredClone({ message: 'Plugin', ...message })
    window.dispatchEvent(new MessageEvent('message', { data, origin: window.location.origin, source: container }))
  }
  const save = async () => 'saved for the pane'
  const meeting: HostMeeting = { resources: [], attendees: [], capabilities: [], ...given }
  const calendar = Object.assign(createCalendar(meeting, { say, save }), {
    lateness: 5,
    /** All that the pane has said. */
    sent: [] as PaneMessage[],
    /** What the pane has sent by this name. */
    heard: <Name extends string>(name: Name) =>
      calendar.sent.flatMap(({ eventName, data }) =>
        eventName === name ? [data as Name extends keyof PaneRequests ? PaneRequests[Name]['sent'] : unknown] : [],
      ),
  })

  container.postMessage = (received: PaneMessage) => {
    const message = structuredClone(received)
    calendar.sent.push(message)
    if (message.promiseId) void calendar.answer(message)
  }
  return calendar
}
