/*
 * Works out which places come, go or change when a provider's calendar account is brought in, and
 * either shows that or does it. Both ways share planImport, which matches the account's chosen
 * rooms with the provider's places by email address. Showing writes nothing. Importing makes new
 * buildings and floors first, plans with their ids, then changes the places, and last stores the
 * mappings it has carried out.
 */
import type {
  ChangedRoom,
  ProviderChanges,
  ProviderMapping,
  ProviderRule,
} from '~/data/reservations/outside-calendars/reservation-provider'
import type { Data } from '../core/data'
import { idOf } from '../core/ids'
import { newRecord } from '../core/table'
import { removePlace } from '../maps/removals'
import { isBrought, type Place } from '../places/place'
import { bookingsAt } from '../reservations/booking'
import { calendarAccounts, type CalendarAccount, type CalendarProvider, type CalendarRoom } from './calendar-provider'
import { chooseRooms, type ChosenRoom } from './rooms'

/** Where a room lies here. What has to be made first has no id yet. */
interface Site {
  locationId?: string
  locationName?: string
  floorId?: string
  floorName?: string
}

interface Import {
  removed: Place[]
  added: { room: CalendarRoom; site: Site }[]
  changed: { place: Place; room: CalendarRoom; site: Site }[]
}

/** What would come, go and change if these were saved. */
export function showChanges(
  provider: CalendarProvider,
  mappings: ProviderMapping[],
  rules: ProviderRule[],
  data: Data,
): ProviderChanges {
  // The mappings are used as they were sent, so a building still to be made has no id yet and is
  // shown under the name it has in the calendar account.
  const { removed, added, changed } = planImport(provider, mappings, rules, data)
  // Only bookings from now on count, and cancelled ones are left out, so the number says what
  // would be lost with the place.
  const coming = { from: Date.now(), to: Infinity }
  return {
    removed: listOf(removed, ({ id, name, locationId, floorId }) => ({
      id,
      name,
      locationName: data.locations.find(locationId)?.name,
      floorName: data.floors.find(floorId)?.name,
      eventCount: bookingsAt(id, coming, data).filter(({ cancelledAt }) => !cancelledAt).length,
    })),
    added: listOf(added, describe),
    changed: listOf(changed, describe),
  }
}

/**
 * The size counts everything while the list stops at 100: for 250 rooms it gives size 250 and 100
 * items.
 */
const listOf = <Item>(items: Item[], show: (item: Item) => ChangedRoom) => ({
  size: items.length,
  items: items.slice(0, 100).map(show),
})

/**
 * The id is the one the calendar account uses for the room. For removed rooms, showChanges gives
 * the id of the place instead.
 */
const describe = ({ room, site }: Import['added'][number]): ChangedRoom => ({
  id: room.id,
  name: room.name,
  locationName: site.locationName,
  floorName: site.floorName,
})

/** Makes the buildings and floors that are to be new, and says from now on that they are there. Then its rooms follow. */
export function importRooms(provider: CalendarProvider, data: Data): void {
  // Uses find, not get, so a provider whose account is gone is passed over without a refusal. The
  // same goes for one without mappings, but an empty list of them counts as set and goes on.
  const account = calendarAccounts(data).find(provider.passportId)
  if (!account || !provider.mappings) return
  // This has to come before planning: findSite gives no locationId for a building still to be
  // made, and makePlace would then put its rooms at an empty one.
  const mappings = makeTargets(provider.mappings, account, data)
  const { removed, added, changed } = planImport(provider, mappings, provider.rules ?? [], data)
  removed.forEach(({ id }) => removePlace(id, data))
  added.forEach(({ room, site }) => data.places.add(makePlace(room, site, provider)))
  changed.forEach(({ place, room: { name }, site: { locationId = '', floorId } }) =>
    data.places.change(place.id, { name, locationId, floorId, spots: undefined }),
  )
  // The places are read again after the removals, so only those that stayed are marked. One that
  // already has a status keeps it.
  const known = new Set(account.rooms.map(({ email }) => email))
  for (const place of broughtBy(provider, data)) {
    if (known.has(emailOf(place)) || place.providerResource?.status) continue
    data.places.change(place.id, { providerResource: { ...place.providerResource, status: 'Deleted' } })
  }
  // The stored mappings now point to what was made. With the old ones, the next import would make
  // the same buildings and floors once more.
  data.calendarProviders.change(provider.id, {
    mappings,
    resourceSyncedAt: new Date().toISOString(),
    nextResourceSyncAt: undefined,
  })
}

function planImport(
  provider: CalendarProvider,
  mappings: ProviderMapping[],
  rules: ProviderRule[],
  data: Data,
): Import {
  // Unlike the find in importRooms, this refuses with 404 when the account is gone, so showing
  // changes fails then.
  const account = calendarAccounts(data).get(provider.passportId)
  const brought = broughtBy(provider, data)
  // If two places have the same address, the later one is matched, and the other no longer counts
  // as kept.
  const byEmail = new Map(brought.map((place) => [emailOf(place), place]))
  const known = new Set(account.rooms.map(({ email }) => email))
  const chosen = chooseRooms(account, mappings, rules).map((one) => ({
    room: one.room,
    site: findSite(one, account, data),
    place: byEmail.get(one.room.email),
  }))
  const kept = new Set(chosen.map(({ place }) => place))
  const targets = new Set(mappings.map(({ targetId }) => targetId))
  // A place goes if the account still knows its room but the choice leaves it out. If the account
  // has lost the room, the place goes only when neither its location nor its floor is a target any
  // more. Chosen rooms are in "added" without a place and in "changed" only when name, location or
  // floor differ, so an unchanged room is in no list.
  return {
    // What is gone there stays here for its bookings, as long as its building does.
    removed: brought.filter(
      (place) =>
        !kept.has(place) &&
        (known.has(emailOf(place)) || !(targets.has(place.locationId) || targets.has(place.floorId ?? ''))),
    ),
    added: chosen.filter(({ place }) => !place),
    changed: chosen.flatMap(({ place, room, site }) =>
      place && (place.name !== room.name || place.locationId !== site.locationId || place.floorId !== site.floorId)
        ? [{ place, room, site }]
        : [],
    ),
  }
}

const broughtBy = ({ id }: CalendarProvider, data: Data): Place[] =>
  data.places.all().filter((place) => isBrought(place) && place.provider?.id === id)

const emailOf = ({ providerResource }: Place) => providerResource?.resourceEmailAddress

function findSite({ building, floor }: ChosenRoom, { buildings }: CalendarAccount, data: Data): Site {
  const there = buildings.find(({ id }) => id === building.providerResourceId)
  // For a new building the targetId is the parent it will stand under, not the building itself, so
  // it must not pass for the room's location.
  const locationId = building.targetOption === 'CreateNewTarget' ? undefined : building.targetId
  const location = { locationId, locationName: locationId ? data.locations.find(locationId)?.name : there?.name }
  // A floor mapped to a location isn't kept as a floor: its rooms lie directly in the building.
  if (floor?.targetType !== 'Floor') return location
  // The id comes from the floor that was found, not from the mapping. If there is none, the name
  // in the calendar account stands in.
  const known = data.floors.find(floor.targetId)
  const floorName = known?.name ?? there?.floors?.find(({ id }) => id === floor.providerResourceId)?.name
  return { ...location, floorId: known?.id, floorName }
}

/**
 * Goes through the account's buildings, not the mappings, so a mapping for something the account
 * doesn't have drops out. So do the floors of a building that has no mapping itself.
 */
function makeTargets(mappings: ProviderMapping[], { buildings }: CalendarAccount, data: Data): ProviderMapping[] {
  const isMade = { targetOption: 'ImportToExistingTarget' } as const
  // The type is part of the key, as in "Floor mill-0", so a building and a floor with the same id
  // don't get mixed up. Of two mappings for one thing, the last counts.
  const byId = new Map(mappings.map((one) => [`${one.providerResourceType} ${one.providerResourceId}`, one]))
  const own = (type: string, id: string) => byId.get(`${type} ${id}`)
  return buildings.flatMap((building) => {
    const mapping = own('Building', building.id)
    if (!mapping) return []
    const { targetId: parentId, targetOption } = mapping
    const holder = data.locations.find(parentId)
    const { name, state } = building
    // If the parent can't be found, nothing is made: locationId stays equal to parentId, and the
    // mapping keeps asking for a new target.
    const locationId =
      targetOption === 'CreateNewTarget' && holder
        ? data.locations.add({ ...newRecord(), name, state, type: 'Building', parentId, accountId: holder.accountId })
            .id
        : parentId
    // The building's id has to be known by now, since new floors are put into it, and floors
    // mapped to a location take it as their target.
    const floors = (building.floors ?? []).flatMap(({ id, name, number = 0 }): ProviderMapping[] => {
      const floor = own('Floor', id)
      if (!floor) return []
      if (floor.targetType === 'Location') return [{ ...floor, targetId: locationId }]
      if (floor.targetOption !== 'CreateNewTarget' || !locationId) return [floor]
      const made = { ...newRecord(), name, number, locationId, accountId: holder?.accountId }
      return [{ ...floor, ...isMade, targetId: data.floors.add(made).id }]
    })
    // A differing id is the sign that the building was made just now. Only then does the mapping
    // turn into one for an existing target.
    return [{ ...mapping, ...(locationId !== parentId && isMade), targetId: locationId }, ...floors]
  })
}

/** A room that comes back is the same as before. */
const makePlace = (
  { name, email, capacity = 0, providerFacilities = [] }: CalendarRoom,
  { locationId = '', floorId }: Site,
  { id, type, accountId }: CalendarProvider,
): Place => ({
  ...newRecord(),
  id: idOf(`room ${email} of ${id}`),
  name,
  type: 'Room',
  subType: 'MeetingRoom',
  locationId,
  floorId,
  capacity,
  description: '',
  facilities: providerFacilities.map((facility) => ({ type: facility, name: facility })),
  isExternal: true,
  provider: { id, type },
  providerResource: { resourceEmailAddress: email },
  accountId,
})
