import { observable, runInAction } from 'mobx'
import { expect, test, vi } from 'vitest'
import { place } from '~instance/places/place'
import { booking } from '~instance/reservations/booking'
import { reservationSettings } from '~/data/reservations/settings/reservation-settings'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya } from '~/testing/people'
import { readSchedule } from '../meeting/schedule'
import { createResourceSearch, type FoundPlaces } from './resource-search'

const roomOf = (name: string) => place({ name, locationId: harbourHouse.id })
const [birch, cedar] = [roomOf('Birch'), roomOf('Cedar')]
const desk = place({ name: 'Desk 2.14', locationId: harbourHouse.id, type: 'Space', subType: 'Desk' })

const today = new Date()
const at = (days: number, hour = 0) =>
  new Date(today.getFullYear(), today.getMonth(), today.getDate() + days, hour).toISOString()
const hour = { start: at(2, 10), end: at(2, 11) }

async function begin(places = [birch, cedar, desk], schedule: Parameters<typeof readSchedule>[0] = hour) {
  const bookings = [booking({ resourceIds: [birch.id], attendeeIds: [maya.id], startAt: at(4, 9), endAt: at(4, 12) })]
  const { network } = await startInstance({ people: [maya], locations, places, bookings, as: jonas })
  await reservationSettings.refreshReservationConfiguration()
  const filters = observable.box(readSchedule(schedule), { deep: false })
  const { state, follow, ...search } = createResourceSearch()
  follow(() => filters.get())
  const settle = () => vi.waitFor(() => expect(state.isLoading).toBe(false))
  await settle()
  const moveTo = (latest: typeof schedule) => runInAction(() => filters.set(readSchedule(latest)))
  return { network, state, settle, moveTo, ...search }
}

const show = ({ items }: FoundPlaces) =>
  items.map(({ name, ...item }) => `${name}: ${'reservableStatus' in item ? item.reservableStatus : '?'}`)

test('whoever has booked nothing yet finds the rooms and desks around', async () => {
  const { state } = await begin()
  expect([show(state.places.rooms), show(state.places.spaces)]).toEqual([
    ['Birch: Available', 'Cedar: Available'],
    ['Desk 2.14: Available'],
  ])
})

test('of three whole days, the last one counts too, and only the newest time', async () => {
  const { state, doSearch, moveTo, settle } = await begin()
  const wholeDays = { start: at(2), end: at(5), isAllDay: true }
  void doSearch('birch')
  moveTo(wholeDays)
  moveTo(hour)
  moveTo(wholeDays)
  await settle()
  expect(show(state.places.rooms)).toEqual(['Birch: Unavailable'])
})

test('“Show more” brings each of 2,000 rooms once, and never one for the word before', async () => {
  const rooms = Array.from({ length: 2000 }, (_, number) => roomOf(`Room ${number}`))
  const { state, doSearch, showMore } = await begin([birch, ...rooms])
  await doSearch('room')
  const { rooms: found } = state.places
  while (!found.isEndOfPage) await showMore('rooms')
  expect(new Set(found.items.map(({ id }) => id)).size).toBe(2000)
  expect(found.items).toHaveLength(2000)

  await doSearch('room 1')
  const late = showMore('rooms')
  await doSearch('birch')
  await late
  expect(show(state.places.rooms)).toEqual(['Birch: Available'])
})

test('what fails says so, and comes at the next try', async () => {
  const rooms = Array.from({ length: 12 }, (_, number) => roomOf(`Room ${number}`))
  const { network, state, doSearch, showMore } = await begin(rooms)
  network.isDown = true
  await doSearch('room')
  expect(state.hasFailed).toBe(true)
  network.isDown = false
  await doSearch('room')
  expect(state.hasFailed).toBe(false)

  network.isDown = true
  await showMore('rooms')
  expect(state.places.rooms).toMatchObject({ hasFailed: true, items: { length: 10 } })
  network.isDown = false
  await showMore('rooms')
  expect(state.places.rooms).toMatchObject({ hasFailed: false, items: { length: 12 } })
})
