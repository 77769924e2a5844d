import type { ServerResource } from '~/data/reservations/places/resource'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { Data } from '../core/data'
import { derive, groupBy } from '../core/derive'
import { Refusal } from '../core/refusal'
import type { Stored } from '../core/table'
import type { BookingSettings } from './booking-settings'

const { ResourceType, ResourceStatus } = ReservationEnums

/** What can be booked, and what holds such places: rooms, desks, zones, floors, buildings and other locations. */
export interface Resource extends BookingSettings, Pick<Stored, 'id' | 'accountId' | 'updatedAt'> {
  name: string
  /** See `ResourceType`; a "Floor", or the type of a location. */
  type: string
  subType?: string
  /** Markup. */
  description?: string
  facilities?: ServerResource['facilities'] | null
  /** What it lies in, as far as there is such a thing. */
  zoneId?: string
  floorId?: string
  /** The building. */
  locationId?: string
  /** The nearest of them. */
  holderId?: string
}

const placedKinds = ['locations', 'floors', 'mapZones', 'places'] as const

/** All of them by id, in the order in which they are listed. */
export const resourcesIn = derive(placedKinds, (data): Map<string, Resource> => {
  const floors = new Map(data.floors.all().map((floor) => [floor.id, floor]))
  const resources: Resource[] = [
    ...data.locations.all().map((location) => ({ ...location, holderId: location.parentId })),
    ...data.floors.all().map((floor) => ({ ...floor, type: 'Floor', holderId: floor.locationId })),
    ...data.mapZones.all().map((zone) => ({
      ...zone,
      type: ResourceType.Zone,
      locationId: floors.get(zone.floorId)?.locationId,
      holderId: zone.floorId,
    })),
    ...data.places.all().map((place) => {
      const zoneId = place.spots?.find((spot) => spot.zoneId)?.zoneId ?? undefined
      return { ...place, zoneId, holderId: zoneId ?? place.floorId ?? place.locationId }
    }),
  ]
  return new Map(resources.map((resource) => [resource.id, resource]))
})

export const findResource = (id: string | undefined, data: Data): Resource | undefined =>
  resourcesIn(data).get(id ?? '')

export function getResource(id: string | undefined, data: Data): Resource {
  const resource = findResource(id, data)
  if (!resource) throw new Refusal(404)
  return resource
}

/** What a resource lies in, from the nearest on. */
export const holdersOf = ({ id }: Resource, data: Data): Resource[] => holdersIn(data).get(id) ?? []

const holdersIn = derive(placedKinds, (data) => {
  const find = ({ holderId }: Resource): Resource[] => {
    const holder = findResource(holderId, data)
    return holder ? [holder, ...find(holder)] : []
  }
  return new Map([...resourcesIn(data).values()].map((resource) => [resource.id, find(resource)]))
})

/** The places in a zone, a floor or a building. */
export const placesIn = ({ id }: Resource, data: Data): Resource[] => placesByHolder(data).get(id) ?? []

const placesByHolder = derive(placedKinds, (data) => {
  const places = data.places.all().map(({ id }) => getResource(id, data))
  return groupBy(places, (place) => holdersOf(place, data).map(({ id }) => id))
})

/** Zones and other places of interest can be booked only where somebody has said so. */
export const isReservable = ({ type, isReservable }: Resource): boolean =>
  isReservable ?? [ResourceType.Building, ResourceType.Room, ResourceType.Space].some((kind) => kind === type)

/** Whether neither it nor anything that it lies in is closed. */
export const isInUse = (resource: Resource, data: Data): boolean =>
  [resource, ...holdersOf(resource, data)].every(({ status }) => status !== ResourceStatus.Inactive)

/** The zone whose clocks hang there. */
export const timeZoneOf = (resource: Resource, data: Data): string | undefined =>
  nearest(resource, ({ timeZone }) => timeZone, data)

export const officeHoursOf = (resource: Resource | undefined, data: Data) =>
  nearest(
    resource,
    ({ officeHourConfiguration: hours }) =>
      hours?.type === 'Explicit' && hours.startTime && hours.endTime
        ? { startTime: hours.startTime, endTime: hours.endTime }
        : undefined,
    data,
  ) ?? { startTime: '09:00:00', endTime: '17:00:00' }

/** Whether its bookings are private, as far as somebody has said so. */
export const sensitivityOf = (resource: Resource | undefined, data: Data): string | undefined =>
  nearest(
    resource,
    ({ defaultSensitivity }) => (defaultSensitivity === 'Inherit' ? undefined : defaultSensitivity),
    data,
  )

/** What the resource itself says or, if it says nothing, the nearest thing that it lies in. */
export function nearest<Value>(
  resource: Resource | undefined,
  read: (one: Resource) => Value | undefined,
  data: Data,
): Value | undefined {
  for (const one of resource ? [resource, ...holdersOf(resource, data)] : []) {
    const value = read(one)
    if (value !== undefined) return value
  }
  return undefined
}
