import { FpeGeoDataUtils } from './geo-data-utils'
import type { PathNode } from './path-network'

/** A node, and how far people walk to it. */
export interface Entrance {
  node: PathNode
  distance: number
}

/**
 * The way from any of the starts to any of the ends, each with the way that leads to it. Dijkstra's search, which goes first
 * where the rest of the way could be shortest: nobody walks less than straight ahead.
 */
export function findShortestPath(count: number, starts: readonly Entrance[], ends: readonly Entrance[]) {
  const distances = new Float64Array(count).fill(Infinity)
  const before: (PathNode | undefined)[] = Array.from({ length: count })
  const waiting = createHeap()
  let best: Entrance | undefined

  for (const { node, distance } of starts) reach(node, distance, undefined)
  for (let next = waiting.take(); next; next = waiting.take()) {
    const { node, distance, whole } = next
    if (best && whole >= best.distance) break
    if (distance > (distances[node.index] ?? 0)) continue
    for (const end of ends) {
      const found = distance + end.distance
      if (end.node === node && found < (best?.distance ?? Infinity)) best = { node, distance: found }
    }
    for (const neighbour of node.neighbours) reach(neighbour.node, distance + neighbour.distance, node)
  }
  if (!best) return undefined

  const nodes: PathNode[] = []
  for (let node: PathNode | undefined = best.node; node; node = before[node.index]) nodes.push(node)
  return { nodes: nodes.toReversed(), distance: best.distance }

  function reach(node: PathNode, distance: number, from: PathNode | undefined) {
    if (distance >= (distances[node.index] ?? 0)) return
    distances[node.index] = distance
    before[node.index] = from
    let rest = Infinity
    for (const end of ends) rest = Math.min(rest, FpeGeoDataUtils.distanceBetweenPoints(node, end.node) + end.distance)
    waiting.add({ node, distance, whole: distance + rest })
  }
}

interface Step extends Entrance {
  /** The least that the whole way through here can be. */
  whole: number
}

/** Gives back first what promises the shortest way. */
function createHeap() {
  const steps: Step[] = []

  return {
    add(step: Step) {
      let index = steps.length
      while (index > 0) {
        const above = (index - 1) >> 1
        const parent = steps[above]
        if (!parent || parent.whole <= step.whole) break
        steps[index] = parent
        index = above
      }
      steps[index] = step
    },

    take(): Step | undefined {
      const [first] = steps
      const last = steps.pop()
      if (!last || steps.length === 0) return first
      let index = 0
      for (;;) {
        const below = 2 * index + 1
        const [left, right] = [steps[below], steps[below + 1]]
        const isRight = left !== undefined && right !== undefined && right.whole < left.whole
        const child = isRight ? right : left
        if (!child || child.whole >= last.whole) break
        steps[index] = child
        index = isRight ? below + 1 : below
      }
      steps[index] = last
      return first
    },
  }
}
