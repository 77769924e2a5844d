import { registerScreens } from '~/parts/screens/load-screen'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** The list of passports, also for pages that mount it. */
    passportsPage: object
  }
}

registerScreens({ passportsPage: () => import('./passports/mounted-passports') })
