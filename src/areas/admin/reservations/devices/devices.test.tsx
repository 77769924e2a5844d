import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeAll, beforeEach, expect, test } from 'vitest'
import { newRecord } from '~instance/core/table'
import { place } from '~instance/places/place'
import '~instance/player/devices.service'
import '~/kit/dialogs'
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
import '../settings/reservation-settings'
import './reservation-iot-devices'
import './reservation-iot-devices-modal'

const loom = place({ name: 'Loom', locationId: millYard.id })
const den = place({ name: 'Den', locationId: harbourHouse.id })
const policy = {
  ...newRecord(),
  type: 'Synaptics',
  networkId: millYard.id,
  channelPublishMode: 'Multiple' as const,
  deviceGroupId: null,
  deviceTags: [],
  madeBy: maya.id,
}
const fan = { label: 'Fan', providerReference: 'fan' }
const lamp = {
  ...newRecord(),
  providerDeviceId: 'den-fan',
  providerType: 'fennel',
  policyLocationId: harbourHouse.id,
  resourceId: den.id,
  selectedFeatures: [fan],
}
const organisation = { locations, places: [loom, den], registrationPolicies: [policy], iotDevices: [lamp] }

beforeAll(() => {
  registerRoutes(definedRoutes)
  pretendDesk()
})
beforeEach(() => toasts.clear())
afterEach(closeDialogs)

const link = {
  providerdeviceid: 'camera-1',
  registrationcode: 'once',
  policyid: policy.id,
  locationid: `{${millYard.id.toUpperCase()}}`,
  devicetype: 'camera',
  providertype: 'vision',
}
const openList = async () => {
  await act(() => routerService.navigate('reservations.settings.iot-devices'))
  drawScreens()
}
/** As a browser does it when somebody opens a link to the page that they are on. */
const follow = (parameters: Record<string, string>) =>
  act(() => {
    window.history.pushState(null, '', `#!/reservations/settings/iot-devices?${new URLSearchParams(parameters)}`)
    window.dispatchEvent(new PopStateEvent('popstate'))
  })

test('a device is registered by the link of its maker, and says what is wrong with others', async () => {
  const { data } = await startInstance({ ...organisation, as: hannah })
  await openList()
  await screen.findByRole('search')

  const { devicetype: _, ...incomplete } = link
  follow(incomplete)
  expect(toasts.at(-1)?.message).toContain('devicetype')
  follow({ ...link, locationid: harbourHouse.id })
  expect(toasts.map(({ message }) => message)).toEqual([expect.stringContaining('don’t administer')])

  follow(link)
  const dialog = await screen.findByRole('dialog', { name: 'Register IoT Device' })
  expect([toasts.length, window.location.href]).toEqual([0, expect.not.stringContaining('once')])
  await userEvent.type(within(dialog).getByRole('combobox', { name: /Resource/ }), 'Loom')
  await userEvent.click(await screen.findByRole('option', { name: /Loom/ }))
  await userEvent.click(within(dialog).getByRole('button', { name: 'Register' }))
  await screen.findByRole('row', { name: /camera-1/ })
  expect(data.iotDevices.all()).toContainEqual(
    expect.objectContaining({ providerDeviceId: 'camera-1', resourceId: loom.id }),
  )
})

test('what a device can do stays while nobody knows what its maker offers', async () => {
  const { data, network } = await startInstance({ ...organisation, as: { ...maya, homeNetworkId: top.id } })
  network.troubles = [{ request: 'GET /api/v3/reservationiot/devices/features', effect: 'fails' }]
  await openList()
  await userEvent.click(await screen.findByText('den-fan'))
  const dialog = within(await screen.findByRole('dialog', { name: 'Edit IoT Device' }))
  await dialog.findByRole('button', { name: 'Try again' })
  await userEvent.click(dialog.getByRole('button', { name: 'Clear' }))
  await userEvent.click(dialog.getByRole('button', { name: 'Save' }))
  await screen.findByText('No Resource Assigned')
  expect(data.iotDevices.get(lamp.id).selectedFeatures).toEqual([fan])

  network.troubles = []
  await userEvent.click(screen.getByText('den-fan'))
  const again = within(await screen.findByRole('dialog', { name: 'Edit IoT Device' }))
  await userEvent.click(await again.findByRole('checkbox', { name: 'Light' }))
  expect(again.getByRole<HTMLInputElement>('checkbox', { name: 'Fan' }).checked).toBe(true)
  await userEvent.click(again.getByRole('button', { name: 'Save' }))
  await waitFor(() =>
    expect(data.iotDevices.get(lamp.id).selectedFeatures).toEqual([
      fan,
      { label: 'Light', providerReference: 'light' },
    ]),
  )
})
