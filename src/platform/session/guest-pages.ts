import { SystemEnums } from '~/platform/enums/system-enums'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { encodeValue } from '~/platform/requests/address'
import { criteriaHelper } from '~/platform/requests/criteria'
import { configurationService } from '~/platform/requests/configuration-service'
import { getRoutePath, loadPage } from '~/platform/router/page-address'
import { routerService } from '~/platform/router/router'
import { guestAccessHelper } from './guest-access'
import { clearLoginDetails, getLoginDetails } from './login-details'
import { getReturnAddress, reload } from './sign-in-address'

const { Key, LoginType, Path } = SystemEnums

/** Leads a guest to the page that their link was for, and tells them there what went wrong. False without such a page. */
export function redirectToGuestPage(error?: string): boolean {
  const { path, parameters, settings } = guestAccessHelper.getDetails() ?? {}
  if (!path) return false
  const query = criteriaHelper.createQueryParamsURL({ ...parameters, ...settings, ...(error && { error }) })
  // The code in the link works only once, so nobody should come back to it.
  loadPage(toPage(path) + (query && `?${query}`), 'replace')
  return true
}

/** A guest wants to sign in, and to come back to the page of their link. Without one it is the page on show. */
export function loginToGuestPage(): void {
  const { path, originalUrlInfo } = guestAccessHelper.getDetails() ?? {}
  // Since then they may have opened another link, such as a broadcast's, of which nothing is remembered.
  const isElsewhere = guestAccessHelper.isGuestPath() && !isOnPage('guests/statuses') && !isOnPage(path)
  const returnUrl = (!isElsewhere && originalUrlInfo?.fullPath) || getReturnAddress()
  if (mobileAppHelper.isApp()) {
    setTimeout(() => routerService.navigate('login', { type: LoginType.AddNewUser, returnUrl }))
    return
  }
  const page = `${configurationService.getInstanceBaseUrl()}${Path.Logout}`
  loadPage(`${page}?${Key.ReturnUrl}=${encodeValue(returnUrl)}`)
}

/** A guest is done; what follows is the client's own first page. */
export function logoutGuestPage(): void {
  if (getLoginDetails().brenvale_tokens?.isGuest) clearLoginDetails()
  guestAccessHelper.clearDetails()
  if (mobileAppHelper.isApp()) reload()
  else loadPage(toPage('browse'))
}

const isOnPage = (path = '') => `${getRoutePath()}/`.startsWith(`/${path}/`)

const toPage = (path: string) => configurationService.getConsoleBaseUrl() + path.replace(/^\/+/, '')
