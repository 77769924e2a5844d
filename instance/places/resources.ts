import type { ServerReservableResource } from '~/data/reservations/reservable-resource'
import type { ServerResource } from '~/data/reservations/resource'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { isOfSameAccount } from '../core/accounts'
import type { Call } from '../core/service'
import { showBuilding } from '../maps/buildings'
import { showFloor } from '../maps/floors'
import { showPOI } from '../maps/places'
import type { Floor } from './floor'
import type { Location } from '../locations/location'
import type { Place } from './place'

const { ResourceStatus } = ReservationEnums
const inUse = { currentStatus: 'Active' }

export const buildingsFor = (call: Call): ServerReservableResource[] =>
  call.data.locations
    .all()
    .filter((location) => location.type === 'Building' && isOfSameAccount(location, call.me))
    .map((location) => buildingResource(location, call))

export const floorsFor = (call: Call): ServerResource[] =>
  call.data.floors
    .all()
    .filter((floor) => isOfSameAccount(floor, call.me))
    .map((floor) => floorResource(floor, call))

export const placesFor = (call: Call): ServerReservableResource[] =>
  call.data.places
    .all()
    .filter((place) => isBookable(place) && isOfSameAccount(place, call.me))
    .map((place) => showPlace(place, call))

const isBookable = ({ type }: Place) => type !== 'POI'

function buildingResource(location: Location, call: Call): ServerReservableResource {
  const { id, name, type, updatedAt } = location
  const places = call.data.places.all().filter((place) => isBookable(place) && place.locationId === id)
  return {
    id,
    name,
    type,
    networkId: id,
    networkName: name,
    isReservable: true,
    reservableStatus: ResourceStatus.Available,
    reservableResourceCount: places.length,
    sourceObject: showBuilding(location, call),
    updatedAt,
    ...inUse,
  }
}

function floorResource(floor: Floor, call: Call): ServerResource {
  const { id, name, locationId, updatedAt } = floor
  return {
    id,
    name,
    type: 'Floor',
    networkId: locationId,
    networkName: call.data.locations.find(locationId)?.name,
    isReservable: false,
    sourceObject: showFloor(floor, call),
    updatedAt,
    ...inUse,
  }
}

/** A place is taken when somebody has booked it for some of the time that is asked about. */
export function showPlace(place: Place, call: Call): ServerReservableResource {
  const { data, query } = call
  const { id, name, type, subType, locationId, floorId, capacity, description, updatedAt, checkpoint } = place
  const startAt = query.startat ? new Date(query.startat) : new Date()
  const endAt = query.endat ? new Date(query.endat) : startAt
  const isTaken = data.reservations
    .all()
    .some(
      (reservation) =>
        reservation.resourceId === id && new Date(reservation.startAt) < endAt && startAt < new Date(reservation.endAt),
    )
  return {
    id,
    name,
    description,
    type,
    subType,
    capacity,
    isReservable: true,
    reservableStatus: isTaken ? ResourceStatus.Unavailable : ResourceStatus.Available,
    networkId: locationId,
    networkName: data.locations.find(locationId)?.name,
    floorId,
    floorName: data.floors.find(floorId)?.name,
    reservationRules: checkpoint ? [checkpoint] : [],
    sourceObject: showPOI(place, call),
    updatedAt,
    ...inUse,
  }
}
