import { RAZEnums } from '~/platform/enums/raz-enums'
import { router } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import type { AppError, MobileApp } from './mobile-app'

const { ErrorType } = RAZEnums

/** What a failure of the phone or of its sign-in looks like. Without a code it is any failure. */
export function createError(code: string = ErrorType.UnhandledError): AppError {
  return Object.assign(new Error(describe(code)), { code })
}

function describe(code: string): string {
  if (code === ErrorType.NoConnection) return t('PHONE.ERRORS.NO_CONNECTION', 'No Internet Connection')
  if (code === ErrorType.AuthorizationFailed) return t('PHONE.ERRORS.AUTHORIZATION_FAILED', 'Authorization Failed')
  if (code === ErrorType.ServerUnreachable) return t('PHONE.ERRORS.SERVER_UNREACHABLE', 'Custom domain is unreachable')
  if (code === ErrorType.NotSupported) return t('PHONE.ERRORS.NOT_SUPPORTED', 'Custom domain not supported')
  if (code === ErrorType.SessionExpired) return t('PHONE.ERRORS.SESSION_EXPIRED', 'Session Timeout')
  return t('PHONE.ERRORS.OTHER', 'Something wrong. Try again.')
}

const nothing = () => undefined
const refusal = () => Promise.reject(createError())

const inBrowser: MobileApp = {
  isApp: () => false,
  getApi: nothing,
  getDeviceInfo: () => ({}),
  getDetails: nothing,
  setDetails: () => Promise.resolve(),
  checkNetworkConnection: refusal,
  subscribeToNetworkChanged: nothing,
  unsubscribeToNetworkChanged: nothing,
  subscribeToUrlChanged: nothing,
  unsubscribeToUrlChanged: nothing,
  getLastIntent: nothing,
  clearLastIntent: nothing,
  processIntentUrl: () => Promise.resolve(undefined),
  subscribeToBack: nothing,
  unsubscribeToBack: nothing,
  closeApp: nothing,
  subscribeKeyboardDisplayChanged: nothing,
  unsubscribeKeyboardDisplayChanged: nothing,
  shrinkView: nothing,
  resetStatusBar: nothing,
  lockPortrait: nothing,
  unlockOrientation: nothing,
  openInAppBrowser: nothing,
  downloadFile: refusal,
  openLocalFile: refusal,
  downloadIcsFile: refusal,
  copyClipboard: nothing,
  requestCameraPermission: refusal,
  initializePushNotification: nothing,
  subscribePushNotificationTopic: nothing,
  unsubscribePushNotificationTopic: nothing,
  onBackgroundPushNotificationMessage: nothing,
  onForegroundPushNotificationMessage: nothing,
  getUsers: () => [],
  getCurrentUser: nothing,
  registerUserProfile: nothing,
  logoutByUser: () => Promise.resolve(),
  cloudLogin: refusal,
  loginByUser: refusal,
  getPublicCloudUrl: refusal,
  resolvePrivateCloudUrl: () => '',
  getBrandingConfiguration: refusal,
}

/**
 * The client's one door to the phone app. In a browser every call does nothing, answers empty or rejects. The session
 * reads this file, so it takes nothing from `platform/session` but types; what needs both lies in files beside it.
 */
export const mobileAppHelper = {
  ...inBrowser,
  createError,
  /** Whether the app shows its own sign-in screen. */
  isLoginPath: (): boolean => router.globals.current.name === 'login',
}

/** Puts what the app can do in place of the empty answers, for as long as the page lives. */
export function connectMobileApp(app: MobileApp): void {
  Object.assign(mobileAppHelper, app)
}
