import type { Network, ServerNetwork } from '~/data/locations/network'
import type { MapMetadata, MediaAsset } from './map-item'

/** What the maps know of a building. It has the id of its location. */
export interface Building extends BuildingDetails {
  _dtoType: 'mapBuilding'
  network: Network | null
  mediaAssets: MediaAsset[]
  /** The content that shows the building, if there is one. */
  _photoContentId?: string
}

export interface ServerBuilding extends BuildingDetails {
  network?: ServerNetwork | Record<string, never> | null
  mediaAssets?: MediaAsset[] | null
}

interface BuildingDetails {
  id: string
  name: string
  /** The location above. */
  parentNetworkId?: string
  description?: string
  metadata?: MapMetadata
  themeId?: string
  identifier?: string
  /** Its lifts and stairs. Places that name the same one lead to each other, from floor to floor. */
  verticalNavigationIds?: string[]
  updatedAt?: string
}
