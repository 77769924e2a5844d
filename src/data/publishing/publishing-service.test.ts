import { expect, test, vi } from 'vitest'
import { channel, channelGroup } from '~instance/channels/channel'
import { device, deviceGroup } from '~instance/devices/device'
import { content } from '~instance/library/content'
import { contentIn } from '~instance/playlists/playlist'
import { post } from '~instance/posts/post'
import { userGroup } from '~instance/user-groups/user-group'
import { channelService } from '~/data/channels/channel-service'
import { contentFeedService } from '~/data/posts/content-feed-service'
import { PublishingEnums } from '~/platform/enums/publishing-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations, maya, millYard, ownAccount } from '~/testing/people'
import type { EmailRequest } from './email-publishing'
import { publishingMapper } from './publishing-mapper'
import { publishingService } from './publishing-service'

const { Account, Device, DeviceGroup, Network, User, UserGroup, UserLocation } = RAZEnums.ResourceType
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

test('lists what people have chosen, with what comes through groups, and nothing that nobody can publish to', async () => {
  const gates = deviceGroup({ name: 'Gates', networkId: millYard.id })
  const gate = device({ name: 'Gate', networkId: millYard.id, groupId: gates.id })
  const shop = device({
    name: 'Shop',
    networkId: millYard.id,
    groupId: gates.id,
    config: { channelConfiguration: { publishMode: 'Single', channelId: showroom } },
  })
  const yard = [Network, UserLocation].map((targetType) => ({ targetId: millYard.id, targetType, name: 'Mill Yard' }))
  const news = channel({
    name: 'News',
    publishTo: [...yard, ...[shop, gate].map(({ id, name }) => ({ targetId: id, targetType: Device, name }))],
  })
  const group = channelGroup({
    name: 'House news',
    channelIds: [news.id],
    publishTo: [{ targetId: gates.id, targetType: DeviceGroup, name: 'Gates' }],
  })
  const inYard = { ...jonas, homeNetworkId: millYard.id }
  const { signInAs } = await startInstance({
    people: [maya, inYard, { ...hannah, homeNetworkId: harbourHouse.id }],
    channels: [news, showroomChannel],
    channelGroups: [group],
    devices: [gate, shop],
    deviceGroups: [gates],
    locations,
    as: maya,
  })
  const filters = { resolvemembership: true, includetargetobject: true, targettypes: 'device,devicegroup,network' }
  const { items } = await publishingService.getSourceTargets(news.id, criteriaHelper.withFilters({}, filters))
  expect(items).toEqual([
    expect.objectContaining({ targetType: 'Network', publishingType: 'direct-assigned' }),
    expect.objectContaining({ name: 'Gate', device: expect.anything() }),
    expect.objectContaining({
      name: 'Gates',
      publishingType: 'cg-inherited',
      deviceGroup: expect.objectContaining({ deviceCount: 2, multiChannelDeviceCount: 1 }),
    }),
  ])
  expect((await publishingService.getUsers(news.id)).items.map(({ targetId }) => targetId)).toEqual([inYard.id])

  const reaching = (id: string) =>
    publishingService.getSources(id, { filters: [{ key: 'resolvemembership', value: true }] })
  expect((await reaching(shop.id)).items.map(({ name }) => name)).toEqual(['Showroom'])
  expect((await reaching(gates.id)).items.map(({ name }) => name)).toEqual(['News', 'House news'])

  await signInAs(hannah)
  await expect(publishingService.getSource(news.id)).rejects.toMatchObject({ error: { status: 404 } })
})

test('a channel and its posts are there for somebody as soon as it is published to them', async () => {
  const quiet = channel({ name: 'Quiet', publishTo: [] })
  const posts = [post({ title: 'Hush', feedIds: [quiet.id], authorIds: [maya.id] })]
  const { signInAs } = await startInstance({ people: [maya, jonas], channels: [quiet], posts, as: jonas })
  const find = async () => [
    (await contentFeedService.getPosts()).items.length,
    (await channelService.getChannels()).size,
  ]
  expect(await find()).toEqual([0, 0])
  await signInAs(maya)
  const added = { targetId: jonas.id, targetType: User, name: 'Jonas' }
  await channelService.updateChannelPublish(quiet.id, { before: [], after: [added] })
  await signInAs(jonas)
  expect(await find()).toEqual([1, 1])
})

test('a web page takes a while, needs no login, and goes when it is switched off', async () => {
  await startInstance({ channels: [showroomChannel], people: [maya], as: maya })
  await publishingService.updateWebPublishingConfig(showroom, true)
  expect(await publishingService.getWebPublishingConfig(showroom)).toEqual({ enabled: true })
  expect(await publishingService.getWebPublishingStatus(showroom)).toMatchObject({ status: 'Pending', embedUrl: '' })
  const later = Date.now() + 11_000
  vi.spyOn(Date, 'now').mockReturnValue(later)
  const { publishedUrl = '', embedUrl } = await publishingService.getWebPublishingStatus(showroom)
  expect(embedUrl).toBe(
    `<iframe src="${publishedUrl}" frameborder="0" width="960" height="540" allowfullscreen="true"></iframe>`,
  )
  expect((await fetch(publishedUrl)).status).toBe(200)
  await publishingService.updateWebPublishingConfig(showroom, false)
  expect((await fetch(publishedUrl)).status).toBe(404)
  vi.restoreAllMocks()
})

test('mails go to followers, members of groups and typed addresses', async () => {
  const menu = content({ name: 'Menu' })
  const item = contentIn(lunchChannel, menu)
  const { data } = await startInstance({
    channels: [{ ...lunchChannel, subscriberIds: [jonas.id] }],
    contents: [menu],
    playlistSources: [item],
    people: [{ ...hannah, groupIds: [houseTeam.id] }, jonas, maya],
    userGroups: [houseTeam],
    as: maya,
  })
  const request: EmailRequest = {
    useRecipientPublishingRule: true,
    playlistItemIds: [item.id],
    useContentPublishingRule: true,
    type: PublishingEnums.DeliveryType.Email,
  }
  await publishingService.sendEmail(lunch, request)
  const recipients = [
    { type: PublishingEnums.RecipientType.UserGroup, recipientId: houseTeam.id },
    { type: PublishingEnums.RecipientType.None, recipientId: 'press@pellandry.example' },
  ]
  await publishingService.sendEmail(lunch, { ...request, useRecipientPublishingRule: false, recipients })
  expect(data.mails.all().map((mail) => mail.recipients)).toEqual([
    [jonas.email],
    [hannah.email, 'press@pellandry.example'],
  ])

  await expect(publishingService.getEmailPublishingConfig(lunch)).rejects.toMatchObject({ error: { status: 404 } })
  const settings = { id: 'x', title: 'Lunch today', schedule: { type: PublishingEnums.EmailFrequency.Instant } }
  await publishingService.updateEmailPublishingConfig(lunch, settings)
  expect(await publishingService.getEmailPublishingConfig(lunch)).toMatchObject({ id: lunch, title: 'Lunch today' })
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
