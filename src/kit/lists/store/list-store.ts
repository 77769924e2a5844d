import { compareStructural, observable, reaction, runInAction, untracked, when } from 'mobx'
import type { WindowPoint } from '~/kit/overlays/point-menu'
import { changeAtOnce } from '~/platform/optimistic'
import { change } from '~/platform/records'
import { latest } from '~/platform/requests/task'
import { askAgain, isLineBad } from '~/platform/session/ask-again'
import type { Toast } from '~/platform/toasts'
import { createSelection, type Ticks } from '../selection/list-selection'
import { type ListPosition, type Stretch, readFromStart, readStretch } from './list-reading'
import {
  type ListAnswer,
  type ListCriteria,
  type ListQuery,
  type ListRecord,
  type Paging,
  type RecordId,
  type RetrieveItems,
  isNarrowing,
  toLiveRecord,
} from './list-record'
import { createTicking } from './list-ticking'

export interface ListOptions<Item extends ListRecord> {
  /** Answers the rows that a criteria record asks for. */
  retrieveItemsAsync?: RetrieveItems<Item> | null
  /** `false` waits for the first `reloadData()`. */
  retrieveItemsAsyncOnload?: boolean
  /** The rows themselves, where nothing has to be read. A `query` can't narrow them. */
  items?: readonly Item[]
  /** What people saw here last. It stands there until the rows come. */
  lastItems?: readonly Item[]
  paging?: Paging
  /** The field by which the list is sorted at first; a leading "-" turns the order round. */
  sortOrder?: string
  /** Goes into every request; when it changes, the list starts again from the top. */
  query?: ListQuery
  /** Rows have arrived and are on show. */
  onDataLoad?: (items: readonly Item[], totalItems: number) => void
  /** There are more or fewer rows than before, on the page or not. */
  onCountChange?: (totalItems: number) => void
  /** Rows didn't arrive. The list says so itself; a toast that is returned goes when it reads again. */
  onDataFailure?: () => Pick<Toast, 'api'> | void
  /** The ticks of several lists that people choose from together. It stays the same for as long as the list is there. */
  selection?: Ticks<NoInfer<Item>>
  /** Somebody has ticked a row, or taken its tick away. */
  onCheckBoxItemClick?: (item: Item, isTicked: boolean) => void
  /** Other records are ticked now, whoever changed them. A shared `selection` can be watched itself. */
  onSelectionChange?: (items: Item[]) => void
}

/** What didn't work. The rows that were there stay, unless others were asked for. */
export interface ListFailure {
  during: 'rows' | 'more' | 'ticks'
  reason: unknown
  tryAgain: () => void
}

/** A row of those on show and where it would land. */
export interface Move {
  id: RecordId
  index: number
  toIndex: number
}

/** Positions count from 1 over the whole list. A text that it rejects with tells people why. */
export type SaveOrder<Item> = (item: Item, newPlace: number, oldPlace: number) => PromiseLike<unknown> | void

/** Where a new row goes among those on show. A function is asked again when they have been read meanwhile. */
export type PlaceOfNew<Item> = number | ((items: readonly Item[]) => number)

export type ListStore<Item extends ListRecord> = ReturnType<typeof createListStore<Item>>

/** What grid and table have in common: reading and paging, ticks, and rows that change in place. */
export function createListStore<Item extends ListRecord>(firstOptions: ListOptions<Item>) {
  let options = firstOptions
  let asked: string | undefined
  let askedOrder = options.query?.sortBy
  /** Where the pages of a "paged" list begin, as far as they were read: one read by cursor knows no others. */
  let places: ListPosition[] = []
  /** The page that people have turned to, until it is here. */
  let turningTo: number | undefined

  /** The list's own ticks. Shared ones belong to whoever made them. */
  const own = createSelection<Item>()
  const selection: Ticks<Item> = options.selection ?? own
  const list = observable(
    {
      items: (options.lastItems ?? []).map(toLiveRecord) as readonly Item[],
      totalItems: options.lastItems?.length ?? 0,
      /** Of a "paged" list, from 1. */
      page: Math.max(1, options.paging?.currentPage ?? 1),
      sortOrder: options.query?.sortBy ?? options.sortOrder,
      /** Where the rows go on that aren't here yet. */
      next: undefined as ListPosition | undefined,
      reading: undefined as 'rows' | 'more' | undefined,
      failure: undefined as ListFailure | undefined,
      hasLoaded: false,
      /** Goes up when other rows take the place of these, so that people see them from the first one on. */
      visit: 0,
      /** Goes up when every row is to be drawn again. */
      drawing: 0,
      /** The row that Tab leads to. */
      current: undefined as RecordId | undefined,
      /** With a point, it opens there and not at its button. */
      menu: undefined as { item: Item; trigger: Element; point?: WindowPoint } | undefined,
      /** The row that people should see now, until they do. */
      wanted: undefined as RecordId | undefined,
      /** A row that somebody is about to put elsewhere on this page. */
      moving: undefined as Move | undefined,

      /** Only the first load shows skeletons: from then on the old rows stay until the new ones are here. */
      get phase(): 'loading' | 'rows' | 'empty' | 'failed' {
        if (this.items.length > 0) return 'rows'
        if (this.failure) return 'failed'
        return this.hasLoaded ? 'empty' : 'loading'
      },
      get currentIndex(): number {
        const { items, current } = this
        return Math.max(
          0,
          untracked(() => items.findIndex(({ id }) => id === current)),
        )
      },
      get pageCount(): number {
        const isWhole = this.page === 1 && !this.next
        return isWhole ? 1 : Math.max(this.page + (this.next ? 1 : 0), Math.ceil(this.totalItems / pageSize()))
      },
    },
    undefined,
    { deep: false },
  )

  const pageSize = () => Math.max(1, options.paging?.itemsPerPage ?? 20)
  const isPaged = () => options.paging?.type === 'paged'
  const retrieve: RetrieveItems<Item> = (criteria) =>
    options.retrieveItemsAsync ? options.retrieveItemsAsync(criteria) : cut(options.items ?? [], criteria)
  // Whoever waits for an answer that was overtaken is never called back.
  const retrieveRows = latest(retrieve)
  /** What has come and gone since rows were asked for: their answer may be from before. */
  let changesMeanwhile: (() => void)[] = []
  let isInterrupted = false
  let isOpen = false
  let toast: Pick<Toast, 'api'> | void
  const query = () => ({ ...options.query, sortBy: list.sortOrder })
  const reading = () => ({ retrieve: retrieveRows, query: query(), pageSize: pageSize() })

  async function read(
    what: 'rows' | 'more',
    ask: () => Promise<Stretch<Item>>,
    take: (stretch: Stretch<Item>) => void,
  ): Promise<void> {
    const arrive = (stretch: Stretch<Item>) => {
      toast?.api.close()
      runInAction(() => {
        const { page } = list
        change(list, { reading: undefined, failure: undefined, hasLoaded: true })
        take({ ...stretch, items: stretch.items.map(toLiveRecord) })
        if (list.page === page) changesMeanwhile.forEach((makeAgain) => makeAgain())
      })
    }
    changesMeanwhile = []
    change(list, { reading: what, failure: undefined })
    toast?.api.close()
    try {
      arrive(await ask())
    } catch (reason) {
      change(list, { reading: undefined })
      fail(what, reason, () => void read(what, ask, take))
      toast = options.onDataFailure?.()
      const { failure } = list
      // What a bad line has kept away comes by itself.
      if (isLineBad(reason)) askAgain(reason, ask, () => isOpen && list.failure === failure).then(arrive, () => {})
    }
  }

  function fail(during: ListFailure['during'], reason: unknown, tryAgain: () => void) {
    change(list, { failure: { during, reason, tryAgain } })
  }

  function show({ items, totalItems, next }: Stretch<Item>, heldBefore: readonly Item[] = []) {
    list.items = withoutRepeats([...heldBefore, ...items])
    list.totalItems = totalItems ?? list.items.length
    list.next = next
    selection.welcome(items)
    options.onDataLoad?.(list.items, list.totalItems)
  }

  const { stopTicking, ...ticking } = createTicking({
    list,
    selection,
    retrieve,
    narrowing: () => ({ query: query(), pageSize: pageSize() }),
    onToggle: (item, isTicked) => options.onCheckBoxItemClick?.(item, isTicked),
    onFailure: (reason, tryAgain) => fail('ticks', reason, tryAgain),
  })

  function turnTo(page: number): Promise<void> {
    const place = places[page - 1] ?? { start: (page - 1) * pageSize() }
    turningTo = page
    return read(
      'rows',
      () => readStretch(reading(), place),
      (stretch) => {
        const lastPage = Math.ceil((stretch.totalItems ?? 0) / pageSize())
        if (stretch.items.length === 0 && lastPage > 0 && lastPage < page) return void turnTo(lastPage)
        if (stretch.next) places[page] = stretch.next
        turningTo = undefined
        if (page !== list.page) list.visit++
        list.page = page
        show(stretch)
      },
    )
  }

  /** The page on show again, or as many rows as there are now. */
  const reload = () =>
    isPaged()
      ? turnTo(turningTo ?? list.page)
      : read('rows', () => readFromStart(reading(), Math.max(pageSize(), list.items.length)), show)

  /** Other rows are asked for. Should they not come, the old ones would be a wrong answer. */
  async function startAgain(page = 1): Promise<void> {
    places = []
    await (isPaged() ? turnTo(page) : read('rows', () => readStretch(reading(), { start: 0 }), show))
    runInAction(() => {
      list.visit++
      if (list.failure) change(list, { items: [], hasLoaded: false })
    })
  }

  function changeRows(make: () => void) {
    runInAction(make)
    if (list.reading) changesMeanwhile.push(make)
  }

  const indexOf = (id: RecordId) => list.items.findIndex((item) => item.id === id)
  const firstPlace = () => (isPaged() ? (list.page - 1) * pageSize() + 1 : 1)

  /** Shows a row in its new place at once, and puts it back if `save` fails. */
  async function moveItem(item: Item, newPlace: number, save: SaveOrder<Item> = () => {}): Promise<void> {
    const before = list.items
    const oldPlace = firstPlace() + indexOf(item.id)
    const place = Math.min(Math.max(1, Math.round(newPlace)), Math.max(list.totalItems, before.length))
    if (place === oldPlace) return
    const index = place - firstPlace()
    const staysHere = index >= 0 && index < before.length
    const others = before.filter(({ id }) => id !== item.id)
    const items = staysHere ? others.toSpliced(index, 0, item) : others
    const isSaved = await changeAtOnce(list, { items }, async () => save(item, place, oldPlace), {
      failure: (reason) => (typeof reason === 'string' ? reason : undefined),
    })
    if (isSaved && !staysHere) await reload()
  }

  return {
    list,
    selection,
    ownSelection: own,
    ...ticking,
    turnTo,
    moveItem,

    /** Takes the options of the newest drawing, and reads when they ask for other rows. */
    follow(newest: ListOptions<Item>) {
      if (newest.items?.length && !newest.retrieveItemsAsync && isNarrowing(newest.query))
        throw new Error('Only a list with `retrieveItemsAsync` can be searched and filtered')
      const isFirst = asked === undefined
      const hasOtherItems = !newest.retrieveItemsAsync && newest.items !== options.items
      const { sortBy, ...narrowing } = newest.query ?? {}
      const asks = JSON.stringify([narrowing, newest.paging?.type, newest.paging?.itemsPerPage])
      // People may have changed the order in the list itself, which has read its rows already.
      const sortOrder = sortBy === askedOrder ? list.sortOrder : (sortBy ?? newest.sortOrder)
      const asksOther = asks !== asked || sortOrder !== list.sortOrder
      options = newest
      asked = asks
      askedOrder = sortBy
      if (isFirst) return newest.retrieveItemsAsyncOnload === false ? undefined : void reload()
      if (!asksOther) return hasOtherItems ? void reload() : undefined
      change(list, { sortOrder })
      void startAgain()
    },

    /** The list is on the page. Answers how to leave it: a request without an answer mustn't hold up the next visit. */
    open() {
      if (isInterrupted) void reload()
      isOpen = true
      return () => {
        isOpen = false
        isInterrupted = list.reading !== undefined
        retrieveRows.cancel()
        stopTicking()
      }
    },

    /** Reports ticks and the number of rows until it is told to stop. */
    report() {
      const stops = [
        reaction(own.getIds, () => options.onSelectionChange?.(own.getItems()), { equals: compareStructural }),
        reaction(
          () => (list.hasLoaded ? list.totalItems : undefined),
          (count) => count !== undefined && options.onCountChange?.(count),
          { fireImmediately: true },
        ),
      ]
      return () => stops.forEach((stop) => stop())
    },

    /** Without a page: what is on show, and people keep their place. It is done when the rows are here. */
    reloadData(page?: number): Promise<void> {
      void (page === undefined ? reload() : startAgain(page))
      return when(() => !list.reading)
    },

    readOn() {
      const { next } = list
      if (!next || list.reading || list.failure) return
      void read(
        'more',
        () => readStretch(reading(), next),
        (stretch) => show(stretch, list.items),
      )
    },

    /** The same field a second time turns the order round. */
    sortBy(field: string) {
      change(list, { sortOrder: list.sortOrder === field ? `-${field}` : field })
      void startAgain()
    },

    refresh: () => runInAction(() => list.drawing++),

    goTo: (id: RecordId) => change(list, { current: id }),
    /** Brings a row of the page into sight. */
    show: (id: RecordId) => change(list, { current: id, wanted: id }),
    hasShown: () => change(list, { wanted: undefined }),

    openMenu: (item: Item, trigger: Element, point?: WindowPoint) => change(list, { menu: { item, trigger, point } }),
    closeMenu: () => change(list, { menu: undefined }),

    /** A record is new on the server, or has changed there; no request is sent for it. */
    putItem(item: Item, place: PlaceOfNew<Item> = 0) {
      const record = toLiveRecord(item)
      changeRows(() => {
        const { items } = list
        const index = indexOf(item.id)
        const newPlace = typeof place === 'number' ? place : place(items)
        list.items = index < 0 ? items.toSpliced(newPlace, 0, record) : items.with(index, record)
        if (index < 0) list.totalItems++
        selection.welcome([record])
      })
    },

    /** A record has gone from the server. */
    removeItem(id: RecordId) {
      changeRows(() => {
        const index = indexOf(id)
        // It may have been ticked on another page.
        selection.forget(id)
        if (index < 0) return
        if (list.current === id) list.current = (list.items[index + 1] ?? list.items[index - 1])?.id
        list.items = list.items.toSpliced(index, 1)
        list.totalItems--
        // Everything behind it has moved up by one there.
        if (list.next) list.next = { ...list.next, start: list.next.start - 1 }
        if (list.items.length === 0 && list.totalItems > 0) void reload()
      })
    },

    /** The place of the first row on show, from 1 over the whole list. */
    firstPlace,
  }
}

/** Pages overlap when rows came or went in between. */
function withoutRepeats<Item extends ListRecord>(items: readonly Item[]): Item[] {
  const ids = new Set<RecordId>()
  return items.filter(({ id }) => !ids.has(id) && ids.add(id))
}

async function cut<Item>(items: readonly Item[], { start = 0, limit }: ListCriteria): Promise<ListAnswer<Item>> {
  return { items: items.slice(start, limit && start + limit), totalItems: items.length }
}
