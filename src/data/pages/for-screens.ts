import { loadedOnCall } from '~/platform/screen-context'

export const forScreens = {
  services: {
    pageApiService: loadedOnCall(() => import('./page-api-service'), 'pageApiService'),
    storyApiService: loadedOnCall(() => import('./story-api-service'), 'storyApiService'),
  },
}

declare module '~/platform/screen-context' {
  interface HandedIn {
    pages: typeof forScreens
  }
}
