import { beforeEach, expect, test } from 'vitest'
import { device, deviceGroup } from '~instance/devices/device'
import { audience } from '~instance/people/audience'
import { userGroup } from '~instance/user-groups/user-group'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations, maya, millYard, top } from '~/testing/people'
import { type CountedTarget, countDisplays, countPeople } from './count-targets'

const { Account, Audience, Device, DeviceGroup, Network, User, UserGroup, UserLocation } = RAZEnums.ResourceType

const shelves = deviceGroup({ name: 'Shelves', networkId: millYard.id })
const displays = ['Clay', 'Glazes', 'Plaster'].map((name) =>
  device({
    name,
    networkId: millYard.id,
    groupId: shelves.id,
    config: { channelConfiguration: { publishMode: name === 'Glazes' ? 'Single' : 'Multiple' } },
  }),
)
const gate = device({ name: 'Gate', networkId: harbourHouse.id })
const potters = userGroup({ name: 'Potters', networkId: top.id })

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({
    locations,
    devices: [...displays, gate],
    deviceGroups: [shelves],
    userGroups: [potters],
    audiences: [audience({ id: 'cooks', name: 'Cooks' })],
    people: [{ ...hannah, groupIds: [potters.id] }, jonas],
    as: { ...maya, homeNetworkId: top.id },
  })
})

test.each<[string, typeof countDisplays, CountedTarget[], number]>([
  ['nothing', countDisplays, [], 0],
  ['a display that is there twice', countDisplays, [gate, gate].map(({ id }) => ({ id, type: Device })), 1],
  [
    'a group without the display that shows a single channel',
    countDisplays,
    [{ id: shelves.id, type: DeviceGroup }],
    2,
  ],
  [
    'a group and a display elsewhere',
    countDisplays,
    [
      { id: shelves.id, type: DeviceGroup },
      { id: gate.id, type: Device },
    ],
    3,
  ],
  ['a place without it', countDisplays, [{ id: millYard.id, type: Network }], 2],
  [
    'a group, its place and a display elsewhere',
    countDisplays,
    [
      { id: shelves.id, type: DeviceGroup },
      { id: millYard.id, type: Network },
      { id: gate.id, type: Device },
    ],
    3,
  ],
  [
    'a place and a display in it',
    countDisplays,
    [
      { id: harbourHouse.id, type: Network },
      { id: gate.id, type: Device },
    ],
    1,
  ],
  ['all displays', countDisplays, [{ id: -1, type: Device }], 3],
  ['a user group', countPeople, [{ id: potters.id, type: UserGroup }], 1],
  ['the people of a place', countPeople, [{ id: harbourHouse.id, type: UserLocation }], 1],
  [
    'an audience and somebody',
    countPeople,
    [
      { id: 'cooks', type: Audience },
      { id: jonas.id, type: User },
    ],
    1,
  ],
  ['everybody, by whatever name', countPeople, [{ id: maya.accountId ?? 'own', type: Account }], 3],
])('counts %s', async (_, count, targets, expected) => {
  expect(await count(targets)).toBe(expected)
})

test('a failed count isn’t 0', async () => {
  instance.network.isDown = true
  await expect(countPeople([{ id: potters.id, type: UserGroup }])).rejects.toBeDefined()
})
