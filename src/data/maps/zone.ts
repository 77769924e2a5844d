import type { MapItemStyle, MapMetadata, PlanShape } from './map-item'

/** An area of a floor with a single plan. On layers it is a `LayerZone`. */
export interface Zone extends ZoneDetails {
  _dtoType: 'mapZone'
  style: MapItemStyle | null
  isReservable: boolean
}

export interface ServerZone extends ZoneDetails {
  style?: MapItemStyle | Record<string, never> | null
  isReservable?: boolean | null
}

interface ZoneDetails {
  id: string
  name: string
  metadata?: MapMetadata
  floorId: string
  floorName?: string
  buildingId?: string
  geoJSON?: PlanShape | null
  description?: string
  createdAt?: string
  createdByUserId?: string
  updatedAt?: string
  updatedBy?: string
  updatedByUserId?: string
}
