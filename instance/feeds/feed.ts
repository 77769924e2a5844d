import type { FeedConfigurationChanges } from '~/data/feeds/feed-configuration'
import type { Community } from '~/data/feeds/community'
import type { TopicTarget, TopicVariation } from '~/data/feeds/topic'
import type { EmailPublishingConfig } from '~/data/publishing/email-publishing'
import type { ServerPost } from '~/data/posts/post'
import type { Stored } from '../core/table'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'

declare module '../core/data' {
  interface Records {
    feeds: Feed
  }
}

/** What people can follow and settle of anything that carries posts: channels, their groups, topics, communities. */
export interface FeedTraits {
  subscriberIds?: string[]
  configuration?: FeedConfigurationChanges
  /** The kinds of posts that people may write there; without it, all. */
  postTypes?: ServerPost['postType'][]
  /** When its contents go out by mail. Many have never settled anything. */
  mailSettings?: Omit<EmailPublishingConfig, 'id' | 'channelId'>
}

/** A line of a topic's sitemap: a page, or a group without one. */
export interface SitemapEntry {
  id: string
  name: string
  pageId?: string
  isDisabled?: boolean
  children: SitemapEntry[]
}

/** A topic or a community. Channels and channel groups carry posts too; those lie in `channels.ts`. */
export interface Feed
  extends Stored, FeedTraits, Partial<Pick<Community, 'contentPermission' | 'reporting' | 'widgets'>> {
  name: string
  description: string
  /** The location that it belongs to. */
  networkId: string
  createdByUserId?: string
  /** In place of its picture, a sign that somebody has chosen. */
  thumbnailURL?: string
  customThumbnailResourceId?: string
  /** Where its files lie. */
  libraryIds?: string[]
  subType: 'Topic' | 'Community'
  /** Transparency first, as these are stored: "#FF3E7CB1". */
  iconColor: string
  privacyType: 'Public' | 'Private'
  /** Members of a community may post there; whoever comes first runs it, unless it has owners. Topics have writers in their place. */
  memberIds: string[]
  ownerIds?: string[]
  moderatorIds?: string[]
  /** Members of a community who aren't in the directory. */
  guestNames?: string[]
  /** "Mandatory" where members can't leave. */
  membershipMode?: 'OptOut' | 'OptIn' | 'Mandatory'
  /** How a topic arranges its pages. Those that aren't there stand behind them. */
  sitemap?: SitemapEntry[]
  /** Whom a private topic is for. */
  publishingTargets?: TopicTarget[]
  /** Its name and description in other languages. */
  variations?: TopicVariation[]
  tags?: string[]
  categoryId?: string
}

export const topic = (details: Pick<Feed, 'name'> & Partial<Feed>): Feed => feed('Topic', details)
export const community = (details: Pick<Feed, 'name'> & Partial<Feed>): Feed => feed('Community', details)

export const feed = (subType: Feed['subType'], details: Pick<Feed, 'name'> & Partial<Feed>): Feed => ({
  id: idOf(`${subType.toLowerCase()} ${details.name}`),
  subType,
  description: '',
  networkId: '',
  iconColor: '#FF3E7CB1',
  privacyType: 'Public',
  memberIds: [],
  ...madeDaysAgo(300),
  ...details,
})
