import { registerScreens } from '~/parts/screens/load-screen'
import type { LoginValueType } from './settings/sign-in-methods/login-preview/login-value-type'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** The field in which people will say who they are, to try it. */
    loginPreviewWidget: { allowedTypes: readonly LoginValueType[] }
  }
}

registerScreens({
  loginPreviewWidget: () => import('./settings/sign-in-methods/login-preview/mounted-login-preview'),
})
