import { ifFilled } from '~/platform/records'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { deleteOnce } from '~/platform/requests/lost-answers'
import { sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { Floor, FloorChange, ServerFloor } from './floor'
import type { FloorLayer, FloorLayerChange } from './floor-layer'
import { mapMapper } from './map-mapper'

/** No account has more layers, so one page holds them all. */
export const MAX_SUPPORTED_LAYERS = 100

export const floorClient = {
  /** Filter by "buildingid", and sort by "floornumber". */
  getFloors: (criteria?: Criteria): Task<ListPage<Floor>> =>
    readPage(address`${base()}/floors`, criteria, mapMapper.mapFloor),

  getFloor: (floorId: string): Task<Floor | null> =>
    sendHttpRequest<ServerFloor>({ url: address`${base()}/floors/${floorId}` }).map(ifFilled(mapMapper.mapFloor)),

  createFloor: (floor: Omit<FloorChange, 'id'> & { buildingId: string }): Task<Floor> =>
    sendHttpRequest<ServerFloor>({ url: address`${base()}/floors`, method: 'POST', data: floor }).map(
      mapMapper.mapFloor,
    ),

  updateFloor: (floor: FloorChange): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/floors/${floor.id}`, method: 'PUT', data: floor }),

  deleteFloor: (floorId: string): Task<true> =>
    deleteOnce(sendHttpRequest({ url: address`${base()}/floors/${floorId}`, method: 'DELETE' }), () =>
      floorClient.getFloor(floorId),
    ),

  /** All layers of the account, also those on which nothing of this floor lies yet. */
  getFloorLayers: (floorId: string, criteria?: Criteria): Task<ListPage<FloorLayer>> =>
    readPage(
      address`${base()}/floors/${floorId}/layers/settings`,
      { ...criteria, limit: MAX_SUPPORTED_LAYERS, maxResults: undefined },
      mapMapper.mapFloorLayer,
    ),

  updateFloorLayer: (floorId: string, layer: FloorLayerChange): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/floors/${floorId}/layers/settings`, method: 'POST', data: layer }),
}

const base = configurationService.getMapsUrl
