import { loadedOnCall } from '~/platform/screen-context'

export const forScreens = {
  services: {
    visitorsApiService: loadedOnCall(() => import('./visitors-api-service'), 'visitorsApiService'),
  },
}

declare module '~/platform/screen-context' {
  interface HandedIn {
    visitors: typeof forScreens
  }
}
