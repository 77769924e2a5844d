import { SystemEnums } from '~/platform/enums/system-enums'
import { __env, type Environment } from '~/platform/environment'
import { readQuery } from '~/platform/router/page-address'
import type { LoginDetails } from '~/platform/session/login-record'

declare global {
  interface Window {
    /** The app puts it into the pages of its sign-in window, and of no other. */
    mobileApp?: { postMessage(message: string): void }
  }
}

/** How signing in has ended, for the app around the window. */
export type SignInOutcome =
  | { status: 'LoginSuccess'; loginDetails: LoginDetails; config: Partial<Environment> }
  | { status: 'LoginFailed' | 'LogoutSuccess' }

const isOpen = () => window.mobileApp !== undefined
const isSignedOut = () => readQuery().logoff === 'true'

/** For the client in the phone app's sign-in window: it never shows itself, but tells the app who has signed in. */
export const mobileAuthenticationHelper = {
  isLoggingIn: (): boolean => isOpen() && !isSignedOut(),
  /** The server's pages have signed somebody out instead. */
  isLoggingOut: (): boolean => isOpen() && isSignedOut(),

  onLoginSuccess: (loginDetails: LoginDetails): void => report({ status: 'LoginSuccess', loginDetails, config: __env }),
  onLoginFailed: (): void => report({ status: 'LoginFailed' }),
  onLogoutSuccess: (): void => report({ status: 'LogoutSuccess' }),
}

function report(outcome: SignInOutcome): void {
  const detail = { message: SystemEnums.PostMessageAction.Mobile, ...outcome }
  window.mobileApp?.postMessage(JSON.stringify({ detail }))
}
