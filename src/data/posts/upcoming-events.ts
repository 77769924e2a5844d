import dayjs from 'dayjs'
import type { Task } from '~/platform/requests/task'
import { getOwnZoneName } from '~/platform/time/zones'
import { eventPostClient } from './event-post-client'
import type { FeedPost } from './post'

/** The events that aren't over yet, the next one first. Of all events, the newest hundred may all be over. */
export const getUpcomingEvents = (count: number): Task<FeedPost[]> =>
  eventPostClient
    .getEventPosts({
      limit: 100,
      filters: [
        { key: 'timezone', value: getOwnZoneName() },
        { key: 'isupcoming', value: true },
      ],
    })
    .map(({ items }) =>
      items
        .filter((post) => !isOver(post))
        .toSorted((one, two) => startOf(one) - startOf(two))
        .slice(0, count),
    )

const startOf = ({ postSettings }: FeedPost): number => dayjs(postSettings?.startAt ?? Number.NaN).valueOf()

export const isOver = (event: Pick<FeedPost, 'postSettings'>): boolean => endOf(event) <= Date.now()

/** A whole day lasts until midnight. */
function endOf({ postSettings: { startAt, endAt, isAllDay } = {} }: Pick<FeedPost, 'postSettings'>): number {
  const end = dayjs(endAt ?? startAt ?? Number.NaN)
  return (isAllDay ? end.endOf('day') : end).valueOf()
}
