import { consoleFrame } from '~/data/extensions/console-frame'
import { modalService } from '~/platform/dialogs'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { featureService } from '~/platform/features/feature-service'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { address } from '~/platform/requests/address'
import { sendDirectly } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import { loadPage } from '~/platform/router/page-address'
import { sessionService } from '~/platform/session/session-service'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/** The instance's older administration pages, which take the place of this one. */
export const adminMode = {
  /** Only in a browser: the phone app has no way back from there. */
  isOffered: (): boolean =>
    !mobileAppHelper.isApp() &&
    featureService.getFeature(FeatureEnums.Feature.AdminMode) === true &&
    (permissionHelper.isAccountsAdmin() || permissionHelper.isAccountOwner()),

  /** Asks first. */
  async adminModeClick(): Promise<void> {
    const isConfirmed = await modalService.confirm({
      title: t('PROFILE.ADMIN_MODE.TITLE', 'Administrator Mode'),
      content: t(
        'PROFILE.ADMIN_MODE.QUESTION',
        'You are about to switch to administration mode. The administrator interface requires the use of Internet Explorer 7 and may not display or function correctly in other browsers. Would you like to proceed?',
      ),
    })
    if (!isConfirmed) return
    consoleFrame.showLoading()
    try {
      loadPage(await findStartPage(), 'replace')
    } catch {
      consoleFrame.hideLoading()
      notificationHelper.showError(
        t('PROFILE.ADMIN_MODE.FAILED', 'Administrator mode didn’t open. Check your connection and try again.'),
      )
    }
  },
}

/** Some accounts have theirs elsewhere. The older dashboard names it in a script. */
async function findStartPage(): Promise<string> {
  await sessionService.performSessionHandshake()
  const { data } = await sendDirectly<string>({
    url: address`${configurationService.getInstanceBaseUrl()}/app/dashboard.aspx`,
    responseType: 'text',
  })
  const [, ownPage] = /advanceURL = '(https:\/\/[^']*)';/.exec(data) ?? []
  return ownPage ?? address`${configurationService.getInstanceBaseUrl()}/tesmira/default.aspx`
}
