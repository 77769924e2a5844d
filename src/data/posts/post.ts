import type { FeedEnums } from '~/platform/enums/feed-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import type { SettingEntry } from '~/data/feeds/feed-configuration'

/** Something that people read in their app: news, an event, a poll, or a content that a channel shows. */
export interface FeedPost {
  id: string
  /** Set on what only stands for a post, such as a pin; it is then the post's id. */
  postId?: string
  postType: ValueOf<typeof FeedEnums.PostType>
  title?: string
  caption?: string
  /** The body, as markup. */
  article?: string
  feeds?: { id: string; type: string; subType?: string }[]
  authors?: { userId: string; displayName: string; email?: string }[]
  createdByUserId?: string
  attachments?: PostAttachment[]
  /** What a post of the type "Content" shows. */
  content?: { id: string; type?: string; thumbnailUrl?: string }
  /** A picture that somebody chose for it. */
  cover?: { contentId?: string; contentThumbnailUrl?: string }
  /** Its position in the list that it was opened from. */
  itemIndex?: number
  tags?: string[]
  /** Only for events. */
  postSettings?: EventSettings
  configuration?: { reaction: SettingEntry; share: SettingEntry; comment: SettingEntry }
  /** The signed-in person's rights: "r", "rw" or "rwd". */
  permission?: string
  publishedAt?: string
  createdAt?: string
  updatedAt?: string
  isBookmarked?: boolean
  isPromoted?: boolean
}

export interface PostAttachment {
  /** "bannerImageUrl" for the banner. */
  key?: string
  contentId?: string
  /** Such as "Image". */
  contentType?: string
  contentFileName?: string
  contentUrl?: string
  embedType?: ValueOf<typeof FeedEnums.EmbedType>
}

export interface EventSettings {
  /** Such an event has dates: it begins and ends at midnight of the reader's own zone. */
  isAllDay?: boolean
  startAt?: string
  endAt?: string
  timeZone?: string
  isRsvpEnabled?: boolean
  locations?: { locationId?: string; name?: string }[]
}
