import type { ServerNetwork } from '~/data/locations/network'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { collection } from '../core/collection'
import { choose } from '../core/lists'
import { hasRight } from '../core/rights'
import type { Call } from '../core/service'
import { newRecord } from '../core/table'
import type { Location } from './location'
import { contentsOf, countDevices, devicesBelow } from './location-contents'
import { administers, reachesLocation, withLocationsAbove } from './location-tree'

export const locations = collection('locations', {
  show: showLocation,
  search: ['name'],
  filters: {
    /** The empty id stands for the top. */
    parentIds: ({ parentId = RAZEnums.Guid.Empty }, ids, { query, data }) =>
      query.traversesubnetworks === 'true'
        ? ids.includes(RAZEnums.Guid.Empty) || withLocationsAbove(parentId, data).some((id) => ids.includes(id))
        : ids.includes(parentId),
    networkTypes: ({ type = '' }, types) => types.includes(type),
  },
  mayChange: ({ id, parentId = '' }, { me, data }) =>
    hasRight(me, `networks.${id}.#`) || administers(me, parentId, data),
  settable: ['name', 'type', 'parentId', 'defaultLanguageKey', 'configuration'],
  faultsIn({ id, name, parentId }, { data }): Record<string, string> {
    if (!name) return { name: 'A location needs a name.' }
    if (!parentId) return {}
    const above = withLocationsAbove(parentId, data)
    if (above.length === 0) return { parentId: 'There is no such location.' }
    return above.includes(id) ? { parentId: 'A location can’t lie in itself.' } : {}
  },
  create: ({ name = '', type = 'Default', parentId }, { me }) => ({
    ...newRecord(),
    name,
    type,
    parentId: parentId === RAZEnums.Guid.Empty ? undefined : parentId,
    accountId: me.accountId,
  }),
})

function showLocation(location: Location, call: Call): ServerNetwork {
  const isDeep = call.query.includesubnetworks === 'true'
  return isDeep ? showWithAllBelow(location, call) : describeLocation(location, call)
}

export function describeLocation(location: Location, call: Call): ServerNetwork {
  const { id, name, type, parentId, createdAt, updatedAt, defaultLanguageKey, configuration } = location
  const { data, me } = call
  const parent = parentId && reachesLocation(me, parentId, data) ? data.locations.find(parentId) : undefined
  const { locations: below, devices, groupCount } = contentsOf(id, call)
  const own = countDevices(devices)
  const others = countDevices(devicesBelow(id, call))
  return {
    id,
    name,
    type,
    // Whoever can't reach the location above stands at the top here.
    parentId: parent?.id,
    parent: parent ? { id: parent.id, name: parent.name } : null,
    createdAt,
    updatedAt,
    defaultLanguageKey,
    configuration,
    deviceCount: own.all,
    singleChannelDeviceCount: own.single,
    multiChannelDeviceCount: own.multi,
    subNetworkDeviceCount: others.all,
    subNetworkSingleChannelDeviceCount: others.single,
    subNetworkMultiChannelDeviceCount: others.multi,
    deviceGroupCount: groupCount,
    subNetworkCount: below.length,
  }
}

/** In the order that the request asks for, on each level of the tree. */
export function showWithAllBelow(location: Location, call: Call): ServerNetwork {
  const below = contentsOf(location.id, call).locations.map((one) => showWithAllBelow(one, call))
  return {
    ...describeLocation(location, call),
    networks: choose(below, { ...call, query: { sort: call.query.sort ?? '' } }),
  }
}
