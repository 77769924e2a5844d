/*
 * Reads and changes who may book for whom. Both lists go through `readPage` and
 * `administrationMapper`, while the three changes go through `sendOnce` and hand on their answer
 * unmapped, so whoever needs the new state has to read it again.
 */
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { sendOnce } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { Delegate, DelegatorUser } from './delegate'
import { administrationMapper } from './administration-mapper'

export interface DelegateCriteria extends Criteria {
  /** Only people for whom this one may book. */
  delegateeId?: string
}

/** Who may book for whom. */
export const delegateClient = {
  // An empty `delegateeId` becomes undefined, so that "" isn't passed on as somebody's id.
  getDelegates: ({ delegateeId, ...criteria }: DelegateCriteria = {}): Task<ListPage<Delegate>> =>
    readPage(
      address`${base()}/delegates`,
      criteriaHelper.withFilters(criteria, { delegateeId: delegateeId || undefined }),
      administrationMapper.mapDelegate,
    ),
  getDelegatorUsers: (criteria?: Criteria): Task<ListPage<DelegatorUser>> =>
    readPage(address`${base()}/delegates/users`, criteria, administrationMapper.mapDelegatorUser),

  // `delegatees` holds bare ids here, but whole people in what `getDelegates` gives.
  createDelegates: (userId: string, delegateIds: string[]): Task<unknown> =>
    sendOnce({ url: address`${base()}/delegates`, method: 'POST', data: { userId, delegatees: delegateIds } }),
  updateDelegates: (userId: string, delegateIds: string[]): Task<unknown> =>
    sendOnce({ url: address`${base()}/delegates`, method: 'PATCH', data: { userId, delegatees: delegateIds } }),
  // These are the people who are booked for, not their delegates, and the list itself is the body.
  removeDelegates: (userIds: string[]): Task<unknown> =>
    sendOnce({ url: address`${base()}/delegates/delete`, method: 'POST', data: userIds }),
}

const base = configurationService.getReservationUrl
