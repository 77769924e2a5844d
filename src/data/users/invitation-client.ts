import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { address } from '~/platform/requests/address'
import type { BatchAnswer } from '~/platform/requests/batch-result'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { sendChange, sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { Invitation, InvitationJob, InvitationJobStatus, InvitationStatus, NameCheck } from './invitation'
import { announcingUsers } from './user-events'

export const invitationClient = {
  /** Whether somebody can still be invited by this e-mail address, phone number or user name. */
  validateUsername: (username: string): Task<NameCheck | undefined> =>
    sendHttpRequest<{ status?: string }>({ url: address`${base()}/validate?username=${username}` }).map(({ status }) =>
      readNameCheck(status?.toLowerCase()),
    ),

  /** @deprecated Use `inviteUsers`, which says what became of each. */
  inviteUser: (invitation: Invitation): Task<unknown> =>
    sendChange({ url: address`${base()}/invitations`, method: 'POST', data: invitation }),

  /** The server sends them by and by: whoever follows the job fires `BatchInvitations` at its end. */
  inviteUsers: (invitations: readonly Invitation[]): Task<InvitationJob> =>
    sendChange({ url: address`${base()}/invitations/batchinvite`, method: 'POST', data: invitations }),

  /** With an `email`, the invitation goes there from now on, and the one that was sent before is dead. */
  resendInvitation: (invitation: { userIds: readonly string[]; email?: string }): Task<BatchAnswer> =>
    sendChange<BatchAnswer>({ url: address`${base()}/invitations/resend`, method: 'POST', data: invitation }).map(
      announcingUsers(
        ResendInvitations,
        invitation.userIds.map((id) => ({ id })),
      ),
    ),

  /** The person is gone again. */
  withdrawInvitation: (userId: string): Task<unknown> =>
    sendChange({ url: address`${base()}/${userId}`, method: 'DELETE' }).map(
      announcingUsers(WithdrawInvitations, { id: userId }),
    ),

  /** Answers whom the server has refused. */
  withdrawInvitations: (userIds: readonly string[]): Task<BatchAnswer> =>
    sendChange<BatchAnswer>({ url: address`${base()}/batchdelete`, method: 'POST', data: { userIds } }).map(
      announcingUsers(
        WithdrawInvitations,
        userIds.map((id) => ({ id })),
      ),
    ),

  getBatchInvitationJobStatus: (jobId: string): Task<InvitationJobStatus> =>
    sendHttpRequest({ url: address`${base()}/invitations/jobs/${jobId}` }),

  /** What became of each. Filter: `statuses`. */
  getBatchInvitationStatus: (jobId: string, criteria?: Criteria): Task<ListPage<InvitationStatus>> =>
    readPage<InvitationStatus>(address`${base()}/invitations/jobs/${jobId}/results`, criteria),
}

const { ResendInvitations, WithdrawInvitations } = ConsoleEventEnums.Users
const base = configurationService.getUserBaseUrl

const readNameCheck = (status: string | undefined): NameCheck | undefined =>
  status === undefined ? undefined : (nameChecks[status] ?? status)

const nameChecks: Readonly<Record<string, NameCheck>> = {
  unavailable: 'exists',
  available: 'notfound',
  // They only wait for somebody to say yes.
  pendingjoinsameaccount: 'notfound',
  pendingjoindifferentaccount: 'pendingjoinaccountrequest',
}
