import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { address, withQuery } from '~/platform/requests/address'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'
import { saveOnce } from '~/platform/requests/lost-answers'
import { sendHttpRequest, type HttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'
import type { ServerUser } from './user'
import type { AttributeDefinitions, CustomAttributeDefinition, UserGroupRule } from './user-attribute'
import { announcingUsers } from './user-events'
import { userMapper } from './user-mapper'

interface RuleSearch {
  rules: UserGroupRule[]
  sortBy?: string
  start?: number
  limit?: number
}

/** What the organisation keeps about its people, and the groups that take their members from it. */
export const userAttributesService = {
  getCustomAttributes: (criteria?: Criteria): Task<AttributeDefinitions> =>
    sendHttpRequest<Partial<AttributeDefinitions>>({
      url: withQuery(address`${base()}/customattributes/configuration`, criteriaHelper.constructCriteriaUrl(criteria)),
    }).map(({ systemAttributes = [], customAttributes = [] }) => ({
      systemAttributes: systemAttributes.map(userMapper.mapCustomAttributes),
      customAttributes: customAttributes.map(userMapper.mapCustomAttributes),
    })),

  getCustomAttribute: (id: string): Task<CustomAttributeDefinition | null> =>
    askForAttribute({ url: address`${base()}/customattributes/configuration/${id}` }),

  /** Makes no second one when only the answer got lost. */
  createCustomAttribute: (attribute: Omit<CustomAttributeDefinition, 'id'>): Task<CustomAttributeDefinition | null> =>
    createAttributeOnce(attribute),

  /** Of a system attribute only `isVisible` can be sent. A custom one is replaced: only its `order` stays by itself. */
  updateCustomAttribute: (
    id: string,
    attribute: Partial<CustomAttributeDefinition>,
  ): Task<CustomAttributeDefinition | null> =>
    askForAttribute({ url: address`${base()}/customattributes/configuration/${id}`, method: 'PUT', data: attribute }),

  deleteCustomAttribute: (id: string): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/customattributes/configuration/${id}`, method: 'DELETE' }),

  /** Whom these rules would choose, before any group has them. */
  getUsersByUserGroupRules: (search: RuleSearch): Task<ListPage<ServerUser>> =>
    sendHttpRequest({ url: address`${base()}/usergroups/rules/users/search`, method: 'POST', data: search }),

  getUserGroupRules: (groupId: string): Task<{ rules?: UserGroupRule[] }> =>
    sendHttpRequest({ url: address`${base()}/usergroups/${groupId}/rules` }),

  createUserGroupRules: (groupId: string, rules: UserGroupRule[]): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/usergroups/${groupId}/rules`, method: 'POST', data: { rules } }).map(
      announcingUsers(ConsoleEventEnums.Users.UserGroupUpdate, { id: groupId }),
    ),

  /** Takes the place of the rules that the group had. */
  updateUserGroupRules: (groupId: string, rules: UserGroupRule[]): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/usergroups/${groupId}/rules`, method: 'PUT', data: { rules } }).map(
      announcingUsers(ConsoleEventEnums.Users.UserGroupUpdate, { id: groupId }),
    ),
}

const base = configurationService.getUserBaseUrl

const askForAttribute = (request: HttpRequest) =>
  sendHttpRequest<CustomAttributeDefinition>(request).map(userMapper.mapCustomAttributes)

const createAttributeOnce = saveOnce(
  (attribute: Omit<CustomAttributeDefinition, 'id'>) =>
    askForAttribute({ url: address`${base()}/customattributes/configuration`, method: 'POST', data: attribute }),
  async ({ propertyName, displayName }) => {
    const { customAttributes } = await userAttributesService.getCustomAttributes()
    return customAttributes.find((one) => one?.propertyName === propertyName && one.displayName === displayName)
  },
)
