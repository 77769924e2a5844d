import type { ServerChannel, ServerChannelGroup } from '~/data/channels/channel'
import { type ChannelType, RAZEnums } from '~/platform/enums/raz-enums'
import { isOfSameAccount } from '../core/accounts'
import type { Choice } from '../core/lists'
import { pictureOf } from '../core/pictures'
import { Refusal } from '../core/refusal'
import type { Call } from '../core/service'
import type { Feed } from '../feeds/feed'
import { followersOf, mayPostIn, permissionIn } from '../feeds/feeds'
import { withLocationsAbove } from '../locations/location-tree'
import { everyId, type Channel, type ChannelGroup, type Target } from './channel'
import { countInPlaylist } from './playlist-counts'
import { isAmongTargets } from './reach'
import { permissionOn } from './rights'

const { Account, Audience, Device, DeviceGroup, Network, Portal, User, UserGroup, UserLocation } = RAZEnums.ResourceType

/** The targets that each word of the filter stands for. Whoever is published to users in general reaches all of them. */
const targetsByWord: Readonly<Record<string, readonly number[]>> = {
  'users:any': [Account, Audience, Portal, User, UserGroup, UserLocation],
  'usergroups:any': [UserGroup],
  'userlocations:any': [UserLocation],
  'devices:any': [Device, DeviceGroup, Network],
  'devicegroups:any': [DeviceGroup],
}

/** "rw" is also a right of those who may remove things. */
const isPermitted = ({ permission = '' }: { permission?: string }, [wanted = '']: string[]) =>
  permission.includes(wanted)
const byPermission = { permissions: isPermitted, minPermission: isPermitted }

interface Published {
  type?: ChannelType
  publishTo?: ServerChannel['publishTo']
}

const isPublished = (one: Published, words: string[], call: Call) =>
  words.some((word) => isPublishedTo(one, word, call))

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
    publishTo: isPublished,
    createdByUserIds: ({ createdByUserId = '' }, ids) => ids.includes(createdByUserId),
    hasLibrary: ({ libraryIds = [] }, [wanted]) => String(libraryIds.length > 0) === wanted,
  },
}

export const groupChoice: Choice<ServerChannelGroup> = {
  search: ['name', 'caption'],
  filters: {
    ...byPermission,
    publishTo: isPublished,
    /** The locations below use its groups, too. */
    networkId: ({ networkId = '' }, ids, { data }) =>
      ids.some((id) => withLocationsAbove(id, data).includes(networkId)),
  },
}

/** "any", "none", "users:current", or a kind of target such as "usergroups:any". Topics and communities reach people. */
function isPublishedTo({ type, publishTo = [] }: Published, wanted: string, { me, data }: Call): boolean {
  const isFeed = type === 'Topic' || type === 'Community'
  if (wanted === 'any') return isFeed || publishTo.length > 0
  if (wanted === 'none') return !isFeed && publishTo.length === 0
  if (wanted === 'users:current') return isFeed || isAmongTargets(asTargets(publishTo), me, data)
  const kinds = targetsByWord[wanted] ?? []
  return (isFeed && wanted.startsWith('user')) || publishTo.some(({ targetType }) => kinds.includes(targetType))
}

/** A channel of that type, as far as whoever asks may know of it. */
export function findChannel(id: string, type: ChannelType, call: Pick<Call, 'data' | 'me'>): Channel {
  const channel = findAnyChannel(id, call)
  if (channel.type !== type) throw new Refusal(404)
  return channel
}

export function findAnyChannel(id: string, { data, me }: Pick<Call, 'data' | 'me'>): Channel {
  const channel = data.channels.get(id)
  if (!isOfSameAccount(channel, me)) throw new Refusal(404)
  return channel
}

export function findGroup(id: string, { data, me }: Pick<Call, 'data' | 'me'>): ChannelGroup {
  const group = data.channelGroups.get(id)
  if (!isOfSameAccount(group, me)) throw new Refusal(404)
  return group
}

export function showChannel(channel: Channel, call: Call): ServerChannel {
  const { id, name, caption, type, networkId, publishTo, createdAt, updatedAt, subscribedFrom, publicKey } = channel
  const { iconColor, customThumbnailResourceId, createdByUserId, publishingRule } = channel
  const { me, data, origin } = call
  const channelGroups = data.channelGroups
    .all()
    .filter(({ channelIds }) => channelIds.includes(id))
    .map((group) => ({ id: group.id, name: group.name }))
  return {
    id,
    name,
    caption,
    thumbnailURL: channel.thumbnailURL ?? pictureOf(channel, call)?.url,
    customThumbnailResourceId,
    iconColor,
    type,
    networkId,
    publishTo,
    publishingRule,
    channelGroups,
    permission: permissionOn(channel, me, data) ?? '',
    createdAt,
    updatedAt,
    createdByUserId,
    createdBy: data.people.find(createdByUserId)?.displayName,
    origin: subscribedFrom ? { name: subscribedFrom } : null,
    ...(publicKey && {
      sharing: { active: true, url: `${origin}/sharedchannel/${publicKey}`, sharedkey: publicKey },
    }),
    metadata: Object.entries(countInPlaylist(channel, data)).map(([key, value]) => ({ key, value: String(value) })),
  }
}

export function showFeedAsChannel(feed: Feed, call: Call): ServerChannel {
  const { id, name, description: caption, subType: type, networkId, privacyType, createdAt, updatedAt } = feed
  const { data } = call
  const begunBy = feed.createdByUserId ?? feed.memberIds[0]
  const contentUrl = feed.thumbnailURL ?? pictureOf(feed, call)?.url
  const isPublished = type === 'Community' || privacyType === 'Public' || Boolean(feed.publishingTargets?.length)
  return {
    id,
    name,
    caption,
    type,
    typeString: type,
    networkId,
    privacyType,
    publishStatus: isPublished ? 'Published' : 'NotPublished',
    iconColor: feed.iconColor,
    customThumbnailResourceId: feed.customThumbnailResourceId,
    libraryIds: feed.libraryIds ?? [],
    permission: permissionIn(feed, call) ?? (mayPostIn(feed, call) ? 'rw' : 'r'),
    createdAt,
    updatedAt,
    createdByUserId: begunBy,
    createdBy: data.people.find(begunBy)?.displayName,
    additionalInfo: {
      ...(contentUrl && { icon: { contentUrl } }),
      memberCount: feed.memberIds.length,
      subscriberCount: followersOf(feed, data).length,
      categoryName: data.topicCategories.find(feed.categoryId)?.name,
    },
    origin: null,
  }
}

export function showChannelGroup(group: ChannelGroup, call: Call): ServerChannelGroup {
  const { channelIds, picture: _, subscriberIds: __, configuration: ___, postTypes: ____, ...shown } = group
  const { data, me } = call
  return {
    ...shown,
    networkName: data.locations.find(group.networkId)?.name,
    backgroundURL: group.backgroundURL ?? pictureOf(group, call, 'image-mid')?.url,
    createdBy: data.people.find(group.createdByUserId)?.displayName,
    permission: permissionOn(group, me, data) ?? '',
    channels: data.channels
      .all()
      .filter((channel) => channelIds.includes(channel.id))
      .map((channel) => showChannel(channel, call)),
  }
}

/** As clients send targets. Who or which is missing stands for everybody, or for all displays. */
export const asTargets = (sent: ServerChannel['publishTo']): Target[] =>
  (sent ?? []).map(({ targetId, targetType, name = '' }) => {
    const isForAll = !targetId || targetId === RAZEnums.Guid.Empty || Number(targetId) < 0
    const id = isForAll && (targetType === User || targetType === Device) ? everyId : String(targetId ?? '')
    return { targetId: id, targetType, name }
  })
