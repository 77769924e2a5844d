import { expect, test } from 'vitest'
import { channel, channelGroup } from '~instance/channels/channel'
import { device } from '~instance/devices/device'
import { userGroup } from '~instance/user-groups/user-group'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations, maya, millYard, ownAccount } from '~/testing/people'
import { publishingMapper } from './publishing-mapper'
import { publishingService } from './publishing-service'

const { Account, Network, UserGroup } = RAZEnums.ResourceType
const houseTeam = userGroup({ name: 'House team' })
const lunchChannel = channel({
  name: 'Lunch',
  publishTo: [
    { targetId: ownAccount.id, targetType: Account, name: 'Pellandry' },
    { targetId: harbourHouse.id, targetType: Network, name: 'Harbour House' },
  ],
})
const lunch = lunchChannel.id
const showroomChannel = channel({ name: 'Showroom' })
const showroom = showroomChannel.id
const houseNews = channelGroup({
  name: 'House news',
  channelIds: [lunch],
  publishTo: [{ targetId: houseTeam.id, targetType: UserGroup, name: 'House team' }],
})

test('says which people and which devices a channel reaches, and how', async () => {
  const counter = device({ name: 'Counter', networkId: harbourHouse.id })
  const gate = device({ name: 'Gate', networkId: millYard.id })
  const window = device({
    name: 'Window',
    networkId: harbourHouse.id,
    config: { channelConfiguration: { publishMode: 'Single', channelId: showroom } },
  })
  const devices = [counter, gate, window]
  const team = [hannah, maya].map((person) => ({ ...person, groupIds: [houseTeam.id] }))
  await startInstance({
    people: [...team, jonas],
    channels: [lunchChannel, showroomChannel],
    channelGroups: [houseNews],
    locations,
    devices,
    as: maya,
  })
  const namesIn = ({ items }: { items: { name: string }[] }) => items.map(({ name }) => name)

  const shown = await publishingService.getDevices(lunch, { filters: [{ key: 'includetargetobject', value: true }] })
  expect(shown.items).toMatchObject([
    { name: 'Counter', device: { id: counter.id }, publishingType: 'direct-assigned' },
  ])
  const assigned = await publishingService.getDevices(showroom)
  expect(assigned.items).toMatchObject([{ name: 'Window', publishingType: 'admin-assigned' }])
  expect(namesIn(await publishingService.getUsers(houseNews.id))).toEqual(['Hannah Vogt', 'Maya Okafor'])
  expect((await publishingService.getUsers(lunch, { maxResults: 0 })).size).toBe(3)
})

test.each([
  [{ publishingSources: [source('Channel'), source('ChannelGroup')] }, 'direct-assigned'],
  [{ publishingSources: [source('ChannelGroup')] }, 'cg-inherited'],
  [{ publishingSources: [source('Channel')], publishMode: 'Single' }, 'admin-assigned'],
  [{}, 'direct-assigned'],
])('%j is %s', (sent, type) => {
  const target = { name: '', targetId: '1', targetType: 'Network', network: { id: '1', name: 'Porto' } }
  expect(publishingMapper.mapTarget({ ...target, ...sent })).toMatchObject({ name: 'Porto', publishingType: type })
})

function source(sourceType: string) {
  return { channelId: '1', name: 'Lunch', sourceType }
}
