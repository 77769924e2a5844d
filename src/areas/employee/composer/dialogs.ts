import type { FeedPost } from '~/data/posts/post'
import type { ShareboxProperties } from '~/data/posts/sharebox'
import { registerDialogs } from '~/platform/dialogs'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** Answers the post as it was saved. `openSharebox` opens it. */
    shareboxModal: { resolve: { model: ShareboxProperties }; result: Pick<FeedPost, 'id'> }
  }
}

registerDialogs({
  shareboxModal: () => import('./sharebox-dialog'),
})
