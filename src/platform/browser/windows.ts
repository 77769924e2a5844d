import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { isAllowedAddress } from '~/platform/texts/addresses'

/** Opens an address beside the page: in a new tab, or inside the phone app in a browser of its own. */
export function openTab(url: string): void {
  if (!isAllowedAddress(url, 'link')) return
  if (mobileAppHelper.isApp()) mobileAppHelper.openInAppBrowser(url, '_blank')
  else setTimeout(() => window.open(url, '_blank', 'noopener'))
}

/**
 * Like `openTab`, for an address that is still on its way. The tab opens at once, since browsers block what no longer
 * belongs to a click. Rejects, with the tab closed, when the address doesn't arrive.
 */
export async function openTabFor(address: PromiseLike<string>): Promise<void> {
  const tab = mobileAppHelper.isApp() ? null : window.open('', '_blank')
  try {
    const url = await address
    if (!tab) return openTab(url)
    cutTies(tab)
    if (isAllowedAddress(url, 'link')) tab.location.replace(url)
    else tab.close()
  } catch (failure) {
    tab?.close()
    throw failure
  }
}

/** Browsers give an empty tab a copy of what this one stores, with the login. Where it leads may be anybody's file. */
function cutTies(opened: Window): void {
  try {
    opened.sessionStorage.clear()
  } catch {
    // A browser that refuses any storage has copied none.
  }
  opened.opener = null
}

/** Like `openTab`, but the phone app hands the address to the phone's own browser. */
export function openNativeBrowser(url: string): void {
  if (!mobileAppHelper.isApp()) openTab(url)
  else if (isAllowedAddress(url, 'link')) mobileAppHelper.openInAppBrowser(url, '_system')
}

/** Opens a small window in the middle of this one, on whichever screen that is. Nothing when the browser blocks it. */
export function openPopupWindow(url: string, size: { width?: number; height?: number } = {}, name = '_blank') {
  // Without an address it opens empty, so that a click can open it before the address is known.
  if (url && !isAllowedAddress(url, 'link')) return null
  const { width = 700, height = 550 } = size
  const left = window.outerWidth / 2 - width / 2 + window.screenX
  const top = window.outerHeight / 2 - height / 2 + window.screenY
  const place = `top=${top},left=${left},width=${width},height=${height}`
  return window.open(url, name, `toolbar=yes,scrollbars=yes,resizable=yes,${place}`)
}

/** A window that is open before anybody knows what it will show. */
export interface WaitingWindow {
  /** The browser has let none open: that takes a click. */
  isBlocked: boolean
  /** Answers whether it is an address that people may be led to. */
  show(url: string): boolean
  close(): void
}

/**
 * The same for an address that is still on its way: until then it shows the message. Call it in the click itself. Don't look whether the window is still
 * open: to a page that many sign-ins lead to, it seems closed from the start.
 */
export function openWaitingWindow(message: string): WaitingWindow {
  const isApp = mobileAppHelper.isApp()
  const opened = isApp ? null : openPopupWindow('')
  if (opened) opened.document.body.textContent = message
  return {
    isBlocked: !isApp && !opened,
    show(url) {
      const isAllowed = isAllowedAddress(url, 'link')
      if (isApp) openTab(url)
      if (!opened) return isAllowed
      cutTies(opened)
      if (isAllowed) opened.location.replace(url)
      else opened.close()
      return isAllowed
    },
    close: () => opened?.close(),
  }
}
