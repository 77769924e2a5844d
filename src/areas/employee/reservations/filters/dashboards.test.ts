import { expect, test, vi } from 'vitest'
import { concierge } from '~instance/concierges/concierge'
import { newRecord } from '~instance/core/table'
import { person } from '~instance/people/person'
import { place } from '~instance/places/place'
import type { SavedFilter } from '~instance/concierges/saved-filter'
import { type CalendarSource, createCalendarFilters } from '~/data/reservations/calendar/calendar-filters'
import type { FilterQuery } from '~/data/reservations/people/saved-filter'
import { openDialogs } from '~/platform/dialogs'
import { change } from '~/platform/records'
import { toasts } from '~/platform/toasts'
import '~/kit/dialogs'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya } from '~/testing/people'
import { dashboardsOf } from './dashboards'

const [alder, birch, cedar] = ['Alder', 'Birch', 'Cedar'].map((name) => place({ name, locationId: harbourHouse.id }))
const team = ['Ana', 'Bo', 'Cem'].map((firstName) => person({ firstName, lastName: 'Reis', managerId: jonas.id }))

const dashboard = (name: string, ...queries: FilterQuery[]): SavedFilter & { queries: FilterQuery[] } => ({
  ...newRecord(),
  personId: jonas.id,
  name,
  queries,
})
const rooms = dashboard('Rooms', { field: 'resourceIds', value: [cedar!.id, 'gone', alder!.id] })
const late = dashboard('Late', { field: 'checkpoints', value: [{ id: 'form', label: 'Form' }] })
const pair = dashboard('Pair', { field: 'peopleIds', value: [team[2]!.id, 'gone', team[0]!.id] })

const startOffice = () =>
  startInstance({
    locations,
    places: [alder!, birch!, cedar!],
    people: [maya, ...team],
    concierges: [concierge({ personId: jonas.id, locationId: harbourHouse.id })],
    conciergeFilters: [rooms, late],
    managerFilters: [pair],
    as: jonas,
  })

/** Somebody comes to the page. */
async function visit(source: CalendarSource) {
  const filters = createCalendarFilters(source)
  const dashboards = dashboardsOf(filters)
  const stops = [dashboards.follow(), dashboards.begin()]
  await vi.waitFor(() => expect(dashboards.state.isInitializing).toBe(false))
  const names = () => filters.resources.map(({ name }) => name.split(' ')[0]).join()
  return { filters, dashboards, names, leave: () => stops.forEach((stop) => stop()) }
}

const answer = async (reply: unknown) => {
  await vi.waitFor(() => expect(openDialogs).toHaveLength(1))
  openDialogs[0]!.props.close(reply as never)
}

test('a dashboard is back at the next visit, in its order; once deleted, people begin as the first time', async () => {
  await startOffice()
  const first = await visit('Concierge')
  expect([first.names(), first.filters.dashboard]).toEqual(['', null])
  await first.dashboards.onDashboardChange(late)
  expect(first.filters.checkpoints).toHaveLength(1)
  await first.dashboards.onDashboardChange(rooms)
  expect([first.names(), first.filters.checkpoints.length, first.dashboards.isDirty]).toEqual(['Cedar,Alder', 0, false])
  first.leave()

  const next = await visit('Concierge')
  expect([next.names(), next.filters.dashboard?.name]).toEqual(['Cedar,Alder', 'Rooms'])
  const deleting = next.dashboards.deleteDashboard()
  await answer(true)
  await deleting
  await vi.waitFor(() => expect(next.names()).toBe(''))
  next.leave()
  const last = await visit('Concierge')
  expect([last.names(), last.filters.dashboard]).toEqual(['', null])
  last.leave()
})

test('a new dashboard is remembered; a refused name doesn’t show, and a new name saves nothing else', async () => {
  const { network } = await startOffice()
  const { filters, dashboards, leave } = await visit('Concierge')
  await dashboards.onDashboardChange(rooms)
  const creating = dashboards.createDashboardFilter()
  await answer('Mine')
  await creating
  expect([filters.dashboard?.name, dashboards.isDirty]).toEqual(['Mine', false])

  change(filters, { status: 'Conflict' })
  const rename = async (name: string) => {
    const renaming = dashboards.renameDashboard()
    await answer(name)
    await renaming
  }
  network.troubles.push({ request: 'PATCH', effect: 'fails' })
  await rename('Refused')
  expect([filters.dashboard?.name, toasts.at(-1)?.message]).toEqual(['Mine', 'Error updating the dashboard filter'])
  network.troubles.length = 0
  await rename('Clashes')
  expect([filters.dashboard?.name, dashboards.isDirty]).toEqual(['Clashes', true])
  await dashboards.saveDashboard()
  expect(dashboards.isDirty).toBe(false)
  leave()

  const next = await visit('Concierge')
  expect([next.filters.dashboard?.name, next.filters.status, next.names()]).toEqual([
    'Clashes',
    'Conflict',
    'Cedar,Alder',
  ])
  next.leave()
})

test('a manager sees the whole team, or the people of a dashboard as long as it can be read', async () => {
  const { data } = await startOffice()
  const first = await visit('Manager')
  expect([first.names(), first.filters.peopleType]).toEqual(['Ana,Bo,Cem', 'all'])
  await first.dashboards.onDashboardChange(pair)
  expect([first.names(), first.filters.peopleType]).toEqual(['Cem,Ana', 'specific'])
  first.leave()
  data.managerFilters.remove(pair.id)
  const next = await visit('Manager')
  expect([next.names(), next.filters.dashboard]).toEqual(['Ana,Bo,Cem', null])
  next.leave()
})

test('what people have picked by hand is there at the next visit, until they sign out', async () => {
  const { network, signInAs } = await startOffice()
  const first = await visit('Concierge')
  await first.dashboards.onDashboardChange(rooms)
  change(first.filters, { status: 'Conflict', resources: first.filters.resources.slice(0, 1) })
  first.leave()

  network.troubles.push({ request: 'GET /api/v3/reservation/resources', effect: 'fails' })
  const next = await visit('Concierge')
  expect([next.names(), next.dashboards.state.hasFailed]).toEqual(['', true])
  network.troubles.length = 0
  await next.dashboards.tryAgain()
  expect([next.names(), next.filters.status, next.dashboards.isDirty]).toEqual(['Cedar', 'Conflict', true])
  next.leave()

  await signInAs(jonas)
  const last = await visit('Concierge')
  expect([last.names(), last.dashboards.isDirty]).toEqual(['Cedar,Alder', false])
  last.leave()
})
