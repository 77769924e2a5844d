import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { inApp, onDisplays, rulesFor } from '~instance/broadcasts/broadcast'
import { broadcastConnector } from '~instance/broadcasts/connector'
import { broadcastGrant } from '~instance/broadcasts/grant'
import { broadcastSettings } from '~instance/broadcasts/rights'
import { device } from '~instance/devices/device'
import '~/kit/dialogs'
import { __env } from '~/platform/environment'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import type { StateName } from '~/platform/router/states'
import { toasts } from '~/platform/toasts'
import { closeDialogs } from '~/testing/close-dialogs'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations, maya, zainab } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '../dialogs'
import '../routes'

registerRoutes(definedRoutes)
beforeEach(() => {
  pretendDesk()
  __env.platformVersion = '99.0.0'
})
afterEach(async () => {
  toasts.clear()
  await closeDialogs()
})

const screens = [1, 2].map((number) => device({ name: `Lobby ${number}`, networkId: harbourHouse.id }))
const quay = {
  address: 'quay',
  status: 'Enabled' as const,
  deviceTargetConfiguration: onDisplays(rulesFor('DeviceId', ...screens.map(({ id }) => id))),
  userTargetConfiguration: inApp(rulesFor('NetworkId', harbourHouse.id)),
}
const storms = broadcastConnector({
  name: 'Storms',
  connectionType: 'Push',
  outputs: [quay],
  authentication: { type: 'Basic', userName: 'storms', password: 'high tide' },
})
const both = broadcastGrant({
  locationId: harbourHouse.id,
  permissions: ['CanTargetDevices'],
  targets: [jonas, zainab].map(({ id }) => ({ id, type: 'User' })),
})

async function open(state: StateName, as = maya) {
  const instance = await startInstance({
    as,
    people: [maya, jonas, zainab, hannah],
    locations,
    devices: screens,
    broadcastConnectors: [storms],
    broadcastGrants: [both],
  })
  await act(() => routerService.navigate(state))
  drawScreens()
  return instance
}
const press = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }))
const type = async (name: string | RegExp, text: string) => {
  const field = await screen.findByLabelText(name)
  await userEvent.clear(field)
  await userEvent.type(field, text)
}
const isOff = (name: string) => screen.getByRole<HTMLButtonElement>('button', { name }).disabled

test('alerts are fetched only from the web, once there is somebody whom they reach', async () => {
  const { data } = await open('broadcasts.settings.connectors')
  await press('Add connector')
  await userEvent.click(await screen.findByRole('menuitem', { name: /Pull/ }))
  await type(/Name/, 'Weather')
  await type(/Where we find/, 'file:///etc/passwd')
  await userEvent.click(screen.getByRole('tab', { name: 'Targets' }))
  await press('Add Target')
  await press('Apply')
  await userEvent.click(await screen.findByRole('radio', { name: /^All .*displays of Pellandry/ }))
  await press('Apply')
  await screen.findByRole('row', { name: /All other addresses/ })
  expect(isOff('Save')).toBe(true)
  await userEvent.click(screen.getByRole('tab', { name: 'Connector' }))
  await type(/Where we find/, 'weather.example/alerts')
  await press('Save')
  await screen.findByRole('row', { name: /Weather/ })
  expect(data.broadcastConnectors.all().find(({ name }) => name === 'Weather')).toMatchObject({
    url: 'https://weather.example/alerts',
    connectorType: 'Cap',
    interval: 120,
    outputs: [{ address: '', status: 'Enabled', userTargetConfiguration: null }],
  })
})

test('displays of an output go to “None”, and a colleague’s new name and the password stay', async () => {
  const { data } = await open('broadcasts.settings.connectors')
  await userEvent.click(await screen.findByRole('row', { name: /Storms/ }))
  await userEvent.click(await screen.findByRole('tab', { name: 'Targets' }))
  data.broadcastConnectors.change(storms.id, { name: 'Storms and tides' })
  await userEvent.click(await screen.findByRole('row', { name: /quay/ }))
  const displays = within(await screen.findByRole('region', { name: 'Displays' }))
  await userEvent.click(displays.getByRole('radio', { name: 'None' }))
  await press('Apply')
  await press('Save')
  await waitFor(() =>
    expect(data.broadcastConnectors.get(storms.id)).toMatchObject({
      name: 'Storms and tides',
      authentication: { userName: 'storms', password: 'high tide' },
      outputs: [{ address: 'quay', deviceTargetConfiguration: null }],
    }),
  )
  expect(data.broadcastConnectors.get(storms.id).outputs[0]?.userTargetConfiguration?.rules).toHaveLength(1)
})

test('a login without a user name stays when somebody renames its connector', async () => {
  const { data } = await open('broadcasts.settings.connectors')
  const authentication = { type: 'Basic' as const, password: 'low tide' }
  data.broadcastConnectors.change(storms.id, { authentication })
  await userEvent.click(await screen.findByRole('row', { name: /Storms/ }))
  await type(/User name/, 'x{Backspace}')
  await type(/^Name/, 'Tides')
  await press('Save')
  await screen.findByRole('row', { name: /Tides/ })
  expect(data.broadcastConnectors.get(storms.id).authentication).toEqual(authentication)
})

test('a connector that can’t be read has no form', async () => {
  const { network } = await open('broadcasts.settings.connectors')
  network.troubles = [{ request: `GET /api/v3/broadcastconnectors/${storms.id}`, effect: 'fails' }]
  await userEvent.click(await screen.findByRole('row', { name: /Storms/ }))
  await screen.findByRole('button', { name: 'Try again' })
  expect(screen.queryByRole('textbox', { name: /Name/ })).toBeNull()
  network.troubles = []
  await press('Try again')
  await screen.findByDisplayValue('Storms')
})

test('a grant for two names both before it is deleted, and publishers get what owners allow them', async () => {
  const { data } = await open('broadcasts.settings.permissions')
  const row = await screen.findByRole('row', { name: /Jonas Lindqvist and Zainab Sesay/ })
  await userEvent.click(within(row).getByRole('button', { name: /More|Act/ }))
  await userEvent.click(await screen.findByRole('menuitem', { name: 'Delete' }))
  await screen.findByText(/permissions for/)
  screen.getByText('Jonas Lindqvist and Zainab Sesay', { selector: 'b' })
  await press('Delete')
  await waitFor(() => expect(data.broadcastGrants.all()).toEqual([]))

  await act(() => routerService.navigate('broadcasts.settings.general'))
  await userEvent.click(await screen.findByRole('radio', { name: /^Send them to displays and people/ }))
  await press('Save')
  await waitFor(() => expect(broadcastSettings(data).publisherPermission).toBe('FullAccess'))
})

test('grants are read again for another location, be it people’s own', async () => {
  const { data } = await open('broadcasts.settings.permissions')
  const [own] = locations
  await screen.findByRole('row', { name: /Jonas Lindqvist and Zainab Sesay/ })
  const { locationId, permissions } = both
  data.broadcastGrants.add(broadcastGrant({ locationId, permissions, targets: [{ id: hannah.id, type: 'User' }] }))
  await act(() => routerService.changeParameters({ location: own?.id ?? null }))
  await screen.findByRole('row', { name: /Hannah Vogt/ })
})

test('who administers one location finds no settings, also by address', async () => {
  await open('broadcasts.settings.connectors', hannah)
  expect(router.globals.current.name).toBe('broadcasts.directory.list')
  expect(screen.queryByRole('link', { name: 'Settings' })).toBeNull()
})
