import { modalService } from '~/platform/dialogs'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { featureService } from '~/platform/features/feature-service'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper } from '~/platform/requests/criteria'
import { readPage } from '~/platform/requests/list-page'
import type { Task } from '~/platform/requests/task'
import { richTextOf } from '~/platform/texts/rich-text'
import type { FeedPost } from './post'
import { hasPostingPlace } from './posting-places'
import { openSharebox, type ShareboxProperties, type ShareboxType } from './sharebox'
import { chooseFiles } from './writing/file-kinds'

type PostType = FeedPost['postType']

const { PostType, FeedSubType, EmbedType } = FeedEnums
const { Community, Playlist } = RAZEnums.ChannelType

/** How the composer opens. */
export interface QuickPost {
  /** An event has a form of its own. */
  postType?: PostType
  /** A post to change. */
  postId?: string
  /** Where it will stand, and whether people may choose another place. */
  publishTo?: { id: string } | null
  publishToReadOnly?: boolean
  /** The channel group in which somebody opened it. */
  channelGroupId?: string
  /** What people are choosing meanwhile, to be shown in the post or to be offered with it. */
  files?: Promise<File[]>
  embedType?: keyof typeof FeedEnums.EmbedType
  /** The kinds that people may write, where they can choose: "Event", or any other for a post. All unless given. */
  supportedPostTypes?: string[]
  /** False takes away the choice to feature it, or to add files. */
  supportFeaturing?: boolean
  enableAttachments?: boolean
}

/** The place for the post, as callers know it. */
type QuickPostOptions = Omit<QuickPost, 'publishTo' | 'publishToReadOnly' | 'files'> & {
  feedId?: string
  isFeedReadOnly?: boolean
  /** Lets people choose files at once. */
  autoOpenBrowse?: boolean
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** Answers the post as it was saved. */
    quickPostCreateModal: { resolve: { model: QuickPost }; result: Pick<FeedPost, 'id'> }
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
    // It only counts, and the client of channels would come to everybody's home page with all that it needs.
    return readPage(address`${configurationService.getChannelDirectoryBaseUrl()}`, criteria).map(({ size }) => size > 0)
  },

  /** Whether there is any channel or community for posts of these types. */
  canUseSharebox: ({ postTypes = usualTypes }: { postTypes?: PostType[] } = {}): Promise<boolean> =>
    hasPostingPlace({ postTypes, feedTypes: [FeedSubType.Community, FeedSubType.Playlist] }),

  /** Resolves with the post; rejects without a reason when people change their mind. */
  openQuickPostModal({ feedId, isFeedReadOnly, autoOpenBrowse = false, ...options }: QuickPostOptions = {}): Promise<
    Pick<FeedPost, 'id'>
  > {
    const { postId, postType, channelGroupId, embedType } = options
    // Now, while the tap is handled: once the composer's code is here, browsers may refuse.
    const files = autoOpenBrowse ? chooseFiles(embedType === EmbedType.Download ? 'files' : 'media') : undefined
    if (!postId && hasSharebox(postType)) {
      return openSharebox({
        ...findPlace({ feedId, isFeedReadOnly, channelGroupId }),
        ...(postType && { type: quickPostHelper.getShareboxType(postType) }),
        ...(files && { files, embedType }),
      })
    }
    const publishTo = feedId ? { id: feedId } : null
    const model: QuickPost = { ...options, publishTo, publishToReadOnly: isFeedReadOnly, ...(files && { files }) }
    return modalService.openCustom({ component: 'quickPostCreateModal', size: 'employeeapp-md', resolve: { model } })
  },

  /** The same, for the screens that know it so. */
  openCreatePostModal: (
    postType?: PostType,
    autoOpenBrowse?: boolean,
    embedType?: QuickPost['embedType'],
    feedId?: string,
    isFeedReadOnly?: boolean,
    channelGroupId?: string,
  ): Promise<Pick<FeedPost, 'id'>> =>
    quickPostHelper.openQuickPostModal({
      postType,
      autoOpenBrowse,
      embedType,
      feedId,
      isFeedReadOnly,
      channelGroupId,
    }),

  /** Fetches the composer, so that it opens with the tap: some phones show their keyboard only then. */
  prepare: (): void => modalService.prepare(hasSharebox() ? 'shareboxModal' : 'quickPostCreateModal'),

  /** What the richer composer calls such a post. */
  getShareboxType: (postType?: PostType): ShareboxType => (postType && typesOfPosts[postType]) ?? 'post',

  /** Whether there is an editor for all that a post holds. Pages and stories have editors of their own as well. */
  canOpenEditor: (post: Pick<FeedPost, 'postType' | 'captionContent'>): boolean =>
    hasSharebox(post.postType) || canRewrite(post),

  /** Resolves with the post once it is saved; rejects without a reason when people change their mind. */
  openEditPostModal: (postId: string, postType: PostType): Promise<Pick<FeedPost, 'id'>> =>
    hasSharebox(postType)
      ? openSharebox({
          postId,
          instance: postType === PostType.Event ? 'editEvent' : 'editDefault',
          type: quickPostHelper.getShareboxType(postType),
        })
      : quickPostHelper.openQuickPostModal({ postId }),
}

/** Where a new post can go to. */
function findPlace({
  feedId,
  isFeedReadOnly,
  channelGroupId,
}: QuickPostOptions): Pick<ShareboxProperties, 'instance' | 'feedId'> {
  if (feedId) return { instance: isFeedReadOnly ? 'places' : 'default', feedId }
  return channelGroupId ? { instance: 'channelGroups', feedId: channelGroupId } : { instance: 'default' }
}

/** The richer composer writes all but contents of the library, where the organisation has it. */
const hasSharebox = (postType?: PostType): boolean =>
  postType !== PostType.Content && featureService.isFeatureSupported(PlatformEnums.Features.EmployeeAppSharebox)

/** What our own composer would write back whole. Texts that were formatted elsewhere would lose that. */
const canRewrite = ({ postType, captionContent }: Pick<FeedPost, 'postType' | 'captionContent'>): boolean =>
  !richTextOf(captionContent) && [...usualTypes, PostType.Content].includes(postType)

/** Where somebody wants to post; anywhere unless given. */
interface PostingPlaces {
  locationId?: string
  channelGroupId?: string
  keywords?: string
}

const usualTypes: PostType[] = [PostType.Text, PostType.Video, PostType.Image, PostType.MediaCollection, PostType.Event]

const typesOfPosts: Partial<Record<PostType, ShareboxType>> = {
  [PostType.Event]: 'event',
  [PostType.Praise]: 'praise',
  [PostType.Poll]: 'poll',
  [PostType.Question]: 'question',
}
