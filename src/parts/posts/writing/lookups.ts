import { type UseQueryOptions, useInfiniteQuery, useQuery } from '@tanstack/react-query'
import { feedClient } from '~/data/feeds/feed-client'
import { toFeedTargetItems } from '~/data/feeds/feed-target-items'
import { findGroupTargets } from '~/data/posts/writing/post-targets'
import type { User } from '~/data/users/user'
import { userService } from '~/data/users/user-service'
import { cancelledBy } from '~/parts/screens/api-client'
import { ovQueryClient } from '~/parts/screens/query-client'
import { criteriaHelper } from '~/platform/requests/criteria'
import { getUserProfileImage } from '~/platform/requests/media-addresses'
import { nextStart } from '../cache/feed-queries'

/*
 * Where a post can go, and whom it names. Dialogs lie outside the mounted screens, so each names the cache.
 */

/** A feed as a place to post to. Nothing while it loads, and where nobody posts. */
export function useFeedChannel(feedId = '') {
  const query = useQuery(
    {
      queryKey: ['feed', feedId],
      queryFn: ({ signal }) => cancelledBy(signal, feedClient.getFeedById(feedId)),
      enabled: feedId !== '',
    },
    ovQueryClient,
  )
  return { ...query, formattedChannel: query.data && toFeedTargetItems([query.data], true)[0] }
}

interface PlaceCriteria {
  keyword?: string
  sortBy?: string
  /** Such as "Community". */
  feedType?: string
  /** Only places that take such posts. */
  postTypes?: string
  limit?: number
}

/** The places in which the person may post, those with the latest posts first: `data.items`, page by page. */
export const useShareWithItems = (
  {
    keyword = '',
    sortBy = '-contentlastpublishedat',
    feedType = 'Playlist,Community',
    postTypes,
    limit = 20,
  }: PlaceCriteria = {},
  enabled = true,
) =>
  useInfiniteQuery(
    {
      queryKey: ['shareWithItems', keyword, sortBy, feedType, postTypes, limit],
      queryFn: ({ pageParam: start, signal }) =>
        cancelledBy(
          signal,
          feedClient.getPostableFeeds(
            criteriaHelper.withFilters({ start, limit, sortBy, keywords: keyword }, { FeedTypes: feedType, postTypes }),
          ),
        ),
      initialPageParam: 0,
      getNextPageParam: nextStart,
      select: (data) => ({ ...data, items: toFeedTargetItems(data.pages.flatMap(({ items }) => items)) }),
      enabled,
    },
    ovQueryClient,
  )

/** The channels of a group in which the person may post. */
export function useChannelGroupChannels({ searchText = '', groupId = '' }: { searchText?: string; groupId?: string }) {
  const query = useQuery(
    {
      queryKey: ['channelGroups', searchText, groupId],
      queryFn: ({ signal }) => cancelledBy(signal, findGroupTargets(groupId, searchText, { start: 0, limit: 20 })),
      enabled: groupId !== '',
    },
    ovQueryClient,
  )
  return { ...query, formattedChannels: query.data?.items ?? [] }
}

/** Colleagues by name, without the person who asks. */
export const useColleagues = (
  { keyword = '', currentUserId, limit = 20 }: { keyword?: string; currentUserId?: string; limit?: number } = {},
  enabled = true,
) =>
  useQuery(
    {
      queryKey: ['colleagues', keyword],
      queryFn: ({ signal }) =>
        cancelledBy(signal, userService.getProfilesUsers({ limit, keywords: keyword, status: 'active' })),
      select: (page) => ({ ...page, items: page.items.filter(({ id }) => id !== currentUserId) }),
      enabled,
    },
    ovQueryClient,
  )

export const useCurrentUser = () =>
  useQuery(
    { queryKey: ['currentUser'], queryFn: ({ signal }) => cancelledBy(signal, userService.getCurrentUser()) },
    ovQueryClient,
  )

interface UserProfile {
  id: string
  name: string
  email: string
  avatar: string
}

/** The author of a post. */
export const useUserProfile = (userId: string, options: Pick<UseQueryOptions, 'enabled'> = {}) =>
  useQuery(
    {
      enabled: options.enabled !== false && userId !== '',
      queryKey: ['user', userId],
      queryFn: ({ signal }) => cancelledBy(signal, userService.getProfileUser(userId)),
      select: ({ id, name, email = '' }: User): UserProfile => ({
        id,
        name,
        email,
        avatar: getUserProfileImage(id) ?? '',
      }),
    },
    ovQueryClient,
  )
