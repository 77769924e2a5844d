import { screen, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test } from 'vitest'
import { channel, channelGroup } from '~instance/channels/channel'
import { device } from '~instance/devices/device'
import { content } from '~instance/library/content'
import { contentIn } from '~instance/playlists/playlist'
import { channelService } from '~/data/channels/channel-service'
import type { PublishedSource } from '~/data/publishing/editor-source'
import { publishingHelper } from '~/data/publishing/publishing-helper'
import '~/kit/dialogs'
import DialogHost from '~/kit/overlays/dialog-host'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { featureService } from '~/platform/features/feature-service'
import { startInstance } from '~/testing/instance'
import { locations, maya, millYard, ownAccount } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { RazPublishingEditor } from './publishing-editor'

const { Network } = RAZEnums.ResourceType
const gate = device({ name: 'Gate', networkId: millYard.id })
const yard = { targetId: millYard.id, targetType: Network, name: 'Mill Yard' }
const menu = content({ name: 'Menu' })
const lunch = channel({ name: 'Lunch', publishTo: [yard] })
const trams = channel({ name: 'Trams', publishTo: [], type: RAZEnums.ChannelType.Live })
const news = channelGroup({ name: 'House news', channelIds: [trams.id] })

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({
    channels: [lunch, trams],
    channelGroups: [news],
    devices: [gate],
    contents: [menu],
    playlistSources: [contentIn(lunch, menu)],
    locations,
    as: maya,
  })
})

const show = (editor: React.ReactNode) =>
  drawWithTexts(
    <>
      {editor}
      <DialogHost />
    </>,
  )
const tab = (name: string) => screen.findByRole('tab', { name })

test('a display lists what reaches it, and follows changes by itself', async () => {
  const user = userEvent.setup()
  show(<RazPublishingEditor source={{ id: gate.id, type: 'device' }} options={{ disableNonPlaylist: true }} />)
  await tab('Channels 1')
  await screen.findByText('Lunch')

  const sourceObj = instance.data.channelGroups.get(news.id)
  await publishingHelper.saveDevicePublishing(
    { id: news.id, type: 'channelgroup', sourceObj: { ...sourceObj, _dtoType: 'channelChannelGroup', channels: [] } },
    [yard],
  )
  await tab('Channels 2')
  await tab('Channel groups 1')
  const row = (await screen.findByText('Trams')).closest('tr')
  if (!row) throw new Error('There is no row.')
  within(row).getByText('In House news')
  within(row).getByText(/only playlists/)

  await user.click(await tab('Contents 1'))
  await screen.findByText('Menu')
})

test('a number that doesn’t come shows as none, with another try', async () => {
  const user = userEvent.setup()
  instance.network.troubles.push({ request: 'contents/allocations', effect: 'fails' })
  show(<RazPublishingEditor source={{ id: gate.id, type: 'device' }} />)
  await tab('Contents –')
  instance.network.troubles.length = 0
  await user.click(screen.getByRole('button', { name: 'Try again' }))
  await tab('Contents 1')
})

test('a web page asks before it is for everybody', async () => {
  const user = userEvent.setup()
  const sourceObj = await channelService.getChannel(lunch.id)
  if (!sourceObj) throw new Error('There is no channel.')
  const source: PublishedSource = { id: lunch.id, type: 'channel', sourceObj }
  show(<RazPublishingEditor source={source} />)
  await user.click(await tab('Web page Off'))
  const onTheWeb = await screen.findByRole('switch', { name: /web page/ })
  await user.click(onTheWeb)
  await user.click(await screen.findByRole('button', { name: 'Cancel' }))
  expect(instance.data.channels.get(lunch.id).webPage).toBeUndefined()
  await user.click(onTheWeb)
  await user.click(await screen.findByRole('button', { name: 'Publish' }))
  await tab('Web page On')
  await screen.findByText('Being made')
})

test('where there are no web pages, nobody hears that one can’t be had', async () => {
  const features = { [FeatureEnums.Feature.ChannelWebPublishing]: false }
  instance = await startInstance({ accounts: [{ ...ownAccount, features }], channels: [lunch], locations, as: maya })
  await featureService.refreshFeatures()
  instance.network.troubles.push({ request: '/configuration', effect: 'fails' })
  const sourceObj = (await channelService.getChannel(lunch.id))!
  show(<RazPublishingEditor source={{ id: lunch.id, type: 'channel', sourceObj }} />)
  await tab('Chats 0')
  await tab('Displays 0')
  expect(screen.queryByText(/Some numbers didn’t load/)).toBeNull()
  expect(screen.queryByRole('tab', { name: /Web page/ })).toBeNull()
})
