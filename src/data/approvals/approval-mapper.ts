import { withDates } from '~/platform/time/with-dates'
import type { ApprovalSubject, ServerApprovalSubject } from './approval'

/** Makes the console's records of what the server sends. */
export const approvalMapper = {
  mapGroupedApprovalSubject: (sent: ServerApprovalSubject): ApprovalSubject => withDates(sent),
}
