import type { ZoneSettings } from '~/data/playlists/device-template'
import type { Playlist } from '~/data/playlists/playlist'
import type { NewPlaylistChannel, PlaylistChannelChanges } from '~/data/playlists/playlist-service'
import type { PlayoutProperty } from '~/data/playlists/playout-property'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { addChannel, changeChannel, copyChannel, deleteChannel } from '../channels/changes'
import type { Channel } from '../channels/channel'
import { showChannel } from '../channels/channels'
import { permissionOn } from '../channels/rights'
import { isOfSameAccount } from '../core/accounts'
import { listOf, pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import { newRecord, omit, pick } from '../core/table'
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
    const sent = call.body<NewPlaylistChannel>()
    const template = call.data.deviceTemplates.find(sent.templateId)
    const details = {
      playlist: pick<PlaylistTraits>(sent, traits),
      ...(template && { deviceTemplate: copyOf(template) }),
    }
    return showChannel(addChannel(ChannelType.Playlist, details, call), call)
  },
  /** Some clients read the `result`, and others the record. */
  'PUT /:id': (call) => {
    const changed = change(call, true)
    return { ...changed, result: changed }
  },
  'PATCH /:id': (call) => change(call),
  'DELETE /:id': (call) => {
    const { id } = toPublish(call)
    const isOfIt = (record: { channelId: string }) => record.channelId === id
    const { playlistSources, changeSets } = call.data
    const answer = deleteChannel(id, ChannelType.Playlist, call)
    playlistSources
      .all()
      .filter(isOfIt)
      .forEach((source) => playlistSources.remove(source.id))
    changeSets
      .all()
      .filter(isOfIt)
      .forEach((changeSet) => changeSets.remove(changeSet.id))
    return answer
  },
  'POST /:id/copy': (call) => {
    const { playlistSources } = call.data
    const original = toRead(call)
    const copy = copyChannel(original.id, ChannelType.Playlist, call)
    // Its order names the items of the original.
    call.data.channels.change(copy.id, { playlist: { ...copy.playlist, orders: {}, pendingPosts: [] } })
    playlistSources
      .all()
      .filter(({ channelId, isWaiting }) => channelId === original.id && !isWaiting)
      .forEach((source) => playlistSources.add({ ...source, ...newRecord(), channelId: copy.id }))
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

type Changes = PlaylistChannelChanges & { channelGroups?: { id: string }[] }

/** A PUT brings the whole record: what isn't in it is gone. */
function change(call: Call, isWhole = false): Playlist {
  const channel = toEdit(call)
  const { data } = call
  const { deviceTemplate, deviceTemplateAction, ...sent } = call.body<Changes>()
  if (sent.channelGroups || isWhole) joinGroups(channel.id, sent.channelGroups ?? [], call)
  const before = isWhole ? omit(channel.playlist ?? {}, traits) : channel.playlist
  changeChannel(channel, { playlist: { ...before, ...pick<PlaylistTraits>(sent, traits) } }, call, isWhole)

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
  for (const group of data.channelGroups.all()) {
    const { id, channelIds } = group
    const isIn = channelIds.includes(channelId)
    const isWanted = wanted.some((one) => one.id === id)
    if (isIn !== isWanted && permissionOn(group, me, data) === 'rwd')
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
