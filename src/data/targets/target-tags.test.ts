import { expect, it, test } from 'vitest'
import { device } from '~instance/devices/device'
import { location } from '~instance/locations/location'
import { audience } from '~instance/people/audience'
import { person } from '~instance/people/person'
import { userGroup } from '~instance/user-groups/user-group'
import { startInstance } from '~/testing/instance'
import { findDeviceTags } from './device-tags'
import type { TargetTag } from './target'
import { targetTag } from './target-tag'
import { type UserTagsOptions, findUserTags } from './user-tags'

const top = location({ name: 'Pellandry', type: 'Default' })
const mill = location({ name: 'Mill Yard', parentId: top.id })
const maya = person({ firstName: 'Maya', lastName: 'Okafor', homeNetworkId: top.id, rights: ['#'] })
const milo = person({ firstName: 'Milo', lastName: 'Berg', homeNetworkId: mill.id })
const movers = userGroup({ name: 'Moving to the mill', networkId: mill.id })

const start = () =>
  startInstance({
    locations: [top, mill],
    people: [maya, milo],
    userGroups: [movers],
    audiences: [audience({ name: 'Millers', networkId: mill.id })],
    devices: [
      device({ name: 'Mill gate', networkId: mill.id }),
      device({
        name: 'Mill window',
        networkId: mill.id,
        config: { channelConfiguration: { publishMode: 'Single', channelId: 'c' } },
      }),
    ],
    as: maya,
  })

const namesOf = (tags: readonly TargetTag[]) => tags.map(({ name, tagType }) => `${tagType} ${name}`)

it.each<[UserTagsOptions, string[]]>([
  [{}, ['user Milo Berg', 'user-group Moving to the mill']],
  [{ searchType: 'USER' }, ['user Milo Berg']],
  [{ searchType: 'users' }, []],
  [
    { searchType: 'network,usergroup,audience' },
    ['audience Millers', 'user-group Moving to the mill', 'network Mill Yard', 'network Pellandry'],
  ],
  [{ users: ['mila', 'Zoe', 'Camilla'].map((name) => ({ id: name, name })) }, ['user Camilla', 'user mila']],
])('suggests people and their like: %j', async (options, expected) => {
  await start()
  expect(namesOf(await findUserTags('mil', options))).toEqual(expected)
})

test('what one search doesn’t find out, the others still do', async () => {
  const { network } = await start()
  const options = { searchType: 'user,audience' }
  network.troubles.push({ request: 'publishingdirectory', effect: 'fails' })
  expect(namesOf(await findUserTags('mil', options))).toEqual(['user Milo Berg'])
  network.troubles.push({ request: 'users/directories', effect: 'fails' })
  await expect(findUserTags('mil', options)).rejects.toBeDefined()
})

test('suggests displays, and locations unless only displays are wanted', async () => {
  await start()
  const search = async (options?: Parameters<typeof findDeviceTags>[1]) =>
    namesOf(await findDeviceTags('mill', options))
  expect(await search()).toEqual(['device Mill gate', 'network Mill Yard'])
  expect(await search({ searchType: 'device', publishingMode: null })).toEqual([
    'device Mill gate',
    'device Mill window',
  ])
})

test('a tag is completed from what little somebody else has kept', () => {
  expect(targetTag({ id: '1', name: 'House team', type: 3 })).toMatchObject({
    tagType: 'user-group',
    group: 'User Groups',
  })
  const user = { name: 'Milo Berg', avatar: 'milo.svg' }
  expect(targetTag({ id: '2', name: 'Milo', tagType: 'user', user })).toMatchObject({
    icon: { name: 'Milo Berg', thumbnail: 'milo.svg' },
  })
})
