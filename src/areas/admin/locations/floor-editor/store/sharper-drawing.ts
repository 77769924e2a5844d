import { contentHelper } from '~/data/library/content-helper'
import type { MapMetadata } from '~/data/maps/map-item'
import { mapPoints, toPlanPixels } from '~/kit/floor-plan/editing/plan-geometry'
import { MapEnums } from '~/platform/enums/map-enums'
import type { PlanShape } from '~/platform/plan-shape'
import type { EditedPlan } from './edited-floor'
import { withMetadata } from './edited-plan'

export interface PictureChange {
  plan: EditedPlan
  /** Everything lies on the drawing's pixels. Missing when the new picture shows another part of the world. */
  convert?: (shape: PlanShape) => PlanShape
}

const { FloorPlanHeight, FloorPlanWidth, ScalePixels } = MapEnums.FloorMetadata

/** Puts another picture in place of a plan's. `earlier` may still know the size of one that was taken away before. */
export async function changePicture(plan: EditedPlan, earlier: EditedPlan, url: string): Promise<PictureChange> {
  const [{ width, height }, before] = await Promise.all([
    contentHelper.getImageSize(url),
    readSize(plan.metadata) ?? readSize(earlier.metadata) ?? measure(plan.floorPlanUrl),
  ])
  const factor = before ? width / before.width : undefined
  const isAlike = before && factor && Math.abs(height / before.height / factor - 1) < 0.01
  const scale = Number(plan.metadata[ScalePixels])
  const metadata = withMetadata(plan.metadata, {
    [FloorPlanWidth]: width,
    [FloorPlanHeight]: height,
    // How long one pixel is.
    ...(isAlike && scale > 0 && { [ScalePixels]: String(Number((scale / factor).toPrecision(6))) }),
  })
  return {
    plan: { ...plan, metadata, floorPlanContentId: null, floorPlanUrl: url },
    convert: isAlike
      ? (shape) => (factor === 1 ? shape : mapPoints(shape, ([x, y]) => toPlanPixels({ x: x * factor, y: y * factor })))
      : undefined,
  }
}

function readSize(metadata: MapMetadata) {
  const [width, height] = [Number(metadata[FloorPlanWidth]), Number(metadata[FloorPlanHeight])]
  return width > 0 && height > 0 ? { width, height } : undefined
}

const measure = async (url: string | null | undefined) =>
  url ? contentHelper.getImageSize(url).catch(() => undefined) : undefined
