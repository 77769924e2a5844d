import type { ListHeading } from './search/recent-groups'

/**
 * Puts "Today", "Next week" and the like over the rows of one list, which come page by page. Those that are over come last
 * in their group: people look for what is next.
 */
export function createDateGroups<Item extends { id: string }>(
  labelOf: (item: Item) => string,
  isOver: (item: Item) => boolean = () => false,
) {
  let listed: Item[] = []

  /** `start` is where the page begins in the list. */
  return (items: readonly Item[], start = 0): (Item | ListHeading)[] => {
    const before = start === 0 ? [] : listed
    const known = new Set(before.map(({ id }) => id))
    const added = items.filter(({ id }) => !known.has(id) && known.add(id))
    const last = before.at(-1)
    listed = [...before, ...added]
    return groupBy(labelOf, added).flatMap(({ label, items }, index) => {
      const inOrder = items.toSorted((one, other) => Number(isOver(one)) - Number(isOver(other)))
      const goesOn = index === 0 && last && labelOf(last) === label
      return goesOn ? inOrder : [{ id: `from ${items[0]?.id}`, name: label, isHeader: true }, ...inOrder]
    })
  }
}

/** Only what stands beside each other: the same label may come again further on. */
function groupBy<Item>(labelOf: (item: Item) => string, items: readonly Item[]) {
  const groups: { label: string; items: Item[] }[] = []
  for (const item of items) {
    const label = labelOf(item)
    const group = groups.at(-1)
    if (group?.label === label) group.items.push(item)
    else groups.push({ label, items: [item] })
  }
  return groups
}
