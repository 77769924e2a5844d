import { act, cleanup, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { channel } from '~instance/channels/channel'
import { device, deviceGroup } from '~instance/devices/device'
import { fromNow } from '~instance/core/times'
import { deviceService } from '~/data/devices/device-service'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, routerService } from '~/platform/router/router'
import { toasts } from '~/platform/toasts'
import { closeDialogs } from '~/testing/close-dialogs'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { drawScreens } from '~/testing/screens'
import { hannah, harbourHouse, locations, maya, millYard, ownAccount } from '~/testing/people'
import '~/kit/dialogs'
import '~/parts/locations/dialogs'
import '~/parts/playlists/dialogs'
import '~/parts/targets/dialogs'
import '../../channel-assignment/dialogs'
import '../dialogs'
import '../routes'

const lunch = channel({ name: 'Lunch', networkId: harbourHouse.id })
const weather = channel({ name: 'Weather', networkId: harbourHouse.id })
const doors = deviceGroup({ name: 'Doors', networkId: harbourHouse.id })
const gate = device({
  name: 'Gate',
  networkId: harbourHouse.id,
  groupId: doors.id,
  config: {
    channelConfiguration: { publishMode: 'Multiple', playbackMode: 'Autoplay' },
    softwareUpdatesConfiguration: {
      isAutomaticUpdatesEnabled: true,
      schedule: { updateType: 'Recurring', updateTime: 'Weekly' },
    },
  },
  properties: [
    { key: 'volume', value: '40' },
    { key: 'colour', value: 'warm' },
  ],
  diagnostics: {
    updateMethod: 'Cloud',
    lastStatusUpdateEntries: [
      { timestamp: fromNow({ days: -400 }), isSuccess: true },
      { timestamp: fromNow({ days: -1 }), isSuccess: false, errorMessage: 'Stopped at <b>00:41</b>' },
    ],
  },
})
const board = device({
  name: 'Menu board',
  networkId: harbourHouse.id,
  config: { channelConfiguration: { publishMode: 'Single', channelId: lunch.id } },
})
const locationsWithProperties = locations.map((one) =>
  one.id === harbourHouse.id ? { ...one, properties: [{ key: 'zone', value: 'north' }] } : one,
)

beforeAll(() => {
  registerRoutes(definedRoutes)
  pretendDesk()
  vi.spyOn(HTMLElement.prototype, 'offsetWidth', 'get').mockReturnValue(900)
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(400)
})
afterEach(async () => {
  toasts.clear()
  await closeDialogs()
})

async function show({ id }: { id: string }) {
  await act(() => routerService.navigate('devices.edit', { id }))
  drawScreens()
}

async function open({ id }: { id: string }, tab?: string) {
  const instance = await startInstance({
    devices: [gate, board],
    deviceGroups: [doors],
    channels: [lunch, weather],
    locations: locationsWithProperties,
    accounts: [{ ...ownAccount, features: { [PlatformEnums.Features.DevicesAppUpdateManagement.name]: true } }],
    people: [hannah],
    as: maya,
  })
  await featureService.refreshFeatures()
  await show({ id })
  const user = userEvent.setup()
  const tabs = await screen.findByRole('tab', { name: 'Overview' })
  if (tab) await user.click(screen.getByRole('tab', { name: tab }))
  else await user.click(tabs)
  return { ...instance, user, stored: () => instance.data.devices.get(id) }
}
const messages = () => [...toasts.values()].map(({ type }) => type)

test('a refused change of place, group or bandwidth is taken back, and people hear of it', async () => {
  const { user, network, stored } = await open(gate)
  const group = await screen.findByRole('button', { name: /^Group/ })
  const troubles = [{ request: `PUT /api/v3/devices/${gate.id}`, effect: 'fails' as const }]
  network.troubles = troubles
  await user.click(screen.getAllByRole('button', { name: 'Clear' }).at(-1)!)
  await waitFor(() => expect(messages()).toEqual(['error']))
  expect(group.textContent).toBe('Doors')

  await user.click(await screen.findByRole('button', { name: /Low-bandwidth mode/ }))
  await user.click(await screen.findByRole('option', { name: 'Enabled' }))
  await waitFor(() =>
    expect(screen.getByRole('button', { name: /Low-bandwidth mode/ }).textContent).toContain('Default (Disabled)'),
  )

  await user.click(screen.getByRole('button', { name: /^Location/ }))
  const chooseMillYard = async () => {
    const dialog = within(await screen.findByRole('dialog'))
    await user.click(await dialog.findByRole('treeitem', { name: 'Mill Yard' }))
    const apply = dialog.queryByRole('button', { name: /Apply|Choose|Select/ })
    if (apply) await user.click(apply)
  }
  await chooseMillYard()
  await waitFor(() => expect(screen.getByRole('button', { name: /^Location/ }).textContent).toBe('Harbour House'))
  expect(stored().networkId).toBe(harbourHouse.id)

  network.troubles = []
  await user.click(screen.getByRole('button', { name: /^Location/ }))
  await chooseMillYard()
  await waitFor(() => expect(stored().networkId).toBe(millYard.id))
  await waitFor(() => expect(screen.getByRole('button', { name: /^Location/ }).textContent).toBe('Mill Yard'))
})

test('only what somebody has changed is saved, so that weekly updates and a colleague’s changes stay', async () => {
  const { user, stored } = await open(gate, 'Configuration')
  expect((await screen.findByRole('button', { name: /How often/ })).textContent).toContain('Weekly')
  await deviceService.updateDeviceConfigBatch({
    targets: [{ id: gate.id, type: 'Device' }],
    operatingHoursConfiguration: {
      isEnabled: true,
      daypartings: [{ startTime: '08:00', endTime: '18:00', days: ['monday'] }],
    },
  })
  await user.click(screen.getByRole('switch', { name: /Finds its IP address/ }))
  const save = await screen.findByRole<HTMLButtonElement>('button', { name: 'Save' })
  expect(save.disabled).toBe(true)
  await user.type(screen.getByRole('textbox', { name: /IP address/ }), '10.0.0.7')
  await waitFor(() => expect(save.disabled).toBe(false))
  await user.click(save)
  await waitFor(() =>
    expect(stored().config).toMatchObject({
      networkConfiguration: { autoDetectIp: false, ipAddress: '10.0.0.7' },
      operatingHoursConfiguration: { isEnabled: true },
      softwareUpdatesConfiguration: { schedule: { updateTime: 'Weekly' } },
    }),
  )
})

test('properties are renamed, overridden and restored, and a refused name leaves one', async () => {
  const { user, network, stored } = await open(gate, 'Properties')
  const type = async (cell: string, text: string) => {
    await user.click(await screen.findByRole('button', { name: cell }))
    await user.keyboard(`${text}{Enter}`)
  }
  const keys = () => stored().properties.map(({ key }) => key)
  network.troubles = [{ request: 'PUT /api/v3/networks/devices', effect: 'fails' }]
  await type('Property: volume', 'loudness')
  await screen.findByRole('alert')
  network.troubles = []
  await user.keyboard('{Escape}')
  await type('Property: volume', 'Colour')
  expect((await screen.findByRole('alert')).textContent).toContain('duplicate property key')
  await user.keyboard('{Escape}')
  await type('Property: volume', 'Volume')
  await waitFor(() => expect(keys().toSorted()).toEqual(['Volume', 'colour']))

  await type('Value, zone: north', 'south')
  await waitFor(() => expect(stored().properties).toContainEqual({ key: 'zone', value: 'south' }))
  await screen.findByRole('button', { name: 'Property: zone' })
  const row = screen.getAllByRole('row').find(({ textContent }) => textContent?.includes('zone'))!
  await user.click(within(row).getByRole('button', { name: /More|Actions|Menu/i }))
  await user.click(await screen.findByRole('menuitem', { name: 'Take the inherited value' }))
  await screen.findByRole('button', { name: 'Value, zone: north' })

  await type('Property: Enter new property', 'rhythm')
  await type('Value: Enter new value', 'slow')
  await screen.findByRole('button', { name: 'Value, rhythm: slow' })
  await screen.findByRole('button', { name: 'Property: Enter new property' })
})

test('properties are copied to other displays, and to none nothing is said', async () => {
  const { user, data } = await open(gate, 'Properties')
  await screen.findByRole('button', { name: 'Property: volume' })
  const copy = async () => {
    const row = screen.getAllByRole('row').find(({ textContent }) => textContent?.includes('volume'))!
    await user.click(within(row).getByRole('button', { name: /More|Actions|Menu/i }))
    await user.click(await screen.findByRole('menuitem', { name: 'Copy to other displays' }))
    return within(await screen.findByRole('dialog'))
  }
  await user.click(await (await copy()).findByRole('button', { name: 'Apply' }))
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull())
  expect(messages()).toEqual([])

  const dialog = await copy()
  await user.click(await dialog.findByText('Menu board'))
  await user.click(dialog.getByRole('button', { name: 'Apply' }))
  await waitFor(() => expect(data.devices.get(board.id).properties).toMatchObject([{ key: 'volume', value: '40' }]))
  await waitFor(() => expect(messages()).toEqual(['success']))
})

test('the log has the latest first, and shows a display’s words as they are', async () => {
  const { user } = await open(gate, 'Log')
  const view = await screen.findByRole('button', { name: 'View log' })
  const rows = within(screen.getByRole('grid')).getAllByRole('row')
  expect(rows.findIndex(({ textContent }) => textContent?.includes('Error'))).toBeLessThan(
    rows.findIndex(({ textContent }) => textContent?.includes('Success')),
  )
  await user.click(view)
  expect((await screen.findByRole('dialog')).textContent).toContain('Stopped at <b>00:41</b>')
})

test('a display that has moved shows what holds in its new place, and what it has fetched there', async () => {
  const { user, data } = await open(gate, 'Log')
  await screen.findByRole('button', { name: 'View log' })
  await user.click(screen.getByRole('tab', { name: 'Properties' }))
  await screen.findByText('north')
  data.devices.change(gate.id, { diagnostics: { updateMethod: 'Cloud', lastStatusUpdateEntries: [] } })
  await act(() => deviceService.updateDevice({ id: gate.id, networkId: millYard.id }))
  await waitFor(() => expect(screen.queryByText('north')).toBeNull())
  screen.getByRole('button', { name: 'Value, volume: 40' })
  await user.click(screen.getByRole('tab', { name: 'Log' }))
  await screen.findByText('Nothing has been fetched yet')
})

test('whoever looks after a display changes its only channel', async () => {
  const { user, stored } = await open(board)
  await screen.findByText('Lunch')
  await user.click(screen.getByRole('button', { name: 'Change' }))
  const dialog = within(await screen.findByRole('dialog'))
  await user.click(await dialog.findByText('Weather'))
  await user.click(dialog.getByRole('button', { name: 'Choose channel' }))
  await screen.findByText('Weather')
  expect(stored().config.channelConfiguration).toMatchObject({ publishMode: 'Single', channelId: weather.id })
})

test('a display that somebody doesn’t look after leads back to the list', async () => {
  const { signInAs } = await open(gate)
  cleanup()
  await signInAs(hannah)
  await show(gate)
  await screen.findByText('This display isn’t among those that you look after')
})

test('what doesn’t load offers another try, and the rest of the page works', async () => {
  const { user, network } = await open(gate)
  network.troubles = [
    { request: `/devices/${gate.id}/diagnostics`, effect: 'fails' },
    { request: `/devices/${gate.id}/properties`, effect: 'fails' },
  ]
  for (const tab of ['Log', 'Properties']) {
    await user.click(screen.getByRole('tab', { name: tab }))
    const panel = within(await screen.findByRole('tabpanel', { name: tab }))
    const tryAgain = await panel.findByRole('button', { name: 'Try again' })
    const { troubles } = network
    network.troubles = []
    await user.click(tryAgain)
    await panel.findByText(tab === 'Log' ? 'View log' : 'volume')
    network.troubles = troubles
  }
})
