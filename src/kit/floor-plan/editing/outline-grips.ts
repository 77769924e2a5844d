/*
 * Finds what a pointer takes hold of on a place and computes the shape that results from pulling
 * it. findGrip turns a point into a grip, and pullGrip applies a shift to that grip; removeCorner
 * takes a corner away. Nothing is changed in place: edits go through withCorners or moveShape and
 * return a shape, so a caller can pull from the same starting shape again and again.
 */
import type { PlanShape } from '~/platform/plan-shape'
import { FpeGeoDataUtils, FpePoiLayerUtil, isInside, type Point } from '../geo-data-utils'
import { describeShape } from '../item-shape'
import { moveShape, toPlanPixels } from './plan-geometry'

/** What people take hold of: the shape itself, one of its corners, or the middle of a side, where a corner is added. */
export type Grip = 'all' | { corner: number } | { side: number }

/**
 * Only the outer ring counts; holes are left out, and shapes other than polygons have no corners.
 */
export const cornersOf = ({ geometry, ...shape }: PlanShape): Point[] =>
  geometry.type === 'Polygon'
    ? FpePoiLayerUtil.convertGeoJsonToPoints({
        ...shape,
        geometry: { ...geometry, coordinates: geometry.coordinates.slice(0, 1) },
      })
    : []

/**
 * The last side runs back to the first corner, hence the remainder. With four corners, side 3
 * joins corners 3 and 0.
 */
export function middleOfSide(corners: readonly Point[], side: number): Point {
  const [from, to] = [corners[side], corners[(side + 1) % corners.length]]
  return from && to ? { x: (from.x + to.x) / 2, y: (from.y + to.y) / 2 } : { x: 0, y: 0 }
}

/** Within a small place the corners leave room for the place itself, or nobody could move it. */
export function findGrip(shape: PlanShape, point: Point, reach: number): Grip | undefined {
  const described = describeShape(shape)
  if (!described || described.kind === 'line') return undefined
  const { kind, outline, boundary, center } = described
  if (kind === 'point') return FpeGeoDataUtils.distanceBetweenPoints(center, point) <= reach ? 'all' : undefined
  const isWithin = isInside(point, outline)
  // A desk of 100 by 60 leaves each grip at most 15 pixels on its inside, a quarter of 60. From
  // outside the full reach holds, as there is nothing else to take there.
  const near = isWithin ? Math.min(reach, Math.min(boundary.w, boundary.h) / 4) : reach
  const corners = cornersOf(shape)
  const grips = corners.flatMap((corner, index): { grip: Grip; at: Point }[] => [
    { grip: { corner: index }, at: corner },
    { grip: { side: index }, at: middleOfSide(corners, index) },
  ])
  let [found, shortest]: [Grip | undefined, number] = [undefined, near]
  for (const { grip, at } of grips) {
    const distance = FpeGeoDataUtils.distanceBetweenPoints(at, point)
    if (distance <= shortest) [found, shortest] = [grip, distance]
  }
  return found ?? (isWithin ? 'all' : undefined)
}

export function pullGrip(shape: PlanShape, grip: Grip, by: Point): PlanShape {
  if (grip === 'all') return moveShape(shape, by)
  const corners = cornersOf(shape)
  const move = ({ x, y }: Point) => ({ x: x + by.x, y: y + by.y })
  if ('corner' in grip) {
    return withCorners(
      shape,
      corners.map((corner, index) => (index === grip.corner ? move(corner) : corner)),
    )
  }
  // The new corner goes right after the one its side starts from: pulling side 1 puts it at index
  // 2, before the old corner 2.
  return withCorners(shape, corners.toSpliced(grip.side + 1, 0, move(middleOfSide(corners, grip.side))))
}

/** An outline has three corners at least. */
export function removeCorner(shape: PlanShape, corner: number): PlanShape {
  const corners = cornersOf(shape)
  return corners.length > 3 ? withCorners(shape, corners.toSpliced(corner, 1)) : shape
}

function withCorners(shape: PlanShape, corners: readonly Point[]): PlanShape {
  const { geometry } = shape
  if (geometry.type !== 'Polygon') return shape
  // Closes the ring again, which cornersOf's callers need not think of. Holes are carried over as
  // they are.
  const ring = [...corners, ...corners.slice(0, 1)].map(toPlanPixels)
  return { ...shape, geometry: { ...geometry, coordinates: [ring, ...geometry.coordinates.slice(1)] } }
}
