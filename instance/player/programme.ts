import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { findRunningOn, isCritical, type RunningBroadcast } from '../broadcasts/running'
import { wordsOf } from '../broadcasts/tell-people'
import type { Channel } from '../channels/channel'
import { isSourceFor } from '../channels/reach'
import type { Data } from '../core/data'
import type { Call } from '../core/service'
import { omit } from '../core/table'
import { isSingleChannel, type Device } from '../devices/device'
import { addressOf, webPageOf } from '../library/content-address'
import { combine, isOnNow, letsThrough } from '../playlists/playout'
import { durationOf, inheritedBy, playlistOf, showItem, type PlayedItem } from '../playlists/playlist-items'

const { ChannelMode, ChannelType } = RAZEnums

/** What a player shows at the moment. `player.js` reads it. */
interface Programme {
  channels: ShownChannel[]
  /** People choose among the channels. Otherwise they play one after the other. */
  isBrowsed: boolean
  /** Why there is none. */
  reason?: string
  /** What is said over whatever plays. */
  notices?: ShownNotice[]
}

interface ShownNotice {
  id: string
  title: string
  text: string
  isCritical: boolean
}

interface ShownChannel {
  id: string
  name: string
  zones: ShownZone[]
}

interface ShownZone {
  id: string
  /** Shares of the screen. */
  left: number
  top: number
  width: number
  height: number
  front: number
  type?: string
  /** Comes with the template, and shows the time. */
  isLocked: boolean
  items: ShownItem[]
}

interface ShownItem {
  id: string
  type: string
  name: string
  text: string
  url: string
  fit?: string
  /** In seconds. Nothing for a film that plays to its end. */
  duration?: number
  isCritical?: boolean
}

type Asked = Pick<Call, 'data' | 'origin'>

/** Broadcasts are shown at any hour. One that takes over the screen has it to itself until it ends. */
export function programmeOfDevice(device: Device, call: Asked): Programme {
  const running = findRunningOn(device, call.data)
  const covering = running.filter(coversScreen)
  const notices = running.filter((one) => !coversScreen(one)).map(showNotice)
  if (covering.length === 0) return { ...usualProgrammeOf(device, call), notices }
  return { channels: covering.map((one) => showBroadcast(one, call)), isBrowsed: false, notices }
}

const coversScreen = ({ deviceTargetConfiguration }: RunningBroadcast) =>
  deviceTargetConfiguration?.displayOptions?.mode === BroadcastEnums.DisplayMode.ScreenTakeover

const showNotice = (broadcast: RunningBroadcast): ShownNotice => ({
  id: broadcast.id,
  title: broadcast.content.title ?? '',
  text: wordsOf(broadcast.content.message),
  isCritical: isCritical(broadcast),
})

/** Its pictures and films, or its channel, or else its words. */
function showBroadcast(broadcast: RunningBroadcast, call: Asked): ShownChannel {
  const { id, content } = broadcast
  const { title: name, text, isCritical } = showNotice(broadcast)
  const channel = call.data.channels.find(content.channelId)
  if (channel) return { ...showChannel(channel, call), id }
  const files = content.media?.flatMap(({ contentId }) => call.data.contents.find(contentId) ?? []) ?? []
  const items = files.map((file): ShownItem => {
    const type = file.type.toLowerCase()
    const length = type === 'video' ? {} : { duration: 10 }
    return { id: file.id, type, name: file.name, text: '', url: addressOf(file, call), ...length }
  })
  const words: ShownItem = { id, type: 'title', name, text, url: '', duration: 10, isCritical }
  return { id, name, zones: [fillingScreen(items.length > 0 ? items : [words])] }
}

function usualProgrammeOf(device: Device, call: Asked): Programme {
  const { channelConfiguration, operatingHoursConfiguration: hours } = device.config
  const { playbackMode } = channelConfiguration ?? {}
  if (hours?.isEnabled && !isOnNow({ daypartings: hours.daypartings ?? [] }))
    return { channels: [], isBrowsed: false, reason: 'This display is off at this hour.' }
  return {
    channels: channelsOn(device, call.data).map((channel) => showChannel(channel, call, device.tags)),
    isBrowsed: !isSingleChannel(device) && playbackMode === ChannelMode.ChannelBrowsing,
  }
}

export const programmeOfChannel = (channel: Channel, call: Asked): Programme => ({
  channels: [showChannel(channel, call)],
  isBrowsed: false,
})

/** The channel that an administrator has assigned, or all that are published to the device. */
function channelsOn(device: Device, data: Data): Channel[] {
  const { channelId, playbackMode } = device.config.channelConfiguration ?? {}
  const channels = data.channels.all()
  if (isSingleChannel(device)) return channels.filter(({ id }) => id === channelId)
  return channels
    .filter((channel) => playbackMode !== ChannelMode.Autoplay || channel.type === ChannelType.Playlist)
    .filter(({ type }) => [ChannelType.Playlist, ChannelType.Live, ChannelType.Sign].some((one) => one === type))
    .filter((channel) => isSourceFor(channel, device, data))
}

function showChannel(channel: Channel, call: Asked, tags?: readonly string[]): ShownChannel {
  const { id, name, deviceTemplate, type } = channel
  const target = deviceTemplate?.layouts?.[0]?.targets[0]
  const items = type === ChannelType.Playlist ? itemsOnNow(channel, call, tags) : [titleOf(channel)]
  if (!target) return { id, name, zones: [fillingScreen(items.map(withoutZone))] }
  const zones = target.zones.map(({ zoneId, xPosition, yPosition, width, height, zIndex = 0 }) => {
    const zone = deviceTemplate?.zones.find((one) => one.zoneId === zoneId)
    return {
      id: zoneId,
      left: xPosition / target.width,
      top: yPosition / target.height,
      width: width / target.width,
      height: height / target.height,
      front: zIndex,
      type: zone?.type,
      isLocked: zone?.locked ?? false,
      items: items.filter((item) => item.zoneId === zoneId).map(withoutZone),
    }
  })
  return { id, name, zones }
}

const fillingScreen = (items: ShownItem[]): ShownZone => ({
  id: '',
  left: 0,
  top: 0,
  width: 1,
  height: 1,
  front: 0,
  isLocked: false,
  items,
})

type PlacedItem = ShownItem & { zoneId?: string }
const withoutZone = (item: PlacedItem): ShownItem => omit(item, ['zoneId'])

/** Streams and signs need a player of their own kind. Here their name stands for them. */
const titleOf = ({ id, name, caption = '' }: Channel): PlacedItem => ({
  id,
  type: 'title',
  name,
  text: caption,
  url: '',
})

const itemsOnNow = (channel: Channel, call: Asked, tags: readonly string[] | undefined): PlacedItem[] =>
  playlistOf(channel, { data: call.data })
    .filter((item) => !item.disabled)
    .map((item) => ({ item, playout: combine([item.playoutSchedule, inheritedBy(item, channel)]) }))
    .filter(({ playout }) => isOnNow(playout.schedule ?? {}))
    // Whoever looks at a channel alone sees all of it.
    .filter(({ playout }) => !tags || letsThrough(playout.playoutTagRule?.tagRules ?? [], tags))
    .map(({ item, playout }) => ({ ...showShort(item, channel, call), fit: playout.aspectRatio ?? undefined }))

function showShort(item: PlayedItem, channel: Channel, call: Asked): PlacedItem {
  const { id, name, type } = item
  const { contentURL } = showItem(item, channel, call)
  const isFilm = type === 'video' && !item.playoutSchedule?.duration
  return {
    id,
    // A written page lies in the library; a ticker is only words.
    type: item.content?.text === undefined ? type : 'page',
    name,
    text: item.description ?? '',
    url:
      (item.content && webPageOf(item.content)) ?? (contentURL ?? '').replace('http://localhost/', `${call.origin}/`),
    ...(!isFilm && { duration: durationOf(item, channel) || 8 }),
    zoneId: item.zoneId,
  }
}
