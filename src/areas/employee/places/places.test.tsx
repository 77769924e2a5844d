import { act, cleanup, screen, waitFor, waitForElementToBeRemoved } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeAll, beforeEach, expect, test } from 'vitest'
import { location } from '~instance/locations/location'
import { place } from '~instance/places/place'
import { booking } from '~instance/reservations/booking'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { reservationSettings } from '~/data/reservations/settings/reservation-settings'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import type { ServerReservationConfiguration } from '~/data/reservations/settings/reservation-configuration'
import { announceReturn } from '~/platform/browser/coming-back'
import { openDialogs } from '~/platform/dialogs'
import { featureService } from '~/platform/features/feature-service'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { userPreferencesService } from '~/platform/storage/user-preferences-service'
import { toInstant, toWallClock } from '~/platform/time/time-zone-helper'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, ownAccount, top } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '~/parts/reservations/dialogs'
import '../booking/dialogs'
import './routes'
import { createWorkspacesStore } from './workspaces/workspaces-store'

const jaipur = location({ name: 'Jaipur workshop', parentId: top.id, timeZone: 'Asia/Kolkata' })
const desk = place({ name: 'Desk 2.14', type: 'Space', subType: 'Desk', locationId: harbourHouse.id })
const alder = place({ name: 'Alder', locationId: harbourHouse.id })
const loom = place({ name: 'Loom', locationId: jaipur.id })

const tomorrow = toWallClock(Date.now()).add({ days: 1 }).set({ hour: 9, minute: 0, second: 0, millisecond: 0 })
const at = (days: number, hours = 1) => ({
  startAt: toInstant(tomorrow.add({ days })).toISOString(),
  endAt: toInstant(tomorrow.add({ days, hours })).toISOString(),
})
const lastWeek = booking({ resourceIds: [desk.id], attendeeIds: [jonas.id], ...at(-8) })

async function start({
  reservations,
  bookings = [],
}: { reservations?: ServerReservationConfiguration; bookings?: ReturnType<typeof booking>[] } = {}) {
  const { ModuleReservationPlacesTimeZone, ReservationNudge } = PlatformEnums.Features
  const features = { [ModuleReservationPlacesTimeZone.name]: true, [ReservationNudge.name]: true }
  const started = await startInstance({
    accounts: [{ ...ownAccount, features, reservations }],
    locations: [...locations, jaipur],
    places: [desk, alder, loom],
    bookings,
    as: jonas,
  })
  await featureService.refreshFeatures()
  await reservationSettings.refreshReservationConfiguration()
  // What was known of the instance before is no longer true.
  browseReservationUIService.fireEvent({ type: ConsoleEventEnums.Reservations.ReservationCreate, state: 'success' })
  drawScreens()
  return started
}

beforeAll(() => registerRoutes([{ name: 'browse', url: '/browse' }, ...definedRoutes]))
beforeEach(() => routerService.navigate('browse'))
afterEach(cleanup)

const onlyPasses = {
  resourceReservationConfiguration: { isBuildingReservationEnabled: true, isWorkspaceReservationEnabled: false },
}
const onlyPlaces = {
  resourceReservationConfiguration: { isBuildingReservationEnabled: false, isWorkspaceReservationEnabled: true },
}

test.each([
  ['passes', onlyPasses, 'browse.places.workspaces', 'browse.places.buildingpass'],
  ['places', onlyPlaces, 'browse.places.buildingpass', 'browse.places.workspaces'],
] as const)('where only %s can be booked, the other page leads on, also when that turns out later', async (...row) => {
  const [, reservations, from, to] = row
  const { data } = await start()
  await routerService.navigate(from)
  await screen.findByRole('tab', { name: 'Building pass' })
  data.accounts.change(ownAccount.id, { reservations })
  await reservationSettings.refreshReservationConfiguration()
  await waitFor(() => expect(router.globals.current.name).toBe(to))
  expect(screen.queryByRole('tab')).toBeNull()
})

test('building, start and length stay in the address, by the clocks of the building', async () => {
  await start()
  // In our evening, their clocks are a day ahead.
  const nine = toWallClock(Date.now(), 'Asia/Kolkata')
    .add({ days: 1 })
    .set({ hour: 9, minute: 0, second: 0, millisecond: 0 })
  const startAt = toInstant(nine, 'Asia/Kolkata').toISOString()
  await routerService.navigate('browse.places.workspaces', { buildingid: jaipur.id, start: startAt, duration: '120' })
  await screen.findByRole('button', { name: 'Jaipur workshop' })
  // In the evening, it is that day already in Kolkata.
  await screen.findByRole('button', { name: /(Tomorrow|Today), 9:00 AM · 2h/ })
  await waitFor(() => expect(window.location.hash).toContain(`duration=120`))
  expect(new URLSearchParams(window.location.hash.split('?')[1])).toEqual(
    new URLSearchParams({ buildingid: jaipur.id, start: startAt, duration: '120' }),
  )
  await userEvent.click(screen.getByRole('button', { name: 'List' }))
  await screen.findByRole('row', { name: 'Loom' })
  expect(screen.queryByText('Alder')).toBeNull()
})

test('colleagues are on show until somebody hides them, and again once they have taken that back', async () => {
  // So some devices remember people who have only looked for a room.
  userPreferencesService.setPreference('browse.reservations.workspaces.showColleagues', false)
  const isShownNextTime = () => createWorkspacesStore().page.filters.showAttendees
  await start()
  await routerService.navigate('browse.places.workspaces', { buildingid: harbourHouse.id })
  const user = userEvent.setup()
  await user.click(await screen.findByRole('button', { name: 'List' }))
  await user.click(await screen.findByRole('button', { name: /^Filters/ }))
  await user.click(await screen.findByRole('switch', { name: 'Show who has booked', checked: true }))
  await user.click(screen.getByRole('button', { name: 'Show' }))
  const hidden = await screen.findByRole('button', { name: 'Remove: Without colleagues' })
  expect(isShownNextTime()).toBe(false)
  await user.click(hidden)
  expect(isShownNextTime()).toBe(true)
})

test('a link to the building on show, but for another day, leads there', async () => {
  await start()
  const [first, second] = [at(0), at(1)].map(({ startAt }) => startAt)
  await routerService.navigate('browse.places.workspaces', { buildingid: harbourHouse.id, start: first })
  await screen.findByRole('button', { name: /^Tomorrow, 9:00 AM/ })
  await routerService.navigate('browse.places.workspaces', { buildingid: harbourHouse.id, start: second })
  await waitFor(() => expect(screen.queryByRole('button', { name: /^Tomorrow/ })).toBeNull())
  await screen.findByRole('button', { name: /9:00 AM · / })
})

test('a time that has passed while the page lay open makes way for the next one', async () => {
  await start()
  const { page, open, onFiltersChange, leavePast } = createWorkspacesStore()
  await open()
  const { startDate: next } = page.filters
  onFiltersChange({ startDate: tomorrow })
  leavePast()
  expect(page.filters.startDate).toBe(tomorrow)
  onFiltersChange({ startDate: tomorrow.subtract({ days: 2 }) })
  leavePast()
  expect(page.filters.startDate.compare(next)).toBeGreaterThanOrEqual(0)
})

test('on a bad line, a link keeps its building until that comes', async () => {
  const { network } = await start()
  network.troubles.push({ request: `GET /api/v3/reservation/resources/${jaipur.id}`, effect: 'fails' })
  await routerService.navigate('browse.places.workspaces', { buildingid: jaipur.id })
  await screen.findByRole('button', { name: 'Try again' })
  network.troubles.length = 0
  act(announceReturn)
  await screen.findByRole('button', { name: 'Jaipur workshop' })
})

test('a link to a place opens it, once', async () => {
  await start()
  await routerService.navigate('browse.places.workspaces', { resourceid: alder.id })
  await waitFor(() => expect(openDialogs).toHaveLength(1))
  expect(openDialogs[0]?.props.resolve).toMatchObject({ model: { sidebarType: 'workspace', item: { id: alder.id } } })
  expect(window.location.hash).not.toContain('resourceid')
  openDialogs[0]?.props.close(undefined as never)
})

test.each([
  ['is gone', 'none', ''],
  ['doesn’t load', alder.id, 'reservable'],
])('a link to a place that %s opens its drawer, which says so', async (_, resourceid, request) => {
  const { network } = await start()
  if (request) network.troubles.push({ request, effect: 'fails' })
  await routerService.navigate('browse.places.workspaces', { resourceid })
  await waitFor(() => expect(openDialogs).toHaveLength(1))
  expect(openDialogs[0]?.props.resolve).toMatchObject({ model: { sidebarType: 'workspace', item: { id: resourceid } } })
  openDialogs[0]?.props.close(undefined as never)
})

test('it offers the desk that somebody booked last, until they have booked something for tomorrow', async () => {
  await start({ bookings: [lastWeek] })
  await routerService.navigate('browse.places.workspaces')
  const offer = await screen.findByText('Coming tomorrow? Desk 2.14 is free.')
  await browseReservationUIService.createReservation({ resources: [{ id: alder.id }], ...at(0) })
  await waitForElementToBeRemoved(offer)
})

test('a search finds places, buildings and bookings, as far as they can be booked', async () => {
  const review = booking({ title: 'Alder review', resourceIds: [alder.id], attendeeIds: [jonas.id], ...at(1) })
  await start({ bookings: [review], reservations: onlyPasses })
  await routerService.navigate('browse.places.search', { keywords: 'alder' })
  await screen.findByText('Alder review')
  expect(screen.queryByText('Rooms and desks')).toBeNull()

  await routerService.navigate('browse.places.search', { keywords: 'zeppelin' })
  await screen.findByText('No place or reservation is called “zeppelin”')
  expect(screen.queryByText('Alder review')).toBeNull()
})

test('a kind of results that is slow or fails holds up no others, and comes below what people see', async () => {
  const review = booking({ title: 'Alder review', resourceIds: [alder.id], attendeeIds: [jonas.id], ...at(1) })
  const { network } = await start({ bookings: [review], reservations: onlyPlaces })
  network.troubles.push({ request: '/users/me/buildings', effect: 'fails' })
  const { fetch } = globalThis
  let release = () => {}
  const held = new Promise<void>((resolve) => (release = resolve))
  globalThis.fetch = async (input, init) => {
    if (String(input instanceof Request ? input.url : input).includes('/resources/reservable')) await held
    return fetch(input, init)
  }
  await routerService.navigate('browse.places.search', { keywords: 'alder' })
  await screen.findByText('Alder review')
  await screen.findByText('The list didn’t load')
  release()
  await screen.findByText('Alder')
  const kinds = screen.getAllByRole('heading', { level: 3 }).map(({ textContent }) => textContent)
  expect(kinds.at(-1)).toBe('Rooms and desks')
})

test('places of several buildings say in which they are', async () => {
  await start({ bookings: [lastWeek] })
  await routerService.navigate('browse.places.search', { keywords: 'loom' })
  await screen.findByText(/Jaipur workshop/)
  await routerService.navigate('browse.places.workspaces')
  const card = (await screen.findByText('Desk 2.14')).closest('article')
  expect(card?.textContent).toContain('Harbour House')
})
