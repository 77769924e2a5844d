import { accountService } from '~/data/accounts/account-service'
import { configurationService } from '~/platform/requests/configuration-service'
import { authorizationService } from '~/platform/session/authorization-service'
import { sessionService } from '~/platform/session/session-service'
import type { Registrar } from './registration'

/** What every registration says of the account, whose key has to come first: devices without it are strangers later. */
export async function readRegistrar(): Promise<Registrar> {
  const { currentAccountId = '' } = sessionService.getUserSession()
  const account = await accountService.getAccount(currentAccountId).catch((failure: unknown) => {
    console.error('Failed to retrieve account', failure)
    return null
  })
  const user = authorizationService.getCurrentUser()
  return {
    apiKey: account?.apiKey,
    securityToken: user?.accessToken,
    orvantiUrl: user?.instanceUrl || configurationService.getInstanceBaseUrl(),
    capabilities: ['PolicyBasedRegistration'],
  }
}
