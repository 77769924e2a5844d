import { beforeEach, expect, test } from 'vitest'
import { location } from '~instance/locations/location'
import { floor } from '~instance/places/floor'
import { networkService } from '~/data/locations/network-service'
import { startInstance } from '~/testing/instance'
import { hannah, maya } from '~/testing/people'
import { readLocation, saveLocation } from './edited-location'

const top = location({ name: 'Pellandry', type: 'Default' })
const coast = location({ name: 'Coast', type: 'Geo', parentId: top.id })
const ropewalk = location({ name: 'Ropewalk', type: 'Campus', parentId: coast.id })
const loft = location({ name: 'Sail loft', parentId: ropewalk.id })
const mill = location({ name: 'Mill Yard', parentId: top.id })
const shed = location({ name: 'Shed', parentId: top.id })
const region = location({ name: 'Empty region', type: 'Geo', parentId: top.id })

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  const floors = [floor({ name: 'Attic', locationId: mill.id })]
  instance = await startInstance({ locations: [top, coast, ropewalk, loft, mill, shed, region], floors, as: maya })
})

test.each([
  [coast, 'Default Geo'],
  [ropewalk, 'Default Geo Campus'],
  [region, 'Default Geo Campus Building'],
  [loft, 'Building'],
  [mill, 'Building'],
  [shed, 'Default Geo Campus Building'],
])('what lies in and around $name says what it can become', async ({ id }, types) => {
  expect((await readLocation(id)).types.join(' ')).toBe(types)
})

test('saves what was changed, and keeps what somebody else has changed meanwhile', async () => {
  const { location: before } = await readLocation(shed.id)
  const theirs = await networkService.getNetwork(shed.id)
  if (!theirs) throw new Error('There is no shed.')
  await networkService.updateNetwork({ ...theirs, name: 'Boat shed', configuration: { other: 1 } })
  const rule = { configuration: 'Explicit' as const, targets: [] }
  await saveLocation(shed.id, { before, after: { ...before, parent: coast, restrictHomeNetworkAssignment: rule } })
  expect(instance.data.locations.get(shed.id)).toMatchObject({
    name: 'Boat shed',
    parentId: coast.id,
    configuration: { other: 1, restrictHomeNetworkAssignment: { value: rule } },
  })
})

test('stays where it is when people can’t see the location above it', async () => {
  await instance.signInAs(instance.data.people.add({ ...hannah, rights: [`networks.${mill.id}.#`] }))
  const { location: before } = await readLocation(mill.id)
  await saveLocation(mill.id, { before, after: { ...before, name: 'The mill' } })
  expect(instance.data.locations.get(mill.id)).toMatchObject({ name: 'The mill', parentId: top.id })
})
