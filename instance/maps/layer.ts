import type { BuildingEntrance } from '~/data/maps/floor-layer'
import type { MapItemStyle, MapMetadata, PlanShape } from '~/data/maps/map-item'
import type { ThemeProperty } from '~/data/maps/map-theme'
import type { ZoneAssignment } from '~/data/maps/poi'
import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { madeDaysAgo } from '../core/times'

declare module '../core/data' {
  interface Records {
    mapLayers: MapLayer
    mapZones: MapZone
    mapThemes: MapTheme
  }
}

/**
 * A layer that all floors of an account can be drawn on. The one at position 1 is where floors have their own plan: what
 * lies there names no layer. So the same records serve accounts without layers.
 */
export interface MapLayer extends Stored {
  name: string
  position: number
  isEmployeeAppEnabled: boolean
  /** Where walks begin, by building. */
  entrances?: Record<string, BuildingEntrance>
}

/** The layer at this position. */
export const mapLayer = (details: Pick<MapLayer, 'position'> & Partial<MapLayer>): MapLayer => ({
  id: idOf(`map layer ${details.position}`),
  name: '',
  isEmployeeAppEnabled: true,
  ...madeDaysAgo(900),
  ...details,
})

/** The drawing of a floor, on one layer. */
export interface FloorPlan {
  id: string
  /** Missing for the floor's own. */
  layerId?: string
  /** The content with the picture. */
  contentId?: string
  metadata?: MapMetadata
  isInactive?: boolean
  /** The lines along which people walk. */
  path?: { id: string; settingId: string; geoJSON: PlanShape }
}

/** Where a place lies on a plan. */
export interface Spot {
  id: string
  /** Missing on the floor's own plan. */
  layerId?: string
  geoJSON?: PlanShape | null
  zoneId?: string | null
  style?: MapItemStyle | null
  assignment?: ZoneAssignment
}

/** An area of a plan. */
export interface MapZone extends Stored {
  name: string
  description?: string
  floorId: string
  /** Missing on the floor's own plan. */
  layerId?: string
  /** By which layers name it. */
  settingId: string
  geoJSON?: PlanShape | null
  style?: MapItemStyle | null
  isReservable?: boolean
}

/** An area of this name on a floor's own plan. */
export const mapZone = (details: Pick<MapZone, 'name' | 'floorId'> & Partial<MapZone>): MapZone => ({
  id: idOf(`zone ${details.name}`),
  settingId: idOf(`setting of the zone ${details.name}`),
  ...madeDaysAgo(600),
  ...details,
})

/** How all plans look, or those of a layer. */
export interface MapTheme extends Stored {
  name: string
  layerId?: string
  properties: ThemeProperty[]
}
