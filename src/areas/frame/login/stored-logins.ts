import { RAZEnums } from '~/platform/enums/raz-enums'
import type { AppDetails, StoredUser } from '~/platform/phone/mobile-app'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { userDeviceService } from '~/platform/phone/user-device-service'
import { authenticationService } from '~/platform/session/authentication-service'
import { consoleHelper } from '~/platform/session/console-helper'
import { isInvalidToken } from '~/platform/session/invalid-token'
import type { LoginDetails } from '~/platform/session/login-record'
import { pushNotificationService } from '~/platform/streams/push-notification-service'

/** The person whom the phone's login belongs to. Somebody new is on its list only once the client has started. */
export function getLastUser(): StoredUser | undefined {
  const { currentUser, loginDetails } = mobileAppHelper.getDetails() ?? {}
  return currentUser?.loginDetails?.session_token === loginDetails?.session_token ? currentUser : undefined
}

/**
 * Signs somebody in with the tokens of their last time. Answers nothing when these don't do any more, and they have to
 * show who they are.
 */
export async function renewLogin(user: StoredUser): Promise<LoginDetails | undefined> {
  await mobileAppHelper.checkNetworkConnection()
  const brenvale_tokens = await userDeviceService.refreshTokens(user).catch(async (failure: unknown) => {
    if (isInvalidToken(failure)) await mobileAppHelper.logoutByUser(user)
  })
  if (!brenvale_tokens) return undefined

  const loginDetails = { ...user.loginDetails, brenvale_tokens }
  const details = mobileAppHelper.getDetails()
  // The server takes each set only once, so the new one has to be on the list too.
  const renewed = { ...(details?.users?.[user.key] ?? user), loginDetails }
  await mobileAppHelper.setDetails({
    ...details,
    loginDetails,
    config: user.config,
    currentUser: renewed,
    users: { ...details?.users, [user.key]: renewed },
  })
  return loginDetails
}

/** Makes a login the one of this page. A new one gets tokens of its own first, so that the phone can renew it later. */
export async function keepLogin(loginDetails: LoginDetails): Promise<void> {
  try {
    const kept = loginDetails.brenvale_tokens ? loginDetails : await registerPhone(loginDetails)
    await consoleHelper.storeLoginDetails(kept)
    await authenticationService.setBrenvaleTokens(kept.brenvale_tokens)
  } catch {
    consoleHelper.clearLoginDetails()
    // Or the next start of the app would go on with it.
    await consoleHelper.updateMobileDetails()
    throw mobileAppHelper.createError(RAZEnums.ErrorType.AuthorizationFailed)
  }
}

async function registerPhone(loginDetails: LoginDetails): Promise<LoginDetails> {
  const { id, accessToken, refreshToken, idToken } = await userDeviceService.createToken()
  return { ...loginDetails, userdevice_id: id, brenvale_tokens: { accessToken, refreshToken, idToken } }
}

/** Shows the sign-in page of whoever uses the phone, over the page that they are on. */
export async function signInOnPhone(): Promise<LoginDetails> {
  const user = mobileAppHelper.getCurrentUser()
  if (!user) throw new Error('Nobody has signed in on this phone.')
  const loginDetails = await mobileAppHelper.loginByUser(user)
  return loginDetails.brenvale_tokens ? loginDetails : registerPhone(loginDetails)
}

/** Signs out whoever used the phone last. They stay on the list. */
export async function signOutLastUser(): Promise<void> {
  const user = getLastUser()
  consoleHelper.clearLoginDetails()
  if (user) pushNotificationService.unsetUser(user)
  await (user ? mobileAppHelper.logoutByUser(user) : consoleHelper.updateMobileDetails())
  userDeviceService.cleanUsers()
}

/** Signs somebody out and takes them off the list. */
export async function removeUser(user: StoredUser): Promise<void> {
  pushNotificationService.unsetUser(user)
  await mobileAppHelper.logoutByUser(user)
  const details: AppDetails = mobileAppHelper.getDetails() ?? {}
  const { [user.key]: _, ...users } = details.users ?? {}
  await mobileAppHelper.setDetails({ ...details, users })
  userDeviceService.cleanUsers()
}
