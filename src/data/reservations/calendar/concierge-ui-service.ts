import { observable, runInAction } from 'mobx'
import { conciergeClient } from '../people/concierge-client'

/** What somebody may do with other people's bookings. */
export interface CalendarPermission {
  canCreate?: boolean
  canEdit: boolean
  canCancel: boolean
}

/** A location whose bookings the signed-in person may change: by its id, what they may do there. */
type Grants = ReadonlyMap<string, readonly string[]>

const known = observable(
  { grants: new Map() as Grants, parents: new Map<string, string>() as ReadonlyMap<string, string> },
  {},
  { deep: false },
)
let reading: Promise<void> | undefined

/** What the signed-in person may do as a concierge, and where. */
export const conciergeUIService = {
  /** Reads it anew. Never rejects: without an answer, what was known before holds, and at first nothing is allowed. */
  init: (): Promise<void> =>
    (reading ??= read()
      .catch(() => {})
      .finally(() => {
        reading = undefined
      })),

  /** Grants hold for their location and all below it, and add up. Everybody gets a record of their own. */
  getLocationPermission(networkId: string | undefined): Required<CalendarPermission> {
    const allowed = new Set<string>()
    const seen = new Set<string>()
    for (let id = networkId; id && !seen.has(id); id = known.parents.get(id)) {
      seen.add(id)
      known.grants.get(id)?.forEach((permission) => allowed.add(permission))
    }
    return { canCreate: allowed.has('Create'), canEdit: allowed.has('Edit'), canCancel: allowed.has('Cancel') }
  },
}

async function read(): Promise<void> {
  const [{ items: permissions }, { items: locations }] = await Promise.all([
    conciergeClient.getMyConciergePermissions(),
    conciergeClient.getMyConciergeLocations(),
  ])
  const grants = new Map<string, string[]>()
  for (const { locationId, permissions: allowed } of permissions) {
    grants.set(locationId, [...(grants.get(locationId) ?? []), ...allowed])
  }
  const parents = new Map(locations.flatMap(({ id, parentId }) => (parentId ? [[id, parentId] as const] : [])))
  runInAction(() => Object.assign(known, { grants, parents }))
}
