import { observable, runInAction } from 'mobx'
import { DTOType } from '~/platform/enums/dto-type'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { SystemEnums } from '~/platform/enums/system-enums'
import { builtInIntegrationHelper } from '~/platform/hosts/built-in-integration-helper'
import { canReachContainer } from '~/platform/hosts/container'
import type { ContainerEvent } from '~/platform/hosts/container-channel'
import { integrationDetails } from '~/platform/hosts/integration-details'
import { integrationHelper } from '~/platform/hosts/integration-helper'
import { kioskHost } from '~/platform/hosts/kiosk-host'
import { pluginHelper } from '~/platform/hosts/plugin-helper'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { encodeValue } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { loadPage } from '~/platform/router/page-address'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { authenticationApiService } from './authentication-api-service'
import { isUnanswered } from './direct-requests'
import { guestAccessHelper } from './guest-access'
import { clearLoginDetails, getLoginDetails, isLoggedIn } from './login-details'
import { offerSignIn } from './sign-in-offer'
import { generateLoginUrl, getLogoutUrl, getReturnAddress, getSignInPage } from './sign-in-address'
import { isInMobileContainer } from './surroundings'

const { IntegrationPostMessageEvent, Key, LoginType, Path, PluginPostMessageEvent, TimerValue } = SystemEnums

/** The page on which a launch from an outside program ends. */
export interface BuiltInLogout {
  /** "/information/…" or "/error/…", with its own query. */
  path: string
  closeWindow?: boolean
  /** Milliseconds. */
  closeWindowTimeout?: number
  redirectUrl?: string
}

let signingOut: Promise<void> | undefined

/**
 * Signs out, or lets the program or app around the client do it. Without an answer from the server people stay signed
 * in and are told so. `data` is for launches from outside programs.
 */
export function logOut(data?: BuiltInLogout): Promise<void> {
  // Many requests may be refused at the same time.
  signingOut ??= endSession(data).finally(() => (signingOut = undefined))
  return signingOut
}

/** Until it is known whether somebody who signs out has left, or stays because the server didn't answer. */
export const waitForSignOut = async (): Promise<void> => signingOut

async function endSession(data?: BuiltInLogout): Promise<void> {
  if (tellKiosk()) return
  if (processPluginLogout() || processIntegrationLogout(IntegrationPostMessageEvent.Unlink)) return
  if (processMobileAppRedirect(LoginType.Logout)) return

  let signInPage = ''
  const { session_token: token } = getLoginDetails()
  try {
    const { redirectUrl = '' } = await authenticationApiService.logOut(token)
    signInPage = `${redirectUrl}${Path.LoginRoot}?logoff=true`
  } catch (failure) {
    // A launch that failed has nobody to sign out, and goes on to its last page all the same.
    if (isUnanswered(failure) && token) {
      notificationHelper.showError(t('SESSION.LOGOUT_FAILED', 'There was an error logging out. Please try again.'))
      return
    }
    // The server doesn't know the login any more. Whoever came from an outside program goes on to its last page.
    if (!integrationDetails.read()?.sessionData) {
      reLogin(true)
      return
    }
  }
  clearSessionAndRedirect(signInPage, data, `/information/${RAZEnums.InfoType.BuiltInIntegrationLoggedOut}`)
}

/**
 * Leads to the sign-in page, and from there back to where somebody is. `hasSession` tells people that their session has
 * ended. Forced, it also leaves the program or app around the client.
 */
export function reLogin(hasSession = false, forceReLogin = false): void {
  if (tellKiosk()) return
  if (!forceReLogin) {
    if (processPluginLogout() || processIntegrationLogout()) return
    if (processMobileAppRedirect(LoginType.ReLogin, true)) return
  }
  clearLoginDetails()
  if (forceReLogin) {
    loadPage(generateLoginUrl(getReturnAddress()))
    return
  }
  const isOnHomeScreen = isInMobileContainer()
  const returnAddress = isOnHomeScreen ? '/console/#!/browse' : getReturnAddress()
  loadPage(getSignInPage(returnAddress, hasSession && !isOnHomeScreen))
}

/**
 * The server no longer accepts the login. Answers whether people stay on the page all the same: to sign in beside what
 * they haven't saved, or because the server can't be reached. `isSaving` is for what they wait for.
 */
export async function leaveRefusedLogin(isSaving = false): Promise<boolean> {
  // A link for guests that is over says so itself.
  if (guestAccessHelper.goToGuestState(RAZEnums.ErrorType.SessionExpired)) return false
  if (offerSignIn(isSaving)) return true
  await logOut()
  return isLoggedIn()
}

/** Nobody signs in at a reception's tablet: its program has to help. False anywhere else. */
function tellKiosk(): boolean {
  if (kioskHost.isEnabled()) kioskHost.notifyOnError()
  return kioskHost.isEnabled()
}

/** The login has run out while somebody was using it. */
export function sessionTimeout(): void {
  if (offerSignIn()) return
  if (processPluginLogout() || processIntegrationLogout()) return
  if (!processMobileAppRedirect(LoginType.SessionTimeout, true)) reLogin(true)
}

const handedOver = observable.set<typeof pluginHelper | typeof integrationHelper>([], { deep: false })

/**
 * Nobody is signed in any more, and the calendar or chat around the client has been told. The page stays until that acts.
 * With a helper it tells of that program alone.
 */
export const isSessionHandedOver = (helper?: typeof pluginHelper | typeof integrationHelper): boolean =>
  helper ? handedOver.has(helper) : handedOver.size > 0

/** Lets the calendar around the client end the session. False when there is none. */
export const processPluginLogout = (eventType: ContainerEvent = PluginPostMessageEvent.Timeout): boolean =>
  handOver(pluginHelper, eventType)

/** Lets the chat program around the client end the session. False when there is none. */
export const processIntegrationLogout = (eventType: ContainerEvent = IntegrationPostMessageEvent.Timeout): boolean =>
  handOver(integrationHelper, eventType)

/** Once for a page: the program replaces it, and nothing that happens here until then matters. */
function handOver(helper: typeof pluginHelper | typeof integrationHelper, eventType: ContainerEvent): boolean {
  if (handedOver.has(helper)) return true
  // While it is set up, the client signs out by itself; also where it may not speak to the program.
  const isSetup = integrationDetails.read()?.sessionData?.action === DTOType.BuiltInIntegrationAction.Setup
  if (!helper.isEnabled() || isSetup || !canReachContainer()) return false
  runInAction(() => handedOver.add(helper))
  helper.notifyContainer(eventType)
  clearLoginDetails()
  return true
}

/** Shows the phone app's own sign-in screen. False in a browser. */
export function processMobileAppRedirect(
  type: string = LoginType.Default,
  includeReturnUrl = false,
  user?: object,
): boolean {
  if (!mobileAppHelper.isApp()) return false
  clearLoginDetails()
  const returnUrl = includeReturnUrl && !mobileAppHelper.isLoginPath() ? getReturnAddress() : undefined
  setTimeout(() => routerService.navigate('login', { type, returnUrl, user }))
  return true
}

/** Forgets the login and leaves: for the server's page, or after a launch for a page that says how it ended. */
export function clearSessionAndRedirect(logoutPath: string, data?: BuiltInLogout, defaultBuiltInPath?: string): void {
  const session = integrationDetails.read()?.sessionData
  clearLoginDetails()
  if (!session) {
    loadPage(getLogoutUrl(logoutPath))
    return
  }
  const path = defaultBuiltInPath ?? `/error/${RAZEnums.ErrorType.SessionExpired}`
  const ending = data ?? {
    path: `${path}?data=${encodeValue(builtInIntegrationHelper.getName(session.type))}`,
    closeWindow: true,
    closeWindowTimeout: TimerValue.BuiltInDefaultCloseWindow,
  }
  const redirectUrl = session.success_redirect_url
  handleBuiltInLogout(redirectUrl === undefined ? ending : { path: ending.path, redirectUrl })
}

/** Opens a page that needs no login, without the client's own frame. */
export function handleBuiltInLogout({ path, closeWindow, closeWindowTimeout = 0, redirectUrl }: BuiltInLogout): void {
  const [page, query] = path.split('?')
  const parameters = new URLSearchParams(query)
  parameters.set(Key.IsBuiltInIntegration, Key.True)
  parameters.set(Key.Embed, Key.True)
  if (redirectUrl) parameters.set(Key.RedirectUrl, redirectUrl)
  if (closeWindow) parameters.set(Key.CloseWindowTimeout, String(closeWindowTimeout))
  loadPage(`${configurationService.getCurrentBaseUrl()}/console/#!${page}?${parameters}`)
}
