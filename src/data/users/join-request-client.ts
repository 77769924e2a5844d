import type { ApprovalEnums } from '~/platform/enums/approval-enums'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import { address, type Address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { sendChange } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { ServerUser, User } from './user'
import { announcingUsers } from './user-events'
import { userMapper } from './user-mapper'

export type JoinDecision = ValueOf<typeof ApprovalEnums.JoinAccountRequest>

interface JoinRequestCriteria extends Criteria {
  email?: string
  /** "Pending" for those that nobody has answered. */
  status?: string
  updatedAt?: string
}

/** What newcomers get. */
export interface Welcome {
  requestIds: string | readonly string[]
  networkId: string
  groupIds: readonly string[]
  /** Keys of `getUserRoleItemsForUserRequests`. */
  roles: readonly string[]
}

/** People who have asked to join the account. */
export const joinRequestClient = {
  /** Each as a person, whose `id` is that of the request. */
  getUserRequests: (criteria: JoinRequestCriteria = {}): Task<ListPage<User>> =>
    readPage(
      address`${base()}/join/requests`,
      criteriaHelper.withFilters(criteria, {
        email: criteria.email,
        statuses: criteria.status,
        updatedAt: criteria.updatedAt,
      }),
      (sent: ServerUser) => userMapper.mapUser(sent),
    ),

  /** Requests that are answered together go out as a batch, also when there is only one. */
  processJoinAccountRequest: (
    model: Welcome | { requestIds: readonly string[] } | User,
    status: JoinDecision,
    isBatch: boolean,
    requestId: string | readonly string[],
  ): Task<unknown> =>
    sendChange({
      url: joinRequestClient.getJoinAccountRequestUrl(isBatch, status, requestId),
      method: 'POST',
      data: model,
    }).map(
      announcingUsers(
        ConsoleEventEnums.Users.ProcessJoinAccountRequest,
        [requestId].flat().map((id) => ({ id })),
      ),
    ),

  getJoinAccountRequestUrl: (isBatch: boolean, status: JoinDecision, requestId: string | readonly string[]): Address =>
    isBatch
      ? address`${base()}/join/requests/${`batch${status}`}`
      : address`${base()}/join/requests/${String(requestId)}/${status}`,
}

const base = configurationService.getUserBaseUrl
