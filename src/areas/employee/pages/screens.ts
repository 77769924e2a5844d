import type { ArticlePost } from '~/data/pages/article-posts'
import { registerScreens } from '~/parts/screens/load-screen'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** Where pages and stories are written: a page, unless it is said to be a story. */
    pageEdit: EditedPost & { postType?: ArticlePost['postType'] }
    storyEdit: EditedPost
    /** What people see until a new one is there. */
    pageCreate: object
    storyCreate: object
  }
}

interface EditedPost {
  postId: string
  language?: string
}

registerScreens({
  pageEdit: async () => ({ default: (await import('./mounted-editor')).PageEdit }),
  storyEdit: async () => ({ default: (await import('./mounted-editor')).StoryEdit }),
  pageCreate: async () => ({ default: (await import('./editor/editor-skeletons')).PageEditorSkeleton }),
  storyCreate: async () => ({ default: (await import('./editor/editor-skeletons')).StoryEditorSkeleton }),
})
