import { registerDialogs } from '~/platform/dialogs'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** Answers the passcode as it was typed, also an empty one. */
    guestsBroadcastPasscodeModal: { resolve: object; result: string }
  }
}

registerDialogs({
  guestsBroadcastPasscodeModal: () => import('./broadcast/passcode-dialog'),
})
