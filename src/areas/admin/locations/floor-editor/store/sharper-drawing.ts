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
  convert?: Convert
}

export type Convert = (shape: PlanShape) => PlanShape

interface Size {
  width: number
  height: number
}

const { FloorPlanHeight, FloorPlanWidth, ScalePixels } = MapEnums.FloorMetadata

/** Puts another picture in place of a plan's. `earlier` may still know the size of one that was taken away before. */
export async function changePicture(plan: EditedPlan, earlier: EditedPlan, url: string): Promise<PictureChange> {
  const [size, before] = await Promise.all([
    contentHelper.getImageSize(url),
    readSize(plan.metadata) ?? readSize(earlier.metadata) ?? measure(plan.floorPlanUrl),
  ])
  const factor = before && findFactor(before, size)
  const scale = Number(plan.metadata[ScalePixels])
  const metadata = withMetadata(plan.metadata, {
    [FloorPlanWidth]: size.width,
    [FloorPlanHeight]: size.height,
    // How long one pixel is.
    ...(factor && scale > 0 && { [ScalePixels]: String(Number((scale / factor).toPrecision(6))) }),
  })
  return {
    plan: { ...plan, metadata, floorPlanContentId: null, floorPlanUrl: url },
    convert: factor ? enlarge(factor) : undefined,
  }
}

/**
 * How shapes on one drawing lie on another that has taken its place: "same" where they needn't move, and "elsewhere" where
 * nobody can tell, since the new one shows another part of the world.
 */
export async function compareDrawings(before: EditedPlan, after: EditedPlan): Promise<Convert | 'same' | 'elsewhere'> {
  if (before.floorPlanContentId === after.floorPlanContentId) return 'same'
  const [was, is] = await Promise.all(
    [before, after].map(({ metadata, floorPlanUrl }) => readSize(metadata) ?? measure(floorPlanUrl)),
  )
  // There was none, or there is none left.
  if (!was || !is) return 'same'
  const factor = findFactor(was, is)
  if (factor === 1) return 'same'
  return factor ? enlarge(factor) : 'elsewhere'
}

/** How much larger a picture is than one of the same proportions. */
function findFactor(before: Size, after: Size): number | undefined {
  const factor = after.width / before.width
  return Math.abs(after.height / before.height / factor - 1) < 0.01 ? factor : undefined
}

const enlarge =
  (factor: number): Convert =>
  (shape) =>
    factor === 1 ? shape : mapPoints(shape, ([x, y]) => toPlanPixels({ x: x * factor, y: y * factor }))

function readSize(metadata: MapMetadata): Size | undefined {
  const [width, height] = [Number(metadata[FloorPlanWidth]), Number(metadata[FloorPlanHeight])]
  return width > 0 && height > 0 ? { width, height } : undefined
}

const measure = async (url: string | null | undefined) =>
  url ? contentHelper.getImageSize(url).catch(() => undefined) : undefined
