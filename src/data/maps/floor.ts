import type { MapMetadata, MediaAsset } from './map-item'

export interface Floor extends FloorDetails {
  _dtoType: 'mapFloor'
  /** Both are empty without a plan: whoever saves a floor takes an address without a content for a new upload. */
  floorPlanUrl: string
  floorPlanThumbnailUrl: string
}

export interface ServerFloor extends FloorDetails {
  createdBy?: string
}

interface FloorDetails {
  id: string
  name: string
  description?: string
  floorNumber?: number
  buildingId: string
  /**
   * Of its plan. "employeeAppVisibleLayers" has the ids of the layers that employees see, joined by commas: a floor with
   * layers and without that key has no map for them.
   */
  metadata?: MapMetadata
  /** The content with the plan's picture. */
  floorPlanContentId?: string | null
  mediaAssets?: MediaAsset[]
  createdAt?: string
  updatedAt?: string
}

/** A floor to be saved. Servers want its `name` each time; what else is missing stays as it is. */
export interface FloorChange extends Partial<Pick<Floor, 'name' | 'floorNumber' | 'metadata'>> {
  id: string
  /** Where a new plan has been uploaded to. */
  workspaceUrl?: string
  /** The empty id takes the plan away. */
  contentId?: string
}
