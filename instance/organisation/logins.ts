import type { Stored } from '../core/table'

/** A sign-in of somebody. It changes with every request, so `updatedAt` says when they were last here. */
export interface Login extends Stored {
  personId: string
  /** Somebody signed out, or was signed out. */
  hasEnded?: boolean
  /** One of the person's other accounts, while they work in it. */
  accountId?: string
  /** Where the person went to from their home location. */
  networkId?: string
  language?: string
}

export const logins: Login[] = []
