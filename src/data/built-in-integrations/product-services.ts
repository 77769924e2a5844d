import { DTOType } from '~/platform/enums/dto-type'
import { integrationDetails } from '~/platform/hosts/integration-details'
import { address, type Address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { authorizationService } from '~/platform/session/authorization-service'
import { ask } from '~/platform/session/direct-requests'
import { getLoginDetails } from '~/platform/session/login-details'
import type { CodeResult } from '~/platform/session/token-exchange'
import { visitorManagementService } from './visitor-management-service'

/** What an outside product needs from the client. */
interface ProductService {
  /** Finishes connecting the account with the product. */
  setup?(): Promise<void>
  /** Signs somebody in with the code that the product sent along. */
  authorize?(authorizationCode: string, integrationUserId?: string): Promise<CodeResult>
}

const setup = () => setUpAt(address`${configurationService.getAuthorizationBaseUrl()}/integrations/setup`)
const authorize = authorizationService.requestTokenByAuthorizationCode

/** Calendar add-ins. */
export const pluginService = { setup, authorize } satisfies ProductService

/** Chat programs that show the employee app. */
export const integrationService = { setup, authorize } satisfies ProductService

/** Video conferencing with its own screens in meeting rooms. */
export const webexService = {
  setup: () => setUpAt(address`${configurationService.getWebexUrl()}/setup`),
} satisfies ProductService

const types = DTOType.BuiltInIntegrationType

const services = new Map<string | undefined, ProductService>([
  [types.WebexControlHub, webexService],
  [types.OutlookPlugin, pluginService],
  [types.GcalPlugin, pluginService],
  [types.MicrosoftTeamsEmployeeApp, integrationService],
  [types.VisitorManagement, visitorManagementService],
])

/** Types come from addresses, so there may be nothing that serves one. */
export const findService = (type: string | undefined): ProductService => services.get(type) ?? {}

async function setUpAt(url: Address): Promise<void> {
  const headers = {
    token: getLoginDetails().session_token ?? '',
    'x-orvanti-vexa-session': integrationDetails.read()?.sessionToken ?? '',
  }
  await ask({ url, method: 'POST', headers }, ({ status }) => status === 204)
}
