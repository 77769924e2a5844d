import { loadedOnCall } from '~/platform/screen-context'

export const forScreens = {
  services: {
    contentFeedReportingService: loadedOnCall(
      () => import('./content-feed-reporting-service'),
      'contentFeedReportingService',
    ),
  },
}

declare module '~/platform/screen-context' {
  interface HandedIn {
    postReports: typeof forScreens
  }
}
