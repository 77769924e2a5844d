import { useEffect } from 'react'
import { type InfiniteData, useInfiniteQuery, useQuery } from '@tanstack/react-query'
import { feedClient } from '~/data/feeds/feed-client'
import { feedContentsClient, type TagCriteria } from '~/data/feeds/feed-contents-client'
import {
  feedPostsCriteria,
  hasPinnedPosts,
  pinnedPostsCriteria,
  usualOrder,
  type FeedPostsFilter,
} from '~/data/posts/feed-posts'
import type { FeedPost } from '~/data/posts/post'
import { postClient } from '~/data/posts/post-client'
import { cancelledBy } from '~/parts/screens/api-client'
import { ovQueryClient } from '~/parts/screens/query-client'
import type { ListPage } from '~/platform/requests/list-page'
import { readWithChanges } from './change-post'
import { postsIn, type PagesOfPosts } from './held-posts'
import { putPost } from './listed-posts'

const halfAnHour = 30 * 60_000

/**
 * The posts of a feed, page by page: `data.items` has each once. People find the list as they left it. It isn't read again
 * by itself, since that would push away what somebody reads: see `useNewPosts`.
 */
export function useFeedPostsQuery(filter: FeedPostsFilter) {
  return useInfiniteQuery({
    queryKey: keyOfList('contentFeedPosts', filter),
    queryFn: async ({ pageParam, signal }) => {
      const page = await readPage(filter, pageParam, signal)
      // A list that is read anew has what had come since, and lacks what has gone.
      if (pageParam === 0) ovQueryClient.setQueryData(keyOfList('newestPosts', filter), beginningWith(page))
      return page
    },
    initialPageParam: 0,
    getNextPageParam: nextStart,
    select: withItems,
    enabled: filter.feedId !== '',
    staleTime: Infinity,
    gcTime: halfAnHour,
  })
}

/**
 * What has come since the list was read. `count` posts wait until somebody calls `show`, which begins the list anew. Asks
 * when people come back to the page, and takes the chance to bring the newest cards up to date.
 */
export function useNewPosts(filter: FeedPostsFilter): { count: number; show: () => void } {
  const listKey = keyOfList('contentFeedPosts', filter)
  const { data: list, hasNextPage } = useFeedPostsQuery(filter)
  const { data: newest } = useQuery({
    queryKey: keyOfList('newestPosts', filter),
    queryFn: async ({ signal }) => {
      const page = await readPage(filter, 0, signal)
      page.items.forEach(putPost)
      return beginningWith(page)
    },
    initialData: () => beginningWith(ovQueryClient.getQueryData<PagesOfPosts>(listKey)?.pages[0]),
    initialDataUpdatedAt: () => ovQueryClient.getQueryState(listKey)?.dataUpdatedAt,
    staleTime: 30_000,
    refetchOnWindowFocus: true,
    enabled: list !== undefined,
  })
  const listed = new Set(list?.items.map(({ id }) => id))
  const posts = list && newest ? postsIn(newest) : []
  // Where posts have gone, older ones moved up. They come with the next page.
  const end = hasNextPage ? posts.findLastIndex(({ id }) => listed.has(id)) : -1
  return {
    count: posts.slice(0, end < 0 ? posts.length : end).filter(({ id }) => !listed.has(id)).length,
    show: () => newest && ovQueryClient.setQueryData<PagesOfPosts>(listKey, newest),
  }
}

/** A list of which only the first page has been read. */
const beginningWith = (page: ListPage<FeedPost> | undefined): PagesOfPosts | undefined =>
  page && { pages: [page], pageParams: [0] }

/** All that stays at the top of a feed. Nothing is asked where the account has no pinned posts. */
export function usePinnedPostsQuery({ feedId, limit = 24 }: { feedId: string; limit?: number }) {
  const query = useInfiniteQuery({
    queryKey: ['pinnedPosts', feedId],
    queryFn: ({ pageParam: start, signal }) =>
      readWithChanges(postClient.getPosts(pinnedPostsCriteria(feedId, start, limit)), signal),
    initialPageParam: 0,
    getNextPageParam: nextStart,
    select: withItems,
    enabled: feedId !== '' && hasPinnedPosts(),
  })
  const { hasNextPage, isFetching, isFetchNextPageError, fetchNextPage } = query
  useEffect(() => {
    if (hasNextPage && !isFetching && !isFetchNextPageError) void fetchNextPage({ cancelRefetch: false })
  }, [hasNextPage, isFetching, isFetchNextPageError, fetchNextPage])
  return query
}

/** A post is pinned while this holds it, with an end or without. */
export function useIsPinned(feedId: string, postId: string): boolean {
  const { data } = usePinnedPostsQuery({ feedId })
  return data?.items.some(({ id }) => id === postId) ?? false
}

/** The feed itself, with what the person has to do with it. */
export const useFeedQuery = (feedId: string) =>
  useQuery({
    queryKey: ['feed', feedId],
    queryFn: ({ signal }) => cancelledBy(signal, feedClient.getFeedById(feedId)),
    enabled: feedId !== '',
  })

interface FeedTags extends Pick<
  TagCriteria,
  'tags' | 'contentKeyword' | 'contentKeywordTypes' | 'postTypes' | 'isFeatured'
> {
  feedId: string
  feedType?: string
}

export const useFeedTagsQuery = ({ feedId, feedType, tags = [], contentKeyword, ...criteria }: FeedTags) =>
  useQuery({
    queryKey: ['feedTags', tags.join(','), contentKeyword, feedId],
    queryFn: ({ signal }) =>
      cancelledBy(
        signal,
        feedContentsClient.getFeedTags(
          { ...criteria, tags, myTags: true, limit: 100, ...(contentKeyword && { contentKeyword }) },
          feedId,
          feedType,
        ),
      ),
  })

/** Counts that somebody has opened the feed: once, however often they leaf to a post and back. */
export const useFeedViewQuery = (feedId: string) =>
  useQuery({
    queryKey: ['feedView', feedId],
    queryFn: () => feedClient.addFeedView(feedId),
    enabled: feedId !== '',
    retry: false,
    staleTime: halfAnHour,
    gcTime: halfAnHour,
  })

const keyOfList = (name: string, filter: FeedPostsFilter) => {
  const { sortBy = usualOrder, tags, keywords, feedId, postType, isFeatured } = filter
  return [name, sortBy, tags, keywords, feedId, postType, isFeatured]
}

const readPage = (filter: FeedPostsFilter, start: number, signal: AbortSignal): Promise<ListPage<FeedPost>> =>
  readWithChanges(postClient.getPosts(feedPostsCriteria(filter, start)), signal)

/** Lists go on by position, as far as they reach. */
export function nextStart({ start = 0, limit = 0, size }: ListPage<unknown>): number | undefined {
  const next = start + limit
  return limit > 0 && size > next ? next : undefined
}

/** After a new post, the last one of a page comes again on the next. */
function withItems(data: InfiniteData<ListPage<FeedPost>, number>) {
  const items = new Map(postsIn(data).map((post) => [post.id, post]))
  return { ...data, items: [...items.values()], size: data.pages.at(-1)?.size ?? 0 }
}
