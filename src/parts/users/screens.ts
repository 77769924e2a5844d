import { registerScreens } from '~/parts/screens/load-screen'
import type { MicroProfileProps } from './micro-profile'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    microProfile: MicroProfileProps
  }
}

registerScreens({
  microProfile: () => import('./micro-profile').then(({ MicroProfile }) => ({ default: MicroProfile })),
})
