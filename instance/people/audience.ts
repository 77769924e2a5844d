import type { TargetCriterion } from '~/data/app-links/app-link'
import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    audiences: Audience
  }
}

/** Everybody whom one of the criteria names. Who that is changes as people come, move and leave. */
export interface Audience extends Stored {
  name: string
  criteria: TargetCriterion[]
}
