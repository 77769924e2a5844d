import { ifFilled } from '~/platform/records'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { mapMapper } from './map-mapper'
import type { POI, ServerPOI } from './poi'
import type { ServerZone, Zone } from './zone'

/** Places and zones of floors with a single plan. `layer-client.ts` has those on layers. */
export const placeClient = {
  getPOIs: (floorId: string, criteria?: Criteria): Task<ListPage<POI>> =>
    readPage(address`${base()}/floors/${floorId}/pointofinterests`, criteria, mapMapper.mapPOI),

  getPOI: (poiId: string): Task<POI | null> =>
    sendHttpRequest<ServerPOI>({ url: address`${base()}/pointofinterests/${poiId}` }).map(ifFilled(mapMapper.mapPOI)),

  createPOI: (poi: PoiToSave): Task<POI> =>
    sendHttpRequest<ServerPOI>({
      url: address`${base()}/floors/${poi.floorId}/pointofinterests`,
      method: 'POST',
      data: poi,
    }).map(mapMapper.mapPOI),

  updatePOI: (poi: PoiToSave & { id: string }): Task<unknown> =>
    sendHttpRequest({
      url: address`${base()}/floors/${poi.floorId}/pointofinterests/${poi.id}`,
      method: 'PUT',
      data: poi,
    }),

  /** Saves new and changed ones together. */
  upsertPOIs: (items: readonly Partial<ServerPOI>[], floorId: string): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/floors/${floorId}/pointofinterests`, method: 'PUT', data: items }),

  deletePOIs: (ids: readonly string[], floorId: string): Task<unknown> =>
    sendHttpRequest({
      url: address`${base()}/floors/${floorId}/pointofinterests/delete`,
      method: 'POST',
      data: { ids },
    }),

  deletePOI: (poiId: string): Task<true> =>
    sendHttpRequest({ url: address`${base()}/pointofinterests/${poiId}`, method: 'DELETE' }).map(() => true),

  getZone: (zoneId: string): Task<Zone | null> =>
    sendHttpRequest<ServerZone>({ url: address`${base()}/zones/${zoneId}` }).map(ifFilled(mapMapper.mapZone)),

  getFloorZone: (floorId: string, zoneId: string): Task<Zone | null> =>
    sendHttpRequest<ServerZone>({ url: address`${base()}/floors/${floorId}/zones/${zoneId}` }).map(
      ifFilled(mapMapper.mapZone),
    ),

  /** Filter by "buildingid". */
  getZones: (criteria?: Criteria): Task<ListPage<Zone>> =>
    readPage(address`${base()}/zones`, criteria, mapMapper.mapZone),

  getZonesByFloor: (floorId: string, criteria?: Criteria): Task<ListPage<Zone>> =>
    readPage(address`${base()}/floors/${floorId}/zones`, criteria, mapMapper.mapZone),

  /** Saves new and changed ones together. */
  upsertZones: (items: readonly Partial<Zone>[], floorId: string): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/floors/${floorId}/zones`, method: 'PUT', data: items }),

  deleteZones: (ids: readonly string[], floorId: string): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/floors/${floorId}/zones/delete`, method: 'POST', data: { ids } }),
}

type PoiToSave = Partial<POI> & Pick<POI, 'floorId'>

const base = configurationService.getMapsUrl
