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
  const distanceAt = (index: number) => entries[index]?.distance ?? Infinity

  function swap(a: number, b: number) {
    const [first, second] = [entries[a], entries[b]]
    if (first && second) [entries[a], entries[b]] = [second, first]
  }

  return {
    add(entry: Entrance) {
      entries.push(entry)
      let index = entries.length - 1
      while (index > 0) {
        const parent = (index - 1) >> 1
        if (distanceAt(parent) <= entry.distance) return
        swap(index, parent)
        index = parent
      }
    },
    take(): Entrance | undefined {
      swap(0, entries.length - 1)
      const nearest = entries.pop()
      let index = 0
      for (;;) {
        const left = 2 * index + 1
        const child = distanceAt(left + 1) < distanceAt(left) ? left + 1 : left
        if (distanceAt(child) >= distanceAt(index)) return nearest
        swap(index, child)
        index = child
      }
    },
  }
}
