import type { FeedEnums } from '~/platform/enums/feed-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import type { SubscriptionMode } from './feed-configuration'

/** Whatever carries posts: a channel, a group of channels, a topic or a community. */
export interface Feed extends FeedDetails {
  metadata: { key: string; value: string }[]
  /** The types of posts that it takes. Empty when nothing is said. */
  postTypes: string[]
}

/** A feed as the server sends it. */
export interface ServerFeed extends FeedDetails {
  metadata?: Feed['metadata']
  postTypes?: string[]
}

/** For how many people a feed is, and how many of them follow it. */
export interface FeedAudience {
  audienceCount?: number
  subscriberCount?: number
}

interface FeedDetails {
  id: string
  name: string
  description?: string
  type: keyof typeof FeedEnums.FeedType
  /** "Topic", "Community", "Playlist", or what else channels are: compare it without regard to case. */
  subType?: string
  channel?: FeedChannel
  channelGroup?: { id: string; name: string; backgroundColor?: string; backgroundURL?: string }
  channelId?: string
  iconColor?: string
  icon?: FeedPicture
  banner?: FeedPicture
  customThumbnailResourceId?: string
  playoutProperties?: object
  updatedAt?: string
  /** When somebody last wrote there. */
  contentLastPublishedAt?: string
  subscriptionStatus?: 'Subscribed' | 'NotSubscribed'
  subscriptionMode?: SubscriptionMode
  /** "Joined" or "Unjoined", in any case. Who asks to join isn't shown to those who only administer a location. */
  membershipStatus?: string
  /** "Owner" for those who run a community. */
  membershipRole?: string
  /** "Mandatory" where members can't leave. */
  membershipMode?: ValueOf<typeof FeedEnums.MembershipType>
  memberCount?: number
  subscriberCount?: number
  /** Only of a feed that is read alone. */
  additionalInfo?: FeedAudience
  privacyMode?: string
  /** "Public" or "Private". */
  privacyType?: string
}

export interface FeedChannel {
  id: string
  name: string
  /** 1 for a playlist channel. */
  type?: number | string
  subType?: string
  /** Of a topic: how many pages it has. */
  contentCount?: number
  icon?: FeedPicture
  /** As the editor of communities keeps it. It goes before `icon`. */
  additionalInfo?: { icon?: FeedPicture }
  iconColor?: string
  thumbnailURL?: string
  customThumbnailResourceId?: string
  thumbnailResourceId?: string
  deviceTemplate?: string
  privacyType?: string
}

interface FeedPicture {
  contentId?: string
  contentUrl?: string
  contentFileName?: string
  iconColor?: string
}

/** Somebody who belongs to a feed, with all that the server says of them. */
export interface FeedMember extends ServerFeedMember {
  /** Groups and locations through which they belong to it. */
  sources: { id: string; name?: string }[]
}

export interface ServerFeedMember {
  id: string
  displayName: string
  email?: string
  role?: string
  membershipStatus?: string
  subscriptionStatus?: string
  statusUpdatedAt?: string
  user?: { id: string; displayName?: string }
  sources?: FeedMember['sources']
}

export type FeedContributor = Pick<FeedMember, 'id' | 'displayName' | 'role' | 'user'>
