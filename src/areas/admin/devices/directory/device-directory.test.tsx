import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { device, deviceGroup } from '~instance/devices/device'
import '~/kit/dialogs'
import '~/parts/locations/dialogs'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, routerService } from '~/platform/router/router'
import { toasts } from '~/platform/toasts'
import { closeDialogs } from '~/testing/close-dialogs'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { drawScreens } from '~/testing/screens'
import { hannah, harbourHouse, locations, maya, millYard, top } from '~/testing/people'
import '../dialogs'
import '../routes'

const doors = deviceGroup({ name: 'Doors', networkId: top.id })
const gates = deviceGroup({ name: 'Gates', networkId: top.id, parentId: doors.id })
const devices = [
  device({ name: 'Birch', networkId: harbourHouse.id, groupId: doors.id }),
  device({ name: 'Canteen', networkId: harbourHouse.id, status: 'Offline' }),
  device({ name: 'Mill gate', networkId: millYard.id, groupId: gates.id, status: 'LostCommunication' }),
  device({ name: 'Workshop', networkId: millYard.id, status: 'Failed' }),
  device({ name: 'Showroom', networkId: millYard.id, readOnly: true }),
]
const atTheTop = { ...maya, homeNetworkId: top.id }

beforeAll(() => {
  registerRoutes(definedRoutes)
  pretendDesk()
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(200)
})
afterEach(async () => {
  toasts.clear()
  await closeDialogs()
})

const start = (as: typeof maya = atTheTop) => startInstance({ devices, deviceGroups: [doors, gates], locations, as })

async function open(parameters: Parameters<typeof routerService.navigate<'devices.directory.devicelist'>>[1] = {}) {
  await act(() => routerService.navigate('devices.directory.devicelist', parameters))
  drawScreens()
  return userEvent.setup()
}
const displays = () =>
  screen
    .queryAllByRole('row')
    .map((row) => devices.find(({ name }) => row.textContent?.includes(name))?.name)
    .filter(Boolean)
const expectDisplays = (...names: string[]) => waitFor(() => expect(displays()).toEqual(names))

test('a list follows a group or a location, and what was looked for in one says nothing about the next', async () => {
  await start()
  const user = await open({ groupid: doors.id, search: 'birch' })
  await expectDisplays('Birch')
  await user.click(await screen.findByRole('treeitem', { name: 'Gates' }))
  await expectDisplays('Mill gate')
  expect(screen.getByRole<HTMLInputElement>('searchbox').value).toBe('')

  await user.click(await screen.findByRole('button', { name: 'All Locations' }))
  const panel = within(await screen.findByRole('dialog'))
  await user.click(await panel.findByRole('treeitem', { name: 'Mill Yard' }))
  await expectDisplays('Mill gate', 'Showroom', 'Workshop')
  expect(screen.getByRole('treeitem', { name: 'All displays', selected: true })).toBeTruthy()

  await user.click(screen.getByRole('button', { name: /Needs a look/ }))
  await expectDisplays('Mill gate', 'Workshop')
})

test('without its groups the list is there all the same, and a group that nobody knows stands for all', async () => {
  const { network } = await start()
  network.troubles.push({ request: `/networks/${top.id}/devicegroups`, effect: 'fails' })
  const user = await open({ groupid: '11111111-2222-3333-4444-555555555555' })
  const tryAgain = await screen.findByRole('button', { name: 'Try again' })
  network.troubles = []
  await user.click(tryAgain)
  await expectDisplays('Birch', 'Canteen', 'Mill gate', 'Showroom', 'Workshop')
  expect(screen.getByRole('button', { name: /Needs a look/ }).textContent).toContain('2')
})

test('displays are moved together; the one that is refused is named and stays ticked', async () => {
  const { data } = await start()
  const user = await open()
  await expectDisplays('Birch', 'Canteen', 'Mill gate', 'Showroom', 'Workshop')
  for (const name of ['Birch', 'Canteen', 'Showroom']) {
    await user.click(screen.getByRole('checkbox', { name: new RegExp(name) }))
  }
  // One that people may only read can't be ticked.
  const bar = await screen.findByRole('toolbar', { name: '2 selected' })
  const [, canteen] = devices
  data.devices.change(canteen?.id ?? '', { readOnly: true })

  await user.click(within(bar).getByRole('button', { name: 'Move' }))
  const dialog = within(await screen.findByRole('dialog'))
  await user.click(await dialog.findByRole('treeitem', { name: 'Mill Yard' }))
  await user.click(dialog.getByRole('button', { name: 'Choose location' }))
  await screen.findByRole('toolbar', { name: '1 selected' })
  expect(toasts.at(-1)?.message).toContain('<b>Canteen</b>')
  expect(data.devices.get(devices[0]?.id ?? '').networkId).toBe(millYard.id)
})

test('people are asked before they lose tags that they have typed for displays', async () => {
  const { data } = await start()
  const user = await open({ search: 'Birch' })
  await user.click(await screen.findByRole('checkbox', { name: /Birch/ }))
  await user.click(within(await screen.findByRole('toolbar')).getByRole('button', { name: 'Tags' }))
  await user.type(await screen.findByRole('combobox', { name: 'Tags' }), 'Lobby{Enter}')
  await user.click(screen.getByRole('button', { name: 'Cancel' }))
  await user.click(await screen.findByRole('button', { name: 'Continue editing' }))
  await user.click(await screen.findByRole('button', { name: 'Apply' }))
  await waitFor(() => expect(data.devices.get(devices[0]?.id ?? '').tags).toEqual(['Lobby']))
})

test('a server that answers “false” has changed nothing, and all displays stay ticked', async () => {
  await start()
  const ask = globalThis.fetch
  globalThis.fetch = (input, init) =>
    String(input).endsWith('/sync') ? Promise.resolve(Response.json({ result: false })) : ask(input, init)
  const user = await open()
  await expectDisplays('Birch', 'Canteen', 'Mill gate', 'Showroom', 'Workshop')
  for (const name of ['Birch', 'Canteen']) await user.click(screen.getByRole('checkbox', { name: new RegExp(name) }))
  await user.click(within(await screen.findByRole('toolbar')).getByRole('button', { name: 'More' }))
  await user.click(await screen.findByRole('menuitem', { name: 'Synchronize' }))
  await waitFor(() => expect(toasts.at(-1)?.type).toBe('error'))
  screen.getByRole('toolbar', { name: '2 selected' })
})

test('an administrator of one location finds only its displays', async () => {
  await start(hannah)
  await open()
  await expectDisplays('Mill gate', 'Showroom', 'Workshop')
})
