import { isDeepEqual } from './equality'

/**
 * Only what is new in a request. Missing, undefined and null are the same. Those in `together`, such as a start and its
 * end, say little alone: when one of them is new, all are sent.
 */
export function findChangedFields<Model extends object>(
  before: Model,
  after: Model,
  together: readonly (keyof Model)[] = [],
): Partial<Model> {
  const names = Object.keys({ ...before, ...after }) as (keyof Model)[]
  const changed = names.filter((name) => !isDeepEqual(before[name] ?? null, after[name] ?? null))
  const sent = together.some((name) => changed.includes(name)) ? [...new Set([...changed, ...together])] : changed
  return Object.fromEntries(sent.flatMap((name) => (name in after ? [[name, after[name]]] : []))) as Partial<Model>
}
