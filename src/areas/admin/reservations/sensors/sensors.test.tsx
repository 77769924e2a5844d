import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { place } from '~instance/places/place'
import { packDriver } from '~instance/sensors/driver-package'
import { sensorDevice, sensorDriver } from '~instance/sensors/sensor-device'
import '~/kit/dialogs'
import '~/parts/uploads/dialogs'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, routerService } from '~/platform/router/router'
import { toasts } from '~/platform/toasts'
import { closeDialogs } from '~/testing/close-dialogs'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { harbourHouse, locations, maya, top } from '~/testing/people'
import { openPort } from '~/testing/port'
import { drawScreens } from '~/testing/screens'
import '../dialogs'
// Loaded before the first test, whose time it would take.
import '../reservations-page'
import '../routes'
import '../settings/reservation-settings'
import './drivers/iot-sensors-manage-drivers'
import { actOnDriver } from './drivers/driver-actions'
import { getDriverMenu } from './drivers/iot-driver-card'
import './iot-sensors-manage-sensors'
import './reservation-iot-sensors'
import './reservation-iot-sensors-add-modal'
import './reservation-iot-sensors-edit-modal'

const den = place({ name: 'Den', locationId: harbourHouse.id })
const lapwing = sensorDriver({ name: 'Lapwing', readingTypes: ['temperature'] })
const kilnWatch = sensorDriver({ name: 'Kiln watch', isInstalled: false, needs: 'version 9' })
const inTheDen = sensorDevice({
  parentId: den.id,
  name: 'Old one',
  identifier: 'LP-0',
  driverId: lapwing.id,
  locationId: harbourHouse.id,
})

let instance: Awaited<ReturnType<typeof startInstance>>
const listen = openPort()
beforeAll(() => {
  registerRoutes(definedRoutes)
  pretendDesk()
})
beforeEach(async () => {
  toasts.clear()
  instance = await startInstance({
    locations,
    places: [den],
    sensorDrivers: [lapwing, kilnWatch],
    sensorDevices: [inTheDen],
    as: { ...maya, homeNetworkId: top.id },
  })
  await listen()
})
afterEach(closeDialogs)

test('a sensor is registered for a place, and another one taken out of its location', async () => {
  await act(() => routerService.navigate('reservations.settings.iot-sensors'))
  drawScreens()
  await userEvent.click(await screen.findByText('Old one'))
  const edited = within(await screen.findByRole('dialog'))
  // What is nowhere measures for no place, either.
  const [clearLocation] = edited.getAllByRole('button', { name: 'Clear' })
  if (clearLocation) await userEvent.click(clearLocation)
  await userEvent.click(edited.getByRole('button', { name: 'Save' }))
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull())
  await screen.findByText('Old one')

  await userEvent.click(screen.getByRole('button', { name: 'Register sensor' }))
  const dialog = within(await screen.findByRole('dialog'))
  await userEvent.type(dialog.getByRole('textbox', { name: /Name/ }), 'By the door')
  await userEvent.type(dialog.getByRole('textbox', { name: /Identifier/ }), 'LP-1')
  await userEvent.click(dialog.getByRole('combobox', { name: /Driver/ }))
  await userEvent.click(await screen.findByRole('option', { name: /Lapwing/ }))
  await userEvent.type(dialog.getByRole('combobox', { name: 'Place' }), 'Den')
  await userEvent.click(await screen.findByRole('option', { name: /Den/ }))
  await userEvent.click(dialog.getByRole('button', { name: 'Register' }))
  await screen.findByRole('row', { name: /By the door/ })

  const placeOf = (wanted: string) => {
    const sensor = instance.data.sensorDevices.all().find(({ identifier }) => identifier === wanted)
    return [sensor?.parentId ?? null, sensor?.locationId ?? null]
  }
  // It is where its place is.
  expect([placeOf('LP-0'), placeOf('LP-1')]).toEqual([
    [null, null],
    [den.id, harbourHouse.id],
  ])
})

test('drivers say why they can’t be installed or added', async () => {
  await act(() => routerService.navigate('reservations.settings.iot-sensors.drivers'))
  drawScreens()
  const card = within(await screen.findByRole('article', { name: 'Kiln watch' }))
  const isInstalled = card.getByRole<HTMLInputElement>('switch')
  await userEvent.click(isInstalled)
  await waitFor(() => expect(toasts.at(-1)?.message).toContain('version 9'))
  expect(isInstalled.checked).toBe(false)

  const add = async (content: Uint8Array<ArrayBuffer>) => {
    vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementationOnce(function choose(this: HTMLInputElement) {
      Object.defineProperty(this, 'files', { value: [new File([content], 'new.oviotdriver')] })
      this.dispatchEvent(new Event('change'))
    })
    await userEvent.click(screen.getByRole('button', { name: 'Add driver' }))
  }
  await add(packDriver({}, 'readme.txt'))
  await waitFor(() => expect(toasts.at(-1)?.message).toContain('no manifest.json'))
  await add(packDriver({ name: 'Rain gauge', readingTypes: ['rain'] }))
  await screen.findByRole('article', { name: 'Rain gauge' })
  expect(toasts.some(({ message }) => message.includes('manifest'))).toBe(false)
})

const shown = {
  id: 'one',
  name: 'One',
  isInstalled: true,
  isSystem: false,
  isReplaced: false,
  callbackUrl: 'https://a',
}
test('without drivers and sensors, both lists say how to begin', async () => {
  instance.data.sensorDevices.remove(inTheDen.id)
  for (const { id } of [lapwing, kilnWatch]) instance.data.sensorDrivers.remove(id)
  await act(() => routerService.navigate('reservations.settings.iot-sensors.sensors'))
  drawScreens()
  await screen.findByText('No sensors here yet')
  await act(() => routerService.navigate('reservations.settings.iot-sensors.drivers'))
  await screen.findByText('No drivers yet')
})

test.each([
  [{ requiresKey: true, key: 'k' }, 'copy-url copy-key copy-id export replace delete'],
  [{ requiresKey: true }, 'copy-url copy-id export replace delete'],
  [{ isInstalled: false, isSystem: true }, 'copy-id export replace'],
  [{ isSystem: true, isReplaced: true }, 'copy-url copy-id export replace revert'],
])('a driver with %j offers: %s', (details, entries) => {
  expect(
    getDriverMenu({ ...shown, ...details })
      .map(({ value }) => value)
      .join(' '),
  ).toBe(entries)
})

test('a driver’s package also comes from a host that gives it to no page', async () => {
  const links: string[] = []
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function open(this: HTMLAnchorElement) {
    links.push(this.href)
  })
  vi.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('Failed to fetch'))
  const driver = { ...shown, downloadUrl: 'https://packages.example/one' }
  await actOnDriver('export', driver, () => {})
  await actOnDriver('export', { ...driver, downloadUrl: '/package' }, () => {})
  expect([links, toasts.length]).toEqual([['https://packages.example/one'], 1])
})
