import type { Building, ServerBuilding } from '~/data/maps/building'
import { MapEnums } from '~/platform/enums/map-enums'
import { isOfSameAccount } from '../core/accounts'
import { pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import type { Location } from '../locations/location'
import { administers, withLocationsAbove } from '../locations/location-tree'
import { findPhoto, photoOf } from './places'

/** A building is a location of that type, and has its id. */
export const buildingOperations: Operations = {
  'GET /buildings': (call) => {
    const { includesubnetworks: isDeep, ...query } = call.query
    const buildings = call.data.locations.all().filter((location) => isBuilding(location, call))
    return pageOf(
      buildings.map((location) => showBuilding(location, call)),
      { ...call, query },
      {
        filters: {
          networkId: ({ id }, ids) => ids.includes(id),
          parentNetworkId: ({ parentNetworkId }, ids) =>
            (isDeep === 'true' ? withLocationsAbove(parentNetworkId, call.data) : [parentNetworkId ?? '']).some((id) =>
              ids.includes(id),
            ),
        },
      },
    )
  },
  'GET /buildings/:id': (call) => showBuilding(findBuilding(call), call),
  'PUT /buildings/:id': (call) => {
    const { id, ...location } = buildingToChange(call)
    const { name = location.name, mediaAssets } = call.body<Partial<Building>>()
    const photo = mediaAssets && { picture: findPhoto(mediaAssets, location, call.data) }
    return showBuilding(call.data.locations.change(id, { name, ...photo }), call)
  },
}

const isBuilding = (location: Location, { me }: Call) => location.type === 'Building' && isOfSameAccount(location, me)

function findBuilding(call: Call): Location {
  const location = call.data.locations.get(call.params.id)
  if (!isBuilding(location, call)) throw new Refusal(404)
  return location
}

function buildingToChange(call: Call): Location {
  const location = findBuilding(call)
  if (!administers(call.me, location.id, call.data)) throw new Refusal(403)
  return location
}

export function showBuilding(location: Location, { data }: Pick<Call, 'data'>): ServerBuilding {
  const { id, name, type, parentId, updatedAt } = location
  const floors = data.floors.all().filter(({ locationId }) => locationId === id)
  const connections = data.places
    .all()
    .flatMap((place) => (place.locationId === id && place.verticalNavigationId) || [])
  return {
    id,
    name,
    parentNetworkId: parentId,
    metadata: { [MapEnums.BuildingMetadata.FloorCount]: String(floors.length) },
    network: { id, name, type, parentId },
    mediaAssets: photoOf(location, MapEnums.BuildingAsset.BuildingPhoto),
    verticalNavigationIds: [...new Set(connections)],
    updatedAt,
  }
}
