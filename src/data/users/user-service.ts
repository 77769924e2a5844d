import type { RuleSearch } from '~/data/targets/rule-search'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { ifFilled } from '~/platform/records'
import { address, withQuery, type Address } from '~/platform/requests/address'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { mapListPage, readPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'
import type { GeneralConfiguration, OwnChanges, ServerUser, User, UserFilters } from './user'
import { announcingUsers } from './user-events'
import type { ServerUserDirectoryItem, UserDirectoryItem } from './user-directory'
import type { ServerUserGroup, UserGroup } from './user-group'
import { userMapper } from './user-mapper'

/** Which users a list should hold. Several values of a kind are separated by commas. */
export interface UserCriteria extends Criteria {
  homeLocationIds?: string
  department?: string
  jobTitle?: string
  userIds?: string
}

export interface ProfileCriteria extends Omit<UserCriteria, 'userIds'> {
  /** Ids of buildings; people at home there count like those of `homeLocationIds`. */
  building?: string
  manager?: string
  status?: string
  /** Only those whom the signed-in person marked as favourites. */
  isFavoriteUsers?: boolean
}

/** The people of the organisation. Lists with a `limit` of 0 only count. */
export const userService = {
  /** Users as administrators see them; `getProfilesUsers` is the directory for everybody. */
  getUsers: (criteria: UserCriteria = {}): Task<ListPage<User>> =>
    readPage(address`${base()}`, filterUsers(criteria), mapUser),

  /** Those whom targeting rules reach. */
  getUsersByRule: (search: RuleSearch): Task<ListPage<User>> =>
    sendHttpRequest<ListPage<ServerUser>>({ url: address`${base()}/rules/search`, method: 'POST', data: search }).map(
      (page) => mapListPage(page, mapUser),
    ),

  getUserGroup: (id: string): Task<UserGroup | null> =>
    sendHttpRequest<ServerUserGroup>({ url: address`${base()}/usergroups/${id}` }).map(
      ifFilled(userMapper.mapUserGroup),
    ),

  /**
   * People and user groups in one list. With a filter for "roles" it has only people, as the list of users sends them.
   */
  getUserDirectories: (criteria?: Criteria): Task<ListPage<UserDirectoryItem>> =>
    criteriaHelper.getFilterValue(criteria, 'roles')
      ? readPage(address`${base()}`, criteria, (sent: ServerUser & ServerUserDirectoryItem) =>
          userMapper.mapUserDirectory({ ...sent, ...(sent.userType === 'User' && { user: sent }) }),
        )
      : readPage(address`${base()}/directories`, criteria, userMapper.mapUserDirectory),

  getCurrentUser: (): Task<User> => getOne(address`${base()}/me`),

  /** Changes the signed-in person's own record. */
  patchMyself: (changes: OwnChanges): Task<User> =>
    sendHttpRequest<ServerUser>({ url: address`${base()}/me`, method: 'PATCH', data: changes })
      .map(mapUser)
      .map(announcingUsers(UserUpdate, { id: changes.id })),

  getProfilesUsers: (criteria: ProfileCriteria = {}): Task<ListPage<User>> =>
    readPage(
      criteria.isFavoriteUsers ? address`${base()}/favorites` : address`${base()}/profiles`,
      criteriaHelper.withFilters(criteria, {
        homeLocationIds: [criteria.homeLocationIds, criteria.building].filter(Boolean).join(',') || undefined,
        departments: criteria.department,
        jobTitles: criteria.jobTitle,
        managerIds: criteria.manager,
        statuses: criteria.status,
      }),
      mapUser,
    ),

  /** What the directory can be filtered by, for people who fit the filters of these criteria. */
  getUsersFilters: (criteria: Criteria = {}): Task<UserFilters> =>
    sendHttpRequest<Partial<UserFilters>>({
      url: withQuery(
        address`${base()}/profiles/filters`,
        criteriaHelper.constructCriteriaUrl(criteria, { noMaxResult: true }),
      ),
    }).map((sent) => ({ homeLocations: [], departments: [], ...sent })),

  getProfileUser: (id: string): Task<User> => getOne(address`${base()}/profiles/${id}`),

  /** Changes only the fields that are given. Answers what the server says, which isn't a `User`. */
  patchUser: (user: { id: string } & Partial<ServerUser>): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/${user.id}`, method: 'PATCH', data: user }).map(
      announcingUsers(UserUpdate, { id: user.id }),
    ),

  /** An empty answer is a failure. */
  getGeneralConfiguration: (): Task<GeneralConfiguration> =>
    sendHttpRequest<GeneralConfiguration | ''>({ url: address`${base()}/configuration/general` }).map(
      (configuration) => configuration || Promise.reject(),
    ),

  /** The address of a person's picture. It needs no request. */
  getUserAvatar: (userId: string): Address => address`${base()}/${userId}/avatar`,

  /** The address of the picture behind a person's profile, for a banner of this size in pixels. Rejects for those without one. */
  getCoverPhoto: (userId: string, width: number, height: number): Task<string> =>
    sendHttpRequest<{ url?: string }>({
      url: address`${base()}/profiles/${userId}/coverphoto?width=${width}&height=${height}`,
    }).map(({ url }) => url || Promise.reject()),
}

const { UserUpdate } = ConsoleEventEnums.Users
const base = configurationService.getUserBaseUrl

/** The criteria of a list of users, with what they name as filters. */
export const filterUsers = (criteria: UserCriteria): UserCriteria =>
  criteriaHelper.withFilters(criteria, {
    homeLocationIds: criteria.homeLocationIds,
    departments: criteria.department,
    jobTitles: criteria.jobTitle,
    userIds: criteria.userIds,
  })

const mapUser = (sent: ServerUser): User => userMapper.mapUser(sent)

const getOne = (url: Address) => sendHttpRequest<ServerUser>({ url }).map(mapUser)
