import { isValidElement } from 'react'
import { isDeepEqual } from './equality'
import { isPlainRecord, isRecord } from './records'

/** How something was when somebody read it, and what they have made of it. */
export interface Change<Value> {
  before: Value
  after: Value
}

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
  const changed = names.filter((name) => !isSame(before[name], after[name]))
  const together = groups.filter((group) => group.some((name) => changed.includes(name))).flat()
  const sent = [...new Set([...changed, ...together])]
  return Object.fromEntries(sent.flatMap((name) => (name in after ? [[name, after[name]]] : []))) as Partial<Model>
}

/**
 * The same, also within records, for servers that merge what they get. A list goes as a whole.
 *
 *     { notification: { isWeeklyDigestEnabled: true } }
 */
export function findChangedMembers<Model extends object>(before: Model, after: Model): PartOf<Model> {
  const changed = Object.entries(findChangedFields(before, after)).map(([name, value]) => {
    const earlier: unknown = Reflect.get(before, name)
    return [name, isRecord(value) && isRecord(earlier) ? findChangedMembers(earlier, value) : value]
  })
  return Object.fromEntries(changed) as PartOf<Model>
}

type PartOf<Model> = Model extends readonly unknown[]
  ? Model
  : Model extends object
    ? { [Name in keyof Model]?: PartOf<Model[Name]> }
    : Model

/**
 * Two people at one record. It is saved as a whole, so whoever saves last would undo what others have changed meanwhile.
 * Read it again, and save what this makes of it: only one's own changes are taken over.
 *
 *     repeatChange(current, { before, after }, byField())
 *     repeatChange(current, { before, after }, byItem(({ id }) => id))
 *     repeatChange(current, { before, after }, byField({ metadata: byField(), places: byItem(({ id }) => id) }))
 *
 * The last argument says what people can change apart from each other. All else goes as a whole, since an outline that is
 * half of each is none. Where both have changed the same, one's own change holds, but what somebody else has taken out of a
 * list stays out. `onClash` hears of either, so that a screen can name it, or ask before it saves.
 */
export const repeatChange = <Value extends object>(
  current: Value,
  { before, after }: Change<Value>,
  join: Join<Readonly<NoInfer<Value>>>,
  onClash: OnClash = () => {},
): Readonly<Value> => join({ theirs: current, before, mine: after }, onClash) ?? current

/** Something that others have changed or removed, and that one has changed or removed oneself. */
export interface Clash extends Sides<unknown> {
  /** Where it is, from the outside in: names of fields, and keys of items. */
  path: readonly string[]
}

/** Each undefined where it isn't there, or no longer. */
interface Sides<Value> {
  theirs: Value | undefined
  before: Value | undefined
  mine: Value | undefined
}

type OnClash = (clash: Clash) => void

/** Makes one of what two people have made of the same. */
export type Join<Value> = (sides: Sides<Value>, onClash: OnClash) => Value | undefined

type JoinsOf<Model> = { [Name in keyof Model]?: Join<Readonly<NonNullable<Model[Name]>>> }

/** Each field by itself, and as a whole unless `fields` says how else. */
export const byField =
  <Model>(fields: JoinsOf<NoInfer<Model>> = {}): Join<Model> =>
  (sides, onClash) => {
    const { theirs, mine } = sides
    const before = sides.before ?? {}
    if (!isRecord(theirs) || !isRecord(before) || !isRecord(mine) || isSame(before, mine)) {
      return asAWhole(sides, onClash)
    }
    const joins = fields as Partial<Record<string, Join<unknown>>>
    const joined = Object.keys({ ...theirs, ...mine }).map((name) => {
      const join = joins[name] ?? asAWhole
      return [name, join({ theirs: theirs[name], before: before[name], mine: mine[name] }, within(name, onClash))]
    })
    return Object.fromEntries(joined)
  }

/** Each item of a list by itself, and each of its fields unless `join` says how else. A new order counts as a change, too. */
export const byItem =
  <Item>(keyOf: (item: Item) => string, join: Join<Item> = byField()): Join<readonly Item[]> =>
  (sides, onClash) => {
    const { theirs = [], before = [], mine = [] } = sides
    if (isSame(before, mine)) return sides.theirs
    const [theirItems, earlierItems, myItems] = [theirs, before, mine].map(
      (list) => new Map(list.map((item) => [keyOf(item), item])),
    )
    const find = (key: string): Sides<Item> => ({
      theirs: theirItems?.get(key),
      before: earlierItems?.get(key),
      mine: myItems?.get(key),
    })
    const isEverywhere = (key: string) => Object.values(find(key)).every((item) => item !== undefined)

    const orderOf = (list: readonly Item[]) => list.map(keyOf).filter(isEverywhere)
    const order = asAWhole({ theirs: orderOf(theirs), before: orderOf(before), mine: orderOf(mine) }, onClash)
    const [first, others] = isSame(order, orderOf(theirs)) ? [theirs, mine] : [mine, theirs]

    /** Unless one of the two has removed it. */
    const isLeft = (item: Item) => {
      const key = keyOf(item)
      const versions = find(key)
      if (versions.before === undefined || isEverywhere(key)) return true
      if (!isSame(versions.before, item)) onClash({ path: [key], ...versions })
      return false
    }
    return insertAll(first.filter(isLeft), others.filter(isLeft), keyOf).map((item) => {
      const versions = find(keyOf(item))
      const isShared = versions.theirs !== undefined && versions.mine !== undefined
      return (isShared && join(versions, within(keyOf(item), onClash))) || item
    })
  }

/**
 * The same for lists that mean everybody, or everywhere, while they are empty. That is for somebody to choose: it never comes
 * about because each of two people has taken out what the other left.
 */
export const byTarget =
  <Item>(keyOf: (item: Item) => string): Join<readonly Item[]> =>
  (sides, onClash) => {
    const isForAll = [sides.theirs, sides.before, sides.mine].some((list = []) => list.length === 0)
    if (isForAll) return asAWhole(sides, onClash)
    const joined = byItem(keyOf)(sides, onClash)
    return joined?.length ? joined : sides.mine
  }

/** Two versions of what makes sense only together. */
export const asAWhole = <Value>({ theirs, before, mine }: Sides<Value>, onClash: OnClash): Value | undefined => {
  if (isSame(before, mine)) return theirs
  if (!isSame(before, theirs) && !isSame(theirs, mine)) onClash({ path: [], theirs, before, mine })
  return mine
}

const within =
  (step: string, onClash: OnClash): OnClash =>
  (clash) =>
    onClash({ ...clash, path: [step, ...clash.path] })

/** What only `others` have comes before the same item as there. */
function insertAll<Item>(list: readonly Item[], others: readonly Item[], keyOf: (item: Item) => string): Item[] {
  const all = [...list]
  const keys = new Set(list.map(keyOf))
  let next: string | undefined
  for (const item of others.toReversed()) {
    if (!keys.has(keyOf(item))) {
      const place = all.findIndex((one) => keyOf(one) === next)
      all.splice(place < 0 ? all.length : place, 0, item)
    }
    next = keyOf(item)
  }
  return all
}

/** Servers write null and leave out without making a difference, however deep. */
function isSame(one: unknown, other: unknown): boolean {
  if (Array.isArray(one) && Array.isArray(other)) {
    return one.length === other.length && one.every((item, index) => isSame(item, other[index]))
  }
  if (!hasOnlyFields(one) || !hasOnlyFields(other)) return isDeepEqual(one ?? null, other ?? null)
  return Object.keys({ ...one, ...other }).every((name) => isSame(one[name], other[name]))
}

/** Unlike a date, or an element, which leads to the components around it. */
const hasOnlyFields = (value: unknown): value is Record<string, unknown> =>
  isRecord(value) && isPlainRecord(value) && !isValidElement(value)
