import type { FormattedText } from '~/platform/texts/rich-text'
import type { FeedPost, PostAttachment, PromotingSchedule, PublicationWindow } from './post'

/** A post as its author sees it: with its draft, and when it appears and goes. */
export interface UserPost extends UserPostDetails {
  attachments: UserPostAttachment[]
  authors: { displayName?: string; userId?: string; username?: string }[]
  feeds: { addedAt?: string; feedId?: string; feedName?: string; feedType?: string }[]
}

export interface ServerUserPost extends UserPostDetails {
  attachments?: UserPostAttachment[]
  authors?: { displayName?: string; userId?: string; userName?: string }[]
  feeds?: UserPost['feeds']
}

interface UserPostDetails {
  id: string
  accountId?: string
  /** Each stands in for the other. */
  name?: string
  title?: string
  caption?: string
  postType?: FeedPost['postType']
  captionContent?: FormattedText
  cover?: PostAttachment
  createdAt?: string
  createdBy?: unknown
  createdByUserId?: string
  currentDraftVersion?: number
  currentPublishedVersion?: number
  /** Something in it isn't published yet. */
  hasDraft?: boolean
  /** Somebody has reported it. */
  isFlagged?: boolean
  numberOfWords?: number
  promotingSchedule?: PromotingSchedule
  publishedAt?: string
  publishStatus?: string
  readTimeInSeconds?: number
  schedule?: PublicationWindow
  scheduledDeletionAt?: string
  status?: string
  tags?: string[]
  updatedAt?: string
  updatedBy?: unknown
  updatedByUserId?: string
  metadata?: object
}

interface UserPostAttachment extends Omit<PostAttachment, 'updatedAt'> {
  isCreatedByStoryService?: boolean
}
