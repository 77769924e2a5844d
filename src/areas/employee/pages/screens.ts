import { registerScreens } from '~/parts/screens/load-screen'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** Where pages and stories are written. */
    pageEdit: EditedPost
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

registerScreens({})
