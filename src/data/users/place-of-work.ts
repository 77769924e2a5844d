import { consoleFrame } from '~/data/extensions/console-frame'
import { extensionService } from '~/data/extensions/extension-service'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { featureService } from '~/platform/features/feature-service'
import { loadPage } from '~/platform/router/page-address'
import { findState, routerService } from '~/platform/router/router'
import { getAccessToken, storeAccessToken } from '~/platform/session/access-token'
import { authenticationService } from '~/platform/session/authentication-service'
import { sessionService, type UserSession } from '~/platform/session/session-service'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/**
 * Works in another account or location from now on. The page loads anew, in the same area if the person may use it
 * there, so that nothing of the place before is left. When that fails everything stays as it was, and a toast says so.
 */
export async function moveTo(next: UserSession): Promise<void> {
  const before = sessionService.getUserSession()
  const token = getAccessToken()
  const area = extensionService.getCurrentExtension()?.id ?? ''
  consoleFrame.showLoading()
  try {
    await sessionService.updateUserSession(next)
    await authenticationService.createCoreJWT()
    await featureService.refreshFeatures()
    await extensionService.refreshExtensions()
    const { show = true, state = '' } = extensionService.getExtension(area) ?? {}
    // The employee app is for everybody, though no menu lists it.
    const page = show || area === RAZEnums.Extension.Browse ? findState(state) : undefined
    loadPage(`${window.location.pathname}${(page && routerService.getHrefOf(page)) ?? '#!/'}`)
  } catch {
    if (token) storeAccessToken(token)
    await moveBack(before)
    consoleFrame.hideLoading()
    notificationHelper.showError(
      t('PROFILE.ERRORS.NOT_MOVED', 'You are still where you were. Check your connection and try again.'),
    )
  }
}

/** The server may have moved already. */
const moveBack = ({ currentAccountId, currentNetworkId }: UserSession) =>
  sessionService
    .updateUserSession({ currentAccountId, currentNetworkId })
    .catch(() => sessionService.refreshUserSession())
