/*
 * Serves the notification settings of locations and floors: listing, creating, changing and
 * removing them. A record shares its id with its place, so one place has at most one. The three
 * writing operations go through toChange first, which finds the place and checks the right to
 * administer it; show then turns a stored record into the answer, with names and parents looked up
 * at that moment.
 */
import type {
  NetworkNotificationConfigurationChange,
  ServerNetworkNotificationConfiguration,
} from '~/data/reservations/settings/notification-configuration'
import type { Data } from '../core/data'
import { pageOf } from '../core/lists'
import { pictureOf } from '../core/pictures'
import { Refusal } from '../core/refusal'
import { defineService, type Call } from '../core/service'
import { merge, newRecord } from '../core/table'
import { administers, withLocationsAbove } from '../locations/location-tree'
import type { ReservationNotifications } from './notification-configuration'

export const service = defineService({
  operations: {
    /** Of a location and all below it, from the top on. Floors have no list of their own. */
    'GET /networkconfigurations/:id': (call) => {
      const { data, params } = call
      const { id: locationId } = data.locations.get(params.id)
      // The length of the chain upwards serves as depth: 1 for a topmost location, 2 for one
      // directly in it, 3 for a floor of that one. Sorting by it puts wider settings before
      // narrower ones.
      const depth = ({ id }: ReservationNotifications) => withAllAround(id, data).length
      const here = data.reservationNotifications
        .all()
        .filter(({ id }) => withAllAround(id, data).includes(locationId))
        .toSorted((one, other) => depth(one) - depth(other))
      return pageOf(
        here.map((one) => show(one, call)),
        // Older clients send the order as a filter.
        call,
        { search: ['networkName'] },
      )
    },
    'POST /networkconfigurations/:id': (call) => {
      const id = toChange(call)
      if (call.data.reservationNotifications.find(id)) throw new Refusal(409, 'It has been settled already.')
      const sent = call.body<NetworkNotificationConfigurationChange>()
      // The id comes last so that it wins over both the fresh id of newRecord and any id in the
      // body. Otherwise the record would lose its tie to the place.
      return show(call.data.reservationNotifications.add({ ...newRecord(), ...sent, id }), call)
    },
    'PATCH /networkconfigurations/:id': (call) => {
      const { reservationNotifications } = call.data
      // The right is checked before the record is looked up.
      const known = reservationNotifications.get(toChange(call))
      return show(reservationNotifications.change(known.id, merge(known, call.body())), call)
    },
    'DELETE /networkconfigurations/:id': (call) => call.data.reservationNotifications.remove(toChange(call)),
  },
})

/** The ids of a location or a floor, and of all that it lies in. */
const withAllAround = (id: string, data: Data): string[] => {
  const floor = data.floors.find(id)
  return floor ? [id, ...withLocationsAbove(floor.locationId, data)] : withLocationsAbove(id, data)
}

function toChange({ data, me, params }: Call): string {
  // Floors are tried first. A floor brings the location it lies in, while a location stands for
  // itself, so the right below is always checked on a location.
  const { id, locationId } = data.floors.find(params.id) ?? { ...data.locations.get(params.id), locationId: params.id }
  if (!administers(me, locationId ?? '', data)) throw new Refusal(403)
  return id
}

function show(
  { id, networkType, notificationTemplate }: ReservationNotifications,
  call: Call,
): ServerNetworkNotificationConfiguration {
  const { data } = call
  const floor = data.floors.find(id)
  // For a floor this is the location around it, which then serves as its parent and lends it its
  // picture. For a location it is the place itself, and the parent is one step further up.
  const location = data.locations.get(floor?.locationId ?? id)
  const parentId = floor ? location.id : location.parentId
  const below = [
    ...data.locations.all().filter((one) => one.parentId === id),
    ...data.floors.all().filter((one) => one.locationId === id),
  ]
  return {
    networkId: id,
    networkName: floor?.name ?? location.name,
    networkType: networkType ?? (floor ? 'Floor' : location.type),
    subNetworkNames: notificationTemplate.applyToSublocations ? below.map(({ name }) => name) : [],
    parentId,
    parentName: data.locations.find(parentId)?.name,
    imageUrl: pictureOf(location, call)?.url,
    notificationTemplate,
  }
}
