import type { MergedPages, Page } from '~/data/pages/page'
import type { PostReport, Resolution } from '~/data/post-reports/post-report'
import type { FeedPost, PromotingSchedule } from '~/data/posts/post'
import { registerDialogs } from '~/platform/dialogs'

interface PostInFeed {
  postId: string
  feedId: string
}

/** A page or a story, and where it is already. */
export interface PublishedItem extends Pick<Page, 'id' | 'title'> {
  postType: 'Page' | 'Story'
  feeds: readonly { feedId: string }[]
}

interface NamedFeed {
  id: string
  name: string
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** Answers when the posts are featured; its opener sends that. */
    postsFeatureModal: { resolve: { items: Pick<FeedPost, 'id'>[] }; result: PromotingSchedule }
    pinPostModal: { resolve: PostInFeed; result: true }
    reportPostModal: { resolve: PostInFeed; result: true }
    /** Begins with `feeds`. Answers those that they are to be in as well; its opener publishes them there. */
    postsPublishModal: {
      resolve: {
        items: readonly PublishedItem[]
        postTypes: readonly ('Page' | 'Story')[]
        feeds: readonly NamedFeed[]
      }
      result: NamedFeed[]
    }
    /** Answers what makes one page of these; its opener sends it. */
    pagesMergeModal: { resolve: { pages: readonly Page[] }; result: MergedPages }
    /** For moderators. They answer what was decided. */
    reportedPostModal: { resolve: { report: PostReport }; result: Resolution }
    reportingBatchReviewModal: { resolve: { reports: readonly PostReport[] }; result: Resolution }
  }
}

registerDialogs({
  postsFeatureModal: () => import('./feature-dialog'),
  pinPostModal: () => import('./menu/pin-post-dialog'),
  reportPostModal: () => import('./menu/report-post-dialog'),
  postsPublishModal: () => import('./actions/publish-dialog'),
  pagesMergeModal: () => import('./actions/merge-dialog'),
  reportedPostModal: () => import('./reports/review-dialog'),
  reportingBatchReviewModal: () => import('./reports/batch-review-dialog'),
})
