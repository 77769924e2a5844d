import type { FeedPost } from '~/data/posts/post'
import type { FeedContext } from '~/data/posts/post-links'
import type { PostPlace } from '~/data/posts/post-viewer'
import { registerScreens } from '~/parts/screens/load-screen'

interface Opened extends PostPlace {
  feedContext?: FeedContext
  /** It was removed. */
  onDelete?(): void
}

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** A post of any type in full, with what people say about it. */
    postDetailContent: Opened & { postId: string; post?: FeedPost }
    eventContent: Opened & { postId: string; post?: FeedPost }
    pageView: Opened & { pageId: string }
    storyView: Opened & { storyId: string }
    /** The pages before and after one in its topic. */
    contentFooter: { pageId: string }
  }
}

const loadScreens = () => import('./mounted-posts')

registerScreens({
  postDetailContent: async () => ({ default: (await loadScreens()).PostDetailContent }),
  eventContent: async () => ({ default: (await loadScreens()).PostDetailContent }),
  pageView: async () => ({ default: (await loadScreens()).PageView }),
  storyView: async () => ({ default: (await loadScreens()).StoryView }),
  contentFooter: async () => ({ default: (await loadScreens()).PagesBeside }),
  postPreviewModal: () => import('./post-preview-modal'),
})
