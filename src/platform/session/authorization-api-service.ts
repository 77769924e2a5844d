/*
 * Fetches and saves the signed-in person's stored configuration, both through one address ending
 * in `/configurations/me`.
 */
import { address } from '~/platform/requests/address'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'

/** What the server remembers for somebody from one session to the next. */
export type SessionConfiguration = Record<string, unknown>

/**
 * Built anew for each request, so the base address is read from the configuration service at the
 * call, not at import.
 */
const url = () => address`${configurationService.getAuthorizationBaseUrl()}/configurations/me`

export const authorizationApiService = {
  getUserSessionConfiguration: (): Task<SessionConfiguration> => sendHttpRequest({ url: url() }),
  updateUserSessionConfiguration: (configuration: SessionConfiguration): Task<SessionConfiguration> =>
    sendHttpRequest({ url: url(), method: 'PUT', data: configuration }),
}
