/*
 * Runs the recent places, the booking history and the building search against an instance that
 * each test starts with its own people and bookings. The history outlives a single call, so a
 * successful booking event is fired before each test to have it read anew. The places and bookings
 * below are shared, and the expected orders follow from their ages and locations.
 */
import { getLocalTimeZone, toCalendarDateTime, today as todayIn } from '@internationalized/date'
import { beforeEach, expect, test, vi } from 'vitest'
import { fromNow } from '~instance/core/times'
import { place } from '~instance/places/place'
import { booking } from '~instance/reservations/booking'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya, millYard, top } from '~/testing/people'
import { browseReservationUIService } from '../browse-reservation-ui-service'
import { searchBuildings } from './building-search'
import { reservationFiltersHelper } from './reservation-filters-helper'
import { reservationPlacesHelper } from './reservation-places-helper'

const { getReservationHistory } = browseReservationUIService
const birch = place({ name: 'Birch', locationId: harbourHouse.id })
const alder = place({ name: 'Alder', locationId: millYard.id })
/**
 * The only one given a type, which puts it among the spaces while the two others count as rooms.
 */
const desk = place({ name: 'Desk 2.14', locationId: harbourHouse.id, type: 'Space', subType: 'Desk' })
const places = [birch, alder, desk]

/**
 * The minus turns an age into a past instant: `madeAgo(9)` was created nine days before now.
 */
const madeAgo = (days: number) => ({ attendeeIds: [jonas.id], createdAt: fromNow({ days: -days }) })
const bookings = [
  booking({ resourceIds: [birch.id], ...madeAgo(9) }),
  booking({ resourceIds: [desk.id], ...madeAgo(5) }),
  booking({ resourceIds: [birch.id, alder.id], ...madeAgo(2) }),
]

/** What others have booked in tests before. */
beforeEach(() =>
  browseReservationUIService.fireEvent({ type: ConsoleEventEnums.Reservations.ReservationCreate, state: 'success' }),
)

const namesOf = (list: { name: string }[]) => list.map(({ name }) => name)
const getRecent = () =>
  reservationPlacesHelper.getRecentWorkspaces(reservationFiltersHelper.getDefaultWorkspaceFilters())

// The latest booking of a place counts: Birch was booked nine and two days ago, the desk five, so
// Birch comes first.
test('people begin where they have booked last', async () => {
  await startInstance({ locations, places, bookings, as: jonas })
  const recent = await getRecent()
  expect(recent.hasHistory).toBe(true)
  // Alder was only booked along with Birch.
  expect(namesOf(recent.workspaces)).toEqual(['Birch', 'Desk 2.14', 'Alder'])
  expect([namesOf(recent.rooms), namesOf(recent.spaces)]).toEqual([['Birch', 'Alder'], ['Desk 2.14']])
  // No booking names a building; these come from where the booked places are.
  expect(namesOf(recent.buildings)).toEqual(['Harbour House', 'Mill Yard'])
  expect(recent.spaces[0]).toMatchObject({ location: 'Harbour House', icon: 'icon-desk' })
})

test('whoever has booked nothing sees the buildings around, or the places in the only one', async () => {
  const { signInAs } = await startInstance({
    locations,
    places,
    people: [jonas],
    as: { ...maya, homeNetworkId: top.id },
  })
  const around = await getRecent()
  expect([around.hasHistory, around.workspaces, namesOf(around.buildings)]).toEqual([
    false,
    [],
    ['Harbour House', 'Mill Yard'],
  ])
  // This instance has no bookings, so Jonas has no history either. He is offered one building, and
  // its places are listed with it; Alder is in the other.
  await signInAs(jonas)
  const inside = await getRecent()
  expect([namesOf(inside.buildings), namesOf(inside.workspaces)]).toEqual([['Harbour House'], ['Birch', 'Desk 2.14']])
})

test('the history is read once for all, and anew after a booking or a failure', async () => {
  const { network } = await startInstance({ locations, places, bookings, as: jonas })
  // A failed read must not be kept, or the calls after it would reject too.
  network.troubles.push({ request: 'GET /api/v3/reservation/users/me/events', effect: 'fails' })
  await expect(getReservationHistory()).rejects.toThrow()
  network.troubles.length = 0

  // Watched only from here, so that the failed request doesn't count.
  const requests = vi.spyOn(globalThis, 'fetch')
  const given = getReservationHistory()
  // One caller giving up must not stop the read that the next two share.
  given.cancel()
  const [one, other] = await Promise.all([getReservationHistory(), getReservationHistory()])
  expect(requests).toHaveBeenCalledTimes(1)
  expect(one).toEqual(other)
  // Equal but separate, so a caller who changes its answer doesn't change another's.
  expect(one).not.toBe(other)
  // Buildings first, then places from the newest booking to the oldest.
  expect(one.resources).toEqual([harbourHouse.id, millYard.id, birch.id, alder.id, desk.id])

  const tomorrow = { startAt: fromNow({ days: 1 }), endAt: fromNow({ days: 1, minutes: 30 }) }
  await browseReservationUIService.createReservation({ title: 'Tea', resources: [{ id: desk.id }], ...tomorrow })
  expect((await getReservationHistory()).events.map(({ title }) => title)).toContain('Tea')
})

test('the building where people work leads the list, unless the filters leave it out', async () => {
  await startInstance({ locations, places, as: { ...maya, homeNetworkId: millYard.id } })
  // The search takes the home building from the current user without waiting for it; with none
  // known, no building would lead.
  await userPreferenceHelper.refreshPreferences()
  const today = { duration: 'daypass', startDate: toCalendarDateTime(todayIn(getLocalTimeZone())) }
  const search = async (filters: Parameters<typeof searchBuildings>[0]) =>
    namesOf((await searchBuildings({ ...today, ...filters })).items)
  expect(await search({ location: { id: 'all' } })).toEqual(['Mill Yard', 'Harbour House'])
  // The home building is looked up with the same filters, so Mill Yard isn't found here and can't
  // lead.
  expect(await search({ location: { id: harbourHouse.id } })).toEqual(['Harbour House'])
  expect(await search({ keywords: 'harbour' })).toEqual(['Harbour House'])

  const first = await searchBuildings(today, { limit: 1 })
  const second = await searchBuildings(today, { limit: 1, page: first.nextPage })
  // The leader comes on top of the limit: page one finds Harbour House and puts Mill Yard before
  // it, which makes two. Page two finds Mill Yard, drops it as already shown, and is left empty.
  expect([namesOf(first.items), namesOf(second.items)]).toEqual([['Mill Yard', 'Harbour House'], []])
  expect(first.items.map(({ reservableStatus }) => reservableStatus)).toEqual(['Available', 'Available'])
})
