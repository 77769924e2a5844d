import type { ApprovalSubject } from './approval'

interface SubjectStatus {
  isApprover: boolean
  pendingApprovalCount: number
}

const subjects = new Map<string, SubjectStatus>()

/** Remembers, for as long as the page is open, which kinds of decisions are the signed-in person's to take. */
export const approvalHelper = {
  /** Kinds that aren't in the list stay as they were. */
  setSubjects(list: readonly ApprovalSubject[] | null | undefined): void {
    for (const { approvalType, pendingGroupedApprovalRequestSize } of list ?? []) {
      subjects.set(approvalType, { isApprover: true, pendingApprovalCount: pendingGroupedApprovalRequestSize || 0 })
    }
  },

  resetSubject(approvalType: string): void {
    subjects.set(approvalType, { isApprover: false, pendingApprovalCount: 0 })
  },

  /** Nothing for a kind that nobody has asked about yet; from then on it counts as not the person's. */
  getSubject(approvalType: string): SubjectStatus | undefined {
    const subject = subjects.get(approvalType)
    if (!subject) approvalHelper.resetSubject(approvalType)
    return subject
  },
}
