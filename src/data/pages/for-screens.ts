import { loadedOnCall } from '~/platform/screen-context'

const loadRights = () => import('./writing-rights')

export const forScreens = {
  services: {
    pageApiService: loadedOnCall(() => import('./page-api-service'), 'pageApiService'),
    storyApiService: loadedOnCall(() => import('./story-api-service'), 'storyApiService'),
  },
  helpers: {
    pageHelper: loadedOnCall(loadRights, 'pageHelper'),
    storyHelper: loadedOnCall(loadRights, 'storyHelper'),
  },
}

declare module '~/platform/screen-context' {
  interface HandedIn {
    pages: typeof forScreens
  }
}
