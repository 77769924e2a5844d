/*
 * Turns server records of permissions, delegates and saved filters into the app's own, with empty
 * lists where the server left them out. `mapDelegate` runs both the person and everybody in their
 * list through `mapDelegatees`, so all of them end up with the same four fields.
 */
import { mapPermissionTargets } from '~/data/users/permission-target'
import { DTOType } from '~/platform/enums/dto-type'
import type {
  Delegate,
  Delegatee,
  DelegatorUser,
  ServerDelegate,
  ServerDelegatee,
  ServerDelegatorUser,
} from './delegate'
import type { SavedCalendarFilter, ServerSavedCalendarFilter } from './saved-filter'
import type { ConciergeLocation, ServerUserPermission, UserPermission } from './user-permission'

/** Who cares for other people's bookings, who may book for them, and what they have saved. */
export const administrationMapper = {
  mapConciergeFilter: mapFilter,
  mapManagerFilter: mapFilter,

  mapUserPermissions: ({ permissions, targets, ...sent }: ServerUserPermission): UserPermission => ({
    ...sent,
    _dtoType: DTOType.Reservation.UserPermissions,
    permissions: [...(permissions ?? [])],
    targets: mapPermissionTargets(targets),
  }),
  mapConciergeLocation: (sent: ConciergeLocation): ConciergeLocation => ({ ...sent }),

  mapDelegate: ({ delegatees, ...sent }: ServerDelegate): Delegate => ({
    ...mapDelegatees(sent),
    delegatees: (delegatees ?? []).map(mapDelegatees),
  }),
  mapDelegatees,
  // `mapDelegatees` drops whatever it doesn't name, so `isDelegator` has to be put back here.
  mapDelegatorUser: (sent: ServerDelegatorUser): DelegatorUser => ({
    ...mapDelegatees(sent),
    isDelegator: sent.isDelegator,
  }),
}

/**
 * This has to stay a function declaration: `administrationMapper` reads it while the module loads,
 * when a `const` down here would not be set yet.
 */
function mapFilter({ queries, ...sent }: ServerSavedCalendarFilter): SavedCalendarFilter {
  return { ...sent, queries: (queries ?? []).map((query) => ({ ...query })) }
}

/** One person, in spite of its name. */
function mapDelegatees({ id, name, email, avatar }: ServerDelegatee): Delegatee {
  // A missing avatar becomes null, and of a present one only the address is kept.
  return { id, name, email, avatar: avatar ? { url: avatar.url } : null }
}
