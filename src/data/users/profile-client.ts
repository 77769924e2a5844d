import type { AnalyticsQuery, AnalyticsRangeResult } from '~/data/analytics/analytics-query'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { address, withQuery, type Address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { sendChange, sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { ServerUser, User } from './user'
import { announcingUsers } from './user-events'
import { userMapper } from './user-mapper'

interface ProfileChanges extends Pick<User, 'displayName' | 'biography'> {
  customAttributes?: { id: string; values: string[] }[]
}

/** The directory that everybody looks into, as far as only few screens need it. `userService` has the rest. */
export const profileClient = {
  getMyProfile: (): Task<User> =>
    sendHttpRequest<ServerUser>({ url: address`${base()}/profiles/me` }).map((sent) => userMapper.mapUser(sent)),

  /** Changes what people say about themselves. */
  patchProfileUser: (changes: ProfileChanges): Task<User> =>
    sendChange<ServerUser>({ url: address`${base()}/profiles/me`, method: 'PATCH', data: changes })
      .map((sent) => userMapper.mapUser(sent))
      .map((me) => announcingUsers(ConsoleEventEnums.Users.UserUpdate, me)(me)),

  /** Those that occur, with the `keyword` in them. */
  getDepartments: (criteria?: Criteria & { keyword?: string }): Task<unknown> =>
    findWords(address`${base()}/profiles/departments`, criteria),
  getJobTitles: (criteria?: Criteria & { keyword?: string }): Task<unknown> =>
    findWords(address`${base()}/profiles/jobtitles`, criteria),

  markUsersAsFavorites: (favoriteUserIds: readonly string[]): Task<unknown> =>
    sendChange({ url: address`${base()}/favorites`, method: 'POST', data: { favoriteUserIds } }),
  unmarkUsersAsFavorites: (favoriteUserIds: readonly string[]): Task<unknown> =>
    sendChange({ url: address`${base()}/favorites`, method: 'DELETE', data: { favoriteUserIds } }),

  /** How many people came in each of some spans of time, in their order. */
  getUserRegistrationReport: (query: AnalyticsQuery): Task<AnalyticsRangeResult[]> =>
    sendHttpRequest<{ results?: AnalyticsRangeResult[] }>({
      url: address`${base()}/registeredusers/pivotreports`,
      method: 'POST',
      data: query,
    }).map(({ results = [] }) => results),
}

const base = configurationService.getUserBaseUrl

const findWords = (url: Address, criteria: (Criteria & { keyword?: string }) | undefined) =>
  sendHttpRequest({
    url: withQuery(
      url,
      criteriaHelper.constructCriteriaUrl(criteriaHelper.withFilters(criteria, { keyword: criteria?.keyword })),
    ),
  })
