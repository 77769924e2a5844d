import type { ServerChannel, ServerChannelGroup } from '~/data/channels/channel'
import { type ChannelType, RAZEnums } from '~/platform/enums/raz-enums'
import { isOfSameAccount } from '../core/accounts'
import type { Choice } from '../core/lists'
import type { Person } from '../core/person'
import { pictureOf } from '../core/pictures'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import type { Call } from '../core/service'
import type { Feed } from '../feeds/feed'
import { mayPostIn } from '../feeds/feeds'
import { withLocationsAbove } from '../locations/location-tree'
import type { Channel, ChannelGroup } from './channel'
import { withWhatHolds } from './reach'

const { Account, Device, DeviceGroup, Network, User, UserGroup, UserLocation } = RAZEnums.ResourceType
const people: readonly number[] = [Account, Network, User, UserGroup, UserLocation]
const displays: readonly number[] = [Network, Device, DeviceGroup]

/** "rw" is also a right of those who may remove things. */
const isPermitted = ({ permission = '' }: { permission?: string }, [wanted = '']: string[]) =>
  permission.includes(wanted)
export const byPermission = { permissions: isPermitted, minPermission: isPermitted }

export const channelChoice: Choice<ServerChannel> = {
  search: ['name', 'caption'],
  filters: {
    ...byPermission,
    networkId: ({ networkId }, ids, { query, data }) =>
      query.includesubnetworkchannels === 'true'
        ? withLocationsAbove(networkId, data).some((id) => ids.includes(id))
        : ids.includes(networkId ?? ''),
    channelGroups: ({ channelGroups = [] }, ids) =>
      ids.includes('none') ? channelGroups.length === 0 : channelGroups.some(({ id }) => ids.includes(id)),
    publishTo: (channel, wanted, call) => wanted.some((targets) => isPublishedTo(channel, targets, call)),
  },
}

/** "any", "none", "users:current", or a kind of target such as "usergroups:any". Topics and communities reach people. */
function isPublishedTo({ type, publishTo = [] }: ServerChannel, wanted: string, { me, data }: Call): boolean {
  const isFeed = type === 'Topic' || type === 'Community'
  if (wanted === 'any') return isFeed || publishTo.length > 0
  if (wanted === 'none') return !isFeed && publishTo.length === 0
  if (wanted === 'users:current') {
    const mine = withWhatHolds(me.id, data)
    return isFeed || publishTo.some(({ targetId }) => mine.includes(String(targetId)))
  }
  const isForDisplays = wanted.startsWith('device')
  return (
    (isFeed && !isForDisplays) ||
    publishTo.some(({ targetType }) => (isForDisplays ? displays : people).includes(targetType))
  )
}

/** A channel of that type, as far as whoever asks may know of it. */
export function findChannel(id: string, type: ChannelType, { data, me }: Call): Channel {
  const channel = data.channels.get(id)
  if (channel.type !== type || !isOfSameAccount(channel, me)) throw new Refusal(404)
  return channel
}

export function showChannel(channel: Channel, call: Call): ServerChannel {
  const { id, name, caption, type, networkId, publishTo, createdAt, updatedAt } = channel
  const { me, data } = call
  const channelGroups = data.channelGroups
    .all()
    .filter(({ channelIds }) => channelIds.includes(id))
    .map((group) => ({ id: group.id, name: group.name }))
  return {
    id,
    name,
    caption,
    thumbnailURL: pictureOf(channel, call)?.url,
    type,
    networkId,
    publishTo,
    channelGroups,
    permission: permissionOn(`channel.${id}`, me),
    createdAt,
    updatedAt,
    origin: null,
  }
}

export function showFeed(feed: Feed, call: Call): ServerChannel {
  const { id, name, description: caption, subType: type, createdAt, updatedAt } = feed
  return { id, name, caption, type, permission: mayPostIn(feed, call) ? 'rw' : 'r', createdAt, updatedAt, origin: null }
}

export function showChannelGroup(group: ChannelGroup, call: Call): ServerChannelGroup {
  const { id, name, networkId, channelIds, publishTo, createdAt, updatedAt } = group
  const { data, me } = call
  return {
    id,
    name,
    networkId,
    networkName: data.locations.find(networkId)?.name,
    backgroundURL: pictureOf(group, call, 'image-mid')?.url,
    permission: permissionOn(`group.${id}`, me),
    publishTo,
    channels: data.channels
      .all()
      .filter((channel) => channelIds.includes(channel.id))
      .map((channel) => showChannel(channel, call)),
    createdAt,
    updatedAt,
  }
}

/** The most that somebody may do with a channel or a group of them. */
const permissionOn = (place: string, person: Person): string | undefined =>
  ['rwd', 'rw', 'r'].find((letters) => hasRight(person, `channels.${place}.${letters}`))
