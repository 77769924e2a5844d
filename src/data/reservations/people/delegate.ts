/** Somebody for whom others may book. */
export interface Delegate extends Delegatee {
  /** Those who may. */
  delegatees: Delegatee[]
}

export interface ServerDelegate extends ServerDelegatee {
  delegatees?: ServerDelegatee[]
}

export interface Delegatee extends Omit<ServerDelegatee, 'avatar'> {
  avatar: { url: string } | null
}

export interface ServerDelegatee {
  id: string
  name: string
  email?: string
  avatar?: { url: string } | null
}

/** Somebody to choose when delegates are set up. */
export interface DelegatorUser extends Delegatee {
  /** Others may book for them already. */
  isDelegator?: boolean
}

export type ServerDelegatorUser = ServerDelegatee & Pick<DelegatorUser, 'isDelegator'>
