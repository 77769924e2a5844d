import { markerStyles } from '~/data/maps/display-modes'
import type { MapMetadata } from '~/data/maps/map-item'
import type { ThemeBranch } from '~/data/maps/map-theme'
import { translateMapsPoi } from '~/data/maps/place-kinds'
import { poiStyleHelper, type StyledPlace } from '~/data/maps/poi-style-helper'
import { translateResourceStatus } from '~/data/reservations/places/place-labels'
import type { SensorReadings } from '~/data/reservations/places/resource'
import { bookingSwitches } from '~/data/reservations/settings/booking-switches'
import { sensorHelper } from '~/data/sensors/sensor-helper'
import type { FloorPlanItem, FloorPlanItemStyle } from '~/kit/floor-plan/floor-plan-item'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { MapEnums } from '~/platform/enums/map-enums'
import { featureService } from '~/platform/features/feature-service'
import { isMobileDevice } from '~/platform/session/surroundings'
import { isolateLetters } from '~/platform/texts/forms'
import { getLanguage } from '~/platform/texts/texts'
import { generateIconColorFromFill, generateStrokeColorFromFill, isLight, letShine } from './derived-colors'
import { fillStatus, findStatusIcon, styleStatus } from './place-status'

/** A room, a desk, a zone or anything else on a floor, with whatever its owner wants to find again when it is picked. */
export interface PlanRecord extends Omit<FloorPlanItem, 'style'>, StyledPlace {
  type: string
  sensorReadings?: SensorReadings
  /** The place itself, when this record only stands for it. */
  poi?: StyledPlace
}

/** The same record, ready to be drawn. */
export type PlanItem<Source extends PlanRecord = PlanRecord> = Omit<Source, 'style'> & FloorPlanItem

interface PlanItemOptions {
  floor?: MeasuredFloor | null
  theme?: ThemeBranch | null
  /** `getVersion()`, as a rule. */
  fpeVersion?: number
  /** For zones, while people look at the places in them. */
  minimal?: boolean
}

interface MeasuredFloor {
  metadata?: MapMetadata | null
}

type ScaledItem = Pick<FloorPlanItem, 'type' | 'style'>

/** Makes what plans draw of the records of a floor, and gives it its look. */
export const floorplanHelper = {
  setVersion(version: number): void {
    current = version
    poiStyleHelper.setVersion(version)
  },

  /** Accounts may keep the first way to draw plans. */
  getVersion(): number {
    if (current === undefined) {
      const isFirst = featureService.getFeature(FeatureEnums.Feature.ModuleReservationFloorplanV2) === false
      floorplanHelper.setVersion(isFirst ? 1 : 2)
    }
    return current ?? 2
  },

  /** The record itself stays as it is. */
  generateFpeItem<Source extends PlanRecord>(source: Source, options: PlanItemOptions): PlanItem<Source> {
    floorplanHelper.getVersion()
    const { style: _, ...fields } = source
    const { id, type, name, geoJSON, clickable } = source
    const note = writeSensors(source, options)
    const item = { ...fields, id, type, name, note, geoJSON, clickable, style: styleRecord(source, options) }
    if (type === 'Zone') floorplanHelper.setZoneStyle(item, source, options)
    return item
  },

  /** `status` is one of `ResourceStatus`, "inactive" for what nobody can book. */
  setReservableStatusStyle(item: PlanItem, status: string, options: PlanItemOptions): void {
    const { theme } = options
    const color = poiStyleHelper.getReservableStatusColor(item.poi ?? item, status, theme)
    const isRoom = item.type === 'Room'
    item.status = translateResourceStatus(status)
    // Rooms have room for words.
    item.shortNote = isRoom ? item.status : undefined
    item.note = writeSensors(item, options) || item.shortNote
    item.style = {
      ...item.style,
      ...styleStatus(status, color),
      fill: fillStatus(status, color, isRoom),
      icon: item.style?.icon ?? (isRoom ? undefined : findStatusIcon(status)),
    }
  },

  /** A zone covers its places while the whole floor is in sight, and is only their outline from nearby. */
  setZoneStyle(item: FloorPlanItem, zone: StyledPlace, { theme, minimal }: PlanItemOptions): void {
    if (item.type !== 'Zone') return
    const find = (property: string) => poiStyleHelper.getFinalPoiStyleProperty(zone, property, theme)
    const fill = minimal ? null : readText(find('color'))
    item.blockOverlayRendering = !minimal
    item.clickable = !minimal
    item.style = {
      ...item.style,
      fill,
      dash: minimal ? [2, 2] : null,
      showLabel: minimal ? false : readSwitch(find('display.label')),
      showMarker: minimal ? false : readSwitch(find('display.marker')),
      ...(!minimal && { centerOverlayHorizontally: true, color: findLabelColor(zone, fill, theme) }),
    }
  },

  /** Gives the item the size of its marker, which is the same in metres on every floor. */
  setItemStyle: (item: ScaledItem, floor: MeasuredFloor | null | undefined): void =>
    applyFloorplanScale(item, { floor }),
}

let current: number | undefined

/** Half a marker's width, in metres. */
const radii: Readonly<Record<string, number>> = { Room: 4, Space: 2, POI: 3, Image: 2 }

function applyFloorplanScale(item: ScaledItem, { floor }: PlanItemOptions): void {
  if (!floor) return
  // Another record may share it.
  const style = (item.style = { ...item.style })
  const own = style.markerSize ?? 0
  if (own > 0) Object.assign(style, { autoResize: false, bubbleSize: own })
  if (floorplanHelper.getVersion() !== 2) {
    style.showLabel = words.get(style.showLabel) ?? style.showLabel
    if (isMobileDevice()) Object.assign(style, { fontSize: 12, iconSize: 10 })
  }
  const scale = readMetresPerPixel(floor)
  if (!scale) return
  const markerSize = (own > 0 ? own : (radii[item.type] ?? 2)) / scale
  Object.assign(style, { markerSize, autoResize: false, bubbleSize: markerSize })
}

const words = new Map<unknown, boolean | string>([
  ['Hide', false],
  ['Show', true],
  ['Auto', 'auto'],
])

/** How long a pixel of the floor's plan is. Nothing when nobody has measured it. */
export function readMetresPerPixel(floor: MeasuredFloor | null | undefined): number | undefined {
  const { ScalePixels, ScaleUnit } = MapEnums.FloorMetadata
  const length = Number(floor?.metadata?.[ScalePixels])
  if (!(length > 0)) return undefined
  return floor?.metadata?.[ScaleUnit] === MapEnums.LayerSettings.SizeUnit.Feet ? length / feetInMetre : length
}

const feetInMetre = 3.28084

function styleRecord(source: PlanRecord, options: PlanItemOptions): FloorPlanItemStyle {
  const { floor, theme } = options
  const place = source.poi ?? source
  const find = (property: string) => poiStyleHelper.getFinalPoiStyleProperty(place, property, theme)
  const fill = readText(find('color'))
  const showMarker = readSwitch(find('display.marker'))
  const isCircle = find('display.markerstyle') === markerStyles.Circle
  const findDefault = (property: string) => poiStyleHelper.getSystemDefaultStyleValue(place, property)
  // Rooms and desks go by their names, and everything else by its sign.
  const hasIcon = showMarker ?? source.type === 'POI'
  // Chosen in metres, it means nothing on a floor that nobody has measured.
  const chosenSize = readMetresPerPixel(floor) && readSize(find('display.markersize'))
  const item: ScaledItem = { type: source.type, style: { markerSize: chosenSize } }
  applyFloorplanScale(item, options)
  const { markerSize = readSize(findDefault('markersize')), bubbleSize } = item.style ?? {}
  const [haloColor, haloWidth] = [readText(find('labeloutlinecolor')), readSize(find('labeloutlinewidth'))]
  return {
    ...item.style,
    markerSize,
    // A face is as wide in a room as on a desk.
    bubbleSize: source.type === 'Room' && bubbleSize ? bubbleSize / 2 : bubbleSize,
    fill: source.geoJSON?.geometry.type === 'Polygon' ? letShine(fill) : fill,
    stroke: generateStrokeColorFromFill(fill),
    strokeWidth: 1,
    color: findLabelColor(place, fill, theme),
    halo: source.type !== 'Space' && haloColor && haloWidth ? { color: haloColor, width: haloWidth } : null,
    icon: hasIcon ? (isCircle ? 'icon-circle' : translateMapsPoi(source.subType, 'icon')) : undefined,
    showLabel: readSwitch(find('display.label')),
    showMarker,
  }
}

/** As chosen for the place, else one that can be read on its colour. */
function findLabelColor(place: StyledPlace, fill: string | null, theme: PlanItemOptions['theme']): string | null {
  const chosen = readText(poiStyleHelper.getPoiStyleProperty(place, 'labelcolor', theme))
  if (chosen || (fill && !isLight(fill))) return chosen ?? generateIconColorFromFill(fill)
  return readText(poiStyleHelper.getSystemDefaultStyleValue(place, 'labelcolor')) ?? generateIconColorFromFill(fill)
}

const readText = (value: unknown): string | null => (typeof value === 'string' && value ? value : null)
const readSwitch = (value: unknown): boolean | undefined => (typeof value === 'boolean' ? value : undefined)
const readSize = (value: unknown): number | undefined => (Number(value) > 0 ? Number(value) : undefined)

function writeSensors(record: PlanRecord | PlanItem, { theme }: PlanItemOptions): string | undefined {
  if (!record.sensorReadings || !bookingSwitches.isSurfaceSensorInformationEnabled()) return undefined
  const isShown = poiStyleHelper.getFinalPoiStyleProperty(record.poi ?? record, 'display.healthinfo', theme) !== false
  return isShown ? generateSensorInformationLabel(record.sensorReadings) : undefined
}

function generateSensorInformationLabel(readings: SensorReadings | undefined): string {
  const { temperature, airQuality, light, noise } = readings ?? {}
  return [temperature, airQuality, light, noise]
    .flatMap((list) => list?.[0] ?? [])
    .map(({ type, reading }) => isolateLetters(sensorHelper.getSensorReadingString(type, reading), getLanguage()))
    .join(' • ')
}
