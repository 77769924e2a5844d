import { loadedOnCall } from '~/platform/screen-context'

export const forScreens = {
  services: {
    feedSubscriptionApiService: loadedOnCall(
      () => import('./feed-subscription-api-service'),
      'feedSubscriptionApiService',
    ),
  },
}

declare module '~/platform/screen-context' {
  interface HandedIn {
    feeds: typeof forScreens
  }
}
