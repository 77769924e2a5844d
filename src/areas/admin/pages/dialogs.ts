import type { Page } from '~/data/pages/page'
import type { OpenedArticle } from '~/data/pages/pages-helper'
import { registerDialogs } from '~/platform/dialogs'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** A page without its article: an earlier one with an `id`, a new one in a topic, or a new one. */
    pagesEditPage: { resolve: { model?: OpenedArticle }; result: Page }
  }
}

registerDialogs({ pagesEditPage: () => import('./editing/page-dialog') })
