/*
 * Sets up two sample requests for approval, each about a reservation and waiting for the same two
 * people.
 */
import type { Organisation } from '../core/data'
import { ApprovalEnums } from '~/platform/enums/approval-enums'
import { idOf } from '../core/ids'
import { hannah, maya } from '../people/pellandry'
import { madeDaysAgo } from '../core/times'
import type { ApprovalRequest } from './approval-request'

/**
 * The reservation's id is made from its title, so a title changed here alone would point to
 * another id.
 */
export const approvalRequests: ApprovalRequest[] = ['First firing', 'Bowls for the market'].map((title) => ({
  id: idOf(`approval ${title}`),
  approvalType: ApprovalEnums.ReferenceType.ResourceReservationManagement,
  referenceId: idOf(`reservation ${title}`),
  approverIds: [maya.id, hannah.id],
  ...madeDaysAgo(1),
}))

export const records: Organisation = { approvalRequests }
