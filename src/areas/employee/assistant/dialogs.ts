import type { AssistantWish } from '~/data/ai/conversational-helper'
import { registerDialogs } from '~/platform/dialogs'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** The assistant that people can talk to. */
    cimConversationalModal: { resolve: { model?: AssistantWish }; result: void }
  }
}

registerDialogs({
  cimConversationalModal: () => import('./conversational-dialog'),
})
