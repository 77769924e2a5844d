import type { Data, Records } from './data'

/**
 * Works something out from whole tables, and keeps it until one of them changes:
 * const placesByFloor = derive(['places'], ({ places }) => Map.groupBy(places.all(), ({ floorId }) => floorId))
 * Without any table it is worked out once.
 */
export function derive<Result>(
  kinds: readonly (keyof Records)[],
  workOut: (data: Data) => Result,
): (data: Data) => Result {
  const known = new WeakMap<Data, { tables: unknown[]; result: Result }>()
  return (data) => {
    const tables = kinds.map((kind) => data[kind].all())
    const last = known.get(data)
    if (last?.tables.every((table, index) => table === tables[index])) return last.result
    const result = workOut(data)
    known.set(data, { tables, result })
    return result
  }
}

/** The items by each of their keys, in their order. */
export function groupBy<Item>(items: Item[], keysOf: (item: Item) => string[]): Map<string, Item[]> {
  const groups = new Map<string, Item[]>()
  for (const item of items) {
    for (const key of keysOf(item)) {
      const group = groups.get(key)
      if (group) group.push(item)
      else groups.set(key, [item])
    }
  }
  return groups
}
