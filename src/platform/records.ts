import { runInAction } from 'mobx'

/**
 * A copy whose records, lists and dates are its own. Whatever has a nature beyond its fields (functions, files, sets,
 * maps, days of a calendar) is taken along as it is.
 */
export function deepCopy<T>(value: T): T {
  return copy(value, new Map())
}

function copy<T>(value: T, seen: Map<unknown, unknown>): T {
  if (value === null || typeof value !== 'object') return value
  if (seen.has(value)) return seen.get(value) as T
  if (value instanceof Date) return new Date(value) as T
  if (!Array.isArray(value) && !isPlainRecord(value)) return value

  const result: unknown = Array.isArray(value) ? [] : {}
  seen.set(value, result)
  for (const key of Object.keys(value)) {
    Reflect.set(result as object, key, copy(Reflect.get(value, key), seen))
  }
  return result as T
}

/** Whether nothing but its fields makes the record, also when it comes from another window. */
export function isPlainRecord(value: object): boolean {
  const prototype: unknown = Object.getPrototypeOf(value)
  return prototype === null || Object.getPrototypeOf(prototype) === null
}

/** A copy with a small first letter in every name, also inside nested records and lists. */
export function camelCase<T>(value: T): T {
  if (Array.isArray(value)) return value.map(camelCase) as T
  if (!isRecord(value) || value instanceof Date) return value
  const entries = Object.entries(value).map(([key, inner]) => [
    key.charAt(0).toLowerCase() + key.slice(1),
    camelCase(inner),
  ])
  return Object.fromEntries(entries)
}

/** What was null is missing now. Lists keep theirs. */
type WithoutNulls<T> = T extends readonly unknown[]
  ? T
  : { [Field in keyof T]: Exclude<T[Field], null> | (null extends T[Field] ? undefined : never) }

/**
 * A record, or a list of some, in which no field is null, also further inside. In lists null keeps its place, as the empty
 * cell of a table does. It is a copy only where there was something to leave out.
 */
export const withoutNulls = <T>(value: T): WithoutNulls<T> =>
  (hasNullField(value) ? copyWithoutNulls(value) : value) as WithoutNulls<T>

const hasNullField = (value: unknown): boolean => {
  if (typeof value !== 'object' || value === null) return false
  const isList = Array.isArray(value)
  return Object.values(value).some((inner) => (inner === null ? !isList : hasNullField(inner)))
}

function copyWithoutNulls(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(copyWithoutNulls)
  if (!isRecord(value)) return value
  const filled = Object.entries(value).filter(([, inner]) => inner !== null)
  return Object.fromEntries(filled.map(([name, inner]) => [name, copyWithoutNulls(inner)]))
}

/** What stands under the first name like this, however deep. Whatever lies inside a member comes before the next one. */
export function getObjectByProperty(record: unknown, key: string): unknown {
  if (typeof record !== 'object' || record === null) return undefined
  for (const [name, value] of Object.entries(record)) {
    const found = name === key ? value : getObjectByProperty(value, key)
    if (found !== undefined) return found
  }
  return undefined
}

/** Whether something from outside has fields to look at. */
export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/**
 * A mapper to which nothing, and a record without fields, gives null: servers answer so for what isn't there.
 *
 *     sendHttpRequest<ServerFloor>({ url }).map(ifFilled(mapMapper.mapFloor))
 */
export const ifFilled =
  <Sent extends object, Item>(map: (sent: Sent) => Item) =>
  (sent: Sent | Record<string, never> | null | undefined): Item | null =>
    isFilled(sent) ? map(sent) : null

export const isFilled = <Sent extends object>(sent: Sent | Record<string, never> | null | undefined): sent is Sent =>
  Object.keys(sent ?? {}).length > 0

/** Changes an observable record. Whoever watches it hears once, however many fields there are. */
export const change = <T extends object, Name extends keyof T>(record: T, changes: Pick<T, Name>): void =>
  runInAction(() => void Object.assign(record, changes))
