import { loadedOnCall } from '~/platform/screen-context'

export const forScreens = {
  services: {
    universalSearchService: loadedOnCall(() => import('./universal-search-service'), 'universalSearchService'),
  },
}

declare module '~/platform/screen-context' {
  interface HandedIn {
    search: typeof forScreens
  }
}
