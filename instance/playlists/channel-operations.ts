import type { ZoneSettings } from '~/data/playlists/device-template'
import type { Playlist } from '~/data/playlists/playlist'
import type { NewPlaylistChannel, PlaylistChannelChanges } from '~/data/playlists/playlist-service'
import type { PlayoutProperty } from '~/data/playlists/playout-property'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { channel as newChannel, type Channel } from '../channels/channel'
import { showChannel } from '../channels/channels'
import { isOfSameAccount } from '../core/accounts'
import { listOf, pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import type { Call, Operations } from '../core/service'
import { merge, newRecord, pick } from '../core/table'
import { toEdit, toPublish, toRead } from './access'
import { beginOrder, needsApproval, touch } from './edits'
import type { PlaylistTraits } from './playlist'
import { durationOf, isWaitingIn, playlistOf, type PlayedItem } from './playlist-items'
import { copyOf } from './templates'

const { ApprovalAction, ChannelType, DeviceTemplateAction, Sorting, ZoneType } = RAZEnums

/** Playlist channels as a whole. */
export const channelOperations: Operations = {
  /** Those that use one of some templates. */
  'GET /': (call) => {
    const { templateids: templateIds, ...query } = call.query
    const ids = listOf(templateIds)
    const channels = call.data.channels
      .all()
      .filter((channel) => channel.type === ChannelType.Playlist && isOfSameAccount(channel, call.me))
      .filter(({ deviceTemplate }) => ids.length === 0 || ids.includes(deviceTemplate?.templateId ?? ''))
    return pageOf(channels, { ...call, query }, {}, ({ id, name }: Channel) => ({ id, name }))
  },
  'GET /:id': (call) => showPlaylist(toRead(call), call),
  'POST /': (call) => {
    const { templateId, sources: _, ...sent } = call.body<NewPlaylistChannel>()
    const record = newRecord()
    if (!hasRight(call.me, `channels.channel.${record.id}.rwd`)) throw new Refusal(403)
    if (!sent.name?.trim()) throw new Refusal(400, 'A channel needs a name.')
    const template = call.data.deviceTemplates.find(templateId)
    const channel = call.data.channels.add({
      ...newChannel({ ...pick<Channel>(sent, settable), name: sent.name }),
      ...record,
      accountId: call.me.accountId,
      ...(template && { deviceTemplate: copyOf(template) }),
      playlist: pick<PlaylistTraits>(sent, traits),
    })
    return showChannel(channel, call)
  },
  /** Some clients read the `result`, and others the record. */
  'PUT /:id': (call) => ({ ...change(call), result: true }),
  'PATCH /:id': change,
  'DELETE /:id': (call) => {
    const { id } = toPublish(call)
    const { channels, playlistSources, changeSets } = call.data
    channels.remove(id)
    playlistSources
      .all()
      .filter(({ channelId }) => channelId === id)
      .forEach((source) => playlistSources.remove(source.id))
    changeSets
      .all()
      .filter(({ channelId }) => channelId === id)
      .forEach((changeSet) => changeSets.remove(changeSet.id))
    return { result: true }
  },
  'POST /:id/copy': (call) => {
    const { publishTo: _, playlist, ...original } = toPublish(call)
    const { orders: __, pendingPosts: ___, ...kept } = playlist ?? {}
    const { data } = call
    const copy = data.channels.add({
      ...structuredClone(original),
      ...newRecord(),
      name: `${original.name} (copy)`,
      publishTo: [],
      playlist: structuredClone(kept),
    })
    data.playlistSources
      .all()
      .filter(({ channelId, isWaiting }) => channelId === original.id && !isWaiting)
      .forEach((source) => data.playlistSources.add({ ...source, ...newRecord(), channelId: copy.id }))
    return { result: [showPlaylist(copy, call)] }
  },

  'PUT /:id/sorting': (call) => {
    const channel = toSort(call)
    const sorting = sortingIn(call.body<unknown>())
    if (sorting === Sorting.Custom) beginOrder(undefined, channel, call.data)
    settle(channel.id, { sorting }, call)
    return { result: true }
  },
  'PATCH /:id/zones/:zoneId/settings': (call) => {
    const channel = toSort(call)
    const { zoneId } = call.params
    const settings = call.body<Partial<ZoneSettings>>()
    if (!channel.deviceTemplate?.zones.some((zone) => zone.zoneId === zoneId)) throw new Refusal(404)
    if (settings.sorting && sortingIn(settings.sorting) === Sorting.Custom) beginOrder(zoneId, channel, call.data)
    const zones = channel.deviceTemplate.zones.map((zone) =>
      zone.zoneId === zoneId ? { ...zone, settings: { ...zone.settings, ...settings } } : zone,
    )
    call.data.channels.change(channel.id, { deviceTemplate: { ...channel.deviceTemplate, zones } })
    return { result: true }
  },
  'PUT /:id/defaultplayout': (call) => {
    settle(toPublish(call).id, { defaultPlayout: call.body<PlayoutProperty>() }, call)
    return { result: true }
  },
  'GET /:id/approval': (call) => ({ approvalRequired: false, actions: [], ...toRead(call).playlist?.approval }),
  'PUT /:id/approval': (call) => {
    settle(toPublish(call).id, { approval: call.body<PlaylistTraits['approval']>() }, call)
    return { result: true }
  },
}

const settable: (keyof Channel)[] = ['name', 'caption', 'networkId']
const traits: (keyof PlaylistTraits)[] = ['theme', 'backgroundColor', 'defaultPlayout']

function settle(id: string, changes: PlaylistTraits, { data }: Call): void {
  data.channels.change(id, { playlist: { ...data.channels.get(id).playlist, ...changes } })
}

/** A new order holds at once, so where it takes a yes, only those choose one who could give it. */
function toSort(call: Call): Channel {
  const channel = toEdit(call)
  if (needsApproval(ApprovalAction.Sort, channel, call)) throw new Refusal(403)
  return channel
}

function sortingIn(sent: unknown) {
  const sorting = Object.values(Sorting).find((one) => one === sent)
  if (!sorting) throw new Refusal(400, 'There is no such order.')
  return sorting
}

function change(call: Call): Playlist {
  const channel = toPublish(call)
  const { deviceTemplate, deviceTemplateAction, ...sent } = call.body<PlaylistChannelChanges & Partial<Channel>>()
  const { data } = call
  const { channelGroups } = sent as { channelGroups?: { id: string }[] }
  if (channelGroups) joinGroups(channel.id, channelGroups, call)
  data.channels.change(channel.id, {
    ...pick<Channel>(sent, settable),
    playlist: { ...channel.playlist, ...pick<PlaylistTraits>(merge(channel.playlist ?? {}, sent), traits) },
  })

  const { MergeFromDefaultZone, MergeFromPlaylistZones, UpdateTemplate } = DeviceTemplateAction
  if (deviceTemplateAction === UpdateTemplate) {
    const id = deviceTemplate?.templateId ?? deviceTemplate?.id
    const template = data.deviceTemplates.find(id)
    if (!template && id !== RAZEnums.Guid.Empty) throw new Refusal(404)
    moveToZones(channel, template && copyOf(template), call)
  }
  if (deviceTemplateAction === MergeFromDefaultZone || deviceTemplateAction === MergeFromPlaylistZones) {
    const isKept = (item: PlayedItem) => {
      const zone = channel.deviceTemplate?.zones.find(({ zoneId }) => zoneId === item.zoneId)
      return deviceTemplateAction === MergeFromDefaultZone ? zone?.isDefault : zone?.type === ZoneType.Playlist
    }
    const kept = playlistOf(channel, call).filter(isKept)
    data.playlistSources
      .all()
      .filter((source) => source.channelId === channel.id && !kept.some((item) => item.source?.id === source.id))
      .forEach((source) => data.playlistSources.remove(source.id))
    moveToZones(channel, undefined, call)
  }
  touch(channel, data)
  return showPlaylist(data.channels.get(channel.id), call)
}

/** What was in a zone that there is no more plays in the one that stands for the whole channel. */
function moveToZones({ id }: Channel, deviceTemplate: Channel['deviceTemplate'], { data }: Call): void {
  data.channels.change(id, { deviceTemplate })
  data.playlistSources
    .all()
    .filter((source) => source.channelId === id)
    .filter(({ zoneId }) => !deviceTemplate?.zones.some((zone) => zone.zoneId === zoneId))
    .forEach((source) => data.playlistSources.change(source.id, { zoneId: undefined }))
}

function joinGroups(channelId: string, wanted: { id: string }[], { data, me }: Call): void {
  for (const { id, channelIds } of data.channelGroups.all()) {
    const isIn = channelIds.includes(channelId)
    const isWanted = wanted.some((group) => group.id === id)
    if (isIn !== isWanted && hasRight(me, `channels.group.${id}.rwd`))
      data.channelGroups.change(id, {
        channelIds: isWanted ? [...channelIds, channelId] : channelIds.filter((one) => one !== channelId),
      })
  }
}

function showPlaylist(channel: Channel, { data }: Call): Playlist {
  const { id, name, updatedAt, playlist, deviceTemplate } = channel
  const { theme = 'Undefined', backgroundColor, sorting = Sorting.Name, defaultPlayout } = playlist ?? {}
  const items = playlistOf(channel, { data })
  const waiting = data.changeSets.all().filter(isWaitingIn(channel))
  const source = data.deviceTemplates.find(deviceTemplate?.templateId)
  return {
    id,
    name,
    updatedAt,
    theme,
    backgroundColor,
    sorting,
    defaultPlayout,
    ...totalsOf(items, channel),
    pendingApprovals: waiting.length,
    ...(deviceTemplate && {
      deviceTemplate: {
        ...deviceTemplate,
        isDisabled: source?.isDisabled,
        isTemplateDeleted: Boolean(deviceTemplate.templateId && !source),
        zones: deviceTemplate.zones.map((zone) => ({
          ...zone,
          ...totalsOf(
            items.filter(({ zoneId }) => zoneId === zone.zoneId),
            channel,
          ),
        })),
      },
      zonePendingApprovals: deviceTemplate.zones.map(({ zoneId }) => ({
        zoneId,
        totalPendingApprovals: waiting.filter((changeSet) => changeSet.zoneId === zoneId).length,
      })),
    }),
  }
}

/** What is switched off counts as an item, but takes no time. */
const totalsOf = (items: PlayedItem[], channel: Channel) => ({
  totalItems: items.length,
  totalDuration: Math.round(
    items.filter(({ disabled }) => !disabled).reduce((sum, item) => sum + durationOf(item, channel), 0),
  ),
})
