import { contentHelper } from '~/data/library/content-helper'
import { modalService } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { MapEnums } from '~/platform/enums/map-enums'
import { emptyGuid, isEmpty } from '~/platform/guids'
import { largestPage } from '~/platform/requests/criteria'
import { createOnce } from '~/platform/requests/lost-answers'
import { routerService } from '~/platform/router/router'
import type { Floor, FloorChange } from './floor'
import { floorClient } from './floor-client'
import type { FloorLayer } from './floor-layer'
import { mapEvents } from './map-events'
import type { MapMetadata } from './map-item'

const { FloorDelete, FloorUpdate } = ConsoleEventEnums.Maps

/** What administrators do with floors. Subscribers hear how it went; nothing is said here. */
export const floorActions = {
  editFloorModal: (model: Floor): void =>
    void modalService.open({ component: 'mapEditFloorModal', size: 'map-edit-floor', resolve: { model } }),

  /** Its address can be kept: it leads back into the editor. The list below stays as it was. */
  async openFloorEditor(floorid: string): Promise<void> {
    const [networkid, search, sort, type] = (['networkid', 'search', 'sort', 'type'] as const).map(
      (name) => routerService.getParameter(name) || undefined,
    )
    const list = { networkid: networkid ?? MapEnums.LocationTreeNode.AllLocations, search, sort, type }
    await routerService.navigate('map.location.floor', { ...list, floorid })
  },

  /** Asks nobody: the caller does. */
  async deleteFloor(floorId: string): Promise<void> {
    mapEvents.fireEvent({ type: FloorDelete, state: 'start', item: floorId })
    try {
      await floorClient.deleteFloor(floorId)
    } catch (error) {
      mapEvents.fireEvent({ type: FloorDelete, state: 'error', error })
      throw error
    }
    mapEvents.fireEvent({ type: FloorDelete, state: 'success', item: floorId })
  },

  /** A plan's address without a content is a new upload, and the empty id takes the plan away. Subscribers hear of the floor as it is then on the server. */
  async updateFloor({ id, name, floorNumber, ...floor }: FloorToSave): Promise<void> {
    const contentId = floor.floorPlanContentId === emptyGuid() ? emptyGuid() : undefined
    const change: FloorChange = { id, name, floorNumber, contentId, ...(await preparePlan(floor)) }
    try {
      await floorClient.updateFloor(change)
    } catch (error) {
      mapEvents.fireEvent({ type: FloorUpdate, state: 'error', error })
      throw error
    }
    void floorClient
      .getFloor(id)
      .catch(() => null)
      .then((item) => mapEvents.fireEvent({ type: FloorUpdate, state: 'success', item: item ?? change }))
  },

  /** The same for one of its layers. The editor tells of it itself. */
  async updateFloorLayer(floorId: string, { settingId, status, ...layer }: LayerToSave): Promise<unknown> {
    const plan = await preparePlan(layer)
    return floorClient.updateFloorLayer(floorId, { settingId, status, contentId: layer.floorPlanContentId, ...plan })
  },

  /** Makes a floor of a plan that has just been uploaded. The file's name becomes the floor's. */
  async uploadToLibraryAndCreateFloor(planAddress: string, fileName: string, buildingId: string): Promise<Floor> {
    const plan = await preparePlan({ floorPlanUrl: planAddress })
    return createFloorOnce({ name: contentHelper.getFilenameWithoutExt(fileName), buildingId, ...plan })
  },
}

const createFloorOnce = createOnce(floorClient.createFloor, async ({ name, buildingId }, isNew) => {
  const filters = [{ key: 'buildingid', value: buildingId }]
  const { items } = await floorClient.getFloors({ filters, limit: largestPage })
  return items.find((floor) => floor.name === name && isNew(floor))
})

type Plan = Partial<Pick<Floor, 'floorPlanUrl' | 'metadata'>> & { floorPlanContentId?: string | null }
type FloorToSave = Plan & Pick<Floor, 'id'> & Partial<Pick<Floor, 'name' | 'floorNumber'>>
type LayerToSave = Pick<FloorLayer, 'settingId' | 'status' | 'metadata' | 'floorPlanContentId' | 'floorPlanUrl'>

/** A new plan is measured, since everything on it lies by its pixels. Rejects when that can't be done. */
async function preparePlan({ floorPlanContentId, floorPlanUrl, metadata }: Plan) {
  if (!isEmpty(floorPlanContentId) || !floorPlanUrl) return { metadata }
  const { width, height } = await contentHelper.getImageSize(floorPlanUrl)
  const { FloorPlanWidth, FloorPlanHeight } = MapEnums.FloorMetadata
  const measured: MapMetadata = { ...metadata, [FloorPlanWidth]: width, [FloorPlanHeight]: height }
  return { metadata: measured, workspaceUrl: floorPlanUrl }
}
