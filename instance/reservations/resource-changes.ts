/*
 * Lets those in charge of places list, create, change and remove them, renew their links and clear
 * out cancelled bookings. Each change goes through the check of who manages the place, except
 * creating, where the right to the building is checked instead. Sent fields are read in two steps:
 * settings, which zones, floors and buildings have too, and then type and site, which only records
 * in the places table take. Rooms, spaces and points of interest can be created and removed here;
 * the rest can only be changed.
 */
import type { ResourceChange } from '~/data/reservations/places/resource-administration-client'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { allOrNothing } from '../core/batch'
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

  'PATCH /resources': allOrNothing(saveAll),
  'PUT /resources': allOrNothing(saveAll),
  'POST /resources/delete': (call) => {
    // Every id is checked before the first place goes, so one refusal leaves all of them standing.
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
      // A known link is used again unless new ones are wanted. A place without a link gets one
      // either way.
      const { id } = (!isRegenerate && known[0]) || resourceLinks.add(resourceLink({ resourceId }))
      return { id, resourceId, linkUrl: `${call.origin}/app/door.aspx?code=${id}` }
    })
  },
  /** Nobody misses what was cancelled. */
  'POST /resources/:id/events/cleanup': (call) => {
    const building = findAny(call)
    refuseOthers(building, call)
    const placeIds = [building, ...placesIn(building, call.data)].map(({ id }) => id)
    const cancelled = call.data.bookings.all().filter((booking) => booking.cancelledAt)
    // A booking of two places, one of them in another building, stays, because all its places have
    // to lie here.
    const here = cancelled.filter(({ resourceIds }) => resourceIds.every((id) => placeIds.includes(id)))
    here.forEach(({ id }) => call.data.bookings.remove(id))
  },
}

/** Rows of workbooks write the kind within the type in small letters. */
type Sent = ResourceChange & { subtype?: string }

/**
 * Takes the call first and the place second, so that the result can be handed straight to filter.
 */
const isManaged =
  ({ data, me }: Call) =>
  (resource: Resource) =>
    manages(me, resource, data)

/**
 * Asks about managing a place, unlike the function of the same name in the rights module, which
 * asks about a booking.
 */
function refuseOthers(resource: Resource, call: Call): void {
  if (!isManaged(call)(resource)) throw new Refusal(403)
}

/** Those without an id are new. */
function saveAll(call: Call): void {
  // Rows are saved in the order sent. The routes wrap this in allOrNothing because a later row can
  // be refused after earlier ones were written.
  for (const sent of call.body<Sent[]>()) {
    if (sent.id) change(getResource(sent.id, call.data), sent, call)
    else create(sent, call)
  }
}

function change(resource: Resource, sent: Sent, call: Call): Resource {
  refuseOthers(resource, call)
  const { floors, locations, mapZones, places } = call.data
  const settings = readSettings(sent, call)
  // Only an empty name is refused; a missing one passes, since a change needn't mention it.
  if (settings.name === '') throw new Refusal(400, 'What is it called?')
  const tables: Table<Stored & BookingSettings & { name: string }>[] = [mapZones, floors, locations]
  // Maps and places have separate tables, and an id may be in both. The first map table that knows
  // it takes the settings, then the place gets them as well, along with its type and site.
  tables.find((table) => table.find(resource.id))?.change(resource.id, settings)
  const place = places.find(resource.id)
  if (place) places.change(place.id, { ...settings, ...readPlace(sent, place, call) })
  // Read again after writing, so the answer shows what is stored now.
  return getResource(resource.id, call.data)
}

/** Null empties a field. */
function readSettings(sent: Sent, { data }: Call): Partial<Place> {
  const settings = pick<Sent>(sent, ['name', 'description', 'facilities', ...bookingSettings])
  const { provider, providerCalendar } = settings
  // The kind of calendar is looked up by the provider's id. If the sent provider brings a type,
  // that one wins, because it is spread last.
  const type = data.calendarProviders.find(provider?.id)?.type
  return {
    ...withoutNulls(settings),
    ...(provider && { provider: { type, ...provider } }),
    // The maps know the same calendar.
    ...(providerCalendar === null && { calendarResource: undefined }),
  }
}

/**
 * The name of an emptied field stays, with undefined as its value. Dropping it would look as if
 * the field hadn't been sent.
 */
const withoutNulls = (settings: object): Partial<Place> =>
  Object.fromEntries(Object.entries(settings).map(([name, value]) => [name, value ?? undefined]))

/** What it is, and where. Whoever moves to another floor leaves the zone, and without a floor nothing is on a map. */
function readPlace(sent: Sent, place: Place, call: Call): Partial<Place> {
  // A type that isn't among the three is passed over, and the place keeps its own.
  const type = types.find((one) => one === sent.type) ?? place.type
  const subType = sent.subType ?? sent.subtype ?? place.subType
  const { locationId, floorId } = findSite(sent, call, place)
  const moved = { type, subType, locationId, floorId }
  // Spots aren't mentioned on the same floor, so they and their zones stay as they were.
  if (floorId === place.floorId) return moved
  return { ...moved, spots: floorId ? place.spots?.map((spot) => ({ ...spot, zoneId: undefined })) : undefined }
}

type Site = Pick<Place, 'locationId' | 'floorId'>

/** A floor says in which building it is. Whoever names neither stays where they are. */
function findSite({ networkId, floorId }: Sent, { data, me }: Call, now?: Site): Site {
  const floor = known(floorId) ? data.floors.get(known(floorId)) : undefined
  // The floor's building comes first, then the one sent, then the current one. A floor therefore
  // overrules a building that doesn't match it.
  const { id: locationId } = data.locations.get(floor?.locationId ?? known(networkId) ?? now?.locationId)
  const isNear = locationId === now?.locationId
  // Moving needs rights in the new building too. A new place has no current site, so its building
  // is checked here as well.
  if (!isNear && !administers(me, locationId, data)) throw new Refusal(403)
  // Leaving the floor out keeps it within the same building, while null or the empty id takes the
  // place off it. In another building the old floor is dropped.
  return { locationId, floorId: floor?.id ?? (isNear && floorId === undefined ? now.floorId : undefined) }
}

/** The empty id stands for none. */
const known = (id: string | null | undefined) => (id === RAZEnums.Guid.Empty ? undefined : (id ?? undefined))

function create(sent: Sent, call: Call): Resource {
  const { data, me } = call
  const { name } = sent
  const type = types.find((one) => one === sent.type)
  if (!type || !name) throw new Refusal(400, 'What is it, and what is it called?')
  // Defaults come before the settings so that these can replace them; name, type and account come
  // after and can't be overridden.
  const place: Place = {
    ...newRecord(),
    capacity: 0,
    description: '',
    ...readSettings(sent, call),
    name,
    type,
    subType: sent.subType ?? sent.subtype ?? '',
    ...findSite(sent, call),
    accountId: me.accountId,
  }
  return getResource(data.places.add(place).id, data)
}

const { Poi, Room, Space } = ReservationEnums.ResourceType
const types = [Room, Space, Poi]

/**
 * Only checks and hands back the place; removing it is left to the caller. Zones, floors and
 * buildings are refused even to those who manage them.
 */
function toRemove(id: string | undefined, call: Call): Resource {
  const place = getResource(id, call.data)
  refuseOthers(place, call)
  if (!types.some((type) => type === place.type)) throw new Refusal(400, 'Only rooms, desks and other places can go.')
  return place
}
