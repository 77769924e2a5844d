import type { PublishTarget } from '~/data/publishing/publish-to'
import type { ChannelType } from '~/platform/enums/raz-enums'

/** What plays on displays, or is read in the app, one thing after the other. */
export interface Channel extends ChannelDetails {
  _dtoType: 'channelChannel'
  channelGroups: { id: string; name: string }[]
  publishTo: PublishTarget[]
  /** Null for a channel of the account itself; otherwise where it comes from. */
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
  /** The picture's record, when somebody has chosen one. */
  customThumbnailResourceId?: string
  iconColor?: string
  /** How long and in which way contents show that bring nothing of their own. */
  defaultPlayout?: { transition?: string; aspectRatio?: string; frequency?: string; duration?: number }
  /** The location that owns it. */
  networkId?: string
  createdAt?: string
  updatedAt?: string
  createdByUserId?: string
  /** The signed-in person's rights: "r", "rw" or "rwd". In the list of somebody else's channels, theirs. */
  permission?: string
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
  /** Its picture. */
  backgroundURL?: string
  /** The picture's record, when somebody has chosen one. It counts more. */
  customBackgroundResourceId?: string
  networkId?: string
  networkName?: string
  /** As of a channel. */
  permission?: string
  createdAt?: string
  updatedAt?: string
  channels?: ServerChannel[]
  publishTo?: PublishTarget[]
}
