/*
 * Defines how grants for concierges are listed, searched, changed and created, on top of the
 * general collection. A stored grant holds only ids; showGrant adds the names, and the search
 * reads those names from its result.
 */
import type { ServerUserPermission } from '~/data/reservations/people/user-permission'
import { collection } from '../core/collection'
import type { Call } from '../core/service'
import { newRecord } from '../core/table'
import { administers, withLocationsAbove } from '../locations/location-tree'
import { showPermissionTargets } from '../people/permission-targets'
import type { Concierge } from './concierge'

/** Who may care for other people's bookings, and where. Administrators of the location decide. */
export const conciergeGrants = collection('concierges', {
  show: showGrant,
  search: ({ targets = [] }) => targets.map(({ user, userGroup }) => user?.name ?? userGroup?.name ?? '').join(' '),
  filters: {
    // Looks upwards from the grant's location, so asking for a building also finds grants for the
    // floors below it.
    locationId: ({ locationId }, ids, { data }) => withLocationsAbove(locationId, data).some((id) => ids.includes(id)),
  },
  mayChange: ({ locationId }, { me, data }) => administers(me, locationId, data),
  settable: ['locationId', 'permissions', 'targets'],
  // A grant without targets would hold for nobody, so it is refused with a message at that field.
  faultsIn: ({ targets }): Record<string, string> => (targets.length > 0 ? {} : { targets: 'Who is it?' }),
  create: ({ locationId = '', permissions = [], targets = [] }, { me }) => ({
    ...newRecord(),
    locationId,
    permissions,
    targets,
    accountId: me.accountId,
  }),
})

/**
 * If the location is gone, the grant is still shown, without a locationName.
 */
export function showGrant({ targets, ...grant }: Concierge, call: Call): ServerUserPermission & { id: string } {
  const { data } = call
  return {
    ...grant,
    locationName: data.locations.find(grant.locationId)?.name,
    role: 'Concierge',
    targets: showPermissionTargets(targets, call),
  }
}
