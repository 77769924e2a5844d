import type { FeedPost, PromotingSchedule } from '~/data/posts/post'
import { registerDialogs } from '~/platform/dialogs'

interface PostInFeed {
  postId: string
  feedId: string
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** Answers when the posts are featured; its opener sends that. */
    postsFeatureModal: { resolve: { items: Pick<FeedPost, 'id'>[] }; result: PromotingSchedule }
    pinPostModal: { resolve: PostInFeed; result: true }
    reportPostModal: { resolve: PostInFeed; result: true }
  }
}

registerDialogs({
  postsFeatureModal: () => import('./feature-dialog'),
  pinPostModal: () => import('./menu/pin-post-dialog'),
  reportPostModal: () => import('./menu/report-post-dialog'),
})
