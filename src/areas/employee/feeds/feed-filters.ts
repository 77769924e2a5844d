import { hasPinnedPosts, type FeedPostsFilter } from '~/data/posts/feed-posts'
import { FeedEnums } from '~/platform/enums/feed-enums'

/** What somebody wants to see of a feed, as the address of its page says it. */
export interface FeedFilters {
  /** Tags, separated by commas. A post has to have all of them. */
  tags?: string | null
  keyword?: string | null
  /** One of `shownTypes`. */
  type?: string | null
}

const { Event, MediaCollection } = FeedEnums.PostType

/** What has a tab of its own, after all posts. */
export const shownTypes = [undefined, Event, MediaCollection] as const

export const listTags = ({ tags }: FeedFilters): string[] => tags?.split(',').filter(Boolean) ?? []

export const findType = ({ type }: FeedFilters) => shownTypes.find((one) => one === type)

export const isNarrowed = (filters: FeedFilters): boolean =>
  Boolean(filters.keyword || findType(filters) || listTags(filters).length > 0)

/** Pinned posts stand above the whole feed. Whoever looks for something finds them among the others. */
export function toPostsFilter(feedId: string, filters: FeedFilters): FeedPostsFilter {
  const tags = listTags(filters)
  return {
    feedId,
    ...(tags.length > 0 && { tags }),
    ...(filters.keyword && { keywords: filters.keyword }),
    postType: findType(filters),
    excludePinned: hasPinnedPosts() && !isNarrowed(filters),
  }
}
