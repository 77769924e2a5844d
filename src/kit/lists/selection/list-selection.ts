import { observable, runInAction } from 'mobx'
import type { ListRecord, RecordId } from '../store/list-record'

export interface SelectionRules<Item extends ListRecord> {
  /** Which records can be ticked at all, besides what `isSelectable` says. */
  isFitting?: (item: Item) => boolean
  /** Whether a record goes with a ticked one, as a file does with its folder. Then it can't be ticked by itself. */
  isCovered?: (item: Item, isTicked: (id: RecordId) => boolean) => boolean
  /** So many at most. */
  limit?: number
  /** A new tick takes the place of the one before. */
  isSingle?: boolean
}

/** A part of the window, in its pixels. */
export type Area = Pick<DOMRect, 'left' | 'top' | 'right' | 'bottom'>

export type ListSelection<Item extends ListRecord> = ReturnType<typeof createSelection<Item>>

/** What a list needs of its selection. Several lists can share one, each with a kind of record of its own. */
export type Ticks<Item extends ListRecord> = Omit<ListSelection<Item>, 'getItems'>

/** The ticks of a list. They belong to records, not to rows, so they outlive paging, sorting and searching. */
export function createSelection<Item extends ListRecord>({
  isFitting,
  isCovered,
  limit,
  isSingle = false,
}: SelectionRules<Item> = {}) {
  const ticked = observable.map<RecordId, Item>(undefined, { deep: false })
  /** Chosen by id before their records came. */
  const expected = new Set<RecordId>()
  const met = new Set<RecordId>()
  /** Whatever is ticked but still on its way. */
  const arrivals = observable.set<symbol>()
  /** What people have taken out since. */
  const takenOut = new Set<RecordId>()
  const lists = new Set<(area: Area) => Iterable<Item>>()

  const hasTick = (id: RecordId) => ticked.has(id)
  const isFit = (item: Item) => !item.isHeader && item.isSelectable !== false && (isFitting?.(item) ?? true)
  const isInOther = (item: Item) => isCovered?.(item, hasTick) ?? false
  const isFull = () => limit !== undefined && ticked.size >= limit

  const canTick = (item: Item) => isFit(item) && !isInOther(item) && (hasTick(item.id) || !isFull())

  const tick = (items: Iterable<Item>, isTicked: boolean) =>
    runInAction(() => {
      for (const item of items) {
        if (!isTicked) {
          ticked.delete(item.id)
          takenOut.add(item.id)
        } else if (canTick(item)) {
          if (isSingle) ticked.clear()
          ticked.set(item.id, item)
        }
      }
      if (!isTicked || !isCovered) return
      for (const item of ticked.values()) if (isInOther(item)) ticked.delete(item.id)
    })

  return {
    tick,
    canTick,
    get size() {
      return ticked.size
    },
    /** Somebody has ticked more than is here yet, so nobody should act on the rest alone. */
    get isIncomplete() {
      return arrivals.size > 0
    },
    getItems: () => [...ticked.values()],
    getIds: () => [...ticked.keys()],
    isTicked: (item: Item) => hasTick(item.id) || isInOther(item) || (item.isSelected === true && !isFit(item)),

    clear: () =>
      runInAction(() => {
        ticked.clear()
        expected.clear()
        arrivals.clear()
      }),

    /** Ticks what is still to be read. Answers how to hand it over: nothing if it doesn't come. After `clear` it is too late. */
    tickLater(): (items?: readonly Item[]) => void {
      const arrival = Symbol('ticked')
      takenOut.clear()
      runInAction(() => void arrivals.add(arrival))
      return (items = []) =>
        runInAction(() => {
          if (!arrivals.delete(arrival)) return
          tick(
            items.filter(({ id }) => !takenOut.has(id)),
            true,
          )
        })
    },

    /** A list says which of its records lie in an area, whether they are drawn or not. Answers how to leave. */
    join(findIn: (area: Area) => Iterable<Item>): () => void {
      lists.add(findIn)
      return () => void lists.delete(findIn)
    },

    /** Each call ticks what lies in an area, besides what was ticked at first, and takes back the call before. */
    startArea() {
      const before = new Map(ticked)
      let last: readonly Item[] = []
      return (area: Area) => {
        const items = [...lists].flatMap((findIn) => [...findIn(area)])
        if (items.length === last.length && items.every((item, index) => item === last[index])) return
        const stay = new Set(items)
        const gone = last.filter((item) => !stay.has(item) && !before.has(item.id))
        last = items
        runInAction(() => {
          tick(gone, false)
          before.forEach((item, id) => ticked.has(id) || ticked.set(id, item))
          tick(items, true)
        })
      }
    },

    /** Ticks records by id, also those that come later. */
    choose(ids: readonly RecordId[], items: readonly Item[]) {
      ids.forEach((id) => expected.add(id))
      const here = items.filter(({ id }) => expected.delete(id))
      tick(here, true)
    },

    /** Records have arrived. Some are newer copies of ticked ones; `isSelected` counts when a record first comes. */
    welcome(items: readonly Item[]) {
      const comesTicked = (item: Item) => !met.has(item.id) && item.isSelected
      const chosen = items.filter((item) => expected.delete(item.id) || ticked.has(item.id) || comesTicked(item))
      items.forEach(({ id }) => met.add(id))
      if (chosen.length > 0) tick(chosen, true)
    },

    forget: (id: RecordId) =>
      runInAction(() => {
        ticked.delete(id)
        expected.delete(id)
      }),
  }
}
