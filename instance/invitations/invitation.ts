import type { Invitation } from '~/data/users/invitation'
import type { Stored } from '../core/table'

declare module '../core/person' {
  interface Person {
    /** What the link has that makes somebody join who was invited. A new one makes the old link dead. */
    invitationCode?: string
  }
}

declare module '../core/data' {
  interface Records {
    invitationJobs: InvitationJob
    joinRequests: JoinRequest
  }
}

/** Invitations that go out together. */
export interface InvitationJob extends Stored {
  personId: string
  results: InvitationResult[]
  /** How often somebody has asked how far it is. */
  polls: number
}

export interface InvitationResult extends Invitation {
  id: string
  /** "done", or what was wrong with it. */
  status: string
  userId?: string
}

/** Somebody wants to belong to the organisation. */
export interface JoinRequest extends Stored {
  firstName: string
  lastName: string
  email: string
  /** Where they would work. */
  homeNetworkId: string
  /** Missing until an owner has answered. */
  answer?: { status: 'Approved' | 'Rejected'; byId: string }
}
