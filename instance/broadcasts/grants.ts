/*
 * Lets owners give and take away what others may do with broadcasts, and lets people read what
 * they themselves were granted. The collection does the usual listing, creating, changing and
 * deleting. Whatever may change grants is wrapped in `telling`, which compares the grants before
 * and after and touches the records of the people concerned. The settings that hold for all
 * broadcasts are here too, and saving them touches everybody who has rights.
 */
import type { ServerBroadcastUserPermission } from '~/data/broadcasts/broadcast-permission'
import { collection } from '../core/collection'
import { pageOf } from '../core/lists'
import { membersOf } from '../core/membership'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import { withBody, type Call, type Operation, type Operations } from '../core/service'
import { newRecord } from '../core/table'
import { withLocationsAbove } from '../locations/location-tree'
import { showPermissionTargets } from '../people/permission-targets'
import type { BroadcastGrant } from './grant'
import { broadcastSettings, grantsOf, onlyForOwners } from './rights'

/** The clients of all whom it concerns hear that they may do something else now. */
const telling =
  (operation: Operation): Operation =>
  (call) => {
    const { data } = call
    // Has to be read before the operation runs. Grants are compared as objects, so one that was
    // replaced appears both as it was and as it is, and somebody who was taken off it hears of it
    // too.
    const before = data.broadcastGrants.all()
    const answer = operation(call)
    // Read as soon as the operation returns, so the operation has to be done with its changes by
    // then. If it throws, nobody is told.
    const after = data.broadcastGrants.all()
    const changed = [...before, ...after].filter((one) => !(before.includes(one) && after.includes(one)))
    const ids = changed.flatMap(({ targets }) => targets.map(({ id }) => id))
    // A target is a person or a group, and its id is tried as both.
    const concerned = ids.flatMap((id) => [data.people.find(id) ?? [], membersOf(id, data)].flat())
    // The set keeps somebody who is named directly and through a group from being told twice. The
    // change is empty: it is there for the news of it, not for a new value.
    new Set(concerned).forEach(({ id }) => data.people.change(id, {}))
    return answer
  }

/** Owners decide who else sends broadcasts. */
const { operations } = collection('broadcastGrants', {
  show: showGrant,
  search: ({ targets }) => (targets ?? []).map(({ user, userGroup }) => user?.name ?? userGroup?.name ?? '').join(' '),
  filters: {
    // Asking for a location finds its own grants and those of the locations below it.
    locationId: ({ locationId }, ids, { data }) => withLocationsAbove(locationId, data).some((id) => ids.includes(id)),
  },
  maySee: (_, { me }) => hasRight(me, '#'),
  mayChange: (_, { me }) => hasRight(me, '#'),
  settable: ['locationId', 'permissions', 'targets'],
  // An empty answer means that nothing is wrong. Several faults are told at once, each under its
  // field.
  faultsIn: ({ targets, permissions, locationId }, { data }): Record<string, string> => ({
    ...(targets.length === 0 && { targets: 'Who is it?' }),
    ...(permissions.length === 0 && { permissions: 'What may they do?' }),
    ...(!data.locations.find(locationId) && { locationId: 'There is no such location.' }),
  }),
  create: ({ locationId = '', permissions = [], targets = [] }, { me }) => ({
    ...newRecord(),
    locationId,
    permissions,
    targets,
    accountId: me.accountId,
  }),
})

/**
 * Reading changes no grant, so those routes do without the comparison.
 */
export const broadcastGrants = {
  operations: onlyForOwners(
    Object.fromEntries(
      Object.entries(operations).map(([route, operation]) => [
        route,
        route.startsWith('GET') ? operation : telling(operation),
      ]),
    ),
  ),
}

export const broadcastSettingOperations: Operations = {
  /** Grants, and nothing that somebody may do without one. */
  'GET /userpermissions/me': (call) => {
    // The location is taken out of the query because it is dealt with here. The rest goes on to
    // `pageOf`.
    const { networkid: locationId, ...query } = call.query
    const places = locationId && withLocationsAbove(locationId, call.data)
    // A grant holds for everything below its location. So for one place, the grants at the places
    // above it count as well. Without a place, all of them do.
    const granted = grantsOf(call.me, call.data).filter((grant) => !places || places.includes(grant.locationId))
    return pageOf(
      granted.map((grant) => showGrant(grant, call)),
      { ...call, query },
    )
  },
  /** Publishers read what it lets them do. */
  'GET /settings': ({ me, data }) => {
    // One right with “channels.” in its name is enough.
    const isPublisher = me.rights.some((right) => right.includes('channels.'))
    if (!hasRight(me, '#') && !isPublisher) throw new Refusal(403, 'Only owners decide this.')
    return broadcastSettings(data)
  },

  ...onlyForOwners({
    'POST /userpermissions/batchdelete': telling((call) =>
      operations['DELETE /']?.(withBody(call, call.body<{ userPermissionIds: string[] }>().userPermissionIds)),
    ),
    'POST /settings': ({ data, body }) => {
      // Fields that the body doesn't name keep their value.
      Object.assign(broadcastSettings(data), body())
      // Whoever publishes may do something else now.
      for (const { id, rights } of data.people.all()) if (rights.length > 0) data.people.change(id, {})
      return broadcastSettings(data)
    },
  }),
}

/**
 * The stored targets are just ids and types, so they are swapped for what clients can show. A
 * location that can't be found leaves the name undefined.
 */
function showGrant({ targets, ...grant }: BroadcastGrant, call: Call): ServerBroadcastUserPermission {
  return {
    ...grant,
    locationName: call.data.locations.find(grant.locationId)?.name,
    targets: showPermissionTargets(targets, call),
  }
}
