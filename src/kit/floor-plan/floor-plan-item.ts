import type { IconShape } from '~/kit/icons/icon'
import type { PlanShape } from '~/platform/plan-shape'

/** Something on a floor's plan. Callers add fields of their own, and get the same record back when it is picked. */
export interface FloorPlanItem {
  id: string
  /** "Room", "Space", "POI", "Image", "Zone", or any name for a line. */
  type: string
  name?: string
  /** How it stands, such as "free": read out after the name. */
  status?: string
  /** A second line in small letters, where there is room for all of it. */
  note?: string
  /** Takes the note's place where that has no room. */
  shortNote?: string
  /** In the plan's pixels. A line is drawn above everything else, as a way to walk. */
  geoJSON?: PlanShape | null
  /** Only then do taps and the keyboard reach it. */
  clickable?: boolean
  /** Whatever lies under it gets neither marker nor label. */
  blockOverlayRendering?: boolean
  /** Only in an editor: shows where people leave the way for it. */
  showResourceEntryMarker?: boolean
  avatars?: { name: string; photo?: string | null }[]
  /** How many faces find room; 1 unless given. */
  attendeesToDisplay?: number
  style?: FloorPlanItemStyle
}

export interface FloorPlanItemStyle extends MarkerSize {
  fill?: string | null
  stroke?: string | null
  /** In screen pixels, whatever the zoom. */
  strokeWidth?: number
  dash?: number[] | null
  /** Of label and icon. */
  color?: string | null
  icon?: IconShape | null
  /** Around the label and behind the icon, so that both can be read on the plan's picture. The width is in screen pixels. */
  halo?: { color: string; width: number } | null
  /** "auto" is the same as true: when there is room. */
  showLabel?: boolean | string | null
  showMarker?: boolean | string | null
  fontSize?: number
  iconSize?: number
  /** A zone's label stands at its upper left corner otherwise. */
  centerOverlayHorizontally?: boolean
}

interface MarkerSize {
  /** A marker's whole width, though never more than its place has. */
  markerSize?: number
  /** The same for faces. */
  bubbleSize?: number
  /** False: the sizes are the plan's pixels, and grow with it. Otherwise they are the screen's. */
  autoResize?: boolean
}

export interface FloorPlanOptions {
  styles?: {
    /** The plan's size. Unless given, the picture is measured. */
    floorplanWidth?: number
    floorplanHeight?: number
    defaultPoi?: MarkerSize & { fill?: string }
    zoom?: { doubleTapZoomScale?: number; max?: number }
  }
  /** For drawers, which scroll under the finger: the plan stays as it is framed. */
  isStill?: boolean
}
