import { address, withQuery } from '~/platform/requests/address'
import { criteriaHelper } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'
import type { ApprovalSubject } from './approval'
import { approvalMapper } from './approval-mapper'

/** What waits for a decision of the signed-in person. */
export const approvalService = {
  /** How many requests there are, of this kind and about this thing when they are given. It answers no items. */
  getApprovalRequests(approvalTypes?: string, referenceIds?: string): Task<{ size: number }> {
    const criteria = criteriaHelper.createCriteria({ limit: 0, filters: { approvalTypes, referenceIds } })
    return sendHttpRequest({
      url: withQuery(
        address`${base()}/users/me/groupedapprovalrequests`,
        criteriaHelper.constructCriteriaUrl(criteria),
      ),
    })
  },

  /** The kinds of decisions that are the person's to take. */
  getMyApprovalSubjects: (approvalTypes?: string): Task<ListPage<ApprovalSubject>> =>
    readPage(
      address`${base()}/users/me/groupedapprovalsubjects`,
      criteriaHelper.createCriteria({ filters: { approvalTypes } }),
      approvalMapper.mapGroupedApprovalSubject,
    ),
}

const base = configurationService.getApprovalServiceUrl
