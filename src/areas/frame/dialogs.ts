import { registerDialogs } from '~/platform/dialogs'

declare module '~/platform/dialogs' {
  interface Dialogs {
    consoleMenu: { resolve: object; result: never }
    /** For somebody whose session has ended, and who has unsaved changes. */
    signInModal: { resolve: object; result: true }
  }
}

registerDialogs({
  consoleMenu: () => import('./console-menu'),
  signInModal: () => import('./login/sign-in-dialog'),
})
