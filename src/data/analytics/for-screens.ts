import { loadedOnCall } from '~/platform/screen-context'

export const forScreens = {
  services: {
    analyticsUIService: loadedOnCall(() => import('./analytics-ui-service'), 'analyticsUIService'),
  },
}

declare module '~/platform/screen-context' {
  interface HandedIn {
    analytics: typeof forScreens
  }
}
