import { userMapper } from '~/data/users/user-mapper'
import { address } from '~/platform/requests/address'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'
import type { UserPreference } from './user-preference'

/** The signed-in person's preferences, as the server keeps them. Null for somebody who has never chosen anything. */
export const userPreferenceApiService = {
  getMyUserPreference: (): Task<UserPreference | null> =>
    sendHttpRequest<UserPreference>({ url: mine() }).map(userMapper.mapUserPreference),

  /** Changes what is given, also inside `additionalProperties`, and answers all of them. */
  patchMyUserPreference: (changes: UserPreference): Task<UserPreference | null> =>
    sendHttpRequest<UserPreference>({ url: mine(), method: 'PATCH', data: changes }).map(userMapper.mapUserPreference),
}

const mine = () => address`${configurationService.getUserPreferenceUrl()}/users/me`
