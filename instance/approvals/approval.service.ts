/*
 * Answers what waits for the caller's approval, as single requests or summed up by type. Both come
 * from requestsFor, which works them out from the reservations on every call, so nothing has to be
 * kept in step here.
 */
import type { ServerApprovalSubject } from '~/data/approvals/approval'
import { ApprovalEnums } from '~/platform/enums/approval-enums'
import { pageOf } from '../core/lists'
import { defineService, type Call } from '../core/service'
import { bookingsToApprove } from '../reservations/approvals'

export const service = defineService({
  operations: {
    'GET /users/me/groupedapprovalrequests': (call) => pageOf(requestsFor(call), call),
    'GET /users/me/groupedapprovalsubjects': (call) => {
      const requests = requestsFor(call)
      // All requests have the same type so far, so this gives one subject, or none if nothing
      // waits.
      const types = [...new Set(requests.map(({ approvalType }) => approvalType))]
      const subjects = types.map((approvalType): ServerApprovalSubject => {
        const pending = requests.filter((request) => request.approvalType === approvalType)
        // The time is that of the last request in the order given, not the latest by comparison.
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

/** One for each reservation, however many times it has. */
const requestsFor = (call: Call) =>
  bookingsToApprove(call).map(({ reservationId, updatedAt }) => ({
    id: reservationId,
    approvalType: ApprovalEnums.ReferenceType.ResourceReservationManagement,
    referenceId: reservationId,
    updatedAt,
  }))
