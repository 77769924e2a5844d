import type { Page } from '~/data/pages/page'
import { registerDialogs } from '~/platform/dialogs'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** A page without its article: an earlier one with an `id`, a new one in a topic, or a new one. */
    pagesEditPage: { resolve: { model?: { id: string } | { topic: { id: string; name: string } } }; result: Page }
  }
}

registerDialogs({})
