import { userService } from '~/data/users/user-service'
import { SystemEnums } from '~/platform/enums/system-enums'
import { leaveTopLayer } from '~/platform/layers'
import type { Intent } from '~/platform/phone/mobile-app'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { userDeviceService } from '~/platform/phone/user-device-service'
import { routerService } from '~/platform/router/router'
import { authorizationService } from '~/platform/session/current-user'
import { getLoginDetails } from '~/platform/session/login-details'

/** Answers the phone's own events, and keeps its list of people up to date. Called again, it starts afresh. */
export async function followPhone(isSignedIn: boolean): Promise<void> {
  mobileAppHelper.unsubscribeToNetworkChanged(onMobileNetworkConnectionChanged)
  mobileAppHelper.subscribeToNetworkChanged(onMobileNetworkConnectionChanged)
  mobileAppHelper.unsubscribeToUrlChanged(onIntentUrlChanged)
  mobileAppHelper.subscribeToUrlChanged(onIntentUrlChanged)
  mobileAppHelper.unsubscribeToBack(onMobileBackButtonPressed)
  mobileAppHelper.subscribeToBack(onMobileBackButtonPressed)
  mobileAppHelper.shrinkView()

  const intent = mobileAppHelper.getLastIntent()
  mobileAppHelper.clearLastIntent()
  if (intent?.url) onIntentUrlChanged(intent)
  if (isSignedIn) void keepUser()
}

/** Closes what lies on top, else goes back, and at the beginning closes the app. */
function onMobileBackButtonPressed(event: Event): void {
  event.preventDefault()
  if (leaveTopLayer('back')) return
  // The browser's own history goes further back, to the screen on which people signed in.
  if (routerService.getLastUrl(true)) window.history.back()
  else mobileAppHelper.closeApp()
}

/** The sign-in screen says that the phone is offline, and leads back when it no longer is. */
function onMobileNetworkConnectionChanged({ hasConnection }: { hasConnection?: boolean } = {}): void {
  if (hasConnection !== false || mobileAppHelper.isLoginPath()) return
  setTimeout(() => routerService.navigate('login', { type: SystemEnums.LoginType.NoConnection }))
}

/** A link with the app's scheme may belong to somebody who has to sign in first. The sign-in screen takes its own. */
async function onIntentUrlChanged({ url }: Partial<Intent> = {}): Promise<void> {
  if (mobileAppHelper.isLoginPath()) return
  const login = url && (await mobileAppHelper.processIntentUrl(url))
  if (login) setTimeout(() => routerService.navigate('login', { ...login }))
}

async function keepUser(): Promise<void> {
  const login = getLoginDetails().session_token
  try {
    const user = await userService.getCurrentUser()
    // Somebody else may have signed in meanwhile, perhaps at another server.
    if (mobileAppHelper.getDetails()?.loginDetails?.session_token !== login) return
    mobileAppHelper.registerUserProfile(user, authorizationService.getCurrentUser())
  } catch {
    console.error('The signed-in person could not be put on the phone’s list')
  }
  userDeviceService.cleanUsers()
}
