import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import type { Person } from '../core/person'
import { Refusal } from '../core/refusal'
import type { Call } from '../core/service'
import type { Stored } from '../core/table'
import { administers, withLocationsAbove } from '../locations/location-tree'
import { findResource } from '../places/resource'
import type { Visit } from './visit'

declare module '../core/data' {
  interface Records {
    gatekeepers: Gatekeeper
  }
}

/** Who cares for all visitors in a location and below it, and what they may do there. */
export interface Gatekeeper extends Stored {
  locationId: string
  targets: { id: string; type?: string }[]
  permissions: string[]
}

const { GatekeeperAdvancedPermission, GatekeeperPermission } = VisitorsEnums
const all: string[] = [...Object.values(GatekeeperPermission), ...Object.values(GatekeeperAdvancedPermission)]

/** What somebody may do with a visit. Hosts have a free hand with their own, administrators with all. */
export function permissionsFor({ hostId, resourceId }: Visit, { me, data }: Pick<Call, 'me' | 'data'>): string[] {
  const place = findResource(resourceId, data)
  const locationId = place?.locationId ?? place?.id ?? ''
  if (hostId === me.id || administers(me, locationId, data)) return all
  const locations = withLocationsAbove(locationId, data)
  return grantsOf(me, data.gatekeepers.all())
    .filter((grant) => locations.includes(grant.locationId))
    .flatMap(({ permissions }) => permissions)
}

export const grantsOf = ({ id, groupIds }: Person, grants: Gatekeeper[]): Gatekeeper[] =>
  grants.filter(({ targets }) => targets.some((target) => target.id === id || groupIds.includes(target.id)))

export function refuseWithout(permission: string, visit: Visit, call: Call): void {
  if (!permissionsFor(visit, call).includes(permission)) throw new Refusal(403)
}
