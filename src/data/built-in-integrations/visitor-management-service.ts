import { RAZEnums } from '~/platform/enums/raz-enums'
import { configurationService } from '~/platform/requests/configuration-service'
import { decodeToken } from '~/platform/session/access-token'
import { authorizationService } from '~/platform/session/authorization-service'
import { guestAccessHelper } from '~/platform/session/guest-access'
import { getReturnAddress } from '~/platform/session/sign-in-address'
import type { CodeResult } from '~/platform/session/token-exchange'

const preRegistration = 'crossLaunchVisitorPreRegistration'

export const visitorManagementService = {
  /** Lets visitors in by the link in their invitation. Where that is for registering, their page opens from then on. */
  async authorize(authorizationCode: string): Promise<CodeResult> {
    guestAccessHelper.clearDetails()
    const result = await authorizationService.claimAuthorizationCode(authorizationCode)
    if (result.sessionData.action === preRegistration) rememberPage(result)
    return { ...result, isGuest: true }
  },
}

function rememberPage({ sessionData, idToken }: CodeResult): void {
  const { accountId, instanceId } = decodeToken(idToken) ?? {}
  guestAccessHelper.setDetails({
    originalUrlInfo: { origin: window.location.origin, fullPath: getReturnAddress() },
    apiUrl: configurationService.getApiUrl(),
    type: RAZEnums.GuestType.VisitorPreRegistration,
    path: 'guests/visitors/pre-registration',
    state: 'guests.visitors.preregistration',
    parameters: { visitorid: sessionData.visitorId, eventId: sessionData.invitationEventId },
    settings: { embed: true, isCrossLaunch: true },
    session: { currentAccountId: accountId, currentInstanceId: instanceId },
  })
}
