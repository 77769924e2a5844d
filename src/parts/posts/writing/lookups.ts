import { type UseQueryOptions, useQuery } from '@tanstack/react-query'
import { feedClient } from '~/data/feeds/feed-client'
import { toFeedTargetItems } from '~/data/feeds/feed-target-items'
import type { User } from '~/data/users/user'
import { userService } from '~/data/users/user-service'
import { cancelledBy } from '~/parts/screens/api-client'
import { ovQueryClient } from '~/parts/screens/query-client'
import { getUserProfileImage } from '~/platform/requests/media-addresses'

/*
 * What the composer reads about a place and an author. Dialogs lie outside the mounted screens, so each names the cache.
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
