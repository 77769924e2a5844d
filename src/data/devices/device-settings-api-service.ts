import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { sendHttpRequest, type HttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { getLoginDetails } from '~/platform/session/login-details'

/** What holds for all devices of the account. */
export const deviceSettingsApiService = {
  getConfigurations: (): Task<object> => sendHttpRequest(ownConfigurations()),
  patchConfigurations: (configurations: object): Task<object> =>
    sendHttpRequest({ ...ownConfigurations(), method: 'PATCH', data: configurations, multiplex: true }),
}

const ownConfigurations = (): HttpRequest => ({
  url: address`${configurationService.getDeviceBaseUrl()}/configurations/me`,
  headers: { token: getLoginDetails().session_token ?? '' },
})
