import { registerScreens } from '~/parts/screens/load-screen'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** What the organisation told the signed-in person; only one of it with its id. */
    notifications: { id?: string }
  }
}

registerScreens({
  notifications: () => import('./notification-list').then(({ NotificationList }) => ({ default: NotificationList })),
})
