import type { MapMetadata } from '~/data/maps/map-item'
import type { FloorPlanOptions } from '~/kit/floor-plan/floor-plan-item'
import { DEFAULT_ZOOM, type PlanView } from '~/kit/floor-plan/plan-view'
import { mediaQueries } from '~/kit/styles/tokens'
import { MapEnums } from '~/platform/enums/map-enums'
import { isInMobileContainer, isMobileDevice } from '~/platform/session/surroundings'
import { readMetresPerPixel } from './items/floorplan-helper'

const keys = MapEnums.FloorMetadata
const { Web, Mobile } = MapEnums.MapEditorViewMode

export type ViewMode = typeof Web | typeof Mobile

/** Phones have a view of their own. */
export const viewKeys = {
  [Web]: { x: keys.FloorPlanDefaultPositionX, y: keys.FloorPlanDefaultPositionY, zoom: keys.FloorPlanDefaultZoom },
  [Mobile]: {
    x: keys.FloorPlanDefaultPositionXMobile,
    y: keys.FloorPlanDefaultPositionYMobile,
    zoom: keys.FloorPlanDefaultZoomMobile,
  },
} as const

/** Where people look first, on the device that they have. */
export function readDefaultView(metadata: MapMetadata | undefined): PlanView {
  const isNarrow = !window.matchMedia(mediaQueries.tabletPortrait).matches
  return readViewFor(isNarrow || isMobileDevice() || isInMobileContainer() ? Mobile : Web, metadata)
}

/** The whole plan, in the middle, unless somebody has chosen another view. A place counts only with both its numbers. */
export function readViewFor(mode: ViewMode, metadata: MapMetadata | undefined): PlanView {
  const { x, y, zoom } = viewKeys[mode]
  const hasPlace = isGiven(metadata?.[x]) && isGiven(metadata?.[y])
  const place = hasPlace ? { x: Number(metadata?.[x]) || 0, y: Number(metadata?.[y]) || 0 } : { x: 0, y: 0 }
  return { ...place, zoom: Number(metadata?.[zoom]) || DEFAULT_ZOOM }
}

export const isGiven = (value: MapMetadata[string] | undefined): boolean =>
  value !== undefined && value !== null && value !== ''

/** The plan's size, and how large markers are on it that have no size of their own. */
export function readPlanOptions(metadata: MapMetadata | undefined): FloorPlanOptions {
  const [floorplanWidth, floorplanHeight] = [keys.FloorPlanWidth, keys.FloorPlanHeight].map(
    (key) => Number(metadata?.[key]) || undefined,
  )
  const metresPerPixel = readMetresPerPixel({ metadata })
  const size = metresPerPixel && 2 / metresPerPixel
  return {
    styles: {
      floorplanWidth,
      floorplanHeight,
      defaultPoi: size ? { markerSize: size, bubbleSize: size, autoResize: false } : undefined,
    },
  }
}
