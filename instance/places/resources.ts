import type { ServerResource } from '~/data/reservations/reservation'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { isOfSameAccount } from '../core/accounts'
import type { Call } from '../core/service'
import type { Floor } from './floor'
import type { Location } from '../locations/location'
import type { Place } from './place'

const { ResourceStatus } = ReservationEnums
const inUse = { currentStatus: 'Active' }

export const buildingsFor = (call: Call): ServerResource[] =>
  call.data.locations
    .all()
    .filter((location) => location.type === 'Building' && isOfSameAccount(location, call.me))
    .map((location) => showBuilding(location, call))

export const floorsFor = (call: Call): ServerResource[] =>
  call.data.floors
    .all()
    .filter((floor) => isOfSameAccount(floor, call.me))
    .map((floor) => showFloor(floor, call))

export const placesFor = (call: Call): ServerResource[] =>
  call.data.places
    .all()
    .filter((place) => isOfSameAccount(place, call.me))
    .map((place) => showPlace(place, call))

const showBuilding = ({ id, name, type, updatedAt }: Location, { data }: Call): ServerResource => ({
  id,
  name,
  type,
  networkId: id,
  networkName: name,
  isReservable: true,
  reservableStatus: ResourceStatus.Available,
  reservableResourceCount: data.places.all().filter(({ locationId }) => locationId === id).length,
  sourceObject: { id, mediaAssets: photo('buildingPhoto', id), updatedAt },
  updatedAt,
  ...inUse,
})

const showFloor = ({ id, name, number, locationId, picture, updatedAt }: Floor, { data }: Call): ServerResource => ({
  id,
  name,
  type: 'Floor',
  networkId: locationId,
  networkName: data.locations.find(locationId)?.name,
  isReservable: false,
  sourceObject: { id, floorNumber: number, floorPlanContentId: picture ? id : null, updatedAt },
  updatedAt,
  ...inUse,
})

/** A place is taken when somebody has booked it for some of the time that is asked about. */
export function showPlace(place: Place, { data, query }: Call): ServerResource {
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
    sourceObject: { id, mediaAssets: photo('roomPhoto', id), updatedAt },
    updatedAt,
    ...inUse,
  }
}

/** Pictures go by the id of what they show. */
const photo = (key: string, contentId: string) => [{ key, contentId, type: 'Image' }]
