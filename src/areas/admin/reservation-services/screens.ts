import { registerScreens } from '~/parts/screens/load-screen'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** Who brings people something when they book a room. */
    reservationServices: object
  }
}

registerScreens({ reservationServices: () => import('./services-page') })
