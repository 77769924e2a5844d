import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { address, withQuery } from '~/platform/requests/address'
import type { BatchAnswer } from '~/platform/requests/batch-result'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper } from '~/platform/requests/criteria'
import { readCursorPage, type CursorPage } from '~/platform/requests/list-page'
import { sendChange, sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { invitationClient } from './invitation-client'
import { joinRequestClient } from './join-request-client'
import { passwordClient } from './password-client'
import type { GeneralConfiguration, ServerUser, User } from './user'
import { announcingUsers } from './user-events'
import { userGroupClient } from './user-group-client'
import { userMapper } from './user-mapper'
import { filterUsers, type UserCriteria } from './user-service'
import type { WrittenUser } from './written-user'

type MovedOrChanged = { id: string } & Partial<Pick<WrittenUser, 'homeNetworkId' | 'homeLocation'>> & {
    status?: 'active' | 'suspended'
  }

/** Members that come to groups, and those that leave them. */
interface MembershipChange {
  userIds: readonly string[]
  usergroupIdsToAdd: readonly string[]
  usergroupIdsToRemove: readonly string[]
}

/**
 * What administrators do with people, beside `userService`, which everybody's client loads. Each change is announced once
 * the server has made it, and a batch answers whom the server has refused.
 */
export const userAdminService = {
  ...userGroupClient,
  ...invitationClient,
  ...joinRequestClient,
  ...passwordClient,

  getUser: (id: string): Task<User> =>
    sendHttpRequest<ServerUser>({ url: address`${base()}/${id}` }).map((sent) => userMapper.mapUser(sent)),

  /** The same as `userService.getUsers`, for who reads the whole list. */
  getUsersCursor: (criteria: UserCriteria = {}): Task<CursorPage<User>> =>
    readCursorPage(
      withQuery(address`${base()}/cursor`, criteriaHelper.constructCursorCriteriaUrl(filterUsers(criteria))),
      (sent: ServerUser) => userMapper.mapUser(sent),
    ),

  /** Answers what the server says, which isn't a `User`. */
  updateUser: (user: WrittenUser): Task<unknown> =>
    sendChange({ url: address`${base()}/${user.id}`, method: 'PUT', data: user }).map(announcing([user])),

  /** People change neither their own roles nor their groups. */
  updateMyself: (user: Omit<WrittenUser, 'roles' | 'memberships'>): Task<User> =>
    sendChange<ServerUser>({ url: address`${base()}/me`, method: 'PUT', data: user })
      .map((sent) => userMapper.mapUser(sent))
      .map(announcing([user])),

  updateUserStatus: (userId: string, status: 'active' | 'suspended'): Task<unknown> =>
    sendChange({ url: address`${base()}/${userId}/status`, method: 'PATCH', data: { status } }).map(
      announcing([{ id: userId }]),
    ),

  /** Changes only the fields that are given. */
  batchUpdateUsers: (users: readonly MovedOrChanged[]): Task<BatchAnswer> =>
    sendChange<BatchAnswer>({ url: address`${base()}/batchUpdate`, method: 'POST', data: { users } }).map(
      announcing(users),
    ),

  updateUserMemberships: (model: MembershipChange): Task<BatchAnswer> =>
    sendChange<BatchAnswer>({
      url: address`${base()}/usergroups/batchUpdateMembers`,
      method: 'POST',
      data: model,
    }).map(announcing(model.userIds.map((id) => ({ id })))),

  /** Also takes back an invitation. */
  deleteUser: (userId: string): Task<unknown> =>
    sendChange({ url: address`${base()}/${userId}`, method: 'DELETE' }).map(announcing([{ id: userId }])),

  deleteUsers: (userIds: readonly string[]): Task<BatchAnswer> =>
    sendChange<BatchAnswer>({ url: address`${base()}/batchdelete`, method: 'POST', data: { userIds } }).map(
      announcing(userIds.map((id) => ({ id }))),
    ),

  /** Changes only the fields that are given. */
  updateGeneralConfiguration: (configuration: GeneralConfiguration): Task<unknown> =>
    sendChange({ url: address`${base()}/configuration/general`, method: 'PATCH', data: configuration }),
}

const base = configurationService.getUserBaseUrl

const announcing = (people: readonly { id: string }[]) =>
  announcingUsers(
    ConsoleEventEnums.Users.UserUpdate,
    people.map(({ id }) => ({ id })),
  )
