import type { TargetRule } from '~/data/targets/target-rules'

/** People whom an administrator has put together, for whatever is made for them. Who that is changes as people move. */
export interface Audience {
  id: string
  name: string
  description?: string
  /** Only people there and below; without one, everywhere. */
  networkId?: string
  /** Never name audiences themselves. */
  rules: TargetRule[]
  /** How many people it reaches. */
  userCount?: number
  createdAt?: string
  updatedAt?: string
}
