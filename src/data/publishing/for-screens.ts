import { loadedOnCall } from '~/platform/screen-context'

export const forScreens = {
  services: {
    publishingService: loadedOnCall(() => import('./publishing-service'), 'publishingService'),
  },
}

declare module '~/platform/screen-context' {
  interface HandedIn {
    publishing: typeof forScreens
  }
}
