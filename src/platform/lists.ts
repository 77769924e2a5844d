import { deepCopy } from './records'

/**
 * Sorts in place by one field, which has to hold texts or numbers: capitals don't count, and neither does the user's
 * language, so a list is the same for everybody. What people look through is in the order of `compareTexts`.
 */
export function sort<T>(list: T[], field: keyof T): void {
  list.sort((one, other) => compare(one[field], other[field]))
}

export function sortDescending<T>(list: T[], field: keyof T): void {
  list.sort((one, other) => compare(other[field], one[field]))
}

/** Keeps, in place, the first item of each value. 1 and "1" are the same value. */
export function removeDuplicates<T>(list: T[], field: keyof T): void {
  const known = new Set<string>()
  const firsts = list.filter((item) => {
    const value = String(item[field])
    return !known.has(value) && known.add(value)
  })
  list.splice(0, list.length, ...firsts)
}

/** Copies of the items, where a text that was there before gets a number behind it: "Lunch", "Lunch (1)". */
export function renameDuplicates<Field extends string, T extends Record<Field, string>>(
  list: readonly T[],
  field: Field,
): T[] {
  const taken = new Set<string>()
  return list.map((item) => {
    let name: string = item[field]
    for (let count = 1; taken.has(name); count++) name = `${item[field]} (${count})`
    taken.add(name)
    return { ...deepCopy(item), [field]: name }
  })
}

/** Takes the first item with this value out of the list. */
export function findAndRemoveOnce<T>(list: T[], field: keyof T, value: unknown): void {
  const index = list.findIndex((item) => item[field] === value)
  if (index >= 0) list.splice(index, 1)
}

function compare(one: unknown, other: unknown): number {
  if (typeof one === 'number' && typeof other === 'number') return one - other
  if (typeof one !== 'string' && typeof other !== 'string') return 0
  const [first, second] = [one, other].map((text) => String(text ?? '').toLowerCase())
  if (first === second) return 0
  return (first ?? '') < (second ?? '') ? -1 : 1
}

/** What all items have in common; undefined where they differ. */
export function findShared<Item, Value>(items: readonly Item[], read: (item: Item) => Value): Value | undefined {
  const [first, ...others] = items.map(read)
  return others.every((value) => value === first) ? first : undefined
}
