import type { PopupProps } from '~/kit/overlays/popup'
import type { MicroProfileProps } from '~/parts/users/micro-profile'
import { registerScreens } from './load-screen'

declare module './screen-registry' {
  interface Screens {
    popupModal: PopupProps
    microProfile: MicroProfileProps
    designTokens: object
  }
}

registerScreens({
  popupModal: () => import('~/kit/overlays/popup').then(({ Popup }) => ({ default: Popup })),
  microProfile: () => import('~/parts/users/micro-profile').then(({ MicroProfile }) => ({ default: MicroProfile })),
  // The values stand in the page's first style sheet, so there is nothing to add for those who ask for them.
  designTokens: () => Promise.resolve({ default: () => null }),
})
