import { beforeEach, expect, test } from 'vitest'
import { channel, channelGroup } from '~instance/channels/channel'
import type { Passport } from '~instance/passports/passport'
import { newRecord } from '~instance/core/table'
import { content, folder, library } from '~instance/library/content'
import { contentIn } from '~instance/playlists/playlist'
import { libraryActions } from '~/data/library/library-actions'
import { libraryService } from '~/data/library/library-service'
import { playlistHelper } from '~/data/playlists/playlist-helper'
import { playlistService } from '~/data/playlists/playlist-service'
import { publishingService } from '~/data/publishing/publishing-service'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { readFailure } from '~/platform/requests/failure-texts'
import { startInstance } from '~/testing/instance'
import { locations, maya, millYard } from '~/testing/people'
import { channelGroupService } from './channel-group-service'
import { channelService } from './channel-service'
import { liveChannelService } from './live-channel-service'
import { signsChannelService } from './signs-channel-service'

const { Orientation, SignsType } = RAZEnums
const { Live, Playlist } = RAZEnums.ChannelType

const house = library({ name: 'House' })
const photos = folder({ name: 'Photos', libraryId: house.id })
const soup = content({ name: 'Soup', libraryId: house.id })
const lunch = channel({ name: 'Lunch', networkId: millYard.id })
const quay = channel({ name: 'Quay', networkId: millYard.id, type: Live })
const yard = channelGroup({ name: 'Yard', networkId: millYard.id, channelIds: [] })
const slack: Passport = {
  ...newRecord(),
  applicationName: 'slack',
  name: 'Slack',
  accountName: 'P',
  chats: [{ id: 'hall', name: 'hall' }],
}
/** Of the same name, and from long ago. */
const oldKiln = channel({ name: 'Kiln', networkId: millYard.id })

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({
    libraries: [house],
    folders: [photos],
    contents: [soup],
    channels: [lunch, quay, oldKiln],
    channelGroups: [yard],
    playlistSources: [contentIn(lunch, soup)],
    passports: [slack],
    locations,
    as: maya,
  })
})

const countAll = () => {
  const { channels, channelGroups, contents, playlistSources, deviceTemplates, tagRuleTemplates, channelChats } =
    instance.data
  return [channels, channelGroups, contents, playlistSources, deviceTemplates, tagRuleTemplates, channelChats]
    .map((table) => table.all().length)
    .reduce((sum, count) => sum + count)
}
const kiln = { name: 'Kiln', networkId: millYard.id }
const zones = [{ zoneId: 'side', name: 'Side', type: 'playlist' }]
const twoZones = { name: 'Two', zones, layouts: [{ name: 'One', targets: [{ width: 2, height: 1, zones: [] }] }] }
const chat = { appId: slack.id, appType: 'slack', targetId: 'hall', channelId: lunch.id, configuration: {} }

test.each<[string, () => PromiseLike<unknown>]>([
  ['a playlist', () => playlistService.createChannel(kiln)],
  ['a live channel', () => liveChannelService.createChannel(kiln)],
  [
    'an advanced channel',
    () =>
      signsChannelService.createChannel({ ...kiln, SignsType: SignsType.Advanced, orientation: Orientation.Landscape }),
  ],
  ['a copy of a channel', () => channelService.copyChannel(quay.id, Live)],
  ['a group', () => channelGroupService.createChannelGroup(kiln)],
  ['a copy of a group', () => channelGroupService.copyChannelGroup(yard.id)],
  [
    'a content',
    () => libraryActions.createContent({ name: 'Note', type: RAZEnums.ContentType.Image, libraryId: house.id }),
  ],
  [
    'what a playlist shows',
    () => playlistHelper.addContentToPlaylist(lunch.id, [{ ...soup, _dtoType: 'libraryContent' }]),
  ],
  [
    'a folder in a playlist',
    () => playlistHelper.addContentToPlaylist(lunch.id, [{ ...photos, _dtoType: 'libraryFolder' }]),
  ],
  ['a screen template', () => playlistService.createTemplate(twoZones)],
  ['a set of rules', () => playlistService.createTagRuleTemplate({ name: 'Kitchens', tagRules: [] })],
  ['a chat', () => publishingService.addAppPublishingTarget(chat)],
])('%s is there once, although the answer gets lost, and nobody can look for it at first', async (_, make) => {
  const { troubles } = instance.network
  const before = countAll()
  troubles.push(
    { request: 'GET /api/v3', effect: 'fails' },
    { request: 'POST', effect: 'is done, but its answer is lost' },
  )
  const failure = await Promise.resolve(make()).then(
    () => expect.fail('Nobody can know that yet.'),
    (reason: unknown) => reason,
  )
  // Trying again is safe here, so nobody has to look first.
  expect(readFailure(failure)).toBeUndefined()
  troubles.length = 0
  expect(await make()).toBeTruthy()
  expect(countAll()).toBe(before + 1)
})

test('whoever wants another copy gets it, also when that answer is lost', async () => {
  const first = await channelService.copyChannel(quay.id, Live)
  instance.network.troubles.push({ request: 'POST', effect: 'is done, but its answer is lost' })
  const second = await channelService.copyChannel(quay.id, Live)
  expect(second?.id).toBeTruthy()
  expect(second?.id).not.toBe(first?.id)
})

test('what is gone is deleted, whoever has done it, and whether or not an answer comes', async () => {
  const { data, network } = instance
  network.troubles.push(
    { request: 'DELETE', effect: 'is done, but its answer is lost' },
    { request: 'POST', effect: 'is done, but its answer is lost' },
  )
  const [item] = (await playlistService.getPlaylistItems(lunch.id)).items
  await playlistService.deletePlaylistItems(lunch.id, [item!])
  await libraryActions.removeItems([
    (await libraryService.getContent(soup.id))!,
    await libraryService.getFolder(photos.id),
  ])
  for (const _ of ['now', 'once more']) {
    expect(await channelService.deleteChannel(quay.id, Live)).toBe(true)
    expect(await channelService.deleteChannel(lunch.id, Playlist)).toBe(true)
    expect(await channelGroupService.deleteChannelGroup(yard.id)).toBe(true)
  }
  expect([data.channels.all().length, countAll()]).toEqual([1, 1])

  network.troubles = [{ request: 'DELETE', effect: 'fails' }]
  await expect(channelService.deleteChannel(oldKiln.id, Playlist)).rejects.toBeDefined()
})
