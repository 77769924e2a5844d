import { SystemEnums } from '~/platform/enums/system-enums'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { getRoutePath, readQuery } from '~/platform/router/page-address'
import { guestAccessHelper } from './guest-access'
import { isLoggedIn } from './login-details'

const { IsBuiltInIntegration, IsCrossLaunch, True } = SystemEnums.Key

/** Whether a path belongs to the pages that may open without a login. */
export const isUnauthenticatedPathAllowed = (path: string): boolean =>
  /^\/(error|information|guests|download)\//i.test(path)

/** Whether the page on show needs no login. */
export function isUnauthenticatedAccessEnabled(): boolean {
  if (mobileAppHelper.isLoginPath() || guestAccessHelper.isGuestMode() || guestAccessHelper.isGuestPath()) return true

  const query = readQuery()
  const isLaunched = query[IsBuiltInIntegration.toLowerCase()] || query[IsCrossLaunch.toLowerCase()]
  return !isLoggedIn() && isLaunched?.toLowerCase() === True && isUnauthenticatedPathAllowed(getRoutePath())
}
