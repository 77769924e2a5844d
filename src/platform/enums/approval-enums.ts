/** What somebody may have to decide about. */
export const ApprovalEnums = {
  /** The two answers to somebody who asks to join the account. */
  JoinAccountRequest: { Approve: 'approve', Reject: 'reject' },
  ReferenceType: { ResourceReservationManagement: 'ResourceReservationManagement' },
} as const
