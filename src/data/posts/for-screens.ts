import { loadedOnCall } from '~/platform/screen-context'

export const forScreens = {
  services: {
    contentFeedService: loadedOnCall(() => import('./content-feed-service'), 'contentFeedService'),
    pollService: loadedOnCall(() => import('./poll-client'), 'pollService'),
    praiseService: loadedOnCall(() => import('./praise-client'), 'praiseService'),
    userPostApiService: loadedOnCall(() => import('./user-post-client'), 'userPostApiService'),
  },
  helpers: {
    quickPostHelper: loadedOnCall(() => import('./quick-post-helper'), 'quickPostHelper'),
  },
}

declare module '~/platform/screen-context' {
  interface HandedIn {
    posts: typeof forScreens
  }
}
