import type { Stamps } from '~/platform/requests/stamps'
import type { ServerRole } from './user-group'
import type { WrittenAttribute, WrittenRole } from './written-user'

/** Whom an administrator invites, and what they may do from the first day on. */
export interface Invitation {
  email?: string
  phoneNumber?: string
  userName?: string
  department?: string
  jobTitle?: string
  customAttributes?: WrittenAttribute[]
  homeNetworkId?: string
  roles?: WrittenRole[]
}

/** What the server says to a batch of invitations, which it sends by and by. */
export interface InvitationJob {
  jobId: string
  jobStatus: string
  totalSize: number
  createdDate: string
}

/** How far it has come. */
export interface InvitationJobStatus {
  id: string
  /** Who invites. */
  inviterId: string
  /** What it is called while it waits differs: the counts say how far it has come. */
  status: string
  totalSize: number
  completedCount: number
  processingCount: number
  errorCount: number
  createdDate: string
  startedDate?: string
  completedDate?: string
}

/** What became of one invitation of a batch. */
export interface InvitationStatus extends Omit<Invitation, 'roles' | 'customAttributes'>, Stamps {
  id: string
  accountId?: string
  invitationJobId: string
  name?: string
  description?: string
  firstName?: string
  lastName?: string
  memberOf?: { groupId: string; groupName: string }[]
  roles?: ServerRole[]
  /** "created" and "pending" while it's on its way, "done", or "Error…" with the reason. */
  status: string
  retryCount?: number
  lastSent?: string
  /** The person that it has made. */
  userId?: string
}

/** Whether somebody can be invited by an address, a number or a name: only while it is "notfound". */
export type NameCheck = 'notfound' | 'exists' | 'pending' | 'pendingjoinaccountrequest' | 'disabled' | (string & {})
