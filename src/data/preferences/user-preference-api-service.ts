import { address } from '~/platform/requests/address'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/service-addresses'
import type { Task } from '~/platform/requests/task'
import type { UserPreference } from './user-preference'

export const userPreferenceApiService = {
  getMyUserPreference: (): Task<UserPreference> =>
    sendHttpRequest({ url: address`${configurationService.getUserPreferenceUrl()}/users/me` }),
}
