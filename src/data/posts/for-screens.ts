/*
 * Offers the services and the helper for posts to screens, with a dynamic import behind each, so
 * that importing this object alone loads none of them.
 */
import { loadedOnCall } from '~/platform/screen-context'

export const forScreens = {
  services: {
    contentFeedService: loadedOnCall(() => import('./content-feed-service'), 'contentFeedService'),
    pollService: loadedOnCall(() => import('./poll-service'), 'pollService'),
    praiseService: loadedOnCall(() => import('./praise-service'), 'praiseService'),
    userPostApiService: loadedOnCall(() => import('./user-post-api-service'), 'userPostApiService'),
  },
  helpers: {
    quickPostHelper: loadedOnCall(() => import('./quick-post-helper'), 'quickPostHelper'),
  },
}

/**
 * Adds `posts` to the shared interface; its type follows `forScreens`.
 */
declare module '~/platform/screen-context' {
  interface HandedIn {
    posts: typeof forScreens
  }
}
