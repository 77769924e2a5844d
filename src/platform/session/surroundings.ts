import { integrationHelper } from '~/platform/hosts/integration-helper'
import { kioskHost } from '~/platform/hosts/kiosk-host'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { readQuery } from '~/platform/router/page-address'
import { isLoggedIn } from './login-details'

/** The phone app, or a browser on a phone or tablet. */
export const isMobileDevice = (): boolean =>
  mobileAppHelper.isApp() || mobileBrowsers.test(window.navigator.userAgent || window.navigator.vendor)

/** Whether choosing a file offers no camera, so that a field for photos has to bring its own. */
export const requiresCameraUpload = (): boolean =>
  !isMobileDevice() || (mobileAppHelper.isApp() && /android/i.test(window.navigator.userAgent))

/** Whether the client leaves out its own frame, since something else stands around it. */
export function isInIframe(): boolean {
  const { embed } = readQuery()
  if (kioskHost.isEnabled()) return true
  if (embed !== undefined) return embed === '' || embed.toLowerCase() === 'true'
  if (isMobileLoggedOut() || mobileAppHelper.isLoginPath()) return true
  return !isInMobileContainer() && window.self !== window.top
}

/** Whether the employee app shows this page in a frame of its own. */
export function isIFrameInEmployeeApp(): boolean {
  if (window.self === window.top) return false
  const parent = readParent(({ location }) => location.origin + location.pathname)
  return parent === window.location.origin + window.location.pathname
}

/** Whether this is the web app that people have put on their home screen, whose page frames the client. */
export const isInMobileContainer = (): boolean =>
  window.self !== window.top && readParent(({ name }) => name) === 'mobile-pwa-container'

/** The phone app while nobody is signed in. */
export const isMobileLoggedOut = (): boolean => mobileAppHelper.isApp() && !isLoggedIn()

/** Whether a program on a phone shows the client, such as a chat's tab. */
export const isInMobileIntegration = (): boolean => integrationHelper.isEnabled() && isMobileDevice()

/** Nothing when the page around this one is of another origin. */
function readParent<T>(read: (parent: Window) => T): T | undefined {
  try {
    return read(window.parent)
  } catch {
    return undefined
  }
}

const mobileBrowsers = new RegExp(
  'android|ip(hone|od|ad)|phone|iemobile|mobile.+firefox|fennec|opera m(ob|in)i|silk|kindle|playbook|blackberry|' +
    '(bb\\d+|meego).+mobile|bada/|maemo|symbian|series[46]0|windows ce|palm|p(ixi|re)/|hiptop|treo|pocket|psp|' +
    'netfront|up\\.(browser|link)|vodafone|wap|avantgo|blazer|compal|elaine|iris|lge |midp|mmp|plucker|xda|xiino',
  'i',
)
