import type { WithDates } from '~/platform/time/with-dates'

/** A kind of decision that the signed-in person is asked to take. */
export type ApprovalSubject = WithDates<ServerApprovalSubject>

export interface ServerApprovalSubject {
  /** Such as "ResourceReservationManagement". */
  approvalType: string
  /** How many decisions wait for the person. */
  pendingGroupedApprovalRequestSize?: number
  updatedAt?: string
}
