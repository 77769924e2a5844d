import { registerDialogs } from '~/platform/dialogs'
import type { PreviewedContent } from './preview/previewed-content'

declare module '~/platform/dialogs' {
  interface Dialogs {
    clmFullPreviewModal: { resolve: { content: PreviewedContent }; result: void }
  }
}

registerDialogs({ clmFullPreviewModal: () => import('./preview/full-preview-dialog') })
