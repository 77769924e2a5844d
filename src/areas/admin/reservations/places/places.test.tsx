import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import type { CalendarProvider } from '~instance/calendar-providers/calendar-provider'
import { mapZone } from '~instance/maps/layer'
import { floor } from '~instance/places/floor'
import { place } from '~instance/places/place'
import '~/kit/dialogs'
import '~/parts/locations/dialogs'
import { registerDialogs } from '~/platform/dialogs'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, routerService } from '~/platform/router/router'
import { toasts } from '~/platform/toasts'
import { closeDialogs } from '~/testing/close-dialogs'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, locations, maya, millYard, top } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '../dialogs'
// Loaded before the first test, whose time it would take.
import '../reservations-page'
import '../routes'
import './reservation-resources'

const ground = floor({ name: 'Ground floor', locationId: harbourHouse.id })
const quiet = mapZone({ name: 'Quiet', floorId: ground.id })
const almanac: CalendarProvider = {
  id: 'almanac',
  name: 'Almanac',
  passportId: 'account',
  syncType: 'Resource',
  status: 'Active',
  mappings: [],
  createdAt: '2026-01-01T00:00:00Z',
  updatedAt: '2026-01-01T00:00:00Z',
}
const inHouse = { locationId: harbourHouse.id, floorId: ground.id }
const desk = { type: 'Space', subType: 'Desk', capacity: 1 } as const
const camera = { type: 'Camera', name: 'Camera', metadata: { lens: 'wide' } }
const screenAt = { type: 'Screen', name: 'Screen', metadata: { inches: 65 } }
const places = [
  place({ name: 'Birch', ...inHouse, spots: [{ id: 'birch', zoneId: quiet.id }], facilities: [camera, screenAt] }),
  place({ name: 'Desk 1', ...inHouse, ...desk, facilities: [camera] }),
  place({ name: 'Desk 2', ...inHouse, ...desk }),
  place({ name: 'Elder', locationId: millYard.id, isExternal: true, provider: { id: almanac.id } }),
  place({ name: 'Loom', locationId: millYard.id, subType: 'PhoneBooth' }),
]
const [birch, deskOne, deskTwo, elder] = places.map(({ id }) => id)
const atTheTop = { ...maya, homeNetworkId: top.id }

let instance: Awaited<ReturnType<typeof startInstance>>
const start = async (as: typeof maya = atTheTop) => {
  const organisation = { locations, floors: [ground], mapZones: [quiet], places, calendarProviders: [almanac] }
  instance = await startInstance({ ...organisation, as })
}

beforeAll(() => {
  registerRoutes(definedRoutes)
  pretendDesk()
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(200)
})
beforeEach(() => start())
afterEach(async () => {
  toasts.clear()
  await closeDialogs()
})

async function open(parameters: Parameters<typeof routerService.navigate<'reservations.resources'>>[1] = {}) {
  await act(() => routerService.navigate('reservations.resources', parameters))
  drawScreens()
  return userEvent.setup()
}
const listed = () =>
  screen
    .queryAllByRole('row')
    .map((row) => places.find(({ name }) => within(row).queryByText(name))?.name)
    .filter(Boolean)
const expectListed = (...names: string[]) => waitFor(() => expect(listed()).toEqual(names))
const openMenuOf = async (user: ReturnType<typeof userEvent.setup>, name: RegExp) => {
  const node = await screen.findByRole('treeitem', { name })
  await user.click(within(node).getByRole('button', { name: /More/ }))
}

test('the list follows the sidebar, and what was looked for in one place says nothing about the next', async () => {
  const user = await open({ search: 'birch' })
  await expectListed('Birch')
  const choose = async (name: RegExp) => user.click(await screen.findByRole('treeitem', { name }))
  await choose(/^Mill Yard/)
  await expectListed('Elder', 'Loom')
  await choose(/Almanac/)
  await expectListed('Elder')
  await choose(/Kept here/)
  await expectListed('Birch', 'Desk 1', 'Desk 2', 'Loom')

  await user.click(screen.getByRole('button', { name: 'Open Harbour House' }))
  await choose(/^Ground floor/)
  await expectListed('Birch', 'Desk 1', 'Desk 2')
  expect(screen.queryByRole('button', { name: 'Floor' })).toBeNull()
  await user.click(screen.getByRole('button', { name: 'Open Ground floor' }))
  await choose(/^Quiet/)
  await expectListed('Birch')
  await choose(/All resources/)
  await expectListed('Birch', 'Desk 1', 'Desk 2', 'Elder', 'Loom')
})

test('a type offers its own kinds, and another one takes back the kind', async () => {
  const user = await open()
  const bar = await screen.findByRole('search', { name: 'Resources' })
  const filter = async (button: string, choice: string) => {
    await user.click(await within(bar).findByRole('button', { name: button }))
    await user.click(await screen.findByRole('menuitemradio', { name: choice }))
  }
  await filter('Subtype', 'Phone booth')
  await expectListed('Loom')
  await filter('Type', 'Space')
  await expectListed('Desk 1', 'Desk 2')
  await user.click(within(bar).getByRole('button', { name: 'Subtype' }))
  expect((await screen.findAllByRole('menuitemradio')).slice(1).map(({ textContent }) => textContent)).toEqual([
    'Desk',
    'Lounge',
    'Open table',
  ])
  await user.keyboard('{Escape}')
  await filter('Floor', 'On no floor')
  await waitFor(() => expect(listed()).toEqual([]))
})

test('the list says which places nobody can book', async () => {
  instance.data.places.change(birch ?? '', { status: 'Inactive' })
  instance.data.places.change(deskOne ?? '', { isReservable: false })
  await open()
  await screen.findByRole('row', { name: /Birch.*Closed/ })
  expect(screen.getByRole('row', { name: /Desk 1.*Can’t be booked/ })).toBeTruthy()
  expect(screen.getAllByText(/Closed|Can’t be booked/)).toHaveLength(2)
})

test('many places get a screen; a refused change keeps the dialog open, and nobody loses what they had', async () => {
  const user = await open()
  for (const name of ['Birch', 'Desk 1', 'Desk 2']) {
    await user.click(await screen.findByRole('checkbox', { name: `Select ${name}` }))
  }
  await user.click(within(screen.getByRole('toolbar')).getByRole('button', { name: 'Edit' }))
  const dialog = within(await screen.findByRole('dialog', { name: 'Edit 3 places' }))
  // Only one of them has it. Taken out and added again, it is for all.
  await user.click(dialog.getByRole('button', { name: 'Remove Screen' }))
  await user.type(dialog.getByRole('combobox', { name: /With/ }), 'Screen')
  await user.click(await screen.findByRole('option', { name: 'Screen' }))
  await user.type(dialog.getByRole('textbox', { name: 'Capacity' }), '2')

  // Somebody else is quicker with one of them.
  instance.data.places.change(deskTwo ?? '', { name: 'Desk by the window' })
  instance.network.troubles.push({ request: 'PATCH /api/v3/reservation/resources', effect: 'fails' })
  await user.click(dialog.getByRole('button', { name: 'Save' }))
  expect((await dialog.findByRole('alert')).textContent).toContain('Failed to update the resources')
  expect(dialog.getByRole('button', { name: 'Remove Screen' })).toBeTruthy()

  instance.network.troubles.length = 0
  await user.click(dialog.getByRole('button', { name: 'Save' }))
  await waitFor(() => expect(screen.queryByRole('toolbar')).toBeNull())
  const read = (id = '') => instance.data.places.get(id)
  expect(read(birch)).toMatchObject({ subType: 'MeetingRoom', capacity: 2, facilities: [camera, { type: 'Screen' }] })
  expect(read(deskOne)).toMatchObject({ subType: 'Desk', facilities: [camera, { type: 'Screen' }] })
  expect(read(deskTwo)).toMatchObject({ name: 'Desk by the window', facilities: [{ type: 'Screen' }] })
})

test('list, locations and providers each say when they don’t come, and try again', async () => {
  const { troubles } = instance.network
  troubles.push(
    { request: 'GET /api/v3/reservation/resources/manageable', effect: 'fails' },
    { request: 'GET /api/v3/reservation/providers', effect: 'fails' },
    { request: `GET /api/v3/networks/${top.id}`, effect: 'fails' },
  )
  const user = await open()
  await screen.findByText('Error loading your providers.')
  await waitFor(() => expect(screen.getAllByRole('button', { name: 'Try again' })).toHaveLength(3))
  troubles.length = 0
  for (const button of screen.getAllByRole('button', { name: 'Try again' })) await user.click(button)
  await expectListed('Birch', 'Desk 1', 'Desk 2', 'Elder', 'Loom')
  await screen.findByRole('treeitem', { name: /Almanac/ })
  await screen.findByRole('treeitem', { name: 'Harbour House' })
})

test('a deleted place leaves the list; one that the server keeps stays, and people hear of it', async () => {
  const user = await open()
  const remove = async (name: string) => {
    await user.click(await screen.findByRole('button', { name: `More for ${name}` }))
    await user.click(await screen.findByRole('menuitem', { name: 'Delete' }))
    await user.click(within(await screen.findByRole('dialog')).getByRole('button', { name: 'Delete' }))
  }
  await remove('Desk 1')
  await expectListed('Birch', 'Desk 2', 'Elder', 'Loom')
  instance.network.troubles.push({ request: 'DELETE /api/v3/reservation/resources', effect: 'fails' })
  await remove('Loom')
  await waitFor(() => expect(toasts.at(-1)?.message).toContain('Failed to delete the resource'))
  await expectListed('Birch', 'Desk 2', 'Elder', 'Loom')
})

test('a provider goes only after a yes; until then the page is alive', async () => {
  registerDialogs({
    reservationDeleteProviderModal: async () => ({
      default: ({ close, dismiss }) => (
        <>
          <button onClick={() => void dismiss('cancel')}>Keep it</button>
          <button onClick={() => close()}>Let it go</button>
        </>
      ),
    }),
  })
  const user = await open({ provider: almanac.id })
  const ask = async (answer: string) => {
    await openMenuOf(user, /Almanac/)
    await user.click(await screen.findByRole('menuitem', { name: 'Delete' }))
    const button = await screen.findByRole('button', { name: answer })
    expect(screen.queryByText(/Please wait/)).toBeNull()
    await user.click(button)
  }
  await ask('Keep it')
  expect(toasts).toHaveLength(0)
  instance.network.troubles.push({ request: 'DELETE /api/v3/reservation/providers', effect: 'fails' })
  await ask('Let it go')
  await waitFor(() => expect(toasts.at(-1)?.message).toContain('There was a problem deleting the provider'))
  instance.network.troubles.length = 0
  // No calendar goes while its rooms are here.
  instance.data.places.remove(elder ?? '')
  await ask('Let it go')
  await waitFor(() => expect(screen.queryByRole('treeitem', { name: /Almanac/ })).toBeNull())
  expect(screen.getByRole('treeitem', { name: 'All resources', selected: true })).toBeTruthy()
})

test('whoever administers one location finds only its places', async () => {
  await start(hannah)
  await open()
  await expectListed('Elder', 'Loom')
  expect(screen.queryByRole('treeitem', { name: /Harbour House/ })).toBeNull()
})
