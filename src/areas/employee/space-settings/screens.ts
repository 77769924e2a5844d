import { registerScreens } from '~/parts/screens/load-screen'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** All settings of a community. */
    communityEdit: { communityId: string } & Settings
    /** All settings of a topic. */
    topicEdit: { topicId: string; onDelete?(): void } & Settings
  }
}

interface Settings {
  /** "general" unless it is another one. */
  initialActiveTab?: string
  /** `hasChanged`: something was saved, so whoever shows the space reads it again. */
  onClose(hasChanged: boolean): void
}

registerScreens({
  communityEdit: () => import('./community/community-editor'),
  topicEdit: () => import('./topic/topic-editor'),
})
