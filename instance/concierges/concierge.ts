import type { RuleTarget } from '~/data/reservations/rules/reservation-rule'
import { newRecord, type Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    concierges: Concierge
  }
}

/** Who looks after other people's bookings in a location and all below it. */
export interface Concierge extends Stored {
  locationId: string
  targets: Pick<RuleTarget, 'id' | 'type'>[]
  permissions: string[]
}

/** Somebody who may do everything there. */
export const concierge = ({
  personId,
  ...details
}: Pick<Concierge, 'locationId'> & Partial<Concierge> & { personId: string }): Concierge => ({
  ...newRecord(),
  targets: [{ id: personId, type: 'User' }],
  permissions: ['Create', 'Edit', 'Cancel'],
  ...details,
})
