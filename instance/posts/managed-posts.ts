import { isOfSameAccount } from '../core/accounts'
import type { Data } from '../core/data'
import { momentFilters, pageOf, type Choice } from '../core/lists'
import type { Call } from '../core/service'
import { findFeed } from '../feeds/feeds'
import { withLocationsAbove } from '../locations/location-tree'
import type { Post } from './post'
import { mayChange, newestPosts, showPost } from './posts'
import { outSince, statusOf } from './publication'

/** What whoever looks after posts finds them by. */
interface ManagedPost extends Pick<Post, 'id' | 'postType' | 'title' | 'caption' | 'tags' | 'createdAt' | 'updatedAt'> {
  name: string
  status: ReturnType<typeof statusOf>
  publishedAt: string
  isPromoted: boolean
  authorIds: string[]
  feedIds: string[]
  /** None for a post that is nowhere yet. */
  networkIds: string[]
  languageKeys: string[]
  connectorIds: string[]
  /** That of its connector and, where somebody has changed it here, "Overridden". */
  connectorStatus: string[]
}

export function describeForManagers(post: Post, data: Data): ManagedPost {
  const { id, postType, title, caption, tags, createdAt, updatedAt, authorIds, feedIds, postOrigin, broughtBy } = post
  return {
    id,
    postType,
    title,
    caption,
    tags,
    createdAt,
    updatedAt,
    authorIds,
    feedIds,
    name: post.name ?? title,
    status: statusOf(post),
    publishedAt: outSince(post),
    isPromoted: post.promotingSchedule?.isEnabled ?? false,
    networkIds: feedIds.flatMap((feedId) => findFeed(feedId, data)?.networkId ?? []),
    languageKeys: [post.baseLanguage, ...post.variations.map(({ languageKey }) => languageKey)],
    connectorIds: broughtBy ? [broughtBy.connectorId] : [],
    connectorStatus: [postOrigin?.status, postOrigin?.syncStatus].flatMap((status) => status ?? []),
  }
}

type Filter = NonNullable<Choice<ManagedPost>['filters']>[string]
/** What belongs to no location is the whole organisation's. */
const isInLocation: Filter = ({ networkIds }, ids, { data }) =>
  networkIds.every((id) => !id) ||
  networkIds.some((networkId) => withLocationsAbove(networkId, data).some((id) => ids.includes(id)))

/** Lists of posts, pages and reports have the same filters. */
export const managedChoice = {
  search: ['name', 'title', 'caption'],
  filters: {
    topicIds: ({ feedIds }, ids) => feedIds.some((id) => ids.includes(id)),
    excludeFeedIds: ({ feedIds }, ids) => !feedIds.some((id) => ids.includes(id)),
    locationIds: isInLocation,
    networkId: isInLocation,
    filterByLanguageKeys: ({ languageKeys }, keys) =>
      keys.some((key) => languageKeys.some((own) => key.toLowerCase() === own.toLowerCase())),
    ...momentFilters('updatedAt', 'createdAt', 'publishedAt'),
  },
} as const satisfies Choice<ManagedPost>

/** What somebody may change, in any state. What was removed isn't among it: moderators find that with its reports. */
export const postsToManage = (call: Call): Post[] =>
  newestPosts(call).filter(
    (post) => isOfSameAccount(post, call.me) && post.status !== 'Blocked' && mayChange(post, call),
  )

export const pageOfManagedPosts = (call: Call) =>
  pageOf(
    postsToManage(call).map((post) => describeForManagers(post, call.data)),
    call,
    managedChoice,
    ({ id }) => showPost(call.data.posts.get(id), call),
  )
