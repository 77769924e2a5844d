import { modalService } from '~/platform/dialogs'
import { DTOType } from '~/platform/enums/dto-type'
import { SystemEnums } from '~/platform/enums/system-enums'
import { integrationDetails } from '~/platform/hosts/integration-details'
import { authorizationService } from '~/platform/session/authorization-service'
import { logOut, processPluginLogout } from '~/platform/session/sign-out'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/**
 * Parts the person from their calendar, and signs them out. When the server doesn't part them they stay signed in: the
 * next launch would only sign them in again.
 */
export async function leaveCalendar(): Promise<void> {
  const waiting = modalService.open({
    component: 'calendarPluginLoadingModal',
    size: 'calendar-plugin-loading',
    backdrop: 'static',
    resolve: { model: { message: t('SESSION.SIGNING_OUT', 'Signing you out') } },
  })
  try {
    await unlink()
    if (!processPluginLogout(SystemEnums.PluginPostMessageEvent.Unlink)) await logOut()
  } catch {
    notificationHelper.showError(
      t('PLUGIN.CALENDAR.LOGOUT.FAILED', 'That didn’t work, so you are still signed in. Please try again.'),
    )
  } finally {
    waiting.close(undefined)
  }
}

async function unlink(): Promise<void> {
  const { sessionToken, sessionData } = integrationDetails.read() ?? {}
  const isLinked = sessionData?.action === DTOType.BuiltInIntegrationAction.CrossLaunchPluginPlaces
  if (sessionToken && isLinked) await authorizationService.unlinkIntegration(sessionToken)
}
