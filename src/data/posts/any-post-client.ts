import { sendHttpRequest, sendOnce } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { timeZoneOfDevice, writeWallClock } from '~/platform/time/schedules'
import type { FeedPost, PromotingSchedule } from './post'
import { addressOfPost } from './post-addresses'

type Post = Pick<FeedPost, 'id' | 'postType'>

/** What every type of post can go through. */
export const anyPostClient = {
  /** Puts a post among the featured ones, for good or until some moment, or takes it out. */
  featurePost: (post: Post, isEnabled: boolean, end?: Date | null): Task<void> => {
    const endAt = writeWallClock(end)
    const promotingSchedule: PromotingSchedule = {
      isEnabled,
      schedule: { timeZone: timeZoneOfDevice(), startDate: null, endAt, endDate: endAt },
    }
    return sendHttpRequest({ url: addressOfPost(post), method: 'PATCH', data: { promotingSchedule } }).map(() => {})
  },

  removePost: (post: Post): Task<void> => sendOnce({ url: addressOfPost(post), method: 'DELETE' }).map(() => {}),
}
