import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { device } from '~instance/devices/device'
import { location } from '~instance/locations/location'
import { floor } from '~instance/places/floor'
import '~/kit/dialogs'
import '~/parts/locations/dialogs'
import { MapEnums } from '~/platform/enums/map-enums'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, routerService } from '~/platform/router/router'
import { userPreferencesService } from '~/platform/storage/user-preferences-service'
import { toasts } from '~/platform/toasts'
import { closeDialogs } from '~/testing/close-dialogs'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { hannah, maya } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import './dialogs'
import './routes'

const top = location({ name: 'Pellandry', type: 'Default' })
const coast = location({ name: 'Coast', type: 'Geo', parentId: top.id })
const ropewalk = location({ name: 'Ropewalk', type: 'Campus', parentId: coast.id })
const loft = location({ name: 'Sail loft', parentId: ropewalk.id })
const mill = location({ name: 'Mill Yard', parentId: top.id })
const attic = floor({ name: 'Attic', number: 2, locationId: mill.id })
const cellar = floor({ name: 'Cellar', number: -1, locationId: mill.id })
const sails = floor({ name: 'Sails', locationId: loft.id })
const screenInLoft = device({ name: 'Birch', networkId: loft.id })
const atTheTop = { ...maya, homeNetworkId: top.id }

let instance: Awaited<ReturnType<typeof startInstance>>
const start = async (as: typeof maya = atTheTop) => {
  const locations = [top, coast, ropewalk, loft, mill]
  instance = await startInstance({ locations, floors: [attic, cellar, sails], devices: [screenInLoft], as })
}

beforeAll(() => {
  registerRoutes(definedRoutes)
  pretendDesk()
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(200)
})
beforeEach(async () => {
  await start()
  userPreferencesService.setPreference('maps.location.gridView', false)
})
afterEach(async () => {
  toasts.clear()
  await closeDialogs()
})

async function open(networkid?: string) {
  await act(() => (networkid ? routerService.navigate('map.location', { networkid }) : routerService.navigate('map')))
  drawScreens()
  return userEvent.setup()
}
const names = [top, coast, ropewalk, loft, mill, attic, cellar].map(({ name }) => name)
const listed = () =>
  screen
    .queryAllByRole('row')
    .map((row) => names.find((name) => within(row).queryAllByText(name)[0]?.matches('bdi:first-child')))
    .filter(Boolean)
const expectListed = (...places: string[]) => waitFor(() => expect(listed()).toEqual(places))

test('opens on all locations, and a building lists its floors from the lowest up', async () => {
  const user = await open()
  await expectListed('Coast', 'Mill Yard', 'Ropewalk', 'Sail loft')
  await user.click(await screen.findByRole('treeitem', { name: 'Mill Yard' }))
  await expectListed('Cellar', 'Attic')
  expect(screen.getByRole('button', { name: 'Add floor' })).toBeTruthy()
})

test('whoever reloads the list of all buildings finds it again', async () => {
  await open('buildings')
  await expectListed('Mill Yard', 'Sail loft')
  expect(routerService.getParameter('networkid')).toBe('buildings')
})

test('a region goes with all below it, from the lowest up, and one location takes over what it held', async () => {
  const user = await open()
  await user.click(await screen.findByRole('checkbox', { name: /Coast/ }))
  await user.click(within(screen.getByRole('toolbar')).getByRole('button', { name: 'Delete' }))
  const dialog = within(await screen.findByRole('dialog', { name: 'Delete 3 locations?' }))
  expect(dialog.getByText('What lies below a location is deleted with it.')).toBeTruthy()
  expect(dialog.getAllByRole('listitem').map(({ textContent }) => textContent)).toEqual([
    'Coast',
    'Ropewalk',
    'Sail loft',
  ])
  // Floors lie in buildings only, so it takes another building.
  const button = dialog.getByRole<HTMLButtonElement>('button', { name: 'Delete' })
  expect(button.disabled).toBe(true)
  await user.click(await dialog.findByRole('button', { name: /Choose a location/ }))
  await user.click(await screen.findByRole('treeitem', { name: /Mill Yard/ }))
  await user.click(screen.getByRole('button', { name: 'Choose location' }))
  await user.click(button)
  await expectListed('Mill Yard')
  expect(instance.data.devices.get(screenInLoft.id).networkId).toBe(mill.id)
  expect(instance.data.floors.get(sails.id).locationId).toBe(mill.id)
  expect(instance.data.locations.all().map(({ name }) => name)).toEqual(['Pellandry', 'Mill Yard'])
})

test('a building without floors may leave what it holds to any location', async () => {
  instance.data.floors.remove(sails.id)
  const user = await open(ropewalk.id)
  await user.click(await screen.findByRole('checkbox', { name: /Sail loft/ }))
  await user.click(within(screen.getByRole('toolbar')).getByRole('button', { name: 'Delete' }))
  const dialog = within(await screen.findByRole('dialog', { name: 'Delete Sail loft?' }))
  await dialog.findByText('Ropewalk')
  await user.click(dialog.getByRole('button', { name: 'Delete' }))
  await waitFor(() => expect(instance.data.devices.get(screenInLoft.id).networkId).toBe(ropewalk.id))
})

test('what the server refuses to delete is named and stays ticked', async () => {
  const user = await open(coast.id)
  instance.network.troubles.push({ request: `DELETE /api/v3/networks/${ropewalk.id}`, effect: 'fails' })
  await user.click(await screen.findByRole('checkbox', { name: /Ropewalk/ }))
  await user.click(within(screen.getByRole('toolbar')).getByRole('button', { name: 'Delete' }))
  await user.click(
    within(await screen.findByRole('dialog', { name: /Delete/ })).getByRole('button', { name: 'Delete' }),
  )
  await waitFor(() => expect(toasts.map(({ message }) => message).join()).toContain('Ropewalk'))
  expect(screen.getByRole<HTMLInputElement>('checkbox', { name: /Ropewalk/ }).checked).toBe(true)
})

test('a campus moves only to where it can lie, never into itself, and the tree follows', async () => {
  const inland = instance.data.locations.add(location({ name: 'Inland', type: 'Geo', parentId: top.id }))
  const user = await open(coast.id)
  await user.click(await screen.findByRole('checkbox', { name: /Ropewalk/ }))
  await user.click(within(screen.getByRole('toolbar')).getByRole('button', { name: 'Move Location' }))
  const dialog = within(await screen.findByRole('dialog', { name: /Move/ }))
  await user.type(dialog.getByRole('searchbox'), 'l')
  await dialog.findByRole('treeitem', { name: /Inland/ })
  const closed = dialog.getAllByRole('treeitem').filter(({ ariaDisabled }) => ariaDisabled === 'true')
  expect(closed.map((row) => row.getAttribute('aria-label'))).toEqual([
    'Ropewalk, Coast',
    'Sail loft, Ropewalk',
    'Mill Yard, Pellandry',
  ])
  await user.click(dialog.getByRole('treeitem', { name: /Inland/ }))
  await user.click(dialog.getByRole('button', { name: 'Move here' }))
  await waitFor(() => expect(instance.data.locations.get(ropewalk.id).parentId).toBe(inland.id))
  await user.click(await screen.findByRole('button', { name: 'Open Inland' }))
  expect((await screen.findByRole('treeitem', { name: 'Ropewalk' })).getAttribute('aria-level')).toBe('3')
})

test('whoever administers one building finds nothing else, and edits its floors alone, whatever list a link was made in', async () => {
  const own = { ...hannah, rights: [`networks.${mill.id}.#`], homeNetworkId: mill.id }
  await start(own)
  await open()
  await expectListed('Cellar', 'Attic')
  expect(screen.getAllByRole('treeitem').map((row) => row.getAttribute('aria-label'))).toEqual(['Mill Yard'])

  const follow = (networkid: string, floorid: string) =>
    act(() => routerService.navigate('map.location.floor', { networkid, floorid }))
  for (const list of [loft.id, mill.id]) {
    await follow(list, sails.id)
    await waitFor(() => expect(routerService.getParameter('floorid')).toBe(''))
    await waitFor(() => expect(routerService.getParameter('networkid')).toBe(mill.id))
  }
  await follow(MapEnums.LocationTreeNode.AllLocations, attic.id)
  await userEvent.click(
    within(await screen.findByRole('main', { name: 'Attic' })).getByRole('button', { name: 'Back' }),
  )
  await expectListed('Cellar', 'Attic')
})

test('says when the locations don’t come, and tries again', async () => {
  instance.network.troubles.push({ request: `GET /api/v3/networks/${top.id}`, effect: 'fails' })
  const user = await open()
  const retry = await screen.findByRole('button', { name: 'Try again' })
  instance.network.troubles.length = 0
  await user.click(retry)
  await expectListed('Coast', 'Mill Yard', 'Ropewalk', 'Sail loft')
})
