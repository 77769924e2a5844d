import { randomUUID } from 'node:crypto'
import { Refusal } from './refusal'
import type { SentFile } from './uploads'

/** What every record in a table has. */
export interface Stored {
  id: string
  createdAt: string
  updatedAt: string
  /** A file in `instance/pictures/`, or what somebody has sent. The record's id is then the address of that picture. */
  picture?: string | SentFile
  /** Without one, the record belongs to the organisation's own account. */
  accountId?: string
}

/** The records of one kind, in the order in which they were added. */
export interface Table<Item extends Stored> {
  /** The same list until something changes: see `derive`. */
  all(): Item[]
  /** With those that have been removed since, as they were last. */
  ever(): Item[]
  find(id: string | undefined): Item | undefined
  /** Like `find`, but refuses with 404 when there is none. */
  get(id: string | undefined): Item
  add(item: Item): Item
  /** Replaces the given fields. Use `merge` to change a part of a nested record. */
  change(id: string, changes: Partial<Item>): Item
  remove(id: string): void
  /** The answer puts everything back as it is now. */
  remember(): () => void
}

export function createTable<Item extends Stored>(records: Item[]): Table<Item> {
  let items = new Map(structuredClone(records).map((item) => [item.id, item]))
  let removed = new Map<string, Item>()
  let list: Item[] | undefined
  const table: Table<Item> = {
    all: () => (list ??= [...items.values()]),
    ever: () => [...new Map([...removed, ...items]).values()],
    find: (id) => (id === undefined ? undefined : items.get(id)),
    get(id) {
      const item = table.find(id)
      if (!item) throw new Refusal(404)
      return item
    },
    add(item) {
      list = undefined
      items.set(item.id, item)
      return item
    },
    change(id, changes) {
      const { createdAt } = table.get(id)
      const changed = { ...table.get(id), ...changes, id, createdAt, updatedAt: new Date().toISOString() }
      list = undefined
      items.set(id, changed)
      return changed
    },
    remove(id) {
      removed.set(id, table.get(id))
      list = undefined
      items.delete(id)
    },
    remember() {
      const before = { items: new Map(items), removed: new Map(removed) }
      return () => {
        list = undefined
        items = before.items
        removed = before.removed
      }
    },
  }
  return table
}

/** What a new record begins with: table.add({ ...newRecord(), name }) */
export function newRecord(): Stored {
  const now = new Date().toISOString()
  return { id: randomUUID(), createdAt: now, updatedAt: now }
}

/** The record with the changes in it, nested records included. Lists are replaced as a whole. */
export function merge<T>(record: T, changes: unknown): T {
  if (!isRecord(record) || !isRecord(changes)) return changes as T
  const merged = Object.entries(changes).map(([key, value]) => [key, merge(Reflect.get(record, key), value)])
  return { ...record, ...Object.fromEntries(merged) }
}

/** The record without these fields. */
export const omit = <T extends object, Field extends keyof T>(record: T, fields: readonly Field[]): Omit<T, Field> => {
  const rest = { ...record }
  fields.forEach((field) => delete rest[field])
  return rest
}

/** A copy with only these fields, as far as they are there. */
export const pick = <T extends object>(record: Partial<T>, fields: readonly (keyof T)[]): Partial<T> =>
  Object.fromEntries(fields.filter((field) => field in record).map((field) => [field, record[field]])) as Partial<T>

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)
