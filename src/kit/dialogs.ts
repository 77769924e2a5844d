import { registerDialogs } from '~/platform/dialogs'
import type { CameraOptions, Photo } from './media/camera/photo-upload-helper'
import type { ReadCode } from './media/scan-code'
import type { RenameRequest } from './overlays/rename-dialog'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** Open it with `photoUploadHelper.takePhoto`. */
    cameraModal: { resolve: CameraOptions; result: Photo }
    /** Open it with `scanCode`. */
    codeScannerModal: { resolve: { read: ReadCode }; result: string }
    /** Open it with `modalHelper.openRenameModal`. */
    renameModal: { resolve: { model: RenameRequest }; result: string }
    /** Open it with `askToLeave`. Answers only when somebody gives up their changes. */
    unsavedChangesModal: { resolve: object; result: true }
  }
}

registerDialogs({
  cameraModal: () => import('./media/camera/camera-dialog'),
  codeScannerModal: () => import('./media/code-scanner'),
  confirmationModal: () => import('./overlays/confirmation'),
  renameModal: () => import('./overlays/rename-dialog'),
  unsavedChangesModal: () => import('./overlays/unsaved-changes'),
})
