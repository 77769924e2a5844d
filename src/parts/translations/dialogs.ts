import { registerDialogs } from '~/platform/dialogs'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** The categories of topics, in all languages. Answers when they are saved. */
    manageTopicCategories: { resolve: object; result: true }
  }
}

registerDialogs({ manageTopicCategories: () => import('./topic-categories-dialog') })
