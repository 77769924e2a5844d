import type { MapMetadata } from '~/data/maps/map-item'
import type { FloorPlanOptions } from '~/kit/floor-plan/floor-plan-item'
import { DEFAULT_ZOOM, type PlanView } from '~/kit/floor-plan/plan-view'
import { mediaQueries } from '~/kit/styles/tokens'
import { MapEnums } from '~/platform/enums/map-enums'
import { isInMobileContainer, isMobileDevice } from '~/platform/session/surroundings'
import { readMetresPerPixel } from './items/floorplan-helper'

const keys = MapEnums.FloorMetadata

/** Where people look first. Phones have a view of their own, and see the whole plan without one. */
export function readDefaultView(metadata: MapMetadata | undefined): PlanView {
  const isNarrow = !window.matchMedia(mediaQueries.tabletPortrait).matches
  const isPhone = isNarrow || isMobileDevice() || isInMobileContainer()
  const [x, y, zoom] = (
    isPhone
      ? [keys.FloorPlanDefaultPositionXMobile, keys.FloorPlanDefaultPositionYMobile, keys.FloorPlanDefaultZoomMobile]
      : [keys.FloorPlanDefaultPositionX, keys.FloorPlanDefaultPositionY, keys.FloorPlanDefaultZoom]
  ).map((key) => Number(metadata?.[key]) || 0)
  // A floor on which nobody has chosen a place has 0 for it.
  const place = x && y ? { x, y } : { x: 0, y: 0 }
  return { ...place, zoom: zoom || DEFAULT_ZOOM }
}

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
