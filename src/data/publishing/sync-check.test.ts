import { beforeEach, expect, test } from 'vitest'
import { allUsers, channel, channelGroup, type Target } from '~instance/channels/channel'
import { device } from '~instance/devices/device'
import { channelService } from '~/data/channels/channel-service'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { startInstance } from '~/testing/instance'
import { harbourHouse, locations, maya, millYard } from '~/testing/people'
import type { PublishedSource } from './editor-source'
import { checkOnce, repair } from './sync-check'

const { Device, Network } = RAZEnums.ResourceType
const gate = device({ name: 'Gate', networkId: millYard.id })
const shop = device({
  name: 'Shop',
  networkId: millYard.id,
  config: { channelConfiguration: { publishMode: 'Single' } },
})
const place = ({ id: targetId, name }: typeof millYard): Target => ({ targetId, targetType: Network, name })
const display = ({ id: targetId, name }: typeof gate): Target => ({ targetId, targetType: Device, name })

beforeEach(() => void delete window.$ignoreChannelFix)

async function open(publishTo: Target[], listedTargets?: Target[]): Promise<PublishedSource> {
  const trams = channel({ name: 'Trams', publishTo, listedTargets })
  const group = channelGroup({
    name: 'House news',
    channelIds: [trams.id],
    publishTo: [place(harbourHouse), display(gate)],
  })
  await startInstance({ channels: [trams], channelGroups: [group], devices: [gate, shop], locations, as: maya })
  const sourceObj = await channelService.getChannel(trams.id)
  if (!sourceObj) throw new Error('There is no channel.')
  return { id: trams.id, type: 'channel', sourceObj }
}

test('names what differs, once, and brings it in step', async () => {
  const source = await open([allUsers, place(millYard)], [allUsers, place(locations[0] ?? millYard)])
  expect(await checkOnce(source)).toEqual({ missing: ['Mill Yard'], surplus: ['Pellandry'] })
  expect(await checkOnce(source)).toBeUndefined()
  expect(await repair(source)).toBe(true)
})

test('finds nothing wrong with what a group brings too, and with displays that show a single channel by now', async () => {
  expect(await checkOnce(await open([display(gate), display(shop), place(millYard)]))).toBeUndefined()
})
