import { beforeEach, expect, test } from 'vitest'
import { channel, channelGroup } from '~instance/channels/channel'
import { person } from '~instance/people/person'
import { userGroup } from '~instance/user-groups/user-group'
import type { Permission } from '~/data/users/permission'
import { playlistService } from '~/data/playlists/playlist-service'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya, millYard, top } from '~/testing/people'
import { channelEvents, type ChannelEvent } from './channel-events'
import { channelGroupService } from './channel-group-service'
import { channelImportService } from './channel-import-service'
import { channelService } from './channel-service'
import { liveChannelService } from './live-channel-service'
import { publicChannelService } from './public-channel-service'

const { Live, Playlist, Sign, Topic } = RAZEnums.ChannelType
const { User, UserGroup } = RAZEnums.ResourceType

const lunch = channel({ name: 'Lunch', networkId: millYard.id })
const quay = channel({ name: 'Quay', networkId: millYard.id, type: Live })
const tides = channel({ name: 'Tides', networkId: millYard.id, subscribedFrom: 'Quillamore Books' })
const doors = channel({ name: 'Doors', networkId: top.id, type: Sign })
const group = channelGroup({ name: 'Salt & Sail', networkId: millYard.id, channelIds: [lunch.id, quay.id] })
const cooks = userGroup({ name: 'Cooks', rights: [`channels.group.${group.id}.rwd`] })
const aylin = person({ firstName: 'Aylin', lastName: 'Demir', groupIds: [cooks.id] })
const yardAdmin = person({ firstName: 'Rosa', lastName: 'Quispe', rights: [`network.${millYard.id}.channels.#`] })
const beginner = person({
  firstName: 'Noah',
  lastName: 'Whitfield',
  rights: [`network.${millYard.id}.channels.channel.create`],
})
const reader = person({ firstName: 'Emre', lastName: 'Kaya', rights: [`channels.channel.${lunch.id}.r`] })

let instance: Awaited<ReturnType<typeof startInstance>>
let events: ChannelEvent['type'][] = []
beforeEach(async () => {
  instance = await startInstance({
    channels: [lunch, quay, tides, doors],
    channelGroups: [group],
    userGroups: [cooks],
    people: [aylin, beginner, yardAdmin, reader, jonas, maya],
    locations,
    as: maya,
  })
  events = []
})
channelEvents.subscribe(({ type }) => events.push(type))

const permissionFor = ({ id, displayName: name }: typeof jonas, action = 'rw'): Permission => ({
  entitledTo: User,
  entitledToId: id,
  name,
  action,
})

test('permissions say where they come from, and reach the next access token', async () => {
  const { items: before } = await channelService.getChannelPermissions(lunch.id)
  expect(before).toEqual([
    expect.objectContaining({
      entitledTo: UserGroup,
      name: 'Cooks',
      readOnly: true,
      origin: { scope: 'channelgroup', scopeName: 'Salt & Sail' },
    }),
    expect.objectContaining({
      name: 'Rosa Quispe',
      action: 'rwd',
      origin: { scope: 'network', scopeName: 'Mill Yard' },
    }),
    expect.objectContaining({ name: 'Emre Kaya', action: 'r', readOnly: false }),
    expect.objectContaining({ name: 'Maya Okafor', origin: { scope: 'accounts', scopeName: 'Pellandry' } }),
  ])
  await channelService.updateChannelPermissions(lunch.id, { before, after: [...before, permissionFor(jonas)] })
  expect(instance.data.people.get(reader.id).rights).toEqual(reader.rights)
  expect(events).toEqual(['Channels.ChannelUpdate'])

  await instance.signInAs(jonas)
  expect([permissionHelper.isChannelEditor(lunch.id), permissionHelper.isChannelPublisher(lunch.id)]).toEqual([
    true,
    false,
  ])
  await expect(channelService.updateChannelNetwork(lunch.id, top.id)).rejects.toMatchObject({ error: { status: 403 } })
})

test('two people who change one list at the same time both get what they want', async () => {
  const { items: before } = await channelService.getChannelPermissions(lunch.id)
  await channelService.updateChannelPermissions(lunch.id, { before, after: [...before, permissionFor(jonas)] })
  const withoutReader = before.filter(({ name }) => name !== 'Emre Kaya')
  await channelService.updateChannelPermissions(lunch.id, { before, after: withoutReader })
  const { items } = await channelService.getChannelPermissions(lunch.id)
  expect(items.filter(({ readOnly }) => !readOnly).map(({ name }) => name)).toEqual(['Jonas Lindqvist'])

  const target = (name: string) => ({ targetId: name, targetType: User, name })
  await channelGroupService.updatePublishTo(group.id, { before: [], after: [target('Ada')] })
  await channelGroupService.updatePublishTo(group.id, { before: [], after: [target('Ben')] })
  expect((await channelGroupService.getPublishTo(group.id)).items).toEqual([target('Ada'), target('Ben')])

  const known = { name: group.name, caption: '' }
  await channelGroupService.updateChannelGroup(group.id, { before: known, after: { ...known, name: 'Sail' } })
  await channelGroupService.updateChannelGroup(group.id, { before: known, after: { ...known, caption: 'By the sea' } })
  expect(await channelGroupService.getChannelGroup(group.id)).toMatchObject({ name: 'Sail', caption: 'By the sea' })
})

test('a server that hands out two at a time keeps the rights and targets that nobody has touched', async () => {
  const inFull = globalThis.fetch
  globalThis.fetch = (input, init) =>
    input instanceof Request ? inFull(input, init) : inFull(String(input).replace('limit=999', 'limit=2'), init)

  for (const [read, save, id] of [
    [channelService.getChannelPermissions, channelService.updateChannelPermissions, doors.id],
    [channelGroupService.getChannelGroupPermissions, channelGroupService.updatePermissions, group.id],
  ] as const) {
    /* oxlint-disable no-await-in-loop */
    const { items: before } = await read(id)
    await save(id, { before, after: [...before, permissionFor(jonas), permissionFor(aylin), permissionFor(reader)] })
    await save(id, { before: [], after: [permissionFor(beginner)] })
    const kept = (await read(id)).items.filter(({ readOnly }) => !readOnly).map(({ name }) => name)
    expect(kept).toEqual(expect.arrayContaining(['Aylin Demir', 'Emre Kaya', 'Jonas Lindqvist', 'Noah Whitfield']))
    /* oxlint-enable no-await-in-loop */
  }

  const targets = ['Ada', 'Ben', 'Cem', 'Dora'].map((name) => ({ targetId: name, targetType: User, name }))
  await channelService.updateChannelPublish(lunch.id, { before: [], after: targets.slice(0, 3) })
  await channelService.updateChannelPublish(lunch.id, { before: [], after: targets.slice(3) })
  expect((await channelService.getChannelPublish(lunch.id)).items).toEqual(expect.arrayContaining(targets))
})

test('a channel keeps place, groups and theme when only its name, its colour or one group changes', async () => {
  instance.data.channels.change(lunch.id, { caption: 'Daily', playlist: { theme: 'light' } })
  await playlistService.updateChannel({ id: lunch.id, name: 'Dinner' })
  await channelService.updateChannelLook(lunch, { iconColor: '#123456' })
  expect(await channelService.getChannel(lunch.id)).toMatchObject({
    name: 'Dinner',
    caption: 'Daily',
    iconColor: '#123456',
    networkId: millYard.id,
    channelGroups: [{ id: group.id }],
  })
  expect(await playlistService.getPlaylistChannel(lunch.id)).toMatchObject({ theme: 'light' })
})

test('hundreds of channels join a group at once, and leave it', async () => {
  const doors = Array.from({ length: 120 }, (_, index) => channel({ name: `Door ${index}`, networkId: millYard.id }))
  doors.forEach((door) => instance.data.channels.add(door))
  const ids = doors.map(({ id }) => id)
  await channelGroupService.assignChannelsToChannelGroup(group.id, ids)
  expect((await channelGroupService.getChannelGroup(group.id))?.channels).toHaveLength(122)
  await channelGroupService.removeChannelsFromChannelGroup(group.id, ids)
  expect((await channelGroupService.getChannelGroup(group.id))?.channels).toHaveLength(2)
})

test('whoever runs the channels of one location makes them there, and may use the new one at once', async () => {
  await instance.signInAs(yardAdmin)
  const made = await liveChannelService.createChannel({ name: 'Kiln', networkId: millYard.id })
  expect(made).toMatchObject({ type: Live, permission: 'rwd' })
  await expect(liveChannelService.createChannel({ name: 'Kiln', networkId: top.id })).rejects.toMatchObject({
    error: { status: 403 },
  })
  expect(await channelService.getChannel(doors.id)).toMatchObject({ permission: '' })

  await instance.signInAs(beginner)
  const own = await liveChannelService.createChannel({ name: 'First steps', networkId: millYard.id })
  expect([own?.permission, permissionHelper.isChannelPublisher(own?.id)]).toEqual(['rwd', true])

  await instance.signInAs(aylin)
  expect(await channelService.getChannel(lunch.id)).toMatchObject({ permission: 'rwd' })
  expect(permissionHelper.isChannelGroupPublisher(group.id)).toBe(true)
})

test('every type of channel is copied and deleted by its own service, and others’ only unsubscribed', async () => {
  expect(await channelService.copyChannel(quay.id, Live)).toMatchObject({ name: 'Copy of Quay' })
  expect(await channelService.deleteChannel(doors.id, '3')).toBe(true)
  await expect(channelService.deleteChannel(doors.id, Topic)).rejects.toBeUndefined()
  await expect(channelService.deleteChannel(tides.id, Playlist)).rejects.toBeDefined()
  expect(await publicChannelService.deleteSubscribedChannel(tides.id)).toBe(true)
  expect(events).toEqual(['Channels.ChannelCreate', 'Channels.ChannelDelete', 'Channels.ChannelDelete'])
})

test('a public link works for as long as it is on', async () => {
  const { key } = await publicChannelService.enablePublicChannelLink(lunch)
  const { sharing } = (await channelService.getChannel(lunch.id)) ?? {}
  expect([sharing?.sharedkey, (await fetch(sharing?.url ?? '')).status]).toEqual([key, 200])
  expect(await publicChannelService.disablePublicChannelLink(lunch, key)).toBe(true)
  expect((await fetch(sharing?.url ?? '')).status).toBe(404)
})

test('what one organisation exports, another imports by its code', async () => {
  const { importUrl = '', channels } = await channelImportService.createChannelManifest({
    channelGroups: [{ id: group.id }],
  })
  expect(channels).toMatchObject([{ name: 'Salt & Sail', type: 'Group' }])
  expect((await channelImportService.getChannelManifest(importUrl)).channels).toEqual(channels)
  for (const wrong of ['Salt & Sail', 'javascript:alert(1)', `${importUrl}0`])
    await expect(channelImportService.getChannelManifest(wrong)).rejects.toBeDefined()

  const place = { networkId: harbourHouse.id, channelGroupIds: [] }
  const { id } = await channelImportService.createImportJob({ importLink: importUrl, ...place })
  await expect
    .poll(() => channelImportService.getJobStatus(id))
    .toMatchObject({
      status: 'Success',
      tasks: [{ channelName: 'Lunch' }, { channelName: 'Quay' }, { channelName: 'Salt & Sail' }],
    })
  const { items } = await channelGroupService.getChannelGroups({
    filters: [{ key: 'networkid', value: harbourHouse.id }],
  })
  const arrived = items.filter(({ networkId }) => networkId === harbourHouse.id)
  expect(arrived).toMatchObject([{ channels: [{ name: 'Lunch' }, { name: 'Quay', type: Live }] }])
})
