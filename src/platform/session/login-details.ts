import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { singleBytes, tabRecord } from '~/platform/storage/tab-record'
import { clearAccessToken } from './access-token'
import { forgetChoices } from './login-choices'
import type { LoginDetails } from './login-record'

/** Each tab has its own, so that two people can be signed in side by side. */
const stored = tabRecord<LoginDetails>('loginDetails', singleBytes)

/** The stored login; an empty record when nobody is signed in. */
export const getLoginDetails = (): LoginDetails => stored.read() ?? {}

export const isLoggedIn = (): boolean => Boolean(getLoginDetails().session_token)

/** Replaces the stored login, at once for this tab. The promise waits for the phone, which keeps a copy for its next start. */
export function storeLoginDetails(details: LoginDetails): Promise<void> {
  // Another login's access token would make this person somebody else.
  if (details.session_token !== getLoginDetails().session_token) clearAccessToken()
  stored.write(details)
  return updateMobileDetails(details)
}

/** Replaces the phone's copy; without details, its server is forgotten too. */
export async function updateMobileDetails(loginDetails?: LoginDetails): Promise<void> {
  if (!mobileAppHelper.isApp()) return
  const forgotten = loginDetails ? {} : { config: undefined }
  await mobileAppHelper.setDetails({ ...mobileAppHelper.getDetails(), ...forgotten, loginDetails })
}

/** Signs out on this page. The phone keeps its copy, or a start without a connection would forget everybody. */
export function clearLoginDetails(): void {
  stored.clear()
  clearAccessToken()
  forgetChoices()
}
