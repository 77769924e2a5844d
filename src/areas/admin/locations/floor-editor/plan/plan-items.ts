import type { MapMetadata } from '~/data/maps/map-item'
import type { MapTheme } from '~/data/maps/map-theme'
import { describeShape } from '~/kit/floor-plan/item-shape'
import type { FloorPlanItem } from '~/kit/floor-plan/floor-plan-item'
import { letShine } from '~/parts/floor-plan/items/derived-colors'
import { floorplanHelper } from '~/parts/floor-plan/items/floorplan-helper'
import type { EditedPoi, EditedZone } from '../store/edited-floor'
import type { FloorMenu } from '../store/drawing-tools'
import type { FloorStore } from '../store/floor-store'

/** What the plan draws. One that looks as before is the same record, so that only what has changed is drawn again. */
export type EditorItem = FloorPlanItem

type Source = Pick<FloorStore, 'activeMenu' | 'pois' | 'zones' | 'path' | 'plan' | 'theme'>

/** The ways have an item of their own, which no place can be called. */
export const pathItemId = 'ways'

export function createItemDrawer(): (source: Source) => EditorItem[] {
  let known = new WeakMap<object, EditorItem>()
  let lookBefore: readonly unknown[] = []

  return ({ activeMenu, pois, zones, path, plan, theme }) => {
    // All of them look otherwise with another theme or scale, or when something else can be done with them.
    const look = [activeMenu, theme, plan?.metadata]
    if (look.some((part, index) => part !== lookBefore[index])) known = new WeakMap()
    lookBefore = look
    const draw = <Record extends object>(record: Record, make: (record: Record) => EditorItem): EditorItem => {
      const item = known.get(record) ?? make(record)
      known.set(record, item)
      return item
    }

    const options = { activeMenu, metadata: plan?.metadata, theme }
    if (activeMenu === 'zone') return bySize(zones).map((zone) => draw(zone, (zone) => drawZone(zone, options)))
    const places = bySize(pois).map((poi) => draw(poi, (poi) => drawPoi(poi, options)))
    return activeMenu === 'path' && path ? [...places, draw(path, drawPath)] : places
  }
}

interface Options {
  activeMenu: FloorMenu
  metadata: MapMetadata | undefined
  theme: MapTheme | undefined
}

const drawPoi = (poi: EditedPoi, { activeMenu, metadata, theme }: Options): EditorItem => ({
  ...floorplanHelper.generateFpeItem(
    { ...pickDrawn(poi), type: poi.type, subType: poi.subType, clickable: isClickable(activeMenu) },
    { floor: { metadata }, theme },
  ),
  // Where the ways join it.
  ...(activeMenu === 'path' && poi.type === 'Room' && { showResourceEntryMarker: true }),
})

/** Whoever draws around desks has to see them. */
function drawZone(zone: EditedZone, { metadata, theme }: Options): EditorItem {
  const source = { ...pickDrawn(zone), type: 'Zone', clickable: true }
  const item = floorplanHelper.generateFpeItem(source, { floor: { metadata }, theme })
  return { ...item, style: { ...item.style, fill: letShine(item.style?.fill) } }
}

const pickDrawn = ({ id, name, style, geoJSON }: EditedPoi | EditedZone) => ({ id, name, style, geoJSON })

const drawPath = (geoJSON: NonNullable<Source['path']>): EditorItem => ({
  id: pathItemId,
  type: 'Path',
  geoJSON,
  clickable: true,
})

/** On the drawing and on the floor's facts, a tap does nothing. */
const isClickable = (menu: FloorMenu) => menu !== 'info' && menu !== 'floorPlan'

/** Only what is on the plan. What lies in something larger is drawn above it, or nobody could pick it. */
function bySize<Record extends EditedPoi | EditedZone>(records: readonly Record[]): Record[] {
  const drawn = records.flatMap((record) => {
    const shape = describeShape(record.geoJSON)
    return shape ? [{ record, size: shape.boundary.w * shape.boundary.h }] : []
  })
  return drawn.toSorted((one, other) => other.size - one.size).map(({ record }) => record)
}
