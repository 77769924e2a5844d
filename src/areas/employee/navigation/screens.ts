import { registerScreens } from '~/parts/screens/load-screen'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** All that somebody may create, behind one button. */
    createButton: object
  }
}

registerScreens({ createButton: () => import('./create-button') })
