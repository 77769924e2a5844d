import type { Audience as ClientAudience } from '~/data/audiences/audience'
import { newRecord, type Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    audiences: Audience
  }
}

export type Audience = Stored & Pick<ClientAudience, 'name' | 'description' | 'networkId' | 'rules'>

export const audience = (details: Partial<Audience> & Pick<Audience, 'name'>): Audience => ({
  ...newRecord(),
  rules: [],
  ...details,
})
