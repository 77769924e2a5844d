import type { PlanPoint, PlanShape } from '~/platform/plan-shape'
import { FpeGeoDataUtils, linesOf, nearestOnLine, type Point } from '../geo-data-utils'
import { collectNodes, joinDistance, type PathNode } from '../path-network'
import { toPlanPixels } from './plan-geometry'

/** A piece of a way between two of its points. */
export interface PathLine {
  from: PathNode
  to: PathNode
}

/** What people can pick of a way. These records stay the same until the way changes. */
export interface PathParts {
  nodes: readonly PathNode[]
  lines: readonly PathLine[]
  /** For each line as it was drawn, the nodes that its points are. */
  tracks: readonly (readonly PathNode[])[]
}

/** Points that lie so close together that walks go from one to the other are one node. */
export function describePath(geoJSON: PlanShape): PathParts {
  const known = described.get(geoJSON)
  if (known) return known
  const { nodes, nodeAt } = collectNodes()
  const tracks = linesOf(geoJSON).map((line) => line.map(([x, y]) => nodeAt({ x, y })))
  const lines = new Map<string, PathLine>()
  for (const track of tracks) {
    track.slice(1).forEach((to, index) => {
      const from = track[index]
      if (!from || from === to) return
      const key = [from.index, to.index].toSorted((a, b) => a - b).join('_')
      if (!lines.has(key)) lines.set(key, { from, to })
    })
  }
  const parts = { nodes: [...nodes.values()], lines: [...lines.values()], tracks }
  described.set(geoJSON, parts)
  return parts
}

const described = new WeakMap<PlanShape, PathParts>()

export const joinWays = (shapes: readonly (PlanShape | null | undefined)[], line: PlanPoint[] = []): PlanShape =>
  toPath([...shapes.flatMap(linesOf), ...(line.length > 0 ? [line] : [])])

/** A line ends where a piece of it is taken out. Where a point goes, its neighbours are joined. */
export function removePathParts(
  geoJSON: PlanShape,
  lines: readonly PathLine[],
  removedNodes: readonly PathNode[],
): PlanShape {
  const { tracks } = describePath(geoJSON)
  const isRemoved = (a: PathNode | undefined, b: PathNode | undefined) =>
    lines.some(({ from, to }) => (from === a && to === b) || (from === b && to === a))
  const left = linesOf(geoJSON).flatMap((line, index) => {
    const track = tracks[index] ?? []
    const pieces: PlanPoint[][] = [[]]
    line.forEach((point, place) => {
      const node = track[place]
      if (node && !removedNodes.includes(node)) pieces.at(-1)?.push(point)
      if (isRemoved(node, track[place + 1])) pieces.push([])
    })
    return pieces.filter((piece) => piece.length > 1)
  })
  return toPath(left, geoJSON)
}

/** Lines that no moved point belongs to stay the same records. */
export function moveNodes(geoJSON: PlanShape, nodes: readonly PathNode[], by: Point): PlanShape {
  const parts = describePath(geoJSON)
  const shifts = new Map([...nodes.map((node) => [node, by] as const), ...findFollowers(parts, nodes, by)])
  const moved = linesOf(geoJSON).map((line, index) => {
    const track = parts.tracks[index] ?? []
    if (!track.some((node) => shifts.has(node))) return line
    return line.map((point, place): PlanPoint => {
      const node = track[place]
      const shift = node && shifts.get(node)
      return shift ? toPlanPixels({ x: node.x + shift.x, y: node.y + shift.y }) : point
    })
  })
  return toPath(moved, geoJSON)
}

/** Ways that begin somewhere on a line go along with it, or nobody could walk there any more. */
function findFollowers({ nodes, lines }: PathParts, moved: readonly PathNode[], by: Point) {
  const pulled = lines.filter(({ from, to }) => moved.includes(from) || moved.includes(to))
  return nodes.flatMap((node): [PathNode, Point][] => {
    if (moved.includes(node)) return []
    for (const { from, to } of pulled) {
      const place = nearestOnLine(node, from, to)
      if (from === node || to === node || FpeGeoDataUtils.distanceBetweenPoints(node, place) > joinDistance) continue
      const share = (moved.includes(from) ? 1 - place.share : 0) + (moved.includes(to) ? place.share : 0)
      return [[node, { x: by.x * share, y: by.y * share }]]
    }
    return []
  })
}

/** What a finger means: rather a point than the lines that meet there. */
export function findPathPart(point: Point, { nodes, lines }: PathParts, reach: number) {
  const node = findNearest(nodes, (end) => FpeGeoDataUtils.distanceBetweenPoints(point, end), reach)
  const line = findNearest(
    lines,
    ({ from, to }) => FpeGeoDataUtils.distanceBetweenPoints(point, nearestOnLine(point, from, to)),
    reach,
  )
  return node ? { node } : { line }
}

/** Brings a point onto a way that it was set beside, so that people can walk from one to the other. */
export function snapToPath(point: Point, parts: PathParts, reach: number): Point {
  const { node, line } = findPathPart(point, parts, reach)
  if (node) return { x: node.x, y: node.y }
  if (!line) return point
  const { x, y } = nearestOnLine(point, line.from, line.to)
  return { x, y }
}

function findNearest<Part>(parts: readonly Part[], distanceTo: (part: Part) => number, reach: number) {
  let [found, shortest]: [Part | undefined, number] = [undefined, reach]
  for (const part of parts) {
    const distance = distanceTo(part)
    if (distance <= shortest) [found, shortest] = [part, distance]
  }
  return found
}

const toPath = (coordinates: PlanPoint[][], before?: PlanShape): PlanShape => ({
  type: 'Feature',
  properties: {},
  ...before,
  geometry: { type: 'MultiLineString', coordinates },
})
