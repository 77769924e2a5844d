import type { ShareboxProperties } from '~/data/posts/sharebox'
import { registerScreens } from '~/parts/screens/load-screen'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** Where people write, closed to a bar. */
    sharebox: ShareboxProperties
  }
}

registerScreens({
  sharebox: () => import('./sharebox-screen'),
})
