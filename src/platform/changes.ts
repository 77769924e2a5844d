import { isDeepEqual } from './equality'

/**
 * Only what is new in a request. Missing, undefined and null are the same. Those in a group, such as a start and its end,
 * say little alone: when one of them is new, all are sent.
 */
export function findChangedFields<Model extends object>(
  before: Model,
  after: Model,
  ...groups: readonly (readonly (keyof Model)[])[]
): Partial<Model> {
  const names = Object.keys({ ...before, ...after }) as (keyof Model)[]
  const changed = names.filter((name) => !isDeepEqual(before[name] ?? null, after[name] ?? null))
  const together = groups.filter((group) => group.some((name) => changed.includes(name))).flat()
  const sent = [...new Set([...changed, ...together])]
  return Object.fromEntries(sent.flatMap((name) => (name in after ? [[name, after[name]]] : []))) as Partial<Model>
}

/** What somebody has made of a list: how they found it, and how it is now. */
export interface ListChange<Item> {
  before: readonly Item[]
  after: readonly Item[]
}

/**
 * Lists are saved as a whole, so whoever saves last would undo what others have changed meanwhile. Read the list again,
 * and save what this makes of it: only one's own changes are taken over. `keyOf` says which items are the same.
 */
export function repeatChange<Item>(
  current: readonly Item[],
  { before, after }: ListChange<Item>,
  keyOf: (item: Item) => string,
): Item[] {
  const findIn = (list: readonly Item[], item: Item) => list.find((one) => keyOf(one) === keyOf(item))
  const changed = after.filter((item) => !isDeepEqual(item, findIn(before, item)))
  const isRemoved = (item: Item) => Boolean(findIn(before, item) && !findIn(after, item))
  return [
    ...current.filter((item) => !isRemoved(item)).map((item) => findIn(changed, item) ?? item),
    ...changed.filter((item) => !findIn(current, item)),
  ]
}
