import type { PlayoutProperty } from '~/data/playlists/playout-property'
import type { PublishTarget } from '~/data/publishing/publish-to'
import type { ChannelType } from '~/platform/enums/raz-enums'

/** What plays on displays, or is read in the app, one thing after the other. */
export interface Channel extends ChannelDetails {
  _dtoType: 'channelChannel'
  channelGroups: { id: string; name: string }[]
  publishTo: PublishTarget[]
  /** Null for a channel of the account itself. One from another account is subscribed: it can only be unsubscribed. */
  origin: object | null
}

/** A channel as the server sends it. */
export interface ServerChannel extends ChannelDetails {
  channelGroups?: Channel['channelGroups']
  publishTo?: PublishTarget[]
  origin?: object | null
}

interface ChannelDetails {
  id: string
  name: string
  type: ChannelType
  caption?: string
  /** Its picture. */
  thumbnailURL?: string
  thumbnailResourceId?: string
  /** The picture's record, when somebody has chosen one. */
  customThumbnailResourceId?: string
  /** Without one, the colour of its type. */
  iconColor?: string
  /** How long and in which way contents show that bring nothing of their own. */
  defaultPlayout?: Pick<PlayoutProperty, 'transition' | 'aspectRatio' | 'frequency' | 'duration'>
  /** The location that owns it. */
  networkId?: string
  createdAt?: string
  updatedAt?: string
  createdBy?: string
  createdByUserId?: string
  /** The signed-in person's rights: "r", "rw" or "rwd". In the list of somebody else's channels, theirs. */
  permission?: string
  /** 1: what is published comes on top of what its targets have. */
  publishingRule?: number
  /** Can't be chosen together with others. */
  readOnly?: boolean
  /** The public link. Its key is needed to switch it off. */
  sharing?: { active?: boolean; url?: string; sharedkey?: string }
  /** How the employee app shows a playlist. Missing, or "Undefined", for "Feed". */
  theme?: string
  /** What the server has worked out, such as "pendingapprovals": see `readCount`. */
  metadata?: { key: string; value: string }[]
  /** Of topics and communities. */
  publishStatus?: string
  typeString?: 'Topic' | 'Community'
  /** "Public" or "Private". */
  privacyType?: string
  /** Where its files lie. */
  libraryIds?: string[]
  additionalInfo?: {
    icon?: { contentUrl?: string }
    memberCount?: number
    subscriberCount?: number
    categoryName?: string
  }
  /** What only channels of its type have, when the filter "includesourceobject" asked for it. */
  channel?: object
}

/** Channels that are published and permitted together. */
export interface ChannelGroup extends Omit<ServerChannelGroup, 'channels'> {
  _dtoType: 'channelChannelGroup'
  channels: Channel[]
  publishTo: PublishTarget[]
}

export interface ServerChannelGroup {
  id: string
  name: string
  caption?: string
  /** Transparency first: "#FF3E7CB1". */
  backgroundColor?: string
  /** Its picture. Those that come with the console are stored as "console/images/…". */
  backgroundURL?: string
  /** The picture's record, when somebody has chosen one. It counts more. */
  customBackgroundResourceId?: string
  sharingLinkURL?: string
  accountId?: string
  networkId?: string
  networkName?: string
  /** As of a channel. */
  permission?: string
  createdAt?: string
  updatedAt?: string
  createdBy?: string
  createdByUserId?: string
  updatedBy?: string
  updatedByUserId?: string
  channels?: ServerChannel[]
  publishTo?: PublishTarget[]
}

/** What a new channel of any type begins with. */
export interface NewChannel {
  name: string
  networkId: string
  accountId?: string
  iconColor?: string
  thumbnailURL?: string
  customThumbnailWorkspaceUrl?: string
  customThumbnailResourceId?: string
}

export interface NewChannelGroup {
  name: string
  networkId: string
  accountId?: string
  caption?: string
  backgroundColor?: string
  backgroundURL?: string
  customBackgroundResourceId?: string
}
