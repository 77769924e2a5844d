import type { PopupProps } from '~/kit/overlays/popup'
import { registerScreens } from './load-screen'

declare module './screen-registry' {
  interface Screens {
    popupModal: PopupProps
    designTokens: object
  }
}

registerScreens({
  popupModal: () => import('~/kit/overlays/popup').then(({ Popup }) => ({ default: Popup })),
  // The values stand in the page's first style sheet, so there is nothing to add for those who ask for them.
  designTokens: () => Promise.resolve({ default: () => null }),
})
