/*
 * Hands the dialog helper to screens behind a dynamic import, typed there as `dialogs`.
 */
import { loadedOnCall } from '~/platform/screen-context'

export const forScreens = {
  helpers: {
    modalHelper: loadedOnCall(() => import('./modal-helper'), 'modalHelper'),
  },
}

declare module '~/platform/screen-context' {
  interface HandedIn {
    dialogs: typeof forScreens
  }
}
