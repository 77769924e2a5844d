import type { PlanShape } from '~/data/maps/map-item'
import { byField, byItem, type Change, type Join, repeatChange } from '~/platform/changes'
import { createEdited, type Edited, isRecordChanged } from './edited'

/** A place or a zone. */
interface Listed {
  id: string
  settingId?: string
  name: string
  geoJSON?: PlanShape | null
}

interface Options<Item extends Listed> {
  /** By which a new record is found again once it is stored, since it has another id there. */
  keyOf(item: Item): string
  /** What people can change apart from each other in one record. */
  join?: Join<Item>
  /** How a record stood that was sent without an answer, given how it is now. */
  recall?(before: Item, sent: Item, read: Item): Item
  /** New records have their stored ids now. */
  onStored(ids: ReadonlyMap<string, string>): void
  /** Others have removed these, which somebody has changed here. */
  onGone(change: readonly Change<Item>[]): void
}

/** Places or zones while they are edited, new ones first. */
export const createEditedList = <Item extends Listed>(options: Options<Item>): Edited<readonly Item[]> =>
  createEdited<readonly Item[]>(
    [],
    (read, change, unsure) => mergeList(read, change, unsure, options),
    (before, after) => {
      const { changed, removed } = findChangedItems({ before, after })
      return changed.length + removed.length > 0
    },
  )

const newPrefix = 'new '
let lastNew = 0

/** An id of the editor's own, until the server gives one. */
export const createNewId = (): string => `${newPrefix}${++lastNew}`
export const isNewId = (id: string): boolean => id.startsWith(newPrefix)

export function findChangedItems<Item extends { id: string }>({ before, after }: Change<readonly Item[]>) {
  if (before === after) return { changed: [], removed: [] }
  const earlier = indexById(before)
  const left = indexById(after)
  return {
    changed: after.filter((item) => {
      const was = earlier.get(item.id)
      return !was || isRecordChanged(was, item)
    }),
    removed: before.filter(({ id }) => !left.has(id)),
  }
}

/** Lists don't change in place either, so each is looked through once, however many thousands it has. */
export function indexById<Item extends { id: string }>(items: readonly Item[]): ReadonlyMap<string, Item> {
  const known = indices.get(items) as ReadonlyMap<string, Item> | undefined
  const index = known ?? new Map(items.map((item) => [item.id, item]))
  if (!known) indices.set(items, index)
  return index
}

const indices = new WeakMap<readonly object[], ReadonlyMap<string, object>>()

function mergeList<Item extends Listed>(
  read: readonly Item[],
  change: Change<readonly Item[]>,
  unsure: readonly Item[] = [],
  { keyOf, join = byField(), recall, onStored, onGone }: Options<Item>,
): Change<readonly Item[]> {
  const known = indexById(change.before)
  const missed = unsure.filter(({ id }) => isNewId(id) && !known.has(id))
  const unknown = read.filter(({ id }) => !known.has(id))
  const found = findStored([...change.before.filter(({ id }) => isNewId(id)), ...missed], unknown, keyOf)
  const withStoredId = (item: Item): Item => {
    const { id, settingId } = found.get(item.id) ?? {}
    return id ? { ...item, id, settingId } : item
  }
  const after = change.after.map(withStoredId)
  const stored = keepKnown(read, after)

  const [sent, current] = [indexById(unsure), indexById(stored)]
  const before = [...change.before, ...missed.filter(({ id }) => found.has(id))].map(withStoredId).map((item) => {
    const [was, is] = [sent.get(item.id), current.get(item.id)]
    return recall && was && is ? recall(item, was, is) : item
  })
  const joined = indexById(
    repeatChange<readonly Item[]>(
      stored,
      { before, after },
      byItem(({ id }) => id, join),
    ),
  )

  if (found.size > 0) onStored(new Map([...found].map(([id, item]) => [id, item.id])))
  const gone = findGone(current, { before, after })
  if (gone.length > 0) onGone(gone)
  // The order says nothing: the server sorts by name, and what is new is on top.
  const inOrder = [...after.filter(({ id }) => isNewId(id)), ...stored]
  return { before: stored, after: inOrder.flatMap(({ id }) => joined.get(id) ?? []) }
}

/** What somebody has changed here, and others have removed. */
function findGone<Item extends { id: string }>(
  current: ReadonlyMap<string, Item>,
  { before, after }: Change<readonly Item[]>,
): Change<Item>[] {
  const earlier = indexById(before)
  return after.flatMap((item) => {
    const was = earlier.get(item.id)
    const isGone = was && !current.has(item.id) && !isNewId(item.id)
    return isGone && isRecordChanged(was, item) ? [{ before: was, after: item }] : []
  })
}

/** Which of these stored records are the new ones that were sent. Of several alike, the one that looks most like it. */
function findStored<Item extends Listed>(
  sent: readonly Item[],
  candidates: readonly Item[],
  keyOf: (item: Item) => string,
): Map<string, Item> {
  const found = new Map<string, Item>()
  if (sent.length === 0) return found
  const left = new Map<string, Item[]>()
  for (const item of candidates) left.set(keyOf(item), [...(left.get(keyOf(item)) ?? []), item])
  for (const item of sent) {
    const alike = left.get(keyOf(item)) ?? []
    const twin = alike.find((one) => one.name === item.name && outlineOf(one) === outlineOf(item)) ?? alike[0]
    if (!twin) continue
    found.set(item.id, twin)
    left.set(
      keyOf(item),
      alike.filter((one) => one !== twin),
    )
  }
  return found
}

/** Servers may write numbers a little differently. */
export const outlineOf = ({ geoJSON }: Pick<Listed, 'geoJSON'>): string =>
  JSON.stringify(geoJSON?.geometry.coordinates, (_, value: unknown) =>
    typeof value === 'number' ? Math.round(value * 100) / 100 : value,
  )

/** What is as before keeps its record, so that nothing draws it again. Thousands are compared sooner as texts. */
function keepKnown<Item extends { id: string }>(read: readonly Item[], known: readonly Item[]): readonly Item[] {
  const items = indexById(known)
  return read.map((item) => {
    const one = items.get(item.id)
    return one && JSON.stringify(one) === JSON.stringify(item) ? one : item
  })
}
