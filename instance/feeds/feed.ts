import type { FeedConfigurationChanges } from '~/data/feeds/feed-configuration'
import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    feeds: Feed
  }
}

/** What people can follow and settle of anything that carries posts: channels, their groups, topics, communities. */
export interface FeedTraits {
  subscriberIds?: string[]
  configuration?: FeedConfigurationChanges
}

/** A topic or a community. Channels and channel groups carry posts too; those lie in `channels.ts`. */
export interface Feed extends Stored, FeedTraits {
  name: string
  description: string
  subType: 'Topic' | 'Community'
  /** Transparency first, as these are stored: "#FF3E7CB1". */
  iconColor: string
  privacyType: 'Public' | 'Private'
  /** Members of a community may post there; whoever comes first runs it. Topics have writers in their place. */
  memberIds: string[]
}
