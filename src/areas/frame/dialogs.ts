import { registerDialogs } from '~/platform/dialogs'

declare module '~/platform/dialogs' {
  interface Dialogs {
    consoleMenu: { resolve: object; result: never }
  }
}

registerDialogs({ consoleMenu: () => import('./console-menu') })
