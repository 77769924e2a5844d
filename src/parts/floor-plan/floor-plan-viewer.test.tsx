import { toCalendarDateTime, parseDateTime } from '@internationalized/date'
import { cleanup, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { floor } from '~instance/places/floor'
import { place } from '~instance/places/place'
import { booking } from '~instance/reservations/booking'
import { box } from '~instance/maps/shapes'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { reservationFiltersHelper } from '~/data/reservations/availability/reservation-filters-helper'
import type { WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import { announceReturn } from '~/platform/browser/coming-back'
import { toasts } from '~/platform/toasts'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, maya, top, zainab } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { ReservationFloorplanViewer } from './floor-plan-viewer'
import { createViewerStore } from './viewer-store'

const jaipur = { ...harbourHouse, timeZone: 'Asia/Kolkata' }
const drawn = (name: string, number: number) =>
  floor({
    name,
    number,
    locationId: jaipur.id,
    plans: [{ id: name, metadata: { floorPlanWidth: 400, floorPlanHeight: 300 } }],
  })
const [first, second] = [drawn('Floor 1', 1), drawn('Floor 2', 2)]
const desk = (name: string, floorId: string, left: number) =>
  place({
    name,
    floorId,
    type: 'Space',
    subType: 'Desk',
    capacity: 1,
    locationId: jaipur.id,
    spots: [{ id: `spot of ${name}`, geoJSON: box(left, 10, 60, 40) }],
  })
const [one, two, three] = [desk('1.01', first.id, 10), desk('1.02', first.id, 100), desk('2.01', second.id, 10)]

/** At ten in Jaipur, which isn't ten here. */
const ten = { startAt: '2026-03-24T04:30:00.000Z', endAt: '2026-03-24T05:30:00.000Z' }
const house = {
  locations: [top, jaipur],
  floors: [second, first],
  places: [one, two, three],
  people: [maya, jonas, zainab],
  bookings: [
    booking({ resourceIds: [two.id], attendeeIds: [maya.id], ...ten }),
    booking({ resourceIds: [three.id], attendeeIds: [zainab.id], ...ten }),
  ],
}
const filtersAt = (time: string, others: Partial<WorkspaceFilters> = {}): WorkspaceFilters => ({
  ...reservationFiltersHelper.getDefaultWorkspaceFilters(),
  location: { id: jaipur.id, name: jaipur.name },
  startDate: toCalendarDateTime(parseDateTime(`2026-03-24T${time}`)),
  timeZone: jaipur.timeZone,
  duration: 30,
  showAttendees: true,
  ...others,
})

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2026-03-23T09:40Z') })
  pretendDesk()
  // jsdom lays nothing out.
  vi.spyOn(Element.prototype, 'clientWidth', 'get').mockReturnValue(800)
  vi.spyOn(Element.prototype, 'clientHeight', 'get').mockReturnValue(600)
})
afterEach(() => {
  // Nobody has seen a plan before.
  announceReturn()
  vi.useRealTimers()
  vi.restoreAllMocks()
})

function readPlaces({ state }: ReturnType<typeof createViewerStore>) {
  return state.items.map(({ name, reservableStatus, avatars = [] }) =>
    [name, reservableStatus, ...avatars.map((person) => person.name)].join(' '),
  )
}

test('places stand as they do at that time by the clocks there, with who has booked them', async () => {
  await startInstance({ ...house, as: jonas })
  const viewer = createViewerStore()
  await viewer.load(filtersAt('10:00'))
  expect(readPlaces(viewer)).toEqual(['1.01 Available', `1.02 Unavailable Maya Okafor`])
  await viewer.load(filtersAt('11:00'))
  expect(readPlaces(viewer)).toEqual(['1.01 Available', '1.02 Available'])
  await viewer.load(filtersAt('10:00', { status: 'available' }))
  expect(readPlaces(viewer), 'only what is free').toEqual(['1.01 Available'])
})

test('records with gaps leave the others on the plan', async () => {
  const geometries = [null, { type: 'MultiPolygon', coordinates: [[[[0, 0]]]] }]
  const gaps = geometries.map((geometry, index) => ({
    ...desk(`Odd ${index}`, first.id, 200),
    spots: [{ id: `odd ${index}`, geoJSON: { type: 'Feature', geometry } as never }],
  }))
  await startInstance({ ...house, places: [...gaps, one, two], as: jonas })
  const viewer = createViewerStore()
  await viewer.load(filtersAt('11:00'))
  expect(readPlaces(viewer)).toEqual(['1.01 Available', '1.02 Available'])
  expect(viewer.state.isLoading).toBe(false)
})

test('of quick changes the last counts, and everybody who asked hears the end', async () => {
  await startInstance({ ...house, as: jonas })
  const viewer = createViewerStore()
  const loads = [viewer.load(filtersAt('10:00')), viewer.load(filtersAt('11:00'))]
  await loads[0]
  const late = viewer.load(filtersAt('10:00'))
  const [ground, upper] = viewer.state.floors
  if (!ground || !upper) throw new Error('No floors')
  const visits = [viewer.selectFloor(upper), viewer.selectFloor(ground), viewer.selectFloor(upper)]
  await Promise.all([...loads, ...visits, late])
  expect(viewer.state.selectedFloor?.name).toBe('Floor 2')
  expect(readPlaces(viewer)).toEqual([`2.01 Unavailable Zainab Sesay`])
  expect(viewer.state.isLoading).toBe(false)
})

function open(filters: Partial<WorkspaceFilters> = {}, onListOpen?: () => void) {
  drawWithTexts(
    <ReservationFloorplanViewer
      options={{ showLegend: true }}
      onApiReady={(viewer) => void viewer.load(filtersAt('10:00', filters)).catch(() => {})}
      onListOpen={onListOpen}
    />,
  )
}

test('a booking made elsewhere changes its place, and nothing else', async () => {
  await startInstance({ ...house, as: jonas })
  open()
  await screen.findByText('1 free')
  const before = document.querySelector(`[data-item="${two.id}"]`)
  await browseReservationUIService.createReservation({ resources: [{ id: one.id }], ...ten })
  await screen.findByText('2 taken')
  expect(document.querySelector(`[data-item="${two.id}"]`)).toBe(before)
})

test('whoever opens the plan again sees it at once, and then what others have booked', async () => {
  const { data } = await startInstance({ ...house, as: jonas })
  open()
  await screen.findByText('1 free')
  cleanup()
  data.bookings.add(booking({ resourceIds: [one.id], attendeeIds: [maya.id], ...ten }))
  open()
  expect(screen.getByText('1 free')).toBeDefined()
  await screen.findByText('2 taken')
})

test('of a plan that was seen before nothing stays under the name of another building', async () => {
  const { network } = await startInstance({ ...house, as: jonas })
  await createViewerStore().load(filtersAt('10:00'))
  const viewer = createViewerStore()
  const before = viewer.load(filtersAt('10:00'))
  expect(readPlaces(viewer)).toHaveLength(2)
  network.troubles.push({ request: 'GET /api/v3/reservation/resources', effect: 'fails' })
  const other = viewer.load(filtersAt('10:00', { location: { id: 'mill', name: 'Mill Yard' } }))
  await Promise.allSettled([before, other])
  expect(readPlaces(viewer)).toEqual([])
})

test('a floor without anything that fits says so, and leads to the list', async () => {
  const kitchen = place({ ...desk('Kitchen', first.id, 200), subType: 'Kitchen', capacity: 12, isReservable: false })
  await startInstance({ ...house, places: [...house.places, kitchen], as: jonas })
  const onListOpen = vi.fn()
  // Pages show on their plans what can't be booked, too.
  open({ minCapacity: 6, isReservable: 'true,false' }, onListOpen)
  await screen.findByText('Nothing like this on Floor 1')
  await userEvent.click(screen.getByRole('button', { name: 'Show the list' }))
  expect(onListOpen).toHaveBeenCalledOnce()
})

test('a colleague is found on another floor, and the plan goes there', async () => {
  await startInstance({ ...house, as: jonas })
  open()
  const user = userEvent.setup()
  await user.click(await screen.findByRole('button', { name: 'Find a place or a colleague' }))
  await user.keyboard('Zainab Sesay')
  await user.click(await screen.findByRole('option', { name: /Zainab Sesay/ }))
  await waitFor(() => expect(document.querySelector(`[data-item="${three.id}"]`)).not.toBeNull())
  screen.getByRole('application', { name: 'Plan: Floor 2' })
})

test('a place on another floor is found although colleagues can’t be searched', async () => {
  const { network } = await startInstance({ ...house, as: jonas })
  network.troubles.push({ request: 'GET /api/v3/reservation/users/events', effect: 'fails' })
  open()
  const user = userEvent.setup()
  await user.click(await screen.findByRole('button', { name: 'Find a place or a colleague' }))
  await user.keyboard('2.0')
  await screen.findByRole('option', { name: /2.01/ })
})

test('people hear that no plan shows what they have found, unless only a filter hides it', async () => {
  const unplanned = { ...desk('2.02', second.id, 100), spots: [] }
  await startInstance({ ...house, places: [...house.places, unplanned], as: jonas })
  open({ status: 'available' })
  const user = userEvent.setup()
  for (const name of ['Zainab Sesay', '2.02']) {
    await user.click(await screen.findByRole('button', { name: 'Find a place or a colleague' }))
    await user.keyboard(name)
    await user.click(await screen.findByRole('option', { name: new RegExp(name) }))
  }
  await waitFor(() => expect(toasts.map(({ message }) => message)).toEqual(['No plan shows 2.02']))
})

test.each([
  ['POST /api/v3/reservation/resources/reservable', 'Error getting available workspaces', 1],
  ['GET /api/v3/reservation/resources', 'The floors of this building didn’t load.', 0],
])('what has failed can be tried again, and the rest stays: %s', async (request, message, count) => {
  const { network } = await startInstance({ ...house, as: jonas })
  network.troubles.push({ request, effect: 'fails' })
  open()
  const trouble = await screen.findByText(message)
  expect(document.querySelectorAll(`[data-item="${one.id}"]`)).toHaveLength(count)
  network.troubles.length = 0
  await userEvent.click(within(trouble.parentElement ?? document.body).getByRole('button'))
  await screen.findByText('1 free')
  expect(screen.queryByText(message)).toBeNull()
})
