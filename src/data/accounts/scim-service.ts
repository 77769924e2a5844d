import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'
import { askForRecord } from './account-service'

/** How an identity provider adds people to the account, and keeps them up to date, by SCIM. */
export interface ScimConfiguration {
  isEnabled: boolean
  /** The address that the provider calls. */
  endpoint: string
  /** The provider proves with it who it is. Whoever knows it can add people: show it to owners, and keep it nowhere. */
  token: string
}

/** Only where `getScimUrl` has an address. */
export const scimService = {
  getConfiguration: (): Task<ScimConfiguration> => askForRecord({ url: address`${base()}/admin/configuration` }),

  /** The token before stops working at once. */
  generateNewBearerToken: (): Task<{ token: string }> =>
    askForRecord({ url: address`${base()}/admin/token`, method: 'POST' }),

  setScimConfiguration: (configuration: Pick<ScimConfiguration, 'isEnabled'>): Task<ScimConfiguration> =>
    askForRecord({ url: address`${base()}/admin/configuration`, method: 'POST', data: configuration }),
}

const base = configurationService.getScimUrl
