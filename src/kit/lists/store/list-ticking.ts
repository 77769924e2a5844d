import { change } from '~/platform/records'
import { latest } from '~/platform/requests/task'
import type { Ticks } from '../selection/list-selection'
import { readFromStart } from './list-reading'
import { type ListQuery, type ListRecord, type RecordId, type RetrieveItems, toLiveRecord } from './list-record'

interface Uses<Item extends ListRecord> {
  list: { readonly items: readonly Item[]; readonly totalItems: number; failure: unknown }
  selection: Ticks<Item>
  retrieve: RetrieveItems<Item>
  /** What the list is narrowed to at this moment. */
  narrowing: () => { query: ListQuery; pageSize: number }
  onToggle: (item: Item, isTicked: boolean) => void
  onFailure: (reason: unknown, tryAgain: () => void) => void
}

/** How people tick rows: one, all from one to another, or every row of the list, wherever it is. */
export function createTicking<Item extends ListRecord>(uses: Uses<Item>) {
  const { list, selection, onToggle, onFailure } = uses
  const retrieveAll = latest(uses.retrieve)
  let lastTicked: RecordId | undefined
  let giveUpWaiting = () => {}

  /** Ticks the rows on show, or every row of the list. */
  async function tickAll(scope: 'shown' | 'all' = 'shown'): Promise<void> {
    selection.tick(list.items, true)
    if (scope === 'shown' || list.items.length >= list.totalItems) return
    change(list, { failure: undefined })
    giveUpWaiting()
    const arrive = selection.tickLater()
    giveUpWaiting = arrive
    try {
      const { query, pageSize } = uses.narrowing()
      const everything = { retrieve: retrieveAll, query: { ...query, getAllQuery: true }, pageSize }
      const { items } = await readFromStart(everything, Infinity)
      arrive(items.map(toLiveRecord))
    } catch (reason) {
      arrive()
      onFailure(reason, () => void tickAll(scope))
    }
  }

  return {
    tickAll,

    /** By hand, in contrast to what the host does through the list's `ref`. */
    toggle(item: Item) {
      if (!selection.canTick(item)) return
      lastTicked = item.id
      const isTicked = !selection.isTicked(item)
      selection.tick([item], isTicked)
      onToggle(item, isTicked)
    },

    /** From the row that was ticked last. */
    tickTo({ id }: Item) {
      const indexOf = (wanted: RecordId) => list.items.findIndex((item) => item.id === wanted)
      const places = [indexOf(lastTicked ?? id), indexOf(id)].map((place) => (place < 0 ? indexOf(id) : place))
      selection.tick(list.items.slice(Math.min(...places), Math.max(...places) + 1), true)
    },

    /** Nobody waits any more for rows that are still to be ticked. */
    stopTicking() {
      retrieveAll.cancel()
      giveUpWaiting()
    },
  }
}
