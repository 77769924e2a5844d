import { loadedOnCall } from '~/platform/screen-context'

export const forScreens = {
  services: {
    feedSubscriptionApiService: loadedOnCall(
      () => import('./feed-subscription-api-service'),
      'feedSubscriptionApiService',
    ),
    topicApiService: loadedOnCall(() => import('./topic-api-service'), 'topicApiService'),
    communityApiService: loadedOnCall(() => import('./community-api-service'), 'communityApiService'),
  },
}

declare module '~/platform/screen-context' {
  interface HandedIn {
    feeds: typeof forScreens
  }
}
