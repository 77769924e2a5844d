import { registerDialogs } from '~/platform/dialogs'
import type { RenameRequest } from './overlays/rename-dialog'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** Open it with `modalHelper.openRenameModal`. */
    renameModal: { resolve: { model: RenameRequest }; result: string }
    /** Open it with `askToLeave`. Answers only when somebody gives up their changes. */
    unsavedChangesModal: { resolve: object; result: true }
  }
}

registerDialogs({
  confirmationModal: () => import('./overlays/confirmation'),
  renameModal: () => import('./overlays/rename-dialog'),
  unsavedChangesModal: () => import('./overlays/unsaved-changes'),
})
