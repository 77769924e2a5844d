import { contentFeed } from '~/data/feeds/feed-addresses'
import { address } from '~/platform/requests/address'
import type { Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { PinnedPost, PinSchedule } from './post'

/** Posts that stay at the top of a feed. */
export const pinClient = {
  getPinnedPosts: (feedId: string, criteria: Criteria = {}): Task<ListPage<PinnedPost>> =>
    readPage(address`${contentFeed()}/feeds/${feedId}/pins`, criteria, ({ postId, schedule }: PinnedPost) => ({
      postId,
      schedule,
    })),

  /** The schedule names the post. */
  addPin: (feedId: string, schedule: PinSchedule): Task<PinnedPost> =>
    sendHttpRequest({ url: address`${contentFeed()}/feeds/${feedId}/pins`, method: 'POST', data: schedule }),

  patchPin: (feedId: string, postId: string, schedule: Partial<PinSchedule>): Task<PinnedPost> =>
    sendHttpRequest({ url: address`${contentFeed()}/feeds/${feedId}/pins/${postId}`, method: 'PATCH', data: schedule }),

  deletePin: (feedId: string, postId: string): Task<void> =>
    sendHttpRequest({ url: address`${contentFeed()}/feeds/${feedId}/pins/${postId}`, method: 'DELETE' }).map(() => {}),
}
