import { registerScreens } from '~/parts/screens/load-screen'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** The bookings of those who have asked the signed-in person to look after them. */
    myDelegators: object
  }
}

registerScreens({ myDelegators: () => import('./pages/delegators-page') })
