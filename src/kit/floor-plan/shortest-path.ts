import type { PathNode } from './path-network'

/** A node, and how far people walk to it. */
export interface Entrance {
  node: PathNode
  distance: number
}

/** Dijkstra's search from any of the starts to any of the ends, each with the way that leads to it. */
export function findShortestPath(count: number, starts: readonly Entrance[], ends: readonly Entrance[]) {
  const distances = new Float64Array(count).fill(Infinity)
  const before: (PathNode | undefined)[] = Array.from({ length: count })
  const waiting = createHeap()
  let best: Entrance | undefined

  for (const { node, distance } of starts) reach(node, distance, undefined)
  for (let next = waiting.take(); next; next = waiting.take()) {
    const { node, distance } = next
    if (best && distance >= best.distance) break
    if (distance > (distances[node.index] ?? 0)) continue
    for (const end of ends) {
      const whole = distance + end.distance
      if (end.node === node && whole < (best?.distance ?? Infinity)) best = { node, distance: whole }
    }
    for (const neighbour of node.neighbours) reach(neighbour.node, distance + neighbour.distance, node)
  }
  if (!best) return undefined

  const nodes: PathNode[] = []
  for (let node: PathNode | undefined = best.node; node; node = before[node.index]) nodes.unshift(node)
  return { nodes, distance: best.distance }

  function reach(node: PathNode, distance: number, from: PathNode | undefined) {
    if (distance >= (distances[node.index] ?? 0)) return
    distances[node.index] = distance
    before[node.index] = from
    waiting.add({ node, distance })
  }
}

/** Gives back the nearest first. */
function createHeap() {
  const entries: Entrance[] = []

  return {
    add(entry: Entrance) {
      let index = entries.length
      while (index > 0) {
        const above = (index - 1) >> 1
        const parent = entries[above]
        if (!parent || parent.distance <= entry.distance) break
        entries[index] = parent
        index = above
      }
      entries[index] = entry
    },

    take(): Entrance | undefined {
      const [nearest] = entries
      const last = entries.pop()
      if (!last || entries.length === 0) return nearest
      let index = 0
      for (;;) {
        const below = 2 * index + 1
        const [left, right] = [entries[below], entries[below + 1]]
        const isRight = left !== undefined && right !== undefined && right.distance < left.distance
        const child = isRight ? right : left
        if (!child || child.distance >= last.distance) break
        entries[index] = child
        index = isRight ? below + 1 : below
      }
      entries[index] = last
      return nearest
    },
  }
}
