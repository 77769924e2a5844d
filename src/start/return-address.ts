import { extensionService } from '~/data/extensions/extension-service'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { configurationService } from '~/platform/requests/configuration-service'
import { clearFromAddress, loadPage, readQuery } from '~/platform/router/page-address'
import { resolveExtensionFromRedirectUrl } from '~/platform/session/links'

/** Follows the address that a sign-in page has handed back. True when the page leaves for it. */
export function checkRedirection(): boolean {
  const returnAddress = readQuery().returnurl
  if (!returnAddress || !URL.canParse(returnAddress, window.location.origin)) return false
  if (/\/console\/(#!\/)?$/.test(returnAddress)) return false
  // A default page that the web server may have added.
  if (/^\/?app\/default\.aspx$/i.test(returnAddress)) return false

  // Followed once: a reload stays where people are by then.
  clearFromAddress(['returnurl'])
  if (!returnAddress.toLowerCase().includes('/console/')) {
    const extension = extensionService.getExtensionByName(resolveExtensionFromRedirectUrl(returnAddress))
    if (extension) setTimeout(() => extensionService.gotoExtension(extension))
    return false
  }
  const path = toPath(returnAddress)
  loadPage(
    mobileAppHelper.isApp()
      ? configurationService.getConsoleBaseUrl() + path.split('#!/').at(-1)?.replace(/^\/+/, '')
      : `${configurationService.getCurrentBaseUrl()}${path}`,
  )
  return true
}

/** Only the path counts: a sign-in leads back to this client, and nowhere else. */
function toPath(returnAddress: string): string {
  const { pathname, search, hash } = new URL(returnAddress, window.location.origin)
  return `/${pathname.replace(/^\/+/, '')}${search}${hash}`
}
