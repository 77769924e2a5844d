/*
 * Serves buildings out of the location records, without a table of their own. A request first
 * finds its location, then reads or changes it, and showBuilding turns the result into what
 * clients expect, with counts taken afresh from floors and places. Changes need somebody who
 * administers the building, while reading needs the same account. Deleting is left to
 * removeLocation, which makes its own checks.
 */
import type { Building, ServerBuilding } from '~/data/maps/building'
import { MapEnums } from '~/platform/enums/map-enums'
import { isOfSameAccount } from '../core/accounts'
import { pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import { omit } from '../core/table'
import type { Location } from '../locations/location'
import { administers, reachedLocations, withLocationsAbove } from '../locations/location-tree'
import { describeLocation } from '../locations/locations'
import { removeLocation } from '../locations/remove-location'
import { findPhoto, photoOf } from './places'

/** A building is a location of that type, and has its id. */
export const buildingOperations: Operations = {
  'GET /buildings': (call) => {
    const buildings = reachedLocations(call.me, call.data).filter(({ type }) => type === 'Building')
    // In a long list the locations themselves are left out.
    const isLong = call.query.includesubnetworks === 'true'
    // The network is described first and then dropped, so the flag makes the answer smaller but
    // saves no work here.
    const shown = buildings.map((location) => omit(showBuilding(location, call), isLong ? ['network'] : []))
    return pageOf(shown, call, {
      filters: {
        networkId: ({ id }, ids) => ids.includes(id),
        // Without the flag only the direct parent counts. With it, a building in Ropewalk is also
        // found by the id of North Coast, since that is above Ropewalk.
        parentNetworkId({ parentNetworkId = '' }, ids, { data, query }) {
          const above = query.includesubnetworks === 'true' ? withLocationsAbove(parentNetworkId, data) : []
          return [parentNetworkId, ...above].some((id) => ids.includes(id))
        },
      },
    })
  },
  'GET /buildings/:id': (call) => showBuilding(findBuilding(call), call),
  'PUT /buildings/:id': (call) => {
    const { id, ...location } = findBuilding(call)
    if (!administers(call.me, id, call.data)) throw new Refusal(403)
    // A name that isn't sent stays as it is. The same goes for the picture: without mediaAssets,
    // photo is undefined and spreading it adds nothing.
    const { name = location.name, mediaAssets } = call.body<Partial<Building>>()
    const photo = mediaAssets && { picture: findPhoto(mediaAssets, location, call.data) }
    return showBuilding(call.data.locations.change(id, { name, ...photo }), call)
  },
  /** Only an empty one: what is in it has to go elsewhere first. */
  'DELETE /buildings/:id': (call) => removeLocation({ ...call, params: { id: findBuilding(call).id } }),
}

/**
 * A location of another type or of another account gets the same 404, so the answer doesn't tell
 * that the id exists.
 */
function findBuilding({ data, me, params }: Call): Location {
  const location = data.locations.get(params.id)
  if (location.type !== 'Building' || !isOfSameAccount(location, me)) throw new Refusal(404)
  return location
}

export function showBuilding(location: Location, call: Call): ServerBuilding {
  const { data } = call
  const { id, name, parentId, updatedAt } = location
  const floors = data.floors.all().filter(({ locationId }) => locationId === id)
  // Places elsewhere and places without a connection yield an empty list, which flatMap drops.
  // Several places may share one connection, hence the Set further down: "a", "a" and none become
  // ["a"].
  const connections = data.places
    .all()
    .flatMap((place) => (place.locationId === id && place.verticalNavigationId) || [])
  return {
    id,
    name,
    parentNetworkId: parentId,
    metadata: {
      [MapEnums.BuildingMetadata.FloorCount]: String(floors.length),
      [MapEnums.BuildingMetadata.PoiCount]: String(
        data.places.all().filter(({ locationId }) => locationId === id).length,
      ),
    },
    network: describeLocation(location, call),
    mediaAssets: photoOf(location, MapEnums.BuildingAsset.BuildingPhoto),
    verticalNavigationIds: [...new Set(connections)],
    updatedAt,
  }
}
