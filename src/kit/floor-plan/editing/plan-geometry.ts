import type { PlanPoint, PlanShape } from '~/platform/plan-shape'
import { isInside, type Point } from '../geo-data-utils'
import { describeShape } from '../item-shape'

interface Placed {
  geoJSON?: PlanShape | null
}

/** Whether a zone's outline holds the middle of a place. */
export function isItemInside(zone: Placed, poi: Placed): boolean {
  const [area, place] = [describeShape(zone.geoJSON), describeShape(poi.geoJSON)]
  if (area?.kind !== 'area' || !place) return false
  const { x, y } = place.center
  const { l, t, r, b } = area.boundary
  return x >= l && x <= r && y >= t && y <= b && isInside(place.center, area.outline)
}

/** In the plan's square pixels. Points and lines have none. */
export function measureArea(geoJSON: PlanShape | null | undefined): number {
  const shape = describeShape(geoJSON)
  if (shape?.kind !== 'area') return 0
  const { outline } = shape
  const twice = outline.reduce((sum, { x, y }, index) => {
    const next = outline[(index + 1) % outline.length] ?? { x, y }
    return sum + x * next.y - next.x * y
  }, 0)
  return Math.abs(twice) / 2
}

/** The same shape with other points. A shape never changes in place, since what drawing needs of it is kept. */
export function mapPoints(shape: PlanShape, change: (point: PlanPoint) => PlanPoint): PlanShape {
  const { geometry } = shape
  if (geometry.type === 'Point') {
    return { ...shape, geometry: { ...geometry, coordinates: change(geometry.coordinates) } }
  }
  if (geometry.type === 'LineString') {
    return { ...shape, geometry: { ...geometry, coordinates: geometry.coordinates.map(change) } }
  }
  return { ...shape, geometry: { ...geometry, coordinates: geometry.coordinates.map((line) => line.map(change)) } }
}

export const moveShape = (shape: PlanShape, by: Point): PlanShape =>
  mapPoints(shape, ([x, y]) => toPlanPixels({ x: x + by.x, y: y + by.y }))

/** Hundredths are finer than anybody can see, and keep records short. */
export const toPlanPixels = ({ x, y }: Point): PlanPoint => [Math.round(x * 100) / 100, Math.round(y * 100) / 100]

/**
 * Puts moved shapes into the list in place of those that lay elsewhere. All share the middle line of the first, and
 * make room for each other along it, from the first outwards.
 */
export const alignShapesHorizontalGeoJson = (shapes: PlanShape[]): void => align(shapes, 'row')
export const alignShapesVerticalGeoJson = (shapes: PlanShape[]): void => align(shapes, 'column')

function align(shapes: PlanShape[], as: 'row' | 'column'): void {
  const spans = shapes.flatMap((shape, index) => {
    const { l, t, w, h } = describeShape(shape)?.boundary ?? {}
    if (l === undefined || t === undefined || w === undefined || h === undefined) return []
    const span = as === 'row' ? { start: l, length: w, middle: t + h / 2 } : { start: t, length: h, middle: l + w / 2 }
    return [{ ...span, shape, index }]
  })
  const [first] = spans
  if (!first) return
  const inOrder = spans.toSorted((a, b) => a.start + a.length / 2 - (b.start + b.length / 2))
  const starts = new Map([[first, first.start]])
  let end = first.start + first.length
  for (const span of inOrder.slice(inOrder.indexOf(first) + 1)) {
    const start = Math.max(span.start, end)
    starts.set(span, start)
    end = start + span.length
  }
  let start = first.start
  for (const span of inOrder.slice(0, inOrder.indexOf(first)).toReversed()) {
    start = Math.min(span.start, start - span.length)
    starts.set(span, start)
  }
  // Before the plan's edge nobody would find them.
  const back = Math.max(0, -start)
  for (const [span, place] of starts) {
    const [along, across] = [place + back - span.start, first.middle - span.middle]
    if (along === 0 && across === 0) continue
    shapes[span.index] = moveShape(span.shape, as === 'row' ? { x: along, y: across } : { x: across, y: along })
  }
}
