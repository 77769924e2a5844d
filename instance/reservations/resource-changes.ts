import type { ServerResource } from '~/data/reservations/resource'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import { newRecord, pick, type Stored, type Table } from '../core/table'
import { administers } from '../locations/location-tree'
import { removePlace } from '../maps/removals'
import { type BookingSettings, bookingSettings } from '../places/booking-settings'
import type { Place } from '../places/place'
import { getResource, placesIn, type Resource } from '../places/resource'
import { resourceLink } from '../places/resource-link'
import { resourcesFor, showResource } from '../places/resources'
import { findAny, pageOfResources } from './resource-operations'
import { manages } from './rights'

/** What those do who look after places. Zones, floors and buildings are made by the maps’ own service. */
export const resourceChanges: Operations = {
  'GET /resources/manageable': (call) => pageOfResources(resourcesFor(call).filter(isManaged(call)), call),
  'GET /resources/me/permissions': (call) =>
    pageOf(resourcesFor(call), call, {}, (resource) => ({
      resourceId: resource.id,
      isManagementAllowed: isManaged(call)(resource),
    })),

  'PATCH /resources/:id': (call) => showResource(change(findAny(call), call.body(), call), call),
  'PATCH /networks/:id': (call) => showResource(change(findAny(call), call.body(), call), call),
  'POST /resources': (call) => showResource(create(call.body(), call), call),
  'DELETE /resources/:id': (call) => removePlace(toRemove(call.params.id, call).id, call.data),

  'PATCH /resources': (call) => saveAll(call),
  'PUT /resources': (call) => saveAll(call),
  'POST /resources/delete': (call) => {
    const places = call.body<string[]>().map((id) => toRemove(id, call))
    places.forEach(({ id }) => removePlace(id, call.data))
  },

  /** What the codes at the places lead to. New ones make the old codes useless. */
  'POST /resources/links/batch': (call) => {
    const { resourceIds, isRegenerate } = call.body<{ resourceIds: string[]; isRegenerate?: boolean }>()
    const { resourceLinks } = call.data
    return resourceIds.map((resourceId) => {
      refuseOthers(getResource(resourceId, call.data), call)
      const known = resourceLinks.all().filter((link) => link.resourceId === resourceId)
      if (isRegenerate) known.forEach(({ id }) => resourceLinks.remove(id))
      const { id } = (!isRegenerate && known[0]) || resourceLinks.add(resourceLink({ resourceId }))
      return { id, resourceId, linkUrl: `${call.origin}/console/?resourceLinkId=${id}` }
    })
  },
  /** Nobody misses what was cancelled. */
  'POST /resources/:id/events/cleanup': (call) => {
    const building = findAny(call)
    refuseOthers(building, call)
    const placeIds = [building, ...placesIn(building, call.data)].map(({ id }) => id)
    const cancelled = call.data.bookings.all().filter((booking) => booking.cancelledAt)
    const here = cancelled.filter(({ resourceIds }) => resourceIds.every((id) => placeIds.includes(id)))
    here.forEach(({ id }) => call.data.bookings.remove(id))
  },
}

type Sent = Partial<ServerResource>

const isManaged =
  ({ data, me }: Call) =>
  (resource: Resource) =>
    manages(me, resource, data)

function refuseOthers(resource: Resource, call: Call): void {
  if (!isManaged(call)(resource)) throw new Refusal(403)
}

/** Those without an id are new. All may be saved, or none is. */
function saveAll(call: Call): void {
  const resources = call.body<Sent[]>()
  resources.forEach(({ id }) => id && refuseOthers(getResource(id, call.data), call))
  resources.forEach((sent) => (sent.id ? change(getResource(sent.id, call.data), sent, call) : create(sent, call)))
}

function change(resource: Resource, sent: Sent, call: Call): Resource {
  refuseOthers(resource, call)
  const { floors, locations, mapZones, places } = call.data
  const tables: Table<Stored & BookingSettings & { name: string }>[] = [places, mapZones, floors, locations]
  const changes = pick<Sent>(sent, ['name', 'description', 'subType', 'facilities', ...bookingSettings])
  tables.find((table) => table.find(resource.id))?.change(resource.id, changes)
  return getResource(resource.id, call.data)
}

function create(sent: Sent, { data, me }: Call): Resource {
  const { name = '', subType = '', description = '', capacity = 0, networkId = '', floorId } = sent
  const type = types.find((one) => one === sent.type)
  if (!type || !name) throw new Refusal(400, 'What is it, and what is it called?')
  if (!administers(me, data.locations.get(networkId).id, data)) throw new Refusal(403)
  const settings = pick<Sent>(sent, ['facilities', ...bookingSettings])
  const place: Place = {
    ...newRecord(),
    ...settings,
    name,
    type,
    subType,
    description,
    capacity,
    locationId: networkId,
    floorId,
    accountId: me.accountId,
  }
  return getResource(data.places.add(place).id, data)
}

const { Poi, Room, Space } = ReservationEnums.ResourceType
const types = [Room, Space, Poi]

function toRemove(id: string | undefined, call: Call): Resource {
  const place = getResource(id, call.data)
  refuseOthers(place, call)
  if (!types.some((type) => type === place.type)) throw new Refusal(400, 'Only rooms, desks and other places can go.')
  return place
}
