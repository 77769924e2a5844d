import { type FeedPostsFilter, filterOfFeed } from '~/data/posts/feed-posts'
import { FeedEnums } from '~/platform/enums/feed-enums'

/** What somebody wants to see of a feed, as the address of its page says it. */
export interface FeedFilters {
  /** Tags, separated by commas. A post has to have all of them. */
  tags?: string | null
  keyword?: string | null
  /** One of `shownTypes`. */
  type?: string | null
}

const { Event, Image, MediaCollection } = FeedEnums.PostType

/** What has a tab of its own, after all posts: events, and pictures, of which a post has one or several. */
export const shownTypes = [undefined, Event, `${Image},${MediaCollection}`] as const

export const listTags = ({ tags }: FeedFilters): string[] => tags?.split(',').filter(Boolean) ?? []

export const findType = ({ type }: FeedFilters) => shownTypes.find((one) => one === type)

export const isNarrowed = (filters: FeedFilters): boolean =>
  Boolean(filters.keyword || findType(filters) || listTags(filters).length > 0)

export function toPostsFilter(feedId: string, filters: FeedFilters): FeedPostsFilter {
  const tags = listTags(filters)
  return filterOfFeed(feedId, {
    ...(tags.length > 0 && { tags }),
    ...(filters.keyword && { keywords: filters.keyword }),
    postType: findType(filters),
  })
}
