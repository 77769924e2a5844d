import { RAZEnums } from '~/platform/enums/raz-enums'
import type { Data } from '../core/data'
import { fold } from '../core/fold'
import type { Choice } from '../core/lists'
import type { Call } from '../core/service'
import { withLocationsAbove } from '../locations/location-tree'
import { lightStateAt, temperatureAt } from '../sensors/readings'
import { holdersOf, isInUse, isReservable, type Resource } from './resource'

/** How lists of places can be narrowed. Buildings are also found by their regions and campuses. */
export const choiceOfPlaces = ({ data }: Call): Required<Choice<Resource>> => ({
  search: (resource) =>
    [resource.name, ...holdersOf(resource, data).flatMap(({ type, name }) => (named.includes(type) ? name : []))].join(
      ' ',
    ),
  filters: {
    ids: ({ id }, ids) => ids.includes(id),
    resourceIds: ({ id }, ids) => ids.includes(id),
    // Of the floor whose map somebody wants.
    resourcesId: ({ id }, ids) => ids.includes(id),
    excludeResourceIds: ({ id }, ids) => !ids.includes(id),
    locationId: (resource, ids) => isIn(resource, ids, data),
    buildingId: (resource, ids) => isIn(resource, ids, data),
    networkId: (resource, ids, { query }) =>
      query.includesubnetworks === 'true' ? isIn(resource, ids, data) : ids.includes(locationOf(resource)),
    // An exclamation mark turns it round, and the empty id stands for no floor.
    floorId: ({ floorId = RAZEnums.Guid.Empty }, ids) =>
      ids.some((id) => (id.startsWith('!') ? id.slice(1) !== floorId : id === floorId)),
    zoneId: ({ zoneId = '' }, ids) => ids.includes(zoneId),
    currentStatus: (resource, [status = '']) => isInUse(resource, data) === (fold(status) === 'active'),
    isReservable: (resource, values) => values.includes(String(isReservable(resource))),
    isExternal: ({ isExternal = false }, [value]) => String(isExternal) === value,
    providerIds: ({ provider }, ids) => ids.includes(provider?.id ?? ''),
    minCapacity: ({ capacity, subType }, [least]) => (capacity || (subType === 'Desk' ? 1 : Infinity)) >= Number(least),
    facilities: ({ facilities }, wanted) =>
      wanted.every((name) => facilities?.some(({ type = '' }) => fold(type) === fold(name))),
    // By the places' own sensors; where there are none, nobody knows.
    minTemperature: ({ id }, [least]) => (temperatureAt(id, data) ?? -Infinity) >= Number(least),
    maxTemperature: ({ id }, [most]) => (temperatureAt(id, data) ?? Infinity) <= Number(most),
    lightStates: ({ id }, wanted) => wanted.map(fold).includes(fold(lightStateAt(id, data) ?? '')),
    // Says whose clocks are meant.
    timeZone: () => true,
  },
})

const locationOf = ({ type, id, locationId, holderId = '' }: Resource) =>
  locationId ?? (type === 'Floor' ? holderId : id)

/** In one of these locations, or somewhere below. */
const isIn = (resource: Resource, ids: string[], data: Data) =>
  withLocationsAbove(locationOf(resource), data).some((id) => ids.includes(id))

const { Building, Campus, Geo } = RAZEnums.NetworkType
const groups: readonly string[] = [Geo, Campus]
const named = [...groups, Building]

/** By region, campus and name: those of a group stand together. */
export function inHierarchy(resources: Resource[], data: Data): Resource[] {
  const keyed = resources.map((resource) => {
    const above = holdersOf(resource, data).filter(({ type }) => groups.includes(type))
    return { resource, key: [...above.toReversed().map(({ name }) => name), ''].join(' / ') }
  })
  return keyed
    .toSorted((one, other) => one.key.localeCompare(other.key) || one.resource.name.localeCompare(other.resource.name))
    .map(({ resource }) => resource)
}
