import { when } from 'mobx'
import { consoleState, whenCalm } from '~/platform/console-state'
import { SystemEnums } from '~/platform/enums/system-enums'
import { hasLayers, leaveTopLayer } from '~/platform/layers'
import type { Intent } from '~/platform/phone/mobile-app'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { prepareScreen } from '~/platform/router/prepare-screen'
import { goBack, routerService } from '~/platform/router/router'
import { authorizationService } from '~/platform/session/authorization-service'
import { isUnauthenticatedAccessEnabled } from '~/platform/session/open-pages'
import { connectPushMessages, pushNotificationService } from '~/platform/streams/push-notification-service'
import { isAtWork } from './at-work'

/** Answers the phone's own events. Called again, it starts afresh. */
export async function followPhone(isSignedIn: boolean): Promise<void> {
  if (isSignedIn) bringPushMessages()
  // Once the connection is gone, the screen that says so couldn't load any more.
  void whenCalm().then(() => prepareScreen(routerService.getHref('login') ?? ''))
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
}

function bringPushMessages(): void {
  const user = authorizationService.getCurrentUser()
  connectPushMessages(openMessage)
  pushNotificationService.initialize()
  if (user) void pushNotificationService.setUser(user)
}

/** A message may have started the app: it opens above the first screen, and "back" leads there. */
async function openMessage(command: string, contentId: unknown): Promise<void> {
  const [{ browseCrosslaunchService }] = await Promise.all([
    import('~/data/links/cross-launch'),
    when(() => consoleState.isScreenDrawn),
  ])
  await browseCrosslaunchService.openFromOutside(command, String(contentId))
}

/** Closes what lies on top, else goes back, and at home closes the app. */
function onMobileBackButtonPressed(event: Event): void {
  event.preventDefault()
  if (leaveTopLayer('back')) return
  // Only those who have signed in have a home to go back to.
  const hasHome = !mobileAppHelper.isLoginPath() && !isUnauthenticatedAccessEnabled()
  const isAtBeginning = !hasHome && !routerService.getLastUrl()
  if (isAtBeginning || goBack().canCloseApp) mobileAppHelper.closeApp()
}

/**
 * The sign-in screen says that the phone is offline, and leads back when it no longer is. Nobody loses to it what they
 * write or have opened, such as a desk that they are about to book.
 */
function onMobileNetworkConnectionChanged({ hasConnection }: { hasConnection?: boolean } = {}): void {
  if (hasConnection !== false || mobileAppHelper.isLoginPath() || hasLayers() || isAtWork()) return
  setTimeout(() => routerService.navigate('login', { type: SystemEnums.LoginType.NoConnection }))
}

/** A link with the app's scheme may belong to somebody who has to sign in first. The sign-in screen takes its own. */
async function onIntentUrlChanged({ url }: Partial<Intent> = {}): Promise<void> {
  if (mobileAppHelper.isLoginPath()) return
  const login = url && (await mobileAppHelper.processIntentUrl(url))
  if (login) setTimeout(() => routerService.navigate('login', { ...login }))
}
