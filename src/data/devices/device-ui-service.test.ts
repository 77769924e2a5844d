import { expect, test } from 'vitest'
import { device, deviceGroup } from '~instance/devices/device'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations, maya, millYard, zainab } from '~/testing/people'
import { networkService } from '../locations/network-service'
import type { DeviceGroup } from './device'
import { deviceService } from './device-service'
import { type DeviceEvent } from './device-events'
import { deviceUIService } from './device-ui-service'

test('groups lie in each other, and one whose group is elsewhere is only found by its id', async () => {
  const gates = deviceGroup({ name: 'Gates', networkId: millYard.id })
  const north = deviceGroup({ name: 'North', networkId: millYard.id, parentId: gates.id })
  const doors = deviceGroup({ name: 'Doors', networkId: harbourHouse.id })
  const stray = deviceGroup({ name: 'Stray', networkId: millYard.id, parentId: doors.id })
  await startInstance({ locations, deviceGroups: [north, gates, doors, stray], as: maya })
  const { deviceGroups, nodeLookup } = await deviceUIService.getDeviceGroupTree(millYard.id)
  const write = (groups: DeviceGroup[]): string =>
    groups.map((group) => `${group.name}(${write(group.deviceGroups)})`).join()
  expect(write(deviceGroups)).toBe('Gates(North())')
  expect(Object.values(nodeLookup).map(({ name }) => name)).toEqual(['North', 'Gates', 'Stray'])
})

test('administrators see and change the displays of their locations, publishers see all, and others none', async () => {
  const gate = device({ name: 'Gate', networkId: millYard.id })
  const shown = device({ name: 'Only shown', networkId: millYard.id, readOnly: true })
  const lobby = device({ name: 'Lobby', networkId: harbourHouse.id })
  const { signInAs } = await startInstance({
    locations,
    people: [jonas, zainab],
    devices: [gate, shown, lobby],
    as: hannah,
  })
  const names = async () => (await networkService.getDevices({ sortBy: 'name' })).items.map(({ name }) => name).join()
  const heard: DeviceEvent[] = []
  const stop = deviceUIService.subscribe((event) => heard.push(event))

  expect(await names()).toBe('Gate,Only shown')
  const deviceIds = [gate.id, shown.id, lobby.id]
  const { result } = await deviceService.updateBatchDeviceTags({ deviceIds, addedTags: ['New'], removedTags: [] })
  expect(result).toMatchObject([{ id: shown.id }, { id: lobby.id }])
  expect((await deviceService.getDevice(gate.id))?.tags).toEqual(['New'])
  expect(heard).toMatchObject([{ type: 'Devices.DeviceUpdate', item: { ids: deviceIds } }])
  stop()

  await signInAs(zainab)
  expect(await names()).toBe('Gate,Lobby,Only shown')
  await expect(deviceService.resetDevice(gate.id)).rejects.toMatchObject({ error: { status: 403 } })
  await signInAs(jonas)
  await expect(names()).rejects.toMatchObject({ error: { status: 403 } })
})
