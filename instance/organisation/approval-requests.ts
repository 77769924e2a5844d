import { ApprovalEnums } from '~/platform/enums/approval-enums'
import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { hannah, maya } from './people'
import { reservations } from './reservations'
import { madeDaysAgo } from './times'

/** Somebody waits for others to allow something. */
export interface ApprovalRequest extends Stored {
  approvalType: string
  /** What they want, such as a reservation. */
  referenceId: string
  approverIds: string[]
}

export const approvalRequests: ApprovalRequest[] = reservations.slice(-2).map(({ id }) => ({
  id: idOf(`approval ${id}`),
  approvalType: ApprovalEnums.ReferenceType.ResourceReservationManagement,
  referenceId: id,
  approverIds: [maya.id, hannah.id],
  ...madeDaysAgo(1),
}))
