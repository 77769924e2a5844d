import { compareShallow, computed, observable, runInAction } from 'mobx'
import type { PlanShape } from '~/data/maps/map-item'
import { translateMapsPoi } from '~/data/maps/place-kinds'
import { t } from '~/platform/texts/texts'
import type { EditedPoi } from './edited-floor'
import { createNewId, indexById } from './edited-list'
import type { FloorContent } from './floor-content'

/** What is chosen, and what somebody draws. */
export interface DrawingTools {
  readonly activeMenu: FloorMenu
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
}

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

/** What only the store needs. */
interface ToolBox {
  tools: DrawingTools
  open(menu: FloorMenu): void
  /** Puts everything away. */
  clear(): void
  /** These aren't there any more. */
  drop(ids: ReadonlySet<string>): void
  /** The server has given ids to new records. */
  rename(ids: ReadonlyMap<string, string>): void
}

interface State {
  activeMenu: FloorMenu
  selection: readonly string[]
  drawing?: FloorDrawing
  shapeEditing?: string
}

export function createDrawingTools({ pois, zones, ways, editItems }: FloorContent): ToolBox {
  const state = observable<State>(
    { activeMenu: 'resources', selection: [], drawing: undefined, shapeEditing: undefined },
    {},
    { deep: false },
  )
  const set = (changes: Partial<State>) => runInAction(() => void Object.assign(state, changes))
  const draw = (drawing: FloorDrawing | undefined) => set({ drawing, shapeEditing: undefined })
  /** Others may have removed some of it. */
  const selection = computed(
    () => state.selection.filter((id) => indexById(pois.now).has(id) || indexById(zones.now).has(id)),
    { equals: compareShallow },
  )
  let zoneRunningId = 1

  function reshape(id: string, geoJSON: PlanShape): void {
    const replace = <Item extends { id: string }>(items: readonly Item[]) =>
      items.map((item) => (item.id === id ? { ...item, geoJSON } : item))
    const isZone = zones.now.some((zone) => zone.id === id)
    editItems(isZone ? { zones: replace(zones.now) } : { pois: replace(pois.now) })
  }

  function getNewZoneName(): string {
    const names = new Set(zones.now.map(({ name }) => name.toLowerCase()))
    let name
    do name = t('MAPS.EDITOR.NEW_ZONE', 'Zone {{number}}', { number: zoneRunningId++ })
    while (names.has(name.toLowerCase()))
    return name
  }

  return {
    open: (activeMenu) => set({ activeMenu, selection: [], drawing: undefined, shapeEditing: undefined }),
    clear: () => set({ selection: [], drawing: undefined, shapeEditing: undefined }),
    drop(ids) {
      const { drawing, selection, shapeEditing } = state
      set({
        selection: selection.filter((id) => !ids.has(id)),
        drawing: drawing?.id && ids.has(drawing.id) ? undefined : drawing,
        shapeEditing: shapeEditing && ids.has(shapeEditing) ? undefined : shapeEditing,
      })
    },
    rename(ids) {
      const { drawing, selection, shapeEditing } = state
      const find = (id: string) => ids.get(id) ?? id
      set({
        selection: selection.map(find),
        drawing: drawing?.id ? { ...drawing, id: find(drawing.id) } : drawing,
        shapeEditing: shapeEditing && find(shapeEditing),
      })
    },

    tools: {
      get activeMenu() {
        return state.activeMenu
      },
      get selection() {
        return selection.get()
      },
      select(id, isMore = false) {
        const { activeMenu, selection, shapeEditing } = state
        const others = selection.filter((one) => one !== id)
        const isAdded = isMore && activeMenu !== 'zone'
        const isTakenOut = isAdded && others.length < selection.length
        set({
          // Whoever looks at the floor as others see it can begin to change it by a tap.
          activeMenu: activeMenu === 'preview' ? 'resources' : activeMenu,
          selection: [...(isAdded ? others : []), ...(id && !isTakenOut ? [id] : [])],
          shapeEditing: shapeEditing === id ? shapeEditing : undefined,
        })
      },

      get drawing() {
        return state.drawing
      },
      get shapeEditing() {
        return state.shapeEditing
      },
      onAddPoiClick: (newItemType = { type: 'Room', subType: 'Room' }) =>
        draw({ fpeType: findShape(newItemType), newItemType }),
      onAddZoneClick: () => draw({ fpeType: 'polygon' }),
      onSetPoiPositionClick(id) {
        const poi = pois.now.find((one) => one.id === id)
        draw({ fpeType: poi ? findShape(poi) : 'polygon', id })
      },
      onEditShapeClick: (id) => set({ drawing: undefined, shapeEditing: id }),
      editPath: () => draw({ fpeType: 'path' }),
      stopDrawing: () => draw(undefined),
      onFpeNewItem(geoJSON) {
        const { fpeType, newItemType, id } = state.drawing ?? {}
        if (id) reshape(id, geoJSON)
        if (fpeType === 'path') ways.edit({ path: geoJSON })
        if (!fpeType || fpeType === 'path' || id) {
          draw(undefined)
          return id
        }
        const newId = createNewId()
        if (newItemType) editItems({ pois: [createPoi(newId, newItemType, geoJSON), ...pois.now] })
        else editItems({ zones: [{ id: newId, name: getNewZoneName(), geoJSON }, ...zones.now] })
        return newId
      },
      onItemEditShapeEvent: reshape,
    },
  }
}

/** Rooms and desks have an outline; a lift or a printer is a point. */
const findShape = ({ type }: { type: string }) => (type === 'POI' ? 'point' : 'trace')

/** Rooms and desks can be booked at once. */
const createPoi = (id: string, { type, subType }: NewPoiKind, geoJSON: PlanShape): EditedPoi => ({
  id,
  name: translateMapsPoi(subType) ?? subType,
  type,
  subType,
  geoJSON,
  ...(type !== 'POI' && { isBookable: true, calendarResource: { calendarProviderType: 'OrvantiReservation' } }),
})
