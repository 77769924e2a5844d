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
  const { fontSize = usualFontSize, centerOverlayHorizontally = true } = item.style ?? {}
  const room: Room = {
    width: shape.boundary.w * scale,
    height: shape.boundary.h * scale,
    isPoint: shape.kind === 'point',
  }
  const size = findMarkerSize(item, room, scale)
  const text = findLabel(item, room, size)
  if (item.type === 'Zone' && !centerOverlayHorizontally) {
    return {
      origin: { x: shape.boundary.l, y: shape.boundary.t },
      ...(size > 0 && { marker: { size, y: 0 } }),
      ...(text && { label: { text, y: 8, isInCorner: true } }),
    }
  }

  // In a place, marker, name and note share the height. Around a point there is room for all.
  const note = text && findNote(item, room, size)
  const noteSize = fontSize * noteShare
  const markerY = (text && size > 0 && !room.isPoint ? -fontSize * 0.7 : 0) - (note ? noteSize * 0.6 : 0)
  const labelY = size > 0 ? markerY + size / 2 + fontSize * 0.8 : markerY
  return {
    origin: shape.center,
    ...(size > 0 && { marker: { size, y: markerY } }),
    ...(text && { label: { text, y: labelY } }),
    ...(note && { note: { text: note, y: labelY + fontSize * 1.2, fontSize: noteSize } }),
  }
}

/** What a place measures on the screen. */
interface Room {
  width: number
  height: number
  isPoint: boolean
}

/** 0 without a marker. */
function findMarkerSize(item: FloorPlanItem, { width, height, isPoint }: Room, scale: number): number {
  const { avatars = [], style: { icon, showMarker } = {} } = item
  if (showMarker === false || (avatars.length === 0 && !icon)) return 0
  return Math.min(isPoint ? Infinity : Math.min(width, height) * 0.85, markerSizeOf(item, scale))
}

function findLabel({ name, style = {} }: FloorPlanItem, room: Room, markerSize: number): string | undefined {
  const { showLabel, fontSize = usualFontSize } = style
  // A point has no place of its own, so its name would lie on others'.
  if (room.isPoint) return showLabel === true ? name : undefined
  const isTooLow = markerSize > 0 && room.height < markerSize + fontSize * lineHeight
  if (!name || showLabel === false || room.width < widthForLabel || isTooLow) return undefined
  return shorten(name, countLetters(room.width, fontSize))
}

/** Only as a whole. */
function findNote({ note, shortNote, style }: FloorPlanItem, room: Room, markerSize: number): string | undefined {
  const { fontSize = usualFontSize } = style ?? {}
  const noteSize = fontSize * noteShare
  if (room.isPoint || room.height < markerSize + fontSize * lineHeight + noteSize * 1.4) return undefined
  return [note, shortNote].find((text) => text && lengthOf(text) <= countLetters(room.width, noteSize))
}

/** Marks that say in which direction people read take no room. */
const lengthOf = (text: string) => text.replaceAll(/\p{Cf}/gu, '').length

/** In sizes of the name's letters: its line, and the letters of the note. */
const [lineHeight, noteShare] = [1.5, 0.85]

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
