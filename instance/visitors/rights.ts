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

const all: string[] = Object.values(VisitorsEnums.GatekeeperPermission)

/** What somebody may do with a visit. Hosts have a free hand with their own, administrators with all. */
export function permissionsFor({ hostId, resourceId }: Visit, { me, data }: Pick<Call, 'me' | 'data'>): string[] {
  const place = findResource(resourceId, data)
  const locationId = place?.locationId ?? place?.id ?? ''
  if (hostId === me.id || administers(me, locationId, data)) return all
  const locations = withLocationsAbove(locationId, data)
  const granted = data.gatekeepers
    .all()
    .filter((grant) => isGrantedTo(grant, me) && locations.includes(grant.locationId))
    .flatMap(({ permissions }) => permissions)
  return all.filter((permission) => granted.includes(permission))
}

export const isGrantedTo = ({ targets }: Gatekeeper, { id, groupIds }: Person): boolean =>
  targets.some((target) => target.id === id || groupIds.includes(target.id))

export function refuseWithout(permission: string, visit: Visit, call: Call): void {
  if (!permissionsFor(visit, call).includes(permission)) throw new Refusal(403)
}
