import { loadedOnCall } from '~/platform/screen-context'

export const forScreens = {
  services: {
    contentIntelligenceApiService: loadedOnCall(
      () => import('./content-intelligence-api-service'),
      'contentIntelligenceApiService',
    ),
  },
}

declare module '~/platform/screen-context' {
  interface HandedIn {
    ai: typeof forScreens
  }
}
