import { sendHttpRequest, sendOnce } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { timeZoneOfDevice, writeWallClock } from '~/platform/time/schedules'
import type { FeedPost, PostDraft, PromotingSchedule } from './post'
import { addressOfPost, addressOfPosts } from './post-addresses'

type Post = Pick<FeedPost, 'id' | 'postType'>

/** What every type of post can go through. */
export const anyPostClient = {
  createPost: (draft: PostDraft): Task<Pick<FeedPost, 'id'>> =>
    sendHttpRequest({ url: addressOfPosts(draft.postType), method: 'POST', data: draft, expectedRefusal: 409 }),

  /** Only what is in the draft. */
  changePost: (post: Post, draft: PostDraft): Task<void> =>
    sendHttpRequest({
      url: addressOfPost(post),
      method: 'PATCH',
      data: { ...draft, id: post.id },
      expectedRefusal: 409,
    }).map(() => {}),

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
