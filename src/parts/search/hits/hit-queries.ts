import { useQuery } from '@tanstack/react-query'
import { channelGroupService } from '~/data/channels/channel-group-service'
import { feedClient } from '~/data/feeds/feed-client'
import { getResourceSchedules } from '~/data/reservations/availability/place-schedule'
import { resourceClient } from '~/data/reservations/places/resource-client'
import type { SearchHit } from '~/data/search/global-search-mapper'
import { cancelledBy } from '~/parts/screens/api-client'
import { ovQueryClient } from '~/parts/screens/query-client'
import { itemCount } from '~/platform/texts/item-count'

/** Who publishes in a channel group. Groups of people aren't named. */
export const useChannelGroupPublishers = (groupId: string) =>
  useQuery(
    {
      queryKey: ['channelGroup', groupId, 'publishers'],
      queryFn: ({ signal }) =>
        cancelledBy(
          signal,
          channelGroupService
            .getChannelGroupPermissions(groupId, { filters: [{ key: 'includesourceobject', value: 'true' }] })
            .map(({ items }) => items.flatMap(({ user }) => user ?? [])),
        ),
    },
    ovQueryClient,
  )

/** How a place stands at the next half hour, and until when, by its own clocks. */
export const usePlaceAvailability = (placeId: string) =>
  useQuery(
    {
      queryKey: ['placeAvailability', placeId],
      queryFn: ({ signal }) =>
        cancelledBy(
          signal,
          resourceClient.getResource(placeId).map((place) =>
            getResourceSchedules({
              resourceId: placeId,
              startDate: nextHalfHourMark(Date.now()),
              timeZone: place?.currentTimeZone ?? place?.timeZone,
            }),
          ),
        ),
    },
    ovQueryClient,
  )

/**
 * "5 members". Once the feed itself has been read, as previews do, its own number counts: it has whoever joined just now, of
 * whom the search learns later.
 */
export function usePeopleIn({
  id,
  type,
  ...found
}: Extract<SearchHit, { type: 'community' | 'topic' | 'channel' }>): string {
  const queryFn = () => feedClient.getFeedById(id)
  const { data: feed } = useQuery({ queryKey: ['feed', id], queryFn, enabled: false }, ovQueryClient)
  return type === 'community'
    ? itemCount(feed?.memberCount ?? found.memberCount ?? 0, 'member')
    : itemCount(feed?.subscriberCount ?? found.subscriberCount ?? 0, 'follower')
}

const halfAnHour = 30 * 60_000

/** A moment, the same everywhere. At 10:30 that is 11:00. */
const nextHalfHourMark = (now: number): Date => new Date((Math.floor(now / halfAnHour) + 1) * halfAnHour)
