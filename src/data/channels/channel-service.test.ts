import { beforeEach, expect, test } from 'vitest'
import { channel, channelGroup } from '~instance/channels/channel'
import { person } from '~instance/people/person'
import { playlistService } from '~/data/playlists/playlist-service'
import { criteriaHelper, type Filters } from '~/platform/requests/criteria'
import { startInstance } from '~/testing/instance'
import { harbourHouse, locations, maya, millYard, top } from '~/testing/people'
import { getChannelPicture } from './channel-picture'
import { channelGroupService } from './channel-group-service'
import { channelService } from './channel-service'
import { findEditableChannels } from './editable-channels'
import { liveChannelService } from './live-channel-service'
import { razMapper } from './raz-mapper'

const news = channel({ name: 'News', networkId: top.id })
const gates = channel({ name: 'Gates', networkId: millYard.id })
const harbour = channel({
  name: 'Harbour',
  networkId: millYard.id,
  type: 'Live',
  live: { streams: [{ type: 'hls', uri: 'https://streams.example/harbour.m3u8' }] },
})
const group = channelGroup({ name: 'Yard', networkId: millYard.id, channelIds: [gates.id] })
const editor = person({ firstName: 'Rosa', lastName: 'Quispe', rights: [`channels.channel.${gates.id}.rw`] })

beforeEach(async () => {
  const channels = [news, gates, harbour]
  await startInstance({ channels, channelGroups: [group], locations, people: [editor], as: maya })
})

const namesIn = ({ items }: { items: { name: string }[] }) => items.map(({ name }) => name).join()

test.each<[Filters, string]>([
  [{ networkid: top.id }, 'News'],
  [{ networkid: top.id, includesubnetworkchannels: true }, 'Gates,Harbour,News'],
  [{ channelgroups: group.id }, 'Gates'],
  [{ channelgroups: 'none', type: 'Playlist' }, 'News'],
])('channels are found by %j', async (filters, expected) => {
  expect(namesIn(await channelService.getChannels(criteriaHelper.createCriteria({ sortBy: 'name', filters })))).toBe(
    expected,
  )
})

test('each kind of channel has details of its own', async () => {
  expect(await channelService.getChannel(gates.id)).toMatchObject({ channelGroups: [{ name: 'Yard' }], origin: null })
  const live = await liveChannelService.getLiveChannel(harbour.id)
  expect(live).toMatchObject({ streams: [{ type: 'hls' }], sharing: { url: null } })
  expect(await playlistService.getPlaylistChannel(news.id)).toMatchObject({ name: 'News', totalItems: 0 })
  await expect(playlistService.getPlaylistChannel(harbour.id)).rejects.toMatchObject({ error: { status: 404 } })
})

test('pickers get all channels that somebody may change, those of one location first, page by page', async () => {
  const { data, signInAs } = await startInstance({
    channels: [news, gates, harbour],
    locations,
    people: [editor],
    as: maya,
  })
  for (const name of ['Arches', 'Cranes', 'Docks']) data.channels.add(channel({ name, networkId: top.id }))
  const read = async (networkId: string, limit = 2) => {
    const pages = []
    let cursor: string | undefined
    do {
      // oxlint-disable-next-line no-await-in-loop
      const page = await findEditableChannels({ limit, sortBy: 'name', cursor }, networkId)
      pages.push(namesIn(page))
      cursor = page.nextPageCursor
    } while (cursor)
    return pages
  }
  expect((await read(millYard.id)).join()).toBe('Gates,Harbour,Arches,Cranes,Docks,News')
  expect((await read(harbourHouse.id, 20)).join()).toBe('Arches,Cranes,Docks,Gates,Harbour,News')
  await signInAs(editor)
  expect((await read(top.id)).join()).toBe('Gates')
})

test('channel groups come from the current location, unless the filters name another', async () => {
  expect((await channelGroupService.getChannelGroups()).size).toBe(0)
  const elsewhere = { filters: [{ key: 'networkId', value: millYard.id }] }
  expect((await channelGroupService.getChannelGroups(elsewhere)).items).toMatchObject([
    { channels: [{ name: 'Gates' }] },
  ])
  expect(await channelGroupService.getChannelGroup(group.id)).toMatchObject({ name: 'Yard', networkName: 'Mill Yard' })
})

test('says what somebody may change', async () => {
  const { items } = await channelService.getUserChannels(editor.id)
  expect(items).toMatchObject([{ name: 'Gates', permission: 'rw' }])
  expect(items).toHaveLength(1)
  expect((await channelGroupService.getUserChannelGroups(editor.id)).size).toBe(0)
  expect((await channelGroupService.getUserChannelGroups(maya.id)).size).toBe(1)
})

test('some servers write the type of a channel as a number', () =>
  expect([1, 2, 3].map((type) => razMapper.mapChannel({ id: '1', name: 'Yard', type }).type)).toEqual([
    'Playlist',
    'Live',
    'Signs',
  ]))

test('the picture that somebody has chosen for a group counts more than the usual one', () => {
  const sent = { id: '1', name: 'Yard', backgroundURL: 'usual' }
  expect(razMapper.mapChannelGroup(sent).backgroundURL).toBe('usual')
  expect(razMapper.mapChannelGroup({ ...sent, customBackgroundResourceId: '7' }).backgroundURL).toContain('mid=7')
})

test('a picture that has no address costs its channel no more than the picture', () => {
  expect(getChannelPicture({ thumbnailURL: 'http://[' })).toBeUndefined()
  expect(getChannelPicture({ thumbnailURL: 'images/icons/mug.svg' })).toBe(
    `${window.location.origin}/images/icons/mug.svg`,
  )
})
