import { screen, waitFor, within } from '@testing-library/react'
import { afterEach, beforeAll, expect, test } from 'vitest'
import { place } from '~instance/places/place'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, routerService } from '~/platform/router/router'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya } from '~/testing/people'
import { openBesideCalendar } from '~/testing/pretended-calendar'
import { drawScreens } from '~/testing/screens'
import type { HostMeeting } from '../meeting/host-messages'
import '../routes'
import '../dialogs'

const birch = place({
  name: 'Birch',
  locationId: harbourHouse.id,
  provider: { id: 'almanac', type: 'almanac' },
  providerCalendar: { calendarId: 'birch@rooms.example' },
})
const inBirch = { type: 'email', value: 'birch@rooms.example' }
const inAnHour = (hours: number) => new Date(Date.now() + hours * 3_600_000)
const attendees = [
  { name: 'Jonas Lindqvist', email: jonas.email, isOrganizer: true },
  { name: 'Maya Okafor', email: maya.email },
]

beforeAll(() => registerRoutes(definedRoutes))
afterEach(() => document.body.replaceChildren())

async function open(meeting: Partial<HostMeeting> = {}) {
  const instance = await startInstance({ people: [jonas, maya], locations, places: [birch], as: jonas })
  const schedule = { start: inAnHour(1), end: inAnHour(2) }
  const calendar = openBesideCalendar({ schedule, attendees, ...meeting })
  drawScreens()
  await routerService.navigate('plugins.calendar')
  return { ...instance, calendar }
}

test('the pane says when and where the meeting is, and how many come', async () => {
  await open({ resources: [inBirch] })
  const meeting = await screen.findByRole('region', { name: 'Your meeting' })
  await waitFor(() => expect(within(meeting).getByRole('button').textContent).toContain('BirchFree then'))
  expect(await screen.findByRole('button', { name: '2 in person' })).toBeTruthy()
})
