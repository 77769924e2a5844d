import type { PostAttachment } from '~/data/posts/post'

/**
 * What the small card of a mention shows. Each kind fills fields of its own: a person those of a user, an event its times.
 */
export interface MentionedRecord extends MentionedPost, MentionedEvent, MentionedFeed, MentionedPlace {
  /** Of what the mention leads to. */
  id: string
  /** "user", "page", "story", "event", "feed" or "resource", in any case. */
  kind: string
  isDeleted: boolean
  currentUserHasAccess: boolean
  /** The mention's own id. */
  mentionableResourceId: string
  name?: string
}

/** Of pages and stories. */
interface MentionedPost {
  title?: string
  subtitle?: string
  publishedDate?: string
  author?: { name: string; avatar?: string }
  /** The address of a picture. */
  cover?: string
  publishStatus?: string
}

interface MentionedEvent {
  startAt?: string
  endAt?: string
  isAllDay?: boolean
  attachments?: PostAttachment[]
  locations?: { name?: string }[]
}

/** Of channels, topics and communities. */
interface MentionedFeed {
  /** "community", "topic" or "channel", in any case. */
  spaceType?: string
  privacyType?: string
  icon?: { contentUrl?: string }
  iconColor?: string
  followers?: number
  members?: number
  posts?: number
  membershipStatus?: string
  membershipRole?: string
  subscriptionStatus?: string
  customThumbnailResourceId?: string
  thumbnailResourceId?: string
  banner?: { contentId?: string }
}

/** Of buildings, rooms and desks. */
interface MentionedPlace {
  /** For people, such as "Building". */
  type?: string
  building?: string
  floor?: string
  capacity?: number
}
