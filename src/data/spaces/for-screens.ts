import { loadedOnCall } from '~/platform/screen-context'

export const forScreens = {
  helpers: {
    spacesHelper: loadedOnCall(() => import('./spaces-helper'), 'spacesHelper'),
  },
}

declare module '~/platform/screen-context' {
  interface HandedIn {
    spaces: typeof forScreens
  }
}
