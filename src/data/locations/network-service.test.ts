import { expect, test } from 'vitest'
import type { Organisation } from '~instance/core/data'
import { device, deviceGroup } from '~instance/devices/device'
import { location } from '~instance/locations/location'
import type { ServerDevice } from '~/data/devices/device'
import { deviceMapper } from '~/data/devices/device-mapper'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations as houses, maya, millYard, top } from '~/testing/people'
import type { ServerNetwork } from './network'
import { networkMapper } from './network-mapper'
import { networkService } from './network-service'

const oldTown = location({ name: 'Old Town', parentId: top.id })
const porto = location({ name: 'Porto', parentId: top.id })
const locations = [...houses, oldTown, porto]
const cellar = location({ name: 'Cellar', parentId: millYard.id })
const gate = device({ name: 'Gate', networkId: millYard.id, tags: ['outdoors'], status: 'Failed' })
const press = device({
  name: 'Press',
  networkId: cellar.id,
  config: { channelConfiguration: { publishMode: 'Single' } },
})
const places: Organisation = { locations: [...locations, cellar], devices: [gate, press] }

const namesIn = ({ items }: { items: { name: string }[] }) => items.map(({ name }) => name).join()

test('a location comes alone, or with all below it', async () => {
  await startInstance({ ...places, as: jonas })
  const yard = await networkService.getNetwork(millYard.id)
  expect(yard).toMatchObject({
    name: 'Mill Yard',
    parentId: top.id,
    deviceCount: 1,
    subNetworkSingleChannelDeviceCount: 1,
  })
  expect(yard?.subNetworks).toEqual([])

  const tree = await networkService.getNetwork(top.id, true)
  expect(tree?.parent).toBeNull()
  expect(tree?.subNetworks.map(({ name }) => name)).toEqual(['Harbour House', 'Mill Yard', 'Old Town', 'Porto'])
  expect(tree?.subNetworks[1]?.subNetworks).toMatchObject([{ id: cellar.id, parent: { name: 'Mill Yard' } }])
})

test('the list nests, counts everything, and is flat for whoever searches', async () => {
  const { signInAs } = await startInstance({ ...places, people: [hannah], as: jonas })
  const all = await networkService.getNetworks({ maxResults: -1, sortBy: 'name' })
  expect([namesIn(all), all.size]).toEqual(['Pellandry', 6])
  expect(namesIn(await networkService.getNetworks({ keywords: 'ce' }))).toBe('Cellar')
  const topFilters = { parentids: top.id, traversesubnetworks: false }
  const below = await networkService.getNetworks({
    filters: Object.entries(topFilters).map(([key, value]) => ({ key, value })),
  })
  expect(below.size).toBe(4)
  expect(
    (await networkService.getSubnetworks(top.id, { limit: 0, filters: [{ key: 'flatten', value: true }] })).size,
  ).toBe(5)

  // For the administrator of a part the tree begins there.
  await signInAs(hannah)
  const hers = await networkService.getNetworks()
  expect([namesIn(hers), hers.size]).toEqual(['Mill Yard', 2])
  expect(hers.items[0]?.parent).toBeNull()
  expect([cellar.id, millYard.id, oldTown.id].map((id) => permissionHelper.isNetworkAdmin(id))).toEqual([
    true,
    true,
    false,
  ])
})

test('administrators add, rename and remove locations, and what one held goes to another', async () => {
  const { data } = await startInstance({ ...places, as: hannah })
  await expect(
    networkService.createNetwork({ name: 'Annex', type: 'Building', parentId: porto.id }),
  ).rejects.toMatchObject({
    error: { status: 403 },
  })
  const annex = await networkService.createNetwork({ name: 'Annex', type: 'Building', parentId: millYard.id })
  expect(annex.parent?.name).toBe('Mill Yard')
  expect(permissionHelper.isNetworkAdmin(annex.id)).toBe(true)
  await networkService.updateNetwork({ ...annex, name: 'Drying loft' })
  expect((await networkService.getNetwork(annex.id))?.name).toBe('Drying loft')

  await expect(networkService.deleteNetwork(cellar.id)).rejects.toMatchObject({ error: { status: 400 } })
  expect(await networkService.deleteNetwork(cellar.id, annex.id)).toBe(true)
  expect(data.devices.get(press.id).networkId).toBe(annex.id)
  expect(await networkService.deleteNetwork(annex.id, millYard.id)).toBe(true)
  expect(data.locations.find(annex.id)).toBeUndefined()
})

test('devices, their groups and locations stand in one directory', async () => {
  const gates = deviceGroup({ name: 'Gates', networkId: millYard.id })
  await startInstance({ ...places, deviceGroups: [gates], as: maya })
  const search = (filters: Record<string, string | boolean>, networkId?: string) =>
    networkService.getDeviceDirectories(
      { sortBy: 'name', filters: Object.entries(filters).map(([key, value]) => ({ key, value })) },
      networkId,
    )
  expect(namesIn(await search({}, millYard.id))).toBe('Cellar,Gate,Gates,Mill Yard')
  // Without a location it's the current one, whatever the filters say.
  const everywhere = { includesubnetworks: true, networkid: porto.id }
  expect(namesIn(await search({ ...everywhere, type: 'device', publishmode: 'multiple' }))).toBe('Gate')
  const { items } = await search({ includesourceobject: 'true', type: 'device,devicegroup' }, millYard.id)
  expect(items).toMatchObject([{ device: { status: 'Failed' } }, { deviceGroup: { id: gates.id } }])
})

test('says how the devices of a location are doing, with all below it', async () => {
  await startInstance({ ...places, as: maya })
  const filters = Object.entries({ networkid: top.id, isaggregated: true, isincludesubnetwork: true })
  const { items } = await networkService.getNetworkStatus({ filters: filters.map(([key, value]) => ({ key, value })) })
  expect(items).toMatchObject([
    { totalDevices: 2, statuses: { online: 1, offline: 0, lostCommunication: 0, failed: 1 } },
  ])
  expect((await networkService.getDeviceTags(millYard.id)).items).toEqual(['outdoors'])
})

test('what is settled for a location can be read, changed and taken back', async () => {
  await startInstance({ ...places, as: maya })
  await networkService.updateProperties(harbourHouse.id, [
    { key: 'channels.public.share', value: 'True' },
    { key: 'kiosk', value: 'no', disable: true },
  ])
  const { properties } = await networkService.getProperties(harbourHouse.id)
  expect(properties).toEqual({
    'channels.public.share': { value: 'True', enabled: true },
    kiosk: { value: 'no', enabled: false },
  })
  expect(await networkService.deleteProperty(harbourHouse.id, 'kiosk')).toBe(true)
  expect((await networkService.getProperties(harbourHouse.id)).size).toBe(1)
  expect(await networkService.getNetworkInteractiveChannel(harbourHouse.id)).toBeNull()
})

test('takes the parent’s own id, skips empty children, and counts what isn’t said as nothing', () => {
  const parent = { id: 'B', name: 'North', type: 'Geo' }
  const sent = { id: 'A', name: 'Dock', parentId: 'old', parent, deviceCount: null, defaultLanguageKey: '' }
  const network = networkMapper.mapNetwork({ ...sent, networks: [{}, { id: 'C', name: 'Pier' }] })
  expect(network).toMatchObject({ parentId: 'B', deviceCount: 0, defaultLanguageKey: 'en' })
  expect(network.parent).toEqual({ id: 'B', name: 'North' })
  expect(network.subNetworks.map(({ id }) => id)).toEqual(['C'])
})

test('a record without a name has an empty one, so that lists can sort and search', () => {
  const nameless: ServerNetwork & ServerDevice = JSON.parse('{"id":"1","name":null,"deviceType":null}')
  expect(networkMapper.mapNetwork(nameless).name).toBe('')
  expect(deviceMapper.mapDevice(nameless)).toMatchObject({ name: '', deviceType: '' })
  expect(deviceMapper.mapDevice({ ...nameless, type: 'android' })).toMatchObject({ deviceType: 'android' })
})

test('an entry of a kind that is newer than the client keeps its name', () => {
  expect(networkMapper.mapDeviceDirectory({ id: '1', name: 'Rack', type: 'Rack' })).toEqual({
    id: '1',
    name: 'Rack',
    type: 'Rack',
  })
})
