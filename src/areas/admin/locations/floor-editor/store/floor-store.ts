import type { Floor } from '~/data/maps/floor'
import type { FloorLayer } from '~/data/maps/floor-layer'
import type { MapMetadata, PlanShape } from '~/data/maps/map-item'
import type { MapTheme } from '~/data/maps/map-theme'
import type { EditedPlan, EditedPoi, EditedZone } from './edited-floor'

/** One floor while it is edited, for one opening of the editor. Whoever reads it is an `observer`. */
export interface FloorStore {
  readonly floorId: string
  /** The floor itself, by which it is exported and deleted. What it is drawn on is `plan`. */
  readonly floor: Floor | undefined
  /** All layers of the account; none where floors have a single plan. */
  readonly floorLayers: readonly FloorLayer[]
  /** The `settingId` of the layer on show. */
  readonly currentLayerId: string | undefined
  /** Whether employees see the floor on no layer at all. */
  readonly isAllLayersDisabled: boolean
  /** Whether the organisation has ways on its floors. */
  readonly isPathfindingEnabled: boolean

  /** While the floor, or another layer of it, is on its way. */
  readonly isLoading: boolean
  /** What couldn't be read. Nothing can be saved until `load` has it. */
  readonly failures: readonly FloorPart[]
  /** Reads the floor, and later on what is missing of it. Never rejects. */
  load(): Promise<void>
  /** Takes over what others do with the floor meanwhile. Answers how to stop. */
  follow(): () => void

  readonly plan: EditedPlan | undefined
  /** New ones come first, the newest before the others. */
  readonly pois: readonly EditedPoi[]
  readonly zones: readonly EditedZone[]
  /** The ways as one shape of many lines. */
  readonly path: PlanShape | undefined
  readonly theme: MapTheme | undefined
  /** Where walks through the building begin on this layer: a place here, or another floor. */
  readonly entrance: { poiId: string } | { floorId: string; floorName: string } | undefined

  changePlan(changes: Partial<EditedPlan>): void
  /** A key with null goes. */
  changeMetadata(changes: MapMetadata): void
  /**
   * Takes another picture, which was uploaded to this address. Answers whether everything on it is where it was: with
   * other proportions it needs moving. Rejects when the picture can't be measured; then nothing has changed.
   */
  replaceDrawing(url: string, workspaceId?: string): Promise<boolean>
  /** Several take the same change. Zones follow by themselves. */
  changePois(ids: readonly string[], changes: Partial<EditedPoi>): void
  /** Each takes a place of its own, as when they are aligned. */
  movePois(shapes: ReadonlyMap<string, PlanShape>): void
  removePois(ids: readonly string[]): void
  changeZone(id: string, changes: Partial<EditedZone>): void
  removeZone(id: string): void
  changePath(path: PlanShape | undefined): void
  /** Nothing for "no longer the entrance". */
  changeEntrance(poiId: string | undefined): void

  readonly activeMenu: FloorMenu
  /** Clears the choice. Answers false when somebody would rather stay: before the ways, changed places are saved or dropped. */
  menuClick(menu: FloorMenu): Promise<boolean>
  /** The ids of chosen places, or of the chosen zone, in the order in which they were chosen. */
  readonly selection: readonly string[]
  /** With `isMore`, as with Ctrl, it comes to the others or leaves them. */
  select(id: string | undefined, isMore?: boolean): void

  /** What the next shape on the plan is for. */
  readonly drawing: FloorDrawing | undefined
  /** The place or zone whose corners are moved. */
  readonly shapeEditing: string | undefined
  /** One after the other is added, until `stopDrawing`. */
  onAddPoiClick(kind?: NewPoiKind): void
  onAddZoneClick(): void
  /** The next shape takes the place of this one's, be it a place or a zone. */
  onSetPoiPositionClick(id: string): void
  onEditShapeClick(id: string): void
  editPath(): void
  stopDrawing(): void
  /** Takes what was drawn. Answers the id of the place or zone; ways have none. */
  onFpeNewItem(geoJSON: PlanShape): string | undefined
  /** A place or a zone has other corners, or was moved. */
  onItemEditShapeEvent(id: string, geoJSON: PlanShape): void

  /** How many things differ from what is stored. */
  readonly changes: number
  readonly isDirty: boolean
  isMenuDirty(menu: FloorMenu): boolean
  isMenuInvalid(menu: FloorMenu): boolean
  /** What is wrong with the name of a place or a zone. */
  findNameFault(id: string): 'missing' | 'doubled' | undefined
  /** There is nothing to save, or it can't be saved. */
  readonly saveDisabled: boolean
  readonly isSaving: boolean
  /** Stores everything. People have been told when it answers false; what wasn't stored is still changed then. */
  saveClick(): Promise<boolean>
  /** Drops everything that isn't stored. */
  cancelClick(): void
  /** Asks first when there are changes. Answers whether the layer is another now. */
  onLayerChange(settingId: string): Promise<boolean>
  /** At once, not with the rest. Rejects when it fails, after people have been told. */
  onSaveFloorName(name: string): Promise<void>
}

export type FloorPart = 'floor' | 'pois' | 'zones' | 'path'

export type FloorMenu = 'info' | 'resources' | 'path' | 'zone' | 'floorPlan' | 'preview'

export interface NewPoiKind {
  type: string
  subType: string
}

export interface FloorDrawing {
  /** "trace" is an outline, "polygon" that of a zone. */
  fpeType: 'point' | 'trace' | 'polygon' | 'path'
  newItemType?: NewPoiKind
  /** Whose shape is drawn anew. */
  id?: string
}

export function createFloorStore(floorId: string): FloorStore {
  throw new Error(`The floor ${floorId} can't be edited yet.`)
}
