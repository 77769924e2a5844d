import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    delegates: Delegate
  }
}

/** Somebody for whom others may book. The record has the person's id. */
export interface Delegate extends Stored {
  delegateeIds: string[]
}
