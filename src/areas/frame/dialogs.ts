import { registerDialogs } from '~/platform/dialogs'
import { registerPanes } from '~/platform/panes'

declare module '~/platform/dialogs' {
  interface Dialogs {
    consoleMenu: { resolve: object; result: never }
    /** For somebody whose session has ended, and who has unsaved changes. */
    signInModal: { resolve: object; result: true }
  }
}

declare module '~/platform/panes' {
  interface Panes {
    /** `ask` puts the browser's own question. Without one, people have to do it by hand. */
    homeScreenPane: { ask: (() => Promise<unknown>) | undefined; onClose(): void }
  }
}

registerPanes({ homeScreenPane: () => import('./home-screen-pane') })
registerDialogs({
  consoleMenu: () => import('./console-menu'),
  signInModal: () => import('./login/sign-in-dialog'),
})
