import { expect, test } from 'vitest'
import { channelGroups, channels } from '~instance/channels/pellandry'
import { device } from '~instance/devices/device'
import { harbourHouse, locations, porto } from '~instance/locations/pellandry'
import { hannah, jonas, maya } from '~instance/people/pellandry'
import { idOf } from '~instance/core/ids'
import { startInstance } from '~/testing/instance'
import { publishingMapper } from './publishing-mapper'
import { publishingService } from './publishing-service'

const lunch = idOf('channel Lunch')
const showroom = idOf('channel Showroom')

test('says which people and which devices a channel reaches, and how', async () => {
  const counter = device({ name: 'Counter', networkId: harbourHouse })
  const gate = device({ name: 'Gate', networkId: porto })
  const window = device({
    name: 'Window',
    networkId: harbourHouse,
    config: { channelConfiguration: { publishMode: 'Single', channelId: showroom } },
  })
  const devices = [counter, gate, window]
  await startInstance({ people: [hannah, jonas, maya], channels, channelGroups, locations, devices, as: maya })
  const namesIn = ({ items }: { items: { name: string }[] }) => items.map(({ name }) => name)

  const shown = await publishingService.getDevices(lunch, { filters: [{ key: 'includetargetobject', value: true }] })
  expect(shown.items).toMatchObject([
    { name: 'Counter', device: { id: counter.id }, publishingType: 'direct-assigned' },
  ])
  const assigned = await publishingService.getDevices(showroom)
  expect(assigned.items).toMatchObject([{ name: 'Window', publishingType: 'admin-assigned' }])
  const group = idOf('channel group House news')
  expect(namesIn(await publishingService.getUsers(group))).toEqual(['Hannah Vogt', 'Maya Okafor'])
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
