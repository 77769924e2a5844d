/*
 * Joins the operations and collections of the maps into one service. Places and zones are
 * reachable both across floors and below one floor, through the same collection.
 */
import { defineService } from '../core/service'
import { buildingOperations } from './buildings'
import { floorOperations, floors } from './floors'
import { layerOperations } from './layers'
import { onLayerOperations } from './on-layers'
import { placeOperations, places } from './places'
import { themeOperations, themes } from './themes'
import { zoneOperations, zones } from './zones'

/**
 * The operations are spread into one object, so if two modules declared the same method and path,
 * the later one would silently win.
 */
export const service = defineService({
  collections: {
    '/floors': floors,
    '/pointofinterests': places,
    '/floors/:floorId/pointofinterests': places,
    '/zones': zones,
    '/floors/:floorId/zones': zones,
    '/themes': themes,
  },
  operations: {
    ...buildingOperations,
    ...floorOperations,
    ...placeOperations,
    ...zoneOperations,
    ...layerOperations,
    ...onLayerOperations,
    ...themeOperations,
  },
})
