import { userService } from '~/data/users/user-service'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { configurationService } from '~/platform/requests/configuration-service'
import { linksHelper } from '~/platform/router/links-helper'
import { routerService } from '~/platform/router/router'
import type { StateReference } from '~/platform/router/states'
import { authorizationService } from '~/platform/session/authorization-service'
import type { EventFilter } from './event-filter'
import type { FeedPostsFilter } from './feed-posts'
import type { FeedPost } from './post'

/** Where somebody found a post. */
export interface FeedContext {
  /** The channel, topic or community whose page they are on. */
  feedId?: string
  /** The channel group. */
  groupId?: string | null
  /** The same, or the channel, whose posts people leaf through. */
  channelId?: string | null
  /** What somebody has looked for in the feed. An address has no room for it. */
  list?: FeedPostsFilter
  /** What they have narrowed the events to. */
  events?: EventFilter
  postIndex?: number | null
  sort?: string | null
  filter?: string | null
  comment?: string | null
}

type LinkedPost = Pick<FeedPost, 'id' | 'postId' | 'postType' | 'itemIndex' | 'status'>
type Feed = NonNullable<FeedPost['feeds']>[number]

const { PostType, FeedSubType } = FeedEnums

/** The state that shows a post. Events are shown among events, wherever somebody found them. */
export const getViewPostState = (post: LinkedPost, context?: FeedContext) =>
  describe(post, post.postType === PostType.Event ? { ...context, groupId: 'event' } : context)

/** The same for a post of a list, in which people leaf on from there: an event stays in it. */
export const getListedPostState = (post: LinkedPost, context: FeedContext = {}) =>
  context.groupId || context.channelId ? describe(post, context) : getViewPostState(post, context)

/** Null while the console has no screen for it. A page that nobody can read yet opens where it is written. */
export const getPostHref = (post: LinkedPost, context?: FeedContext): string | null => {
  const editor = post.status === 'Draft' && editorStates[post.postType]
  return routerService.getHrefOf(
    editor ? { state: editor, params: { id: post.postId || post.id } } : getListedPostState(post, context),
  )
}

/** The same as a text for links. It keeps the group of an event. */
export function getPostSref(post: LinkedPost | null | undefined, context?: FeedContext): string | null {
  if (!post) return null
  const { state, params } = describe(post, context)
  // What isn't known is null, which JSON would write.
  const known = Object.entries(params).filter(([, value]) => value !== undefined && value !== null)
  return `${state}(${JSON.stringify(Object.fromEntries(known))})`
}

/** A channel opens within the group in which somebody found it. */
export const getFeedState = (
  feed: Pick<Feed, 'id' | 'subType'> | null | undefined,
  { groupId }: Pick<FeedContext, 'groupId'> = {},
): StateReference | null => {
  if (!feed) return null
  const { id, subType } = feed
  if (subType === FeedSubType.Topic) return { state: 'browse.topic', params: { id } }
  if (subType === FeedSubType.Community) return { state: 'browse.community', params: { id } }
  return { state: 'browse.channel', params: { chid: id, ...(groupId && { cgid: groupId }) } }
}

export const getFeedSref = (feed: Pick<Feed, 'id' | 'subType'> | null | undefined): string | null =>
  writeReference(getFeedState(feed))

/** Of the first feed that a post is in. */
export const getPostFeedSref = (
  post: Pick<FeedPost, 'feeds'> | null | undefined,
  context?: Pick<FeedContext, 'groupId'>,
): string | null => writeReference(getFeedState(post?.feeds?.[0], context))

export function getPostAuthor(post: Pick<FeedPost, 'authors'> | null | undefined) {
  const author = post?.authors?.[0]
  if (!author) return null
  return { id: author.userId, name: author.displayName, thumbnail: userService.getUserAvatar(author.userId) }
}

/** The origin of links that people give to others, who may know the organisation by another name. */
export function determineBaseUrl(): string {
  const usual = configurationService.getBaseUrl()
  if (mobileAppHelper.isApp()) return authorizationService.getCurrentUser()?.customDomainUrl || usual
  const { hostname, origin } = window.location
  return linksHelper.isEmployeeAppOrigin(hostname, origin) ? origin : usual
}

/** The address of a post for other people. Null while the console has no screen for it. */
export function getPostShareLink(post: LinkedPost): string | null {
  const route = routerService.getHrefOf(getListedPostState(post))
  return route && `${determineBaseUrl().replace(/\/$/, '')}/console/${route}`
}

type PostState = 'browse.content' | 'browse.page' | 'browse.story' | 'browse.events.article'
const states: Partial<Record<FeedPost['postType'], PostState>> = {
  [PostType.Page]: 'browse.page',
  [PostType.Story]: 'browse.story',
  [PostType.Event]: 'browse.events.article',
}

const editorStates: Partial<Record<FeedPost['postType'], 'browsePageEdit' | 'browseStoryEdit'>> = {
  [PostType.Page]: 'browsePageEdit',
  [PostType.Story]: 'browseStoryEdit',
}

function describe({ id, postId, postType, itemIndex }: LinkedPost, context: FeedContext = {}) {
  const { postIndex, groupId, channelId, sort, filter, comment } = context
  const pid = postId || id
  const params = {
    id: pid,
    pid,
    ci: itemIndex || (postIndex ?? itemIndex),
    cgid: groupId,
    chid: channelId,
    sort,
    filter,
    comment,
    ...context.events,
  }
  return { state: states[postType] ?? ('browse.content' as const), params }
}

function writeReference(reference: StateReference | null): string | null {
  if (!reference) return null
  const values = Object.entries({ ...reference.params }).map(([name, value]) => `${name}: ${JSON.stringify(value)}`)
  return `${reference.state}({${values.join(', ')}})`
}
