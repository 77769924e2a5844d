import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    approvalRequests: ApprovalRequest
  }
}

/** Somebody waits for others to allow something. */
export interface ApprovalRequest extends Stored {
  approvalType: string
  /** What they want, such as a reservation. */
  referenceId: string
  approverIds: string[]
}
