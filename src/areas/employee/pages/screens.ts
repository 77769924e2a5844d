import { registerScreens } from '~/parts/screens/load-screen'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** Where pages and stories are written. */
    pageEdit: ArticlePost
    storyEdit: ArticlePost
    /** What people see until a new one is there. */
    pageCreate: object
    storyCreate: object
  }
}

interface ArticlePost {
  postId: string
  language?: string
}

registerScreens({
  pageEdit: async () => ({ default: (await import('./mounted-editor')).PageEdit }),
  storyEdit: async () => ({ default: (await import('./mounted-editor')).StoryEdit }),
  pageCreate: async () => ({ default: (await import('./editor/editor-skeletons')).PageEditorSkeleton }),
  storyCreate: async () => ({ default: (await import('./editor/editor-skeletons')).StoryEditorSkeleton }),
})
