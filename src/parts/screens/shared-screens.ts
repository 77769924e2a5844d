import { lazy } from 'react'
import type { PopupProps } from '~/kit/overlays/popup'
import type { MicroProfileProps } from '~/parts/users/micro-profile'
import { registerScreen } from './screen-registry'

declare module './screen-registry' {
  interface Screens {
    popupModal: PopupProps
    microProfile: MicroProfileProps
    designTokens: object
  }
}

registerScreen({
  name: 'popupModal',
  Component: lazy(() => import('~/kit/overlays/popup').then(({ Popup }) => ({ default: Popup }))),
})

registerScreen({
  name: 'microProfile',
  Component: lazy(() => import('~/parts/users/micro-profile').then(({ MicroProfile }) => ({ default: MicroProfile }))),
})

// The values stand in the page's first style sheet, so there is nothing to add for those who ask for them.
registerScreen({ name: 'designTokens', Component: () => null })
