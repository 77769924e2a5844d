import { registerScreens } from '~/parts/screens/load-screen'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** `path` is the id of the audience that is open, or "new". */
    audiences: { path?: string }
  }
}

registerScreens({ audiences: () => import('./mounted-audiences') })
