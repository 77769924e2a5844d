import { registerScreens } from '~/parts/screens/load-screen'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** Who may book for whom. */
    delegatesSettings: object
  }
}

registerScreens({ delegatesSettings: () => import('./delegates/delegates-settings') })
