import { expect, test } from 'vitest'
import { harbourHouse, locations, pellandry } from '~instance/locations/pellandry'
import { jonas } from '~instance/people/pellandry'
import { pellandry as organisation } from '~instance/pellandry'
import { startInstance } from '~/testing/instance'
import { networkMapper } from './network-mapper'
import { networkService } from './network-service'

test('reads a location alone, or with all below it', async () => {
  await startInstance({ locations, devices: organisation.devices, as: jonas })
  const house = await networkService.getNetwork(harbourHouse)
  expect(house).toMatchObject({ name: 'Harbour House', type: 'Building', parentId: pellandry, subNetworks: [] })
  expect(house.deviceCount).toBeGreaterThan(0)

  const { subNetworkCount, subNetworks, parent } = await networkService.getNetwork(pellandry, true)
  expect(parent).toBeNull()
  expect(subNetworks).toHaveLength(subNetworkCount)
  expect(subNetworks.map(({ id }) => id)).toContain(harbourHouse)
})

test('offers the locations of somebody’s own account as their place of work', async () => {
  await startInstance({ locations, as: jonas })
  const { items, size } = await networkService.getHomeLocationsMe({ keywords: 'house', limit: 10 })
  expect([items.map(({ name }) => name), size]).toEqual([['Harbour House'], 1])
})

test('takes the parent’s own id, skips empty children, and counts what isn’t said as nothing', () => {
  const parent = { id: 'B', name: 'North', type: 'Geo' }
  const sent = { id: 'A', name: 'Dock', parentId: 'old', parent, deviceCount: null, defaultLanguageKey: '' }
  const network = networkMapper.mapNetwork({ ...sent, networks: [{}, { id: 'C', name: 'Pier' }] })
  expect(network).toMatchObject({ parentId: 'B', deviceCount: 0, defaultLanguageKey: 'en' })
  expect(network.parent).toEqual({ id: 'B', name: 'North' })
  expect(network.subNetworks.map(({ id }) => id)).toEqual(['C'])
  expect(networkMapper.mapNetwork({})).toBeNull()
})
