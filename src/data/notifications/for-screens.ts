import { loadedOnCall } from '~/platform/screen-context'

export const forScreens = {
  services: {
    postNotificationService: loadedOnCall(() => import('./post-notification-service'), 'postNotificationService'),
  },
}

declare module '~/platform/screen-context' {
  interface HandedIn {
    notifications: typeof forScreens
  }
}
