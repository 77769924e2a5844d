import type { ApprovalEnums } from '~/platform/enums/approval-enums'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import { address, type Address } from '~/platform/requests/address'
import type { BatchAnswer } from '~/platform/requests/batch-result'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper, largestPage, type Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { isWithoutAnswer, unlessDone } from '~/platform/requests/lost-answers'
import { isConflict, isNotFound, sendChange } from '~/platform/requests/request-service'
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

  /**
   * Requests that are answered together go out as a batch, also when there is only one. Somebody else may have been faster:
   * then the server refuses, and lists hear of it all the same.
   */
  processJoinAccountRequest(
    model: Welcome | { requestIds: readonly string[] } | User,
    status: JoinDecision,
    isBatch: boolean,
    requestId: string | readonly string[],
  ): Task<BatchAnswer> {
    const ids = [requestId].flat()
    const announce = announcingUsers(
      ConsoleEventEnums.Users.ProcessJoinAccountRequest,
      ids.map((id) => ({ id })),
    )
    return unlessDone(
      sendChange<BatchAnswer>({
        url: joinRequestClient.getJoinAccountRequestUrl(isBatch, status, requestId),
        method: 'POST',
        data: model,
      }),
      async (failure): Promise<BatchAnswer | undefined> => {
        if (isConflict(failure) || isNotFound(failure)) return announce(undefined)
        if (!isWithoutAnswer(failure)) return undefined
        const { items } = await joinRequestClient.getUserRequests({ status: 'Pending', limit: largestPage })
        return items.some(({ id }) => ids.includes(id)) ? undefined : { result: true }
      },
    ).map(announce)
  },

  getJoinAccountRequestUrl: (isBatch: boolean, status: JoinDecision, requestId: string | readonly string[]): Address =>
    isBatch
      ? address`${base()}/join/requests/${`batch${status}`}`
      : address`${base()}/join/requests/${String(requestId)}/${status}`,
}

const base = configurationService.getUserBaseUrl
