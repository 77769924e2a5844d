import userEvent from '@testing-library/user-event'
import { afterEach } from 'vitest'
import type { Organisation } from '~instance/core/data'
import { launch } from '~instance/launches/launch'
import { place } from '~instance/places/place'
import type { HostMeeting } from '~/areas/calendar-plugin/meeting/host-messages'
import '~/kit/dialogs'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, routerService } from '~/platform/router/router'
import { userPreferencesService } from '~/platform/storage/user-preferences-service'
import '~/areas/calendar-plugin/dialogs'
import '~/areas/calendar-plugin/routes'
import { startInstance } from './instance'
import { harbourHouse, jonas, locations, maya, ownAccount } from './people'
import { openBesideCalendar } from './pretended-calendar'
import { drawScreens } from './screens'

export const birch = place({
  name: 'Birch',
  capacity: 2,
  locationId: harbourHouse.id,
  provider: { id: 'almanac', type: 'almanac' },
  providerCalendar: { calendarId: 'birch@rooms.example' },
})
/** As calendars name it. */
export const inBirch = { type: 'email', value: 'birch@rooms.example' }
export const invited = [
  { name: 'Jonas Lindqvist', email: jonas.email, isOrganizer: true },
  { name: 'Maya Okafor', email: maya.email },
]

interface Setting extends Organisation {
  meeting?: Partial<HostMeeting>
  /** What the organisation lets people book, where that isn't everything. */
  kinds?: object
  /** The calendar refuses requests of this name. */
  refuses?: string
  /** Just before the pane opens. */
  prepare?(surroundings: Pick<Awaited<ReturnType<typeof startInstance>>, 'network'>): void
}

/**
 * The whole pane beside a calendar in which Jonas writes a meeting with Maya, in an hour:
 *
 *     const { calendar, user } = await openPane({ meeting: { resources: [inBirch] } })
 */
export async function openPane({ meeting, kinds, refuses, prepare, ...organisation }: Setting = {}) {
  const instance = await startInstance({
    accounts: [kinds ? { ...ownAccount, reservations: { resourceReservationConfiguration: kinds } } : ownAccount],
    people: [jonas, maya],
    locations,
    places: [birch],
    launches: [launch('book-a-room', { type: 'outlookplugin', action: 'crossLaunchPluginPlaces' }, jonas.id)],
    ...organisation,
    as: jonas,
  })
  userPreferencesService.setPreference(skipGetStarted, true)
  const calendar = openBesideCalendar({
    schedule: { start: inHours(1), end: inHours(2) },
    attendees: invited,
    ...meeting,
  })
  if (refuses) calendar.refusing.add(refuses)
  prepare?.(instance)
  drawScreens()
  await routerService.navigate('plugins.calendar')
  return { ...instance, calendar, user: userEvent.setup() }
}

registerRoutes(definedRoutes)
afterEach(() => document.querySelector('iframe')?.remove())

const inHours = (hours: number) => new Date(Date.now() + hours * 3_600_000)
export const skipGetStarted = 'plugins.calendar.getstarted.skip'
