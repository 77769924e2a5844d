import { address } from '~/platform/requests/address'
import type { Criteria } from '~/platform/requests/criteria'
import { addressOfPage, readPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest, type HttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'
import type { Account, AccountRole, SsoConfiguration } from './account'

/** The organisation's accounts, and how the people of the current one sign in. */
export const accountService = {
  /** Null when the server has nothing to say about this account. */
  getAccount: (id: string | number): Task<Account | null> =>
    sendHttpRequest<Account | ''>({ url: address`${accounts()}/${id}` }).map((account) =>
      account ? mapAccount(account) : null,
    ),

  /** Those that the signed-in person may see. A page size of 0 only counts them. */
  getAccounts: (criteria?: Criteria): Task<ListPage<Account>> => readPage(address`${accounts()}`, criteria, mapAccount),

  /** The roles that people can have in an account, by name. */
  getUserRoles: (accountId: string | number): Task<ListPage<AccountRole>> =>
    sendHttpRequest<Partial<ListPage<AccountRole>>>({
      url: addressOfPage(address`${accounts()}/${accountId}/roles`),
    }).map(({ items, size = 0, ...position }) =>
      items ? { ...position, size, items: items.toSorted(byName) } : Promise.reject(),
    ),

  getSsoConfiguration: (): Task<SsoConfiguration> =>
    askForRecord({ url: address`${authentication()}/sso/configuration` }),

  updateSsoConfiguration: (configuration: Omit<SsoConfiguration, 'serviceProviderMetadata'>): Task<SsoConfiguration> =>
    askForRecord({ url: address`${authentication()}/sso/configuration`, method: 'POST', data: configuration }),

  /** Where the identity provider's own document goes. It answers `IdentityProviderMetadata`. */
  getProviderMetadataTarget: (): string => address`${authentication()}/sso/idpmetadata`,

  /** A document in XML that the identity provider can read. */
  viewMetadata: (): Task<string> => askForRecord({ url: address`${authentication()}/sso/spmetadata`, method: 'POST' }),
}

const accounts = configurationService.getAccountUrl
const authentication = configurationService.getAuthenticationUrl

const mapAccount = ({ id, name, apiKey }: Account): Account => ({ id, name, ...(apiKey && { apiKey }) })

const inOrder = new Intl.Collator('en', { sensitivity: 'base' }).compare
const byName = (one: AccountRole, other: AccountRole) => inOrder(one.name, other.name)

/** An empty answer is a failure here, one without a reason. */
export const askForRecord = <Sent>(request: HttpRequest): Task<Sent> =>
  sendHttpRequest<Sent>(request).map((sent) => sent || Promise.reject())
