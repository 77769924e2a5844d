import { channelService } from '~/data/channels/channel-service'
import { isDialogRegistered, modalService } from '~/platform/dialogs'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import type { Task } from '~/platform/requests/task'
import type { FeedPost } from './post'
import { hasPostingPlace } from './posting-places'

type PostType = FeedPost['postType']

const { PostType, FeedSubType } = FeedEnums
const { Community, Playlist } = RAZEnums.ChannelType

/** How the composer opens. */
interface QuickPost {
  /** An event has a form of its own. */
  postType?: PostType
  /** A post to change. */
  postId?: string
  /** Where it will stand, and whether people may choose another place. */
  publishTo?: { id: string } | null
  publishToReadOnly?: boolean
  /** The channel group in which somebody opened it. */
  channelGroupId?: string
  /** Shows the files at once, to be put into the post or to be offered with it. */
  autoOpenBrowse?: boolean
  embedType?: keyof typeof FeedEnums.EmbedType
}

/** The place for the post, as callers know it. */
type QuickPostOptions = Omit<QuickPost, 'publishTo' | 'publishToReadOnly'> & {
  feedId?: string
  isFeedReadOnly?: boolean
}

/** The composer for everything but contents of the library. */
interface ShareboxProperties {
  postId: string
  instance: 'editEvent' | 'editDefault'
  type: 'event' | 'praise' | 'page' | 'story' | 'poll' | 'post'
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** Answers the post as it was saved. */
    quickPostCreateModal: { resolve: { model: QuickPost }; result: Pick<FeedPost, 'id'> }
    shareboxModal: { resolve: { model: ShareboxProperties }; result: void }
  }
}

/** What the ways to write a post have in common. */
export const quickPostHelper = {
  /** Whether there is any channel or community in which the person may post. */
  canPost({ locationId, channelGroupId, keywords }: PostingPlaces = {}): Task<boolean> {
    const criteria = criteriaHelper.withFilters(
      { maxResults: 0, keywords },
      {
        type: [Playlist, Community].join(','),
        publishto: 'users:any,usergroups:any',
        permissions: 'rw',
        networkid: locationId,
        channelgroups: channelGroupId,
      },
    )
    return channelService.getChannels(criteria).map(({ size }) => size > 0)
  },

  /** Whether there is any channel or community for posts of these types. */
  canUseSharebox: ({ postTypes = usualTypes }: { postTypes?: PostType[] } = {}): Promise<boolean> =>
    hasPostingPlace({ postTypes, feedTypes: [FeedSubType.Community, FeedSubType.Playlist] }),

  /** Whether there is a composer to write a post with. Where there is none, don't offer it. */
  isComposerThere: (): boolean => isDialogRegistered('quickPostCreateModal'),

  /** Resolves with the post; rejects without a reason when people change their mind. */
  openQuickPostModal: ({ feedId, isFeedReadOnly, ...options }: QuickPostOptions = {}): Promise<Pick<FeedPost, 'id'>> =>
    modalService.openCustom({
      component: 'quickPostCreateModal',
      size: 'employeeapp-md',
      resolve: {
        model: { ...options, publishTo: feedId ? { id: feedId } : null, publishToReadOnly: isFeedReadOnly },
      },
    }),

  /** Whether a post of this type can be changed. Pages and stories have editors of their own as well. */
  canOpenEditor: (postType: PostType): boolean =>
    isDialogRegistered(postType === PostType.Content ? 'quickPostCreateModal' : 'shareboxModal'),

  /** Settles when people are done, whether they have changed something or not. */
  async openEditPostModal(postId: string, postType: PostType): Promise<void> {
    if (postType === PostType.Content) {
      await quickPostHelper.openQuickPostModal({ postId })
      return
    }
    const instance = postType === PostType.Event ? 'editEvent' : 'editDefault'
    const model = { postId, instance, type: shareboxTypes[postType] ?? 'post' } as const
    await modalService.ask({ component: 'shareboxModal', resolve: { model } })
  },
}

/** Where somebody wants to post; anywhere unless given. */
interface PostingPlaces {
  locationId?: string
  channelGroupId?: string
  keywords?: string
}

const usualTypes: PostType[] = [PostType.Text, PostType.Video, PostType.Image, PostType.MediaCollection, PostType.Event]

const shareboxTypes: Partial<Record<PostType, ShareboxProperties['type']>> = {
  [PostType.Event]: 'event',
  [PostType.Praise]: 'praise',
  [PostType.Page]: 'page',
  [PostType.Story]: 'story',
  [PostType.Poll]: 'poll',
}
