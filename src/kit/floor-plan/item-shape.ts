import type { PlanShape } from '~/platform/plan-shape'
import { FpeGeoDataUtils, FpePoiLayerUtil, linesOf, type Boundary, type Point } from './geo-data-utils'

export interface ItemShape {
  kind: 'area' | 'point' | 'line'
  outline: Point[]
  boundary: Boundary
  center: Point
  /** For an SVG path. */
  path: string
}

/** What drawing needs of a shape, worked out once for each. */
export function describeShape(geoJSON: PlanShape | null | undefined): ItemShape | undefined {
  if (!geoJSON) return undefined
  const known = shapes.get(geoJSON)
  if (known) return known
  const outline = FpePoiLayerUtil.convertGeoJsonToPoints(geoJSON)
  if (outline.length === 0) return undefined
  const kind = kinds[geoJSON.geometry.type]
  const shape: ItemShape = {
    kind,
    outline,
    boundary: FpeGeoDataUtils.getBoundaryFromPoints(outline),
    center: FpePoiLayerUtil.centerOfMass(outline),
    path: kind === 'area' ? drawArea(outline) : linesOf(geoJSON).map(drawLine).join(''),
  }
  shapes.set(geoJSON, shape)
  return shape
}

const shapes = new WeakMap<PlanShape, ItemShape>()

const kinds = { Point: 'point', LineString: 'line', MultiLineString: 'line', Polygon: 'area' } as const

const drawLine = (points: readonly [number, number][]) =>
  points.length === 1 ? `M${points.join()}h0` : `M${points.map((point) => point.join()).join('L')}`

/** With soft corners, as furniture and rooms are drawn: what is larger has a little more of them, but not in proportion. */
function drawArea(outline: readonly Point[]): string {
  const corners = outline.map((corner, index) => {
    const before = outline.at(index - 1) ?? corner
    const after = outline[(index + 1) % outline.length] ?? corner
    const [sideBefore, sideAfter] = [before, after].map((end) => FpeGeoDataUtils.distanceBetweenPoints(corner, end))
    const side = Math.min(sideBefore ?? 0, sideAfter ?? 0)
    const softness = Math.min(side / 6, 1.5 * Math.sqrt(side))
    return `${print(towards(corner, before, softness))}Q${print(corner)} ${print(towards(corner, after, softness))}`
  })
  return `M${corners.join('L')}Z`
}

function towards(from: Point, to: Point, distance: number): Point {
  const share = distance / (FpeGeoDataUtils.distanceBetweenPoints(from, to) || 1)
  return { x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share }
}

const print = ({ x, y }: Point) => `${Math.round(x * 100) / 100},${Math.round(y * 100) / 100}`
