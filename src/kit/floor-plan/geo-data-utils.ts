import type { PlanPoint, PlanShape } from '~/platform/plan-shape'

export interface Point {
  x: number
  y: number
}

/** A box by its edges, with its width and height. */
export interface Boundary {
  l: number
  t: number
  r: number
  b: number
  w: number
  h: number
}

export const FpeGeoDataUtils = {
  /** `Math.hypot` takes several times as long, which wayfinding would feel. */
  distanceBetweenPoints(a: Point, b: Point): number {
    const [x, y] = [a.x - b.x, a.y - b.y]
    return Math.sqrt(x * x + y * y)
  },

  /** Without points the box is empty and lies at 0, 0. */
  getBoundaryFromPoints(points: readonly Point[]): Boundary {
    if (points.length === 0) return toBoundary(0, 0, 0, 0)
    let [l, t, r, b] = [Infinity, Infinity, -Infinity, -Infinity]
    for (const { x, y } of points) {
      l = Math.min(l, x)
      t = Math.min(t, y)
      r = Math.max(r, x)
      b = Math.max(b, y)
    }
    return toBoundary(l, t, r, b)
  },

  /** Moves the second box out of the first by the shortest way. Boxes that only touch stay. */
  enforceBoundarySpacing(a: Boundary, b: Boundary, margin?: Partial<Point> | null): Boundary {
    const overlap = a.l < b.r && b.l < a.r && a.t < b.b && b.t < a.b
    if (!overlap) return b
    const { x = 0, y = 0 } = margin ?? {}
    const up = b.b - a.t + y
    const down = a.b - b.t + y
    const left = b.r - a.l + x
    const right = a.r - b.l + x
    const shortest = Math.min(up, down, left, right)
    if (shortest === up) return moveBoundary(b, 0, -up)
    if (shortest === down) return moveBoundary(b, 0, down)
    return shortest === left ? moveBoundary(b, -left, 0) : moveBoundary(b, right, 0)
  },
}

export const FpePoiLayerUtil = {
  /** All points of a shape. The outline of an area ends where it began, and names that point once. */
  convertGeoJsonToPoints(geoJSON: PlanShape | null | undefined): Point[] {
    const lines = linesOf(geoJSON)
    const isArea = geoJSON?.geometry?.type === 'Polygon'
    return lines.flatMap((line) => {
      const [first, last] = [line[0], line.at(-1)]
      const isClosed = isArea && line.length > 1 && first?.[0] === last?.[0] && first?.[1] === last?.[1]
      return (isClosed ? line.slice(0, -1) : line).map(([x, y]) => ({ x, y }))
    })
  },

  /** Where an area would balance. Points without an area between them have their average. */
  centerOfMass(points: readonly Point[]): Point {
    const [origin] = points
    if (!origin) return { x: 0, y: 0 }
    let [area, x, y] = [0, 0, 0]
    points.forEach((point, index) => {
      const next = points[(index + 1) % points.length] ?? origin
      const [px, py, nx, ny] = [point.x - origin.x, point.y - origin.y, next.x - origin.x, next.y - origin.y]
      const part = px * ny - nx * py
      area += part
      x += (px + nx) * part
      y += (py + ny) * part
    })
    if (Math.abs(area) > 1e-6) return { x: origin.x + x / (3 * area), y: origin.y + y / (3 * area) }
    const sum = points.reduce((total, point) => ({ x: total.x + point.x, y: total.y + point.y }), { x: 0, y: 0 })
    return { x: sum.x / points.length, y: sum.y / points.length }
  },

  convertCoordsToGeoJson: (coordinates: PlanPoint): PlanShape => ({
    type: 'Feature',
    geometry: { type: 'Point', coordinates },
    properties: {},
  }),
}

/** The lines that a shape is drawn with; a point is a line of one. Kinds that plans don't know have none. */
export function linesOf(geoJSON: PlanShape | null | undefined): PlanPoint[][] {
  const geometry = geoJSON?.geometry
  if (!geometry?.coordinates) return []
  if (geometry.type === 'Point') return [[geometry.coordinates]]
  if (geometry.type === 'LineString') return [geometry.coordinates]
  return geometry.type === 'Polygon' || geometry.type === 'MultiLineString' ? geometry.coordinates : []
}

/** The point of a line that is nearest to another point, and how far along the line it lies, from 0 to 1. */
export function nearestOnLine(point: Point, from: Point, to: Point): Point & { share: number } {
  const [dx, dy] = [to.x - from.x, to.y - from.y]
  const length = dx * dx + dy * dy
  const along = length === 0 ? 0 : ((point.x - from.x) * dx + (point.y - from.y) * dy) / length
  const share = Math.min(1, Math.max(0, along))
  if (share === 1) return { x: to.x, y: to.y, share }
  return { x: from.x + dx * share, y: from.y + dy * share, share }
}

/** Whether a point lies within an outline. */
export function isInside({ x, y }: Point, outline: readonly Point[]): boolean {
  let inside = false
  let before = outline.at(-1)
  for (const corner of outline) {
    if (before && corner.y > y !== before.y > y) {
      const crossing = ((before.x - corner.x) * (y - corner.y)) / (before.y - corner.y) + corner.x
      if (x < crossing) inside = !inside
    }
    before = corner
  }
  return inside
}

const toBoundary = (l: number, t: number, r: number, b: number): Boundary => ({ l, t, r, b, w: r - l, h: b - t })

const moveBoundary = ({ l, t, r, b }: Boundary, x: number, y: number) => toBoundary(l + x, t + y, r + x, b + y)
