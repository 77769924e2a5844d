import { loadedOnCall } from '~/platform/screen-context'

export const forScreens = {
  services: {
    reactionsService: loadedOnCall(() => import('./reactions-service'), 'reactionsService'),
  },
}

declare module '~/platform/screen-context' {
  interface HandedIn {
    reactions: typeof forScreens
  }
}
