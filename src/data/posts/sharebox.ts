import { modalService } from '~/platform/dialogs'
import type { FeedPost } from './post'

/** What the composer can write, in the order in which it offers them. "post" is a text, with pictures and films or without. */
export const shareboxTypes = ['post', 'question', 'poll', 'event', 'praise'] as const
export type ShareboxType = (typeof shareboxTypes)[number]

/** How the composer opens, as a bar on a page and as a dialog. */
export interface ShareboxProperties {
  /**
   * "default" offers all places, "places" only the feed `feedId`, and "channelGroups" the channels of the group `feedId`.
   * The others change the post `postId`, "editChannelGroups" among the channels of the group `feedId`.
   */
  instance?: 'default' | 'channelGroups' | 'places' | 'editDefault' | 'editChannelGroups' | 'editEvent'
  postId?: string
  feedId?: string
  /** False opens the composer at once. */
  showBar?: boolean
  /** The only kind to be written, or the kind of the post that is changed. */
  type?: ShareboxType
  /** What "places" offers; all unless one is false. */
  isPostEnabled?: boolean
  isEventEnabled?: boolean
  isPraisedEnabled?: boolean
  isPollEnabled?: boolean
  isQuestionEnabled?: boolean
  isCommunityOwnerOrModerator?: boolean
  /** What people are choosing meanwhile, to be shown in the post or to be offered with it. */
  files?: Promise<File[]>
  embedType?: 'Inline' | 'Download'
  onCreate?: (post: Pick<FeedPost, 'id'>) => void
  onEdit?: (post: Pick<FeedPost, 'id'>) => void
  onClose?: () => void
}

/** Resolves with the post once it is saved; rejects without a reason when people change their mind. */
export async function openSharebox({ onCreate, onEdit, onClose, ...model }: ShareboxProperties) {
  try {
    const post = await modalService.openCustom({ component: 'shareboxModal', size: 'sharebox', resolve: { model } })
    const tell = model.postId ? onEdit : onCreate
    tell?.(post)
    return post
  } finally {
    onClose?.()
  }
}
