import type { ChannelType, RAZEnums } from '~/platform/enums/raz-enums'
import type { Stored } from '../core/table'
import type { FeedTraits } from '../feeds/feed'

declare module '../core/data' {
  interface Records {
    channels: Channel
    channelGroups: ChannelGroup
  }
}

/** What displays play, and people read. */
export interface Channel extends Stored, FeedTraits {
  name: string
  caption: string
  type: ChannelType
  networkId: string
  publishTo: Target[]
}

/** Channels that are published together. */
export interface ChannelGroup extends Stored, FeedTraits {
  name: string
  networkId: string
  channelIds: string[]
  publishTo: Target[]
}

export interface Target {
  targetId: string
  targetType: (typeof RAZEnums.ResourceType)[keyof typeof RAZEnums.ResourceType]
  name: string
}
