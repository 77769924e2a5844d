import { Rejection, RejectType } from '@uirouter/core'
import { applyLanguage } from '~/areas/frame/language'
import { waitForNextTry } from '~/platform/browser/coming-back'
import { integrationHelper } from '~/platform/hosts/integration-helper'
import { kioskHost } from '~/platform/hosts/kiosk-host'
import { consoleState } from '~/platform/console-state'
import { modalService } from '~/platform/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { SystemEnums } from '~/platform/enums/system-enums'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { waitBriefly } from '~/platform/promises'
import { change } from '~/platform/records'
import { findRouteRefusal, isAboutNothing } from '~/platform/router/permissions'
import { returnToScreen } from '~/platform/router/places'
import { isFollowingDialog, router, routerService } from '~/platform/router/router'
import { authorizationService } from '~/platform/session/authorization-service'
import { getLoginDetails, isLoggedIn } from '~/platform/session/login-details'
import { isUnauthenticatedAccessEnabled } from '~/platform/session/open-pages'
import { reLogin } from '~/platform/session/sign-out'
import { t } from '~/platform/texts/texts'
import { notificationHelper, type Toast, toasts } from '~/platform/toasts'

/** What every move to another state has to pass, in this order. */
export function onTransitionLoading(): void {
  const { transitionService, stateService } = router

  // Without a login there are only the sign-in screen of the phone app and the pages that need none.
  transitionService.onStart({}, (transition) => {
    if (isLoggedIn() || isUnauthenticatedAccessEnabled() || transition.to().name === 'login') return undefined
    if (kioskHost.isEnabled()) return undefined
    if (mobileAppHelper.isApp()) return stateService.target('login')
    reLogin()
    return false
  })
  transitionService.onStart({}, (transition) => {
    const code = isAboutNothing(transition) ? RAZEnums.ErrorType.NotFound : findRouteRefusal(transition.to())
    // What the last refusal was about belongs to that one.
    return code && stateService.target('error', { code }, { inherit: false })
  })
  // Whoever goes elsewhere leaves the open dialogs first, and a dialog with unsaved changes may refuse.
  transitionService.onStart({}, async (transition) => {
    if (isFollowingDialog(transition) || (await modalService.dismissAll('state change'))) return true
    if (transition.isActive()) await returnToScreen()
    return false
  })
  transitionService.onStart({}, async (transition) => void (await waitBriefly(applyLanguage(transition.to().name))))
  transitionService.onFinish({}, announceLogin)

  // Failures belong to the page on which they happened. What fails on the way to the next one stays there, and so does what
  // nobody can have read yet: it may be why the client leads elsewhere, as after signing out in vain.
  let earlier: Toast[] = []
  const isRead = ({ shownAt }: Toast) => performance.now() - shownAt > 2000
  transitionService.onStart(
    {},
    () => void (earlier = toasts.filter((toast) => toast.type === 'error' && isRead(toast))),
  )
  transitionService.onSuccess({}, (transition) => {
    change(consoleState, { hasFailed: false })
    if (!transition.dynamic()) earlier.forEach(({ api }) => api.close())
  })
  // Refused and overtaken moves are nobody's concern; a screen whose code or data didn't arrive is.
  stateService.defaultErrorHandler((rejection) => {
    if (rejection?.type !== RejectType.ERROR) return
    console.error('A screen could not be opened', rejection.detail)
    if (!router.globals.current.name) {
      // With no screen to stay on, the splash says so. The address stays, for the next try, which comes by itself.
      change(consoleState, { hasFailed: true })
      void waitForNextTry(5000).then(() => {
        if (!router.globals.current.name) router.urlService.sync()
      })
      return
    }
    notificationHelper.showError(
      t('COMMON.START.SCREEN_FAILED', 'The page didn’t load. Check your connection and try again.'),
    )
    // After a step back the address is ahead of them, and the next step would leave out a screen.
    if (!routerService.isLeaving()) void returnToScreen()
  })
  // That is all there is to say, also where a function waits for a move as its last step.
  window.addEventListener('unhandledrejection', (event) => {
    if (event.reason instanceof Rejection) event.preventDefault()
  })
}

/** A program that shows the client works with the same login. */
function announceLogin(): void {
  const accessToken = getLoginDetails().brenvale_tokens?.accessToken
  const user = authorizationService.getCurrentUser()
  if (!accessToken || !user || !integrationHelper.isEnabled()) return
  const { instanceUrl, accountId } = user
  integrationHelper.notifyContainer(SystemEnums.PluginPostMessageEvent.AuthorizationSuccess, {
    accessToken,
    instanceUrl,
    accountId,
  })
}
