/*
 * Reads and replaces the account's sign-in configuration, both at the same address of the identity
 * service. What is read goes through the mapper, while the answer to a change is handed on as it
 * came.
 */
import { address } from '~/platform/requests/address'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'
import type {
  CurrentLoginConfiguration,
  LoginConfiguration,
  LoginOption,
  ServerLoginConfiguration,
} from './login-configuration'
import { userMapper } from './user-mapper'

/**
 * A function, so that the base address is looked up for each request and not once while the module
 * loads.
 */
const url = () => address`${configurationService.getIdentityUrl()}/auth/v2/account/login/configuration`

/** The ways in which the people of the account sign in. */
export const userIdentityService = {
  getLoginConfiguration: (): Task<LoginConfiguration | null> =>
    sendHttpRequest<ServerLoginConfiguration>({ url: url() }).map(userMapper.mapLoginConfiguration),
  /** Offers just these ways from now on. */
  updateLoginConfiguration: (configuration: { loginOptions: LoginOption[] }): Task<CurrentLoginConfiguration> =>
    sendHttpRequest({ url: url(), method: 'POST', data: configuration }),
}
