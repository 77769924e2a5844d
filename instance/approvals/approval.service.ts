import type { ServerApprovalSubject } from '~/data/approvals/approval'
import { pageOf } from '../core/lists'
import { defineService, type Call } from '../core/service'

export const service = defineService({
  operations: {
    'GET /users/me/groupedapprovalrequests': (call) => pageOf(requestsFor(call), call),
    'GET /users/me/groupedapprovalsubjects': (call) => {
      const requests = requestsFor(call)
      const types = [...new Set(requests.map(({ approvalType }) => approvalType))]
      const subjects = types.map((approvalType): ServerApprovalSubject => {
        const pending = requests.filter((request) => request.approvalType === approvalType)
        return {
          approvalType,
          pendingGroupedApprovalRequestSize: pending.length,
          updatedAt: pending.at(-1)?.updatedAt,
        }
      })
      return pageOf(subjects, call)
    },
  },
})

const requestsFor = ({ data, me }: Call) =>
  data.approvalRequests
    .all()
    .filter(({ approverIds }) => approverIds.includes(me.id))
    .map(({ id, approvalType, referenceId, updatedAt }) => ({ id, approvalType, referenceId, updatedAt }))
