import type { FloorPlanItem } from './floor-plan-item'
import type { Point } from './geo-data-utils'
import type { ItemShape } from './item-shape'
import { defaultMarkerSize } from './plan-shapes'

/** What of an item finds room at this scale. Lengths are screen pixels, and count from `origin`. */
export interface MarkerLayout {
  /** On the plan. */
  origin: Point
  /** The middle of its faces or its icon. */
  marker?: { size: number; y: number }
  label?: { text: string; y: number; isInCorner?: boolean }
  note?: { text: string; y: number; fontSize: number }
}

export const usualFontSize = 13

/** Screen pixels that a place has to be wide to have its name in it. */
const widthForLabel = 48

export function layOutMarker(item: FloorPlanItem, shape: ItemShape, scale: number): MarkerLayout {
  const { name = '', avatars = [], style = {} } = item
  const { icon, showLabel, showMarker, fontSize = usualFontSize } = style
  const [width, height] = [shape.boundary.w * scale, shape.boundary.h * scale]
  const isPoint = shape.kind === 'point'

  const hasMarker = showMarker !== false && (avatars.length > 0 || Boolean(icon))
  const room = isPoint ? Infinity : Math.min(width, height) * 0.85
  const size = hasMarker ? Math.min(room, markerSizeOf(item, scale)) : 0
  const lineHeight = fontSize * 1.5
  const hasRoom = width >= widthForLabel && (!hasMarker || height >= size + lineHeight)
  // A point has no place of its own, so its name would lie on others'.
  const isLabelled = name !== '' && (isPoint ? showLabel === true : showLabel !== false && hasRoom)
  const text = isPoint ? name : shorten(name, countLetters(width, fontSize))

  if (item.type === 'Zone' && style.centerOverlayHorizontally === false) {
    return {
      origin: { x: shape.boundary.l, y: shape.boundary.t },
      ...(hasMarker && { marker: { size, y: 0 } }),
      ...(isLabelled && { label: { text, y: 8, isInCorner: true } }),
    }
  }

  // In a place, marker, name and note share the height. Around a point there is room for all.
  const noteSize = fontSize * 0.85
  const hasRoomForNote = isLabelled && !isPoint && height >= size + lineHeight + noteSize * 1.4
  const notes = hasRoomForNote ? [item.note, item.shortNote] : []
  const note = notes.find((one) => one && one.length <= countLetters(width, noteSize))
  const markerY = (isLabelled && hasMarker && !isPoint ? -fontSize * 0.7 : 0) - (note ? noteSize * 0.6 : 0)
  const labelY = hasMarker ? markerY + size / 2 + fontSize * 0.8 : markerY
  return {
    origin: shape.center,
    ...(hasMarker && { marker: { size, y: markerY } }),
    ...(isLabelled && { label: { text, y: labelY } }),
    ...(note && { note: { text: note, y: labelY + fontSize * 1.2, fontSize: noteSize } }),
  }
}

/** In screen pixels, whether or not its place has room for it. */
export function markerSizeOf({ style, avatars }: FloorPlanItem, scale: number): number {
  const own = avatars?.length ? (style?.bubbleSize ?? style?.markerSize) : style?.markerSize
  const size = own ?? defaultMarkerSize
  return style?.autoResize === false ? size * scale : size
}

/** How many find room side by side. */
const countLetters = (width: number, fontSize: number) => (width - 8) / (fontSize * 0.56)

/** Desks are told apart by their numbers, so "Desk 2.14" becomes "2.14" where there is little room. */
function shorten(text: string, letters: number): string {
  if (text.length <= letters) return text
  const [, number] = /\s(\S*\d\S*)$/.exec(text) ?? []
  if (number && number.length <= letters + 1) return number
  return `${text.slice(0, Math.max(1, Math.floor(letters) - 1)).trimEnd()}…`
}
