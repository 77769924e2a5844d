import { autorun, runInAction } from 'mobx'
import { expect, it, vi } from 'vitest'
import { RequestFailure } from '~/platform/requests/request-service'
import { notificationHelper, toasts } from '~/platform/toasts'
import type { ListAnswer, ListCriteria, ListRecord } from './list-record'
import { type ListOptions, type SaveOrder, createListStore } from './list-store'

interface Room extends ListRecord {
  id: number
  name: string
}

const roomsFrom = (first: number, count: number): Room[] =>
  Array.from({ length: count }, (_, index) => ({ id: first + index, name: `Room ${first + index}` }))

/** A server with so many rooms, which notes what it was asked. */
function serve(count: number, { largestAnswer = 999 } = {}) {
  const server = { rooms: roomsFrom(1, count), asked: [] as ListCriteria[], isDown: false }
  const retrieveItemsAsync = async (criteria: ListCriteria): Promise<ListAnswer<Room>> => {
    server.asked.push(criteria)
    if (server.isDown) throw new Error('The server is down')
    const { start = 0, limit = 0, keywords, sortBy } = criteria
    const found = server.rooms.filter(({ name }) => name.includes(keywords ?? ''))
    if (sortBy === '-name') found.reverse()
    return { items: found.slice(start, start + Math.min(limit, largestAnswer)), size: found.length }
  }
  return { server, retrieveItemsAsync }
}

async function open(options: ListOptions<Room>) {
  const store = createListStore(options)
  store.follow(options)
  await settled(store)
  return store
}

const settled = (store: ReturnType<typeof createListStore<Room>>) =>
  vi.waitFor(() => expect(store.list.reading).toBeUndefined())
const idsOf = (store: ReturnType<typeof createListStore<Room>>) => store.list.items.map(({ id }) => id)
const numbers = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, index) => first + index)

it('reads on page by page until everything is here, and leaves nothing out when a row was removed', async () => {
  const { server, retrieveItemsAsync } = serve(45)
  const store = await open({ retrieveItemsAsync })
  expect(idsOf(store)).toEqual(numbers(1, 20))

  server.rooms.splice(2, 1)
  store.removeItem(3)
  while (store.list.next) {
    store.readOn()
    await settled(store)
  }
  expect(idsOf(store)).toEqual(numbers(1, 45).filter((id) => id !== 3))
  expect(store.list.totalItems).toBe(44)
  expect(server.asked.every(({ start = 0 }) => start % 20 === 0)).toBe(true)
})

it('goes on to the page that people have turned to, though rows are read again meanwhile', async () => {
  const store = await open({ ...serve(45), paging: { type: 'paged', itemsPerPage: 20 } })
  void store.turnTo(2)
  await store.reloadData()
  expect(store.list.page).toBe(2)
})

it('keeps what comes and goes while rows are on their way, though their answer is from before', async () => {
  const { retrieveItemsAsync } = serve(3)
  const store = await open({ retrieveItemsAsync })
  const reading = store.reloadData()
  store.putItem({ id: 4, name: 'Room 4' }, (rooms) => rooms.length)
  store.removeItem(1)
  await reading
  expect(idsOf(store)).toEqual([2, 3, 4])
  expect(store.list.totalItems).toBe(3)

  await store.reloadData()
  expect(idsOf(store)).toEqual([1, 2, 3])
})

it('gives up what is on its way when it leaves the page, and asks anew when it comes back', async () => {
  const { server, retrieveItemsAsync } = serve(3)
  const cancel = vi.fn<() => void>()
  const silent = Object.assign(new Promise<never>(() => {}), { cancel })
  const options: ListOptions<Room> = {
    retrieveItemsAsync: (criteria) => (server.isDown ? silent : retrieveItemsAsync(criteria)),
  }
  server.isDown = true
  const store = createListStore(options)
  store.follow(options)
  const leave = store.open()
  leave()
  expect(cancel).toHaveBeenCalledOnce()

  server.isDown = false
  store.open()
  await settled(store)
  expect(idsOf(store)).toEqual([1, 2, 3])
})

it('follows a cursor where the list has one', async () => {
  const asked: unknown[] = []
  const store = await open({
    retrieveItemsAsync: async ({ cursor, start }) => {
      asked.push({ cursor, start })
      return cursor ? { items: roomsFrom(3, 1), isEndOfPage: true } : { items: roomsFrom(1, 2), nextPage: 'b' }
    },
  })
  store.readOn()
  await settled(store)
  expect(idsOf(store)).toEqual([1, 2, 3])
  expect(asked).toEqual([{ start: 0 }, { cursor: 'b' }])
  expect(store.list.next).toBeUndefined()
})

it('takes everything at once from a loader that ignores paging', async () => {
  const store = await open({
    paging: { type: 'paged', itemsPerPage: 10 },
    retrieveItemsAsync: async () => ({ items: roomsFrom(1, 30), totalItems: 29 }),
  })
  expect(store.list.items).toHaveLength(30)
  expect(store.list.pageCount).toBe(1)
})

it('keeps as many rows on a reload as there were, however few the server hands out at once', async () => {
  const { server, retrieveItemsAsync } = serve(100, { largestAnswer: 25 })
  const store = await open({ retrieveItemsAsync })
  store.readOn()
  await settled(store)
  server.rooms[0] = { id: 1, name: 'Birch' }
  const reload = store.reloadData()
  expect(store.list.items).toHaveLength(40)
  await reload
  expect(idsOf(store)).toEqual(numbers(1, 40))
  expect(store.list.items[0]?.name).toBe('Birch')
})

it('shows only the newest answer', async () => {
  const answers: ((answer: ListAnswer<Room>) => void)[] = []
  const retrieveItemsAsync = () => new Promise<ListAnswer<Room>>((resolve) => answers.push(resolve))
  const store = createListStore<Room>({ retrieveItemsAsync })
  store.follow({ retrieveItemsAsync, query: { keywords: 'a' } })
  store.follow({ retrieveItemsAsync, query: { keywords: 'ab' } })
  answers[1]?.({ items: roomsFrom(2, 1) })
  await settled(store)
  answers[0]?.({ items: roomsFrom(1, 1) })
  await Promise.resolve()
  expect(idsOf(store)).toEqual([2])
})

it('keeps ticks through paging, sorting and searching', async () => {
  const { retrieveItemsAsync } = serve(30)
  const options: ListOptions<Room> = { retrieveItemsAsync, paging: { type: 'paged', itemsPerPage: 10 } }
  const store = await open(options)
  store.selection.tick(store.list.items.slice(0, 2), true)
  await store.turnTo(3)
  store.selection.tick(store.list.items.slice(0, 1), true)
  store.sortBy('name')
  store.sortBy('name')
  await settled(store)
  expect(idsOf(store)).toEqual(numbers(21, 30).toReversed())
  store.follow({ ...options, query: { keywords: 'Room 2' } })
  await settled(store)
  expect(store.ownSelection.getItems().map(({ id }) => id)).toEqual([1, 2, 21])
  expect(store.list.items.filter(store.selection.isTicked).map(({ id }) => id)).toEqual([21])
  store.removeItem(1)
  expect(store.selection.getIds()).toEqual([2, 21])
})

it('ticks by id before the rows are here, and never what can’t be ticked', async () => {
  const store = createListStore<Room>({})
  store.selection.choose([2, 3], store.list.items)
  const items: Room[] = [
    { id: 1, name: 'In the booking already', isSelectable: false, isSelected: true },
    { id: 2, name: 'Chosen' },
    { id: 3, name: 'Blocked', isSelectable: false },
    { id: 4, name: 'Comes ticked', isSelected: true },
  ]
  store.follow({ items })
  await settled(store)
  expect(store.ownSelection.getItems().map(({ id }) => id)).toEqual([2, 4])
  expect(store.list.items.filter(store.selection.isTicked).map(({ id }) => id)).toEqual([1, 2, 4])

  store.selection.tick(store.list.items, false)
  await store.reloadData()
  expect(store.selection.size).toBe(0)
})

it('ticks every row of the list, also those on other pages', async () => {
  const { server, retrieveItemsAsync } = serve(2500)
  const store = await open({ retrieveItemsAsync, paging: { type: 'paged', itemsPerPage: 10 } })
  await store.tickAll('all')
  expect(store.selection.size).toBe(2500)
  expect(server.asked.at(-1)?.getAllQuery).toBe(true)
  expect(server.asked.length).toBeLessThan(5)
})

it('says that ticks are still on their way, and forgets them when people think better of it', async () => {
  const store = await open(serve(2500))
  const { selection } = store
  const [first] = store.list.items
  const ticking = store.tickAll('all')
  expect([selection.size, selection.isIncomplete]).toEqual([20, true])
  selection.tick(first ? [first] : [], false)
  await ticking
  expect([selection.size, selection.isIncomplete]).toEqual([2499, false])

  const tickingAgain = store.tickAll('all')
  selection.clear()
  await tickingAgain
  expect([selection.size, selection.isIncomplete]).toEqual([0, false])

  const close = store.open()
  void store.tickAll('all')
  close()
  expect(selection.isIncomplete).toBe(false)
})

it('says when a request failed and tries it again', async () => {
  const { server, retrieveItemsAsync } = serve(30)
  server.isDown = true
  const store = await open({ retrieveItemsAsync })
  expect(store.list.phase).toBe('failed')

  server.isDown = false
  store.list.failure?.tryAgain()
  expect(store.list.phase).toBe('loading')
  await settled(store)
  expect(store.list.phase).toBe('rows')

  server.isDown = true
  await store.reloadData()
  expect(store.list.failure?.during).toBe('rows')
  expect(store.list.items).toHaveLength(20)
  store.sortBy('name')
  await settled(store)
  await vi.waitFor(() => expect(store.list.phase).toBe('failed'))
})

it('shows by itself what a bad line has kept away', async () => {
  const { retrieveItemsAsync } = serve(3)
  const lost = new RequestFailure(new TypeError('Failed to fetch'), 'HTTP request failed')
  let isLineBad = true
  const store = await open({
    retrieveItemsAsync: (criteria) => (isLineBad ? Promise.reject(lost) : retrieveItemsAsync(criteria)),
  })
  store.open()
  expect(store.list.phase).toBe('failed')
  isLineBad = false
  window.dispatchEvent(new Event('online'))
  await vi.waitFor(() => expect(store.list.phase).toBe('rows'))
})

it('goes to the last page when the one on show has gone', async () => {
  const { server, retrieveItemsAsync } = serve(21)
  const store = await open({ retrieveItemsAsync, paging: { type: 'paged', itemsPerPage: 10, currentPage: 3 } })
  expect(idsOf(store)).toEqual([21])
  server.rooms.pop()
  await store.reloadData()
  await settled(store)
  expect(store.list.page).toBe(2)
  expect(idsOf(store)).toEqual(numbers(11, 20))
})

it('shows what anybody changes on a record, and puts one in without a request', async () => {
  const { server, retrieveItemsAsync } = serve(3)
  const store = await open({ retrieveItemsAsync })
  const seen: (string | undefined)[] = []
  const stop = autorun(() => seen.push(store.list.items[1]?.name))
  const [, second] = store.list.items
  runInAction(() => second && (second.name = 'Birch'))
  store.putItem({ id: 2, name: 'Oak' })
  store.putItem({ id: 9, name: 'New' })
  stop()
  expect(seen).toEqual(['Room 2', 'Birch', 'Oak', 'Room 1'])
  expect(idsOf(store)).toEqual([9, 1, 2, 3])
  expect(store.list.totalItems).toBe(4)
  expect(server.asked).toHaveLength(1)
})

it('moves a row at once, counts places over the whole list, and puts it back when that isn’t saved', async () => {
  const { retrieveItemsAsync } = serve(30)
  const store = await open({ retrieveItemsAsync, paging: { type: 'paged', itemsPerPage: 10, currentPage: 2 } })
  const [first] = store.list.items
  if (!first) throw new Error('No rows')

  const save = vi.fn<SaveOrder<Room>>(async () => {})
  const moving = store.moveItem(first, 13, save)
  expect(idsOf(store).slice(0, 3)).toEqual([12, 13, 11])
  await moving
  expect(save).toHaveBeenCalledWith(first, 13, 11)

  await store.moveItem(first, 11, () => Promise.reject(new Error('No right')))
  expect(idsOf(store).slice(0, 3)).toEqual([12, 13, 11])
  expect(toasts.at(-1)?.type).toBe('error')
})

it('takes back what it was told to say of a failure once it reads again', async () => {
  const { server, retrieveItemsAsync } = serve(3)
  server.isDown = true
  const complain = () => notificationHelper.showError('Error getting rooms')
  const store = await open({ retrieveItemsAsync, onDataFailure: complain })
  expect(toasts.at(-1)?.message).toBe('Error getting rooms')

  server.isDown = false
  store.list.failure?.tryAgain()
  await settled(store)
  expect([store.list.items.length, toasts.some(({ message }) => message === 'Error getting rooms')]).toEqual([3, false])
})
