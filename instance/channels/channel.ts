import type { ServerChannel } from '~/data/channels/channel'
import type { ServerLiveChannel } from '~/data/channels/live-channel'
import type { SignsChannel } from '~/data/channels/signs-channel'
import type { DeviceTemplate } from '~/data/playlists/device-template'
import { RAZEnums, type ChannelType } from '~/platform/enums/raz-enums'
import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { madeDaysAgo } from '../core/times'
import type { FeedTraits } from '../feeds/feed'

declare module '../core/data' {
  interface Records {
    channels: Channel
    channelGroups: ChannelGroup
  }
}

/** What displays play, and people read. */
export interface Channel extends Stored, FeedTraits, Partial<Looks> {
  name: string
  caption: string
  type: ChannelType
  networkId: string
  publishTo: Target[]
  /** What the publishing directory believes, for as long as it is out of step: until somebody saves the list again. */
  listedTargets?: Target[]
  publishingRule?: number
  createdByUserId?: string
  /** The organisation that shares it with us. We can only look at it, or stop to. */
  subscribedFrom?: string
  /** It can be exported, but nobody can import it. */
  isDamaged?: true
  /** The key of its public link. Without one it has none. */
  publicKey?: string
  /** Of a live channel. */
  live?: Pick<ServerLiveChannel, 'streams' | 'channelNumber' | 'callLetters' | 'epgProviderId' | 'epgSourceId'>
  /** Of an advanced channel. */
  signs?: Omit<SignsChannel, 'id' | 'name'>
  /** Of a playlist that has several zones. */
  deviceTemplate?: DeviceTemplate
}

/** What people choose for its tile in lists. */
type Looks = Pick<ServerChannel, 'iconColor' | 'thumbnailURL' | 'customThumbnailResourceId'>

/** In place of an id: everybody, or all displays. */
export const everyId = '-1'
export const allUsers: Target = { targetId: everyId, targetType: RAZEnums.ResourceType.User, name: 'All users' }

/** A channel of this name, for everybody. What else isn't given is as with most, too. */
export const channel = (details: Pick<Channel, 'name'> & Partial<Channel>): Channel => ({
  id: idOf(`channel ${details.name}`),
  caption: '',
  networkId: '',
  type: RAZEnums.ChannelType.Playlist,
  publishTo: [allUsers],
  ...madeDaysAgo(600),
  ...details,
})

/** Channels that are published together. */
export interface ChannelGroup extends Stored, FeedTraits {
  name: string
  caption?: string
  backgroundColor?: string
  backgroundURL?: string
  customBackgroundResourceId?: string
  createdByUserId?: string
  networkId: string
  channelIds: string[]
  publishTo: Target[]
}

export const channelGroup = (
  details: Pick<ChannelGroup, 'name' | 'channelIds'> & Partial<ChannelGroup>,
): ChannelGroup => ({
  id: idOf(`channel group ${details.name}`),
  networkId: '',
  publishTo: [],
  ...madeDaysAgo(500),
  ...details,
})

export interface Target {
  targetId: string
  targetType: (typeof RAZEnums.ResourceType)[keyof typeof RAZEnums.ResourceType]
  name: string
}
