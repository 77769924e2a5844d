/*
 * Declares the sample dialogs and the upload pane to the type system and registers a loader for
 * each under the same name. The merged interfaces fix what a caller passes in and what a dialog
 * answers.
 */
import type { FilterDialog } from '~/kit/lists/bar/filter-button'
import { registerDialogs } from '~/platform/dialogs'
import { registerPanes } from '~/platform/panes'

declare module '~/platform/dialogs' {
  interface Dialogs {
    sampleVisitorModal: { resolve: { name: string }; result: string }
    sampleDeskDrawer: { resolve: { desk: string }; result: true }
    sampleLateModal: { resolve: object; result: true }
    sampleFiltersModal: FilterDialog
  }
}
declare module '~/platform/panes' {
  interface Panes {
    sampleUploadPane: { file: string }
  }
}

// The imports sit inside functions, so a dialog's code is fetched when its loader is called.
registerDialogs({
  sampleVisitorModal: () => import('./kit/dialogs/visitor-dialog'),
  sampleDeskDrawer: () => import('./kit/dialogs/desk-drawer'),
  sampleFiltersModal: () => import('./kit/dialogs/filters-dialog'),
  // As it is for people without a network.
  sampleLateModal: () => new Promise((_, reject) => setTimeout(reject, 1500)),
})
registerPanes({ sampleUploadPane: () => import('./kit/dialogs/upload-pane') })
