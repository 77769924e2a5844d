import type { ListHeading } from './search/recent-groups'

/** Puts "Today", "Next week" and the like between the items of one list, which come page by page and in order. */
export function createDateGroups<Item extends { id: string }>(labelOf: (item: Item) => string) {
  let listed: Item[] = []

  /** `start` is where the page begins in the list. */
  return (items: readonly Item[], start = 0): (Item | ListHeading)[] => {
    const before = start === 0 ? [] : listed
    const known = new Set(before.map(({ id }) => id))
    const added = items.filter(({ id }) => !known.has(id) && known.add(id))
    listed = [...before, ...added]
    return added.flatMap((item, index) => {
      const label = labelOf(item)
      const last = added[index - 1] ?? before.at(-1)
      return last && labelOf(last) === label
        ? [item]
        : [{ id: `from ${item.id}`, name: label, isHeader: true as const }, item]
    })
  }
}
