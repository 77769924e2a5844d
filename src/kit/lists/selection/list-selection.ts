import { observable, runInAction } from 'mobx'
import type { ListRecord, RecordId } from '../store/list-record'

/** The ticks of a list. They belong to records, not to rows, so they outlive paging, sorting and searching. */
export function createSelection<Item extends ListRecord>() {
  const ticked = observable.map<RecordId, Item>(undefined, { deep: false })
  /** Chosen by id before their records came. */
  const expected = new Set<RecordId>()
  const met = new Set<RecordId>()

  const tick = (items: Iterable<Item>, isTicked: boolean) =>
    runInAction(() => {
      for (const item of items) {
        if (!canTick(item)) continue
        if (isTicked) ticked.set(item.id, item)
        else ticked.delete(item.id)
      }
    })

  return {
    tick,
    get size() {
      return ticked.size
    },
    getItems: () => [...ticked.values()],
    getIds: () => [...ticked.keys()],
    isTicked: (item: Item) => ticked.has(item.id) || (item.isSelected === true && !canTick(item)),

    clear: () =>
      runInAction(() => {
        ticked.clear()
        expected.clear()
      }),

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
      tick(chosen, true)
    },

    forget: (id: RecordId) =>
      runInAction(() => {
        ticked.delete(id)
        expected.delete(id)
      }),
  }
}

export const canTick = (item: ListRecord) => !item.isHeader && item.isSelectable !== false
