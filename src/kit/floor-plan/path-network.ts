import type { PlanPoint, PlanShape } from '~/platform/plan-shape'
import { FpeGeoDataUtils, isInside, linesOf, nearestOnLine, type Point } from './geo-data-utils'
import { findShortestPath, type Entrance } from './shortest-path'

/** "x_y", in the plan's pixels. */
export type NodeKey = string

export interface PathNode extends Point {
  key: NodeKey
  /** Its place in the network's list. */
  index: number
  neighbours: { node: PathNode; distance: number }[]
}

export interface PathNetwork {
  nodes: ReadonlyMap<NodeKey, PathNode>
  stretches: readonly Stretch[]
}

/** A piece of path without a junction between its ends. */
type Stretch = readonly [from: PathNode, to: PathNode]

/** How far from a place its path may begin. */
export interface PathReach {
  /** The place's outline. Without one, the distance counts from the point itself. */
  outline?: readonly Point[]
  /** In the plan's pixels. */
  distance: number
}

/**
 * The walking paths of a floor: a feature with many lines, which people drew by hand. Lines join where they cross or
 * touch, and ends that lie this close together are one point.
 */
export const joinDistance = 2

/**
 *     const paths = FpePathFeatureUtils.buildPathDictionary(geoJSON)
 *     const start = FpePathFeatureUtils.getNearestPointFromDictionary(desk, paths)
 *     const graph = FpePathFeatureUtils.buildNetworkGraphFromGeoJSON(geoJSON)
 *     const route = FpePathFeatureUtils.getShortestPath(graph, createNodeKey([start.x, start.y]), …)
 */
export const FpePathFeatureUtils = {
  createNodeKey: ([x, y]: PlanPoint): NodeKey => `${x}_${y}`,

  readNodeKey(key: NodeKey): PlanPoint {
    const [x, y] = key.split('_').map(Number)
    return [x ?? NaN, y ?? NaN]
  },

  buildPathDictionary: (geoJSON: PlanShape | null | undefined): readonly Stretch[] => buildNetwork(geoJSON).stretches,

  /** The nearest point of any line, which needn't be a corner. Nothing when no path comes within reach. */
  getNearestPointFromDictionary(point: Point, dictionary: readonly Stretch[], reach?: PathReach): Point | undefined {
    let nearest: Point | undefined
    let shortest = Infinity
    for (const [from, to] of dictionary) {
      const { x, y } = nearestOnLine(point, from, to)
      const distance = Math.hypot(point.x - x, point.y - y)
      if (distance >= shortest || (reach && distanceToPlace({ x, y }, point, reach.outline) > reach.distance)) continue
      shortest = distance
      nearest = { x, y }
    }
    return nearest
  },

  buildNetworkGraphFromGeoJSON: (geoJSON: PlanShape | null | undefined): PathNetwork => buildNetwork(geoJSON),

  /** Both ends may lie anywhere on a line. Nothing when no path joins them. */
  getShortestPath(graph: PathNetwork, start: NodeKey, end: NodeKey): NodeKey[] | undefined {
    const [from, to] = [findEntrances(graph, start), findEntrances(graph, end)]
    if (!from || !to) return undefined
    if (start === end) return [start]
    const route = findShortestPath(graph.nodes.size, from.entrances, to.entrances)
    // On one stretch, people needn't walk to a junction and back.
    const isDirect = from.stretch !== undefined && from.stretch === to.stretch
    const direct = isDirect ? FpeGeoDataUtils.distanceBetweenPoints(from.point, to.point) : Infinity
    if (direct <= (route?.distance ?? Infinity)) return isDirect ? [start, end] : undefined
    const between = route?.nodes.map(({ key }) => key).filter((key) => key !== start && key !== end) ?? []
    return [start, ...between, end]
  },

  /** How far people walk, in the plan's pixels. */
  getPathLength(route: readonly NodeKey[]): number {
    const points = route.map(FpePathFeatureUtils.readNodeKey)
    return points.slice(1).reduce((length, [x, y], index) => {
      const [beforeX, beforeY] = points[index] ?? [x, y]
      return length + Math.hypot(x - beforeX, y - beforeY)
    }, 0)
  },
}

function distanceToPlace(point: Point, center: Point, outline: readonly Point[] = []): number {
  if (outline.length < 2) return FpeGeoDataUtils.distanceBetweenPoints(point, center)
  if (isInside(point, outline)) return 0
  return Math.min(
    ...outline.map((corner, index) => {
      const nearest = nearestOnLine(point, corner, outline[(index + 1) % outline.length] ?? corner)
      return FpeGeoDataUtils.distanceBetweenPoints(point, nearest)
    }),
  )
}

/** The nodes that a point of the network leads to first. */
function findEntrances({ nodes, stretches }: PathNetwork, key: NodeKey) {
  const node = nodes.get(key)
  if (node) return { point: node, stretch: undefined, entrances: [{ node, distance: 0 }] }
  const [x, y] = FpePathFeatureUtils.readNodeKey(key)
  const point = { x, y }
  let stretch: Stretch | undefined
  let shortest = joinDistance
  for (const candidate of stretches) {
    if (!isNear(point, candidate)) continue
    const distance = FpeGeoDataUtils.distanceBetweenPoints(point, nearestOnLine(point, ...candidate))
    if (distance >= shortest) continue
    shortest = distance
    stretch = candidate
  }
  if (!stretch) return undefined
  const entrances = stretch.map((end): Entrance => ({
    node: end,
    distance: FpeGeoDataUtils.distanceBetweenPoints(point, end),
  }))
  return { point, stretch, entrances }
}

/** Spares most stretches of a large floor a closer look. */
const isNear = ({ x, y }: Point, [from, to]: Stretch) =>
  x >= Math.min(from.x, to.x) - joinDistance &&
  x <= Math.max(from.x, to.x) + joinDistance &&
  y >= Math.min(from.y, to.y) - joinDistance &&
  y <= Math.max(from.y, to.y) + joinDistance

function buildNetwork(geoJSON: PlanShape | null | undefined): PathNetwork {
  const { nodes, nodeAt } = collectNodes()
  const drawn: DrawnLine[] = []
  for (const line of linesOf(geoJSON)) {
    const corners = line.map(([x, y]) => nodeAt({ x, y }))
    corners.slice(1).forEach((to, index) => {
      const from = corners[index]
      if (from && from !== to) drawn.push({ from, to, junctions: new Set([from, to]) })
    })
  }
  joinLines(drawn, nodeAt)
  const stretches = drawn.flatMap(splitAtJunctions).filter(([from, to]) => connect(from, to))
  return { nodes, stretches }
}

interface DrawnLine {
  from: PathNode
  to: PathNode
  junctions: Set<PathNode>
}

/** Finds the node at a point, or makes one. Squares as wide as the join distance keep the search short. */
export function collectNodes() {
  const nodes = new Map<NodeKey, PathNode>()
  const squares = new Map<string, PathNode[]>()
  const around = [-1, 0, 1]

  function nodeAt(point: Point): PathNode {
    const [column, row] = [Math.floor(point.x / joinDistance), Math.floor(point.y / joinDistance)]
    let known: PathNode | undefined
    let shortest = joinDistance
    for (const x of around) {
      for (const y of around) {
        for (const node of squares.get(`${column + x}_${row + y}`) ?? []) {
          const distance = FpeGeoDataUtils.distanceBetweenPoints(node, point)
          if (distance > shortest) continue
          shortest = distance
          known = node
        }
      }
    }
    if (known) return known
    const key = FpePathFeatureUtils.createNodeKey([point.x, point.y])
    const node: PathNode = { ...point, key, index: nodes.size, neighbours: [] }
    nodes.set(key, node)
    const square = `${column}_${row}`
    squares.set(square, [...(squares.get(square) ?? []), node])
    return node
  }
  return { nodes, nodeAt }
}

/** Compares only lines that lie side by side, from left to right. */
function joinLines(lines: readonly DrawnLine[], nodeAt: (point: Point) => PathNode): void {
  const boxes = lines
    .map((line) => ({ line, box: FpeGeoDataUtils.getBoundaryFromPoints([line.from, line.to]) }))
    .toSorted((a, b) => a.box.l - b.box.l)
  boxes.forEach(({ line, box }, index) => {
    for (let next = index + 1; next < boxes.length; next++) {
      const other = boxes[next]
      if (!other || other.box.l > box.r + joinDistance) return
      if (other.box.t > box.b + joinDistance || other.box.b < box.t - joinDistance) continue
      join(line, other.line, nodeAt)
    }
  })
}

function join(a: DrawnLine, b: DrawnLine, nodeAt: (point: Point) => PathNode): void {
  const touching = [
    ...[b.from, b.to].filter((end) => touches(end, a)).map((end) => a.junctions.add(end)),
    ...[a.from, a.to].filter((end) => touches(end, b)).map((end) => b.junctions.add(end)),
  ]
  if (touching.length > 0) return
  const crossing = findCrossing(a, b)
  if (!crossing) return
  const node = nodeAt(crossing)
  a.junctions.add(node)
  b.junctions.add(node)
}

const touches = (end: PathNode, { from, to }: DrawnLine) =>
  FpeGeoDataUtils.distanceBetweenPoints(end, nearestOnLine(end, from, to)) <= joinDistance

function findCrossing(a: DrawnLine, b: DrawnLine): Point | undefined {
  const [ax, ay] = [a.to.x - a.from.x, a.to.y - a.from.y]
  const [bx, by] = [b.to.x - b.from.x, b.to.y - b.from.y]
  const turn = ax * by - ay * bx
  if (turn === 0) return undefined
  const [x, y] = [b.from.x - a.from.x, b.from.y - a.from.y]
  const alongA = (x * by - y * bx) / turn
  const alongB = (x * ay - y * ax) / turn
  const isOnBoth = alongA >= 0 && alongA <= 1 && alongB >= 0 && alongB <= 1
  return isOnBoth ? { x: a.from.x + ax * alongA, y: a.from.y + ay * alongA } : undefined
}

function splitAtJunctions({ from, to, junctions }: DrawnLine): Stretch[] {
  const inOrder = [...junctions]
    .map((node) => ({ node, share: nearestOnLine(node, from, to).share }))
    .toSorted((a, b) => a.share - b.share)
    .map(({ node }) => node)
  return inOrder.slice(1).flatMap((node, index) => {
    const before = inOrder[index]
    return before ? [[before, node] as const] : []
  })
}

/** False when they are neighbours already, since two lines may lie on each other. */
function connect(from: PathNode, to: PathNode): boolean {
  if (from.neighbours.some(({ node }) => node === to)) return false
  const distance = FpeGeoDataUtils.distanceBetweenPoints(from, to)
  from.neighbours.push({ node: to, distance })
  to.neighbours.push({ node: from, distance })
  return true
}
