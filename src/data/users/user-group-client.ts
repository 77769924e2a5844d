import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { createOnce } from '~/platform/requests/lost-answers'
import { sendChange } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { announcingUsers } from './user-events'
import type { ServerUserGroup, UserGroup, WrittenUserGroup } from './user-group'
import { userMapper } from './user-mapper'

/**
 * Groups of people. One alone is read with `userService.getUserGroup`, and `userAttributesService` has the rules that
 * choose their members.
 */
export const userGroupClient = {
  /**
   * Filters: `groupType` "custom" or "system"; `networkids`, with `includeSubnetworksUserGroups` for all locations below,
   * too.
   */
  getUserGroups: (criteria?: Criteria): Task<ListPage<UserGroup>> =>
    readPage(address`${base()}/usergroups`, criteria, userMapper.mapUserGroup),

  /** Makes no second one when only the answer got lost. */
  createUserGroup: (group: WrittenUserGroup): Task<UserGroup> =>
    createGroupOnce(group).map((made) => announcingUsers(UserGroupUpdate, made)(made)),

  /** Replaces the whole group: what is left out is gone. */
  updateUserGroup: (group: WrittenUserGroup & { id: string }): Task<UserGroup> =>
    sendChange<ServerUserGroup>({ url: address`${base()}/usergroups/${group.id}`, method: 'PUT', data: group }).map(
      announce,
    ),

  /** Changes only the fields that are given. */
  patchUserGroup: (group: { id: string } & Partial<WrittenUserGroup>): Task<UserGroup> =>
    sendChange<ServerUserGroup>({ url: address`${base()}/usergroups/${group.id}`, method: 'PATCH', data: group }).map(
      announce,
    ),

  deleteUserGroup: (id: string): Task<unknown> =>
    sendChange({ url: address`${base()}/usergroups/${id}`, method: 'DELETE' }).map(
      announcingUsers(UserGroupUpdate, { id }),
    ),
}

const { UserGroupUpdate } = ConsoleEventEnums.Users
const base = configurationService.getUserBaseUrl

function announce(sent: ServerUserGroup): UserGroup {
  const group = userMapper.mapUserGroup(sent)
  return announcingUsers(UserGroupUpdate, group)(group)
}

const createGroupOnce = createOnce(
  (group: WrittenUserGroup) =>
    sendChange<ServerUserGroup>({ url: address`${base()}/usergroups/`, method: 'POST', data: group }).map(
      userMapper.mapUserGroup,
    ),
  async ({ name, networkId }, isNew) => {
    const filters = { groupType: 'custom', networkids: networkId }
    const newest = criteriaHelper.createCriteria({ limit: 50, sortBy: '-createdAt', filters })
    const { items } = await userGroupClient.getUserGroups(newest)
    return items.find((group) => group.name === name.trim() && isNew(group))
  },
)
