import type { SettingEntry, SettingValue } from '~/data/feeds/feed-configuration'
import type { FeedAudience } from '~/data/feeds/feed'
import type { TopicCollection } from '~/data/feeds/topic-collection'
import type { FeedEnums } from '~/platform/enums/feed-enums'
import type { PostOriginEnums } from '~/platform/enums/post-origin-enums'
import type { SummarySource } from '~/platform/enums/summary-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import type { ListPage } from '~/platform/requests/list-page'
import type { FormattedText } from '~/platform/texts/rich-text'

type EmbedType = ValueOf<typeof FeedEnums.EmbedType>

/** Something that people read in their app: news, an event, a poll, or a content that a channel shows. */
export interface FeedPost extends PostDetails {
  /** The post's own id, also on what only stands for a post, such as a pin. */
  postId: string
  feeds: PostFeed[]
  authors: PostAuthor[]
  attachments: PostAttachment[]
  tags: string[]
  variations: PostVariation[]
  /** Its position in the list that it was opened from. */
  itemIndex?: number
}

/** A post as the server sends it. */
export interface ServerPost extends PostDetails {
  postId?: string
  feeds?: ServerPostFeed[]
  authors?: PostAuthor[]
  attachments?: PostAttachment[]
  tags?: string[]
  variations?: PostVariation[]
}

interface PostDetails {
  id: string
  postType: ValueOf<typeof FeedEnums.PostType>
  title?: string
  caption?: string
  /** The text of posts that people write here. It goes before `article`, and that before `caption`. */
  captionContent?: FormattedText
  /** The body, as markup. */
  article?: string
  /** The body of a page or a story, for `documentApiService`. */
  articleId?: string
  summary?: string
  summarySource?: ValueOf<typeof SummarySource>
  /** Of what was translated, where `summarySource` is "Translation". */
  originalSummarySource?: ValueOf<typeof SummarySource>
  /** Such as "SummaryMode", which is "Disabled" where nobody wants a summary. */
  metadata?: { key: string; value: string }[]
  /** The key of the language that it was written in. */
  baseLanguage?: string
  /** Whether it can be read yet, such as "Published". */
  status?: string
  /** The connector that keeps it in step with an outside source. Most posts have none. */
  postOrigin?: PostOrigin
  createdByUserId?: string
  /** What a post of the type "Content" shows, and the channel that it comes from. */
  content?: ContentOfPost
  channel?: { id: string; name: string }
  channelId?: string
  channelName?: string
  /** A picture that somebody chose for it. */
  cover?: PostAttachment
  /** Only for events. */
  postSettings?: EventSettings
  additionalInfo?: AdditionalInfo
  promotingSchedule?: PromotingSchedule
  configuration?: SocialSettings
  /** The signed-in person's rights: "r", "rw" or "rwd". */
  permission?: string
  publishedAt?: string
  createdAt?: string
  updatedAt?: string
  /** The name of whoever changed it last. */
  updatedBy?: string
  isBookmarked?: boolean
  /** It is featured, since then. */
  isPromoted?: boolean
  promotedAt?: string
  /** Somebody has reported it, or the signed-in person has. */
  isFlagged?: boolean
  isReportedByMe?: boolean
  reactionSummary?: ReactionSummary
  commentSummary?: { totalCount: number }
  statistics?: { impressionCount: number }
  viewCount?: number
  readTimeInSeconds?: number
}

export interface PostOrigin {
  /** The connector's name, and how it is. */
  name: string
  status?: ValueOf<typeof PostOriginEnums.OriginStatus>
  /** Nobody changes a "Readonly" post here. */
  editingRule: ValueOf<typeof PostOriginEnums.EditingRule>
  /** "Overridden" once somebody has changed the post here: the connector no longer does. */
  syncStatus?: ValueOf<typeof PostOriginEnums.SyncStatus>
  /** The name of whoever did. */
  syncStatusUpdatedBy?: string
  syncStatusUpdatedByUserId?: string
}

/** A channel, group, topic or community that carries the post. It is read by either of its names. */
export interface PostFeed {
  id: string
  name: string
  type: string
  subType?: string
  feedId: string
  feedName: string
  feedType: string
  /** The pages of a topic, where a page was read with them. */
  sitemap?: TopicCollection
  /** Only of a post that is read alone. */
  additionalInfo?: FeedAudience
}

export type ServerPostFeed = Partial<PostFeed>

export interface PostAuthor {
  userId: string
  displayName: string
  email?: string
  /** "Private" ones are never listed below an article. */
  type?: string
}

export interface ContentOfPost {
  id: string
  name?: string
  type?: string
  thumbnailUrl?: string
  contentUrl?: string
  tags?: string[]
  metadata?: { key: string; value: string }[]
  /** Milliseconds; 0 when only playing it tells. */
  nativeDuration?: number
  /** Bytes. */
  size?: number
}

export interface PostVariation {
  id?: string
  languageKey: string
}

export interface PostAttachment {
  /** "bannerImageUrl" for the banner. */
  key?: string
  contentId?: string
  contentName?: string
  /** Such as "Image". */
  contentType?: string
  contentFileName?: string
  contentSize?: number
  contentUrl?: string
  contentThumbnailUrl?: string
  /** Shown in the post, or offered as a file. */
  embedType?: EmbedType
  addedAt?: string
  updatedAt?: string
}

export interface EventSettings {
  /** Such an event has dates ("2024-05-01"), all others have moments. */
  isAllDay?: boolean
  startAt?: string
  endAt?: string
  timeZone?: string
  isRsvpEnabled?: boolean
  locations?: EventLocation[]
  /** The booking of the rooms. */
  reservation?: EventReservation
  /** A new one names who hosts it, and the server answers where it is. */
  conference?: { providerType?: string; url?: string }
  /** How many can come. Without it, everybody. */
  capacity?: number
  /** The address of the file for calendars. */
  icsContentUrl?: string
}

export interface EventReservation {
  eventId?: string
  resourceIds?: string[]
  /** "PendingApproval" while nobody has said that the room can be had. */
  status?: string
}

export interface EventLocation {
  /** Of a place that people have typed, its name. */
  locationId?: string
  name?: string
  type?: string
  locationType?: string
  capacity?: number
}

/** What only some types of posts have. */
export interface AdditionalInfo {
  /** Of events. */
  acceptedAttendees?: ListPage<EventAttendee>
  currentUserAttendeeStatus?: AttendeeStatus
  canRsvp?: boolean
  isExpiringSoon?: boolean
  /** Of praise. */
  praiseType?: string
  praisedPeople?: PostAuthor[]
}

export interface EventAttendee {
  userId: string
  displayName: string
}

/** "Undefined" is no answer. */
export type AttendeeStatus = 'Accepted' | 'Declined' | 'Undefined'

/**
 * When a post is featured. Its dates are wall clock in the time zone. Only contents are featured through the feed; polls
 * and the other kinds each through their own service, such as `poll/polls/<id>`.
 */
export interface PromotingSchedule {
  isEnabled: boolean
  schedule?: {
    timeZone?: string | null
    startDate?: string | null
    endDate?: string | null
    /** The same as `endDate`. Send both, read the other. */
    endAt?: string | null
  }
}

/** When a post can be read: wall clock in the time zone, such as "2024-05-01T00:00:00". Null is from now, or for good. */
export interface PublicationWindow {
  startDate?: string | null
  endDate?: string | null
  timeZone?: string
}

/** How long a post stays at the top of a feed: wall clock in the time zone. Null is from now, or for good. */
export interface PinSchedule {
  postId: string
  startAt: string | null
  endAt: string | null
  timeZone: string
}

export interface PinnedPost {
  postId: string
  schedule: Partial<Omit<PinSchedule, 'postId'>>
}

/** What people may do with a post. */
export interface SocialSettings {
  reaction: SettingEntry
  share: SettingEntry
  comment: SettingEntry
  /** What the server's AI says about it. */
  insight?: SettingEntry
}

/** As they are sent: "Undefined" inherits. */
export type SocialChoices = Partial<Record<keyof SocialSettings, 'Undefined' | SettingValue>>

export interface ReactionSummary {
  /** Such as "like"; empty when there is none. */
  currentUserReaction: string
  counters: { reactionType: string; count: number }[]
}

/** Null takes something away. Services read the time zone by either spelling. */
export interface EventSettingsDraft extends Omit<EventSettings, 'capacity' | 'conference'> {
  timezone?: string
  capacity?: number | null
  conference?: EventSettings['conference'] | null
}

/** What somebody writes: a whole new post or, with an `id`, what changes in one. */
export interface PostDraft {
  id?: string
  postType?: FeedPost['postType']
  title?: string
  caption?: string
  article?: string
  text?: string
  textType?: 'html'
  /** Takes the place of `article` and `text`. */
  captionContent?: FormattedText
  /** Of a poll. Votes belong to the ids, so an option keeps its own when somebody corrects it. */
  options?: { id: string; value: string }[]
  /** For how many days people can vote. */
  pollLength?: number
  /** Such as "ThankYou". */
  praiseType?: string
  praisedPeople?: { userId: string }[]
  /** Files that are still in an upload workspace are named by their address there. */
  attachments?: { embedType?: EmbedType; contentId?: string; workspaceUrl?: string; key?: string }[]
  authors?: { userId: string }[]
  configuration?: SocialChoices | null
  tags?: string[]
  feedIds?: string[]
  postSchedule?: PublicationWindow
  postSettings?: EventSettingsDraft
  promotingSchedule?: PromotingSchedule
}
