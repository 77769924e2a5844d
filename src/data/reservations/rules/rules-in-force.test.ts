/*
 * Checks which rules count for a place, on a small organisation of a region, a building, a floor
 * and a room. The first test holds two answers against each other: what findRulesInForce makes of
 * the places that were read, and whether the booking service really calls the room available for a
 * given length. The others look at the lists of places that contain others, and at a desk that is
 * open to one group. Who is signed in matters throughout, since the service answers for that
 * person.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { location } from '~instance/locations/location'
import { floor } from '~instance/places/floor'
import { place } from '~instance/places/place'
import { userGroup } from '~instance/user-groups/user-group'
import { startInstance } from '~/testing/instance'
import { jonas, maya, top } from '~/testing/people'
import type { Resource } from '../places/resource'
import { reservationApiService as api } from '../reservation-api-service'
import type { ReservationRule } from './reservation-rule'
import { findRulesInForce, inheritRules } from './rules-in-force'

// A Monday.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2026-06-01T07:00Z') }))
// Puts the real clock back after each test. Just Date was replaced, so timeouts keep running while
// a test waits.
afterEach(() => void vi.useRealTimers())

const potters = userGroup({ name: 'Potters' })
/**
 * Each place names the one that it lies in: Coast holds Boathouse, which holds the ground floor,
 * which holds Birch. Rules come down along this chain.
 */
const region = location({ name: 'Coast', type: 'Geo', parentId: top.id })
const building = location({ name: 'Boathouse', parentId: region.id, timeZone: 'UTC' })
const ground = floor({ name: 'Ground floor', locationId: building.id })
const room = place({ name: 'Birch', locationId: building.id, floorId: ground.id })

/**
 * The minutes also make the id and serve as the rule's name in what the tests expect, so rules
 * within one case need different minutes. What is passed as more is spread last and can replace
 * any field.
 */
const atMost = (minutes: number, more: Partial<ReservationRule> = {}): ReservationRule => ({
  id: `at most ${minutes}`,
  category: 'Constraint',
  type: 'MaxReservationDuration',
  value: { minutes },
  ...more,
})
const forRooms = { resourceTypes: ['Room'] }
const forDesks = { resourceTypes: ['Space'] }
/**
 * Jonas is in this group in the table's test and Maya isn't. The rule for Maya is thus one for
 * somebody else when Jonas books.
 */
const forPotters = { targets: [{ id: potters.id }] }
const forMaya = { targets: [{ id: maya.id }] }
/**
 * Ends the day before the clock's 1 June, while the next one includes both that day and the day of
 * the booking.
 */
const inMay = { ruleActiveDateRange: { startDate: '2026-05-01T00:00:00Z', endDate: '2026-05-31T23:59:59Z' } }
const inJune = { ruleActiveDateRange: { startDate: '2026-06-01T00:00:00Z', endDate: '2026-06-30T23:59:59Z' } }

/**
 * The rules made at each level itself. A level that is left out has none of its own.
 */
interface Rules {
  region?: ReservationRule[]
  building?: ReservationRule[]
  floor?: ReservationRule[]
  room?: ReservationRule[]
}

// After the title and the rules come the minutes that the room's tab lists, then those that bind
// Jonas. "90 60" with "60" means that both are listed, since the nearer rule is only for some
// people or some time, but the further one counts for him. The 0 of the third case replaces the
// building's 60 and stays on the tab, yet drops out once somebody's own rules are asked for, which
// leaves an empty string.
test.each<[string, Rules, string, string]>([
  ['the region’s limit', { region: [atMost(60)] }, '60', '60'],
  ['the building’s limit in place of the region’s', { region: [atMost(60)], building: [atMost(90)] }, '90', '90'],
  ['no limit, since the floor lifts it', { building: [atMost(60)], floor: [atMost(0)] }, '0', ''],
  ['the upper one of two', { room: [atMost(90), atMost(60)] }, '90', '90'],
  [
    'the building’s, while the floor has one for desks',
    { building: [atMost(60)], floor: [atMost(90, forDesks)] },
    '60',
    '60',
  ],
  ['the floor’s for rooms', { building: [atMost(60)], floor: [atMost(90, forRooms)] }, '90', '90'],
  [
    'the building’s, while the room has one for others',
    { building: [atMost(60)], room: [atMost(90, forMaya)] },
    '90 60',
    '60',
  ],
  ['that for their group', { building: [atMost(60)], floor: [atMost(90, forPotters)] }, '90 60', '90'],
  ['the building’s, after the room’s has ended', { building: [atMost(60)], room: [atMost(90, inMay)] }, '90 60', '60'],
  ['that for this month', { building: [atMost(60)], room: [atMost(90, inJune)] }, '90 60', '90'],
])('the tab of a place and its booking agree: %s', async (_, rules, listed, counting) => {
  const { signInAs } = await startInstance({
    locations: [top, { ...region, reservationRules: rules.region }, { ...building, reservationRules: rules.building }],
    floors: [{ ...ground, reservationRules: rules.floor }],
    places: [{ ...room, reservationRules: rules.room }],
    userGroups: [potters],
    people: [maya, { ...jonas, groupIds: [potters.id] }],
    as: maya,
  })
  const read = async ({ id }: { id: string }) => (await api.getResource(id)) as Resource
  const minutesOf = (found: ReservationRule[]) => found.map(({ value }) => value?.minutes).join(' ')

  // Names neither a person nor a date, so rules for any people and any time are listed.
  const tabOf = (place: Resource) => minutesOf(findRulesInForce(place, { withInside: true }))
  // In the same order as the levels below, from the region down to the room, because an index
  // found in one is used in the other.
  const places = [await read(region), await read(building), await read(ground), await read(room)] as const
  const [, , parent, shown] = places
  expect(tabOf(shown)).toBe(listed)
  // The same as if it had just been put there.
  expect(tabOf({ ...shown, inheritedReservationRules: inheritRules(parent) })).toBe(listed)
  // Where the rule is made, and from there on down, everybody who looks after a place reads it.
  const levels = [rules.region, rules.building, rules.floor, rules.room]
  // The level at which the deciding limit was made. If the building's 90 counts, this is 1, and
  // the building, the floor and the room all have to show it.
  const source = levels.findIndex((own) => own?.some(({ value }) => String(value?.minutes) === counting))
  for (const place of counting ? places.slice(source) : []) expect(tabOf(place).split(' ')).toContain(counting)

  // Everything up to here was read as Maya. From now on the service answers for Jonas.
  await signInAs(jonas)
  // Targets can be people or groups, so his own id alone would miss the rule for the Potters.
  const ids = [jonas.id, potters.id]
  expect(minutesOf(findRulesInForce(await read(room), { personIds: ids, date: new Date() }))).toBe(counting)
  // Without a limit the string is empty and Number gives 0, so 600 minutes stand in as a length
  // that has to be possible.
  const limit = Number(counting) || 600
  const startAt = '2026-06-02T08:00:00Z'
  const standingFor = async (minutes: number) => {
    const endAt = new Date(Date.parse(startAt) + minutes * 60_000).toISOString()
    const { items } = await api.getReservableResourcesPost({ resourceIds: [room.id], startAt, endAt })
    return items[0]?.reservableStatus
  }
  // The limit itself is still allowed and a quarter of an hour more isn't: with 90, 90 minutes
  // pass and 105 don't. With no limit both 600 and 615 do.
  expect([await standingFor(limit), await standingFor(limit + 15)]).toEqual([
    'Available',
    counting ? 'Unavailable' : 'Available',
  ])
})

test('a floor and a building list what they hand on, and from where it comes', async () => {
  // Narrower than the rule for all rooms, so it can't replace that one although it comes first in
  // the building's list.
  const booths = { ...forRooms, resourceSubTypes: ['PhoneBooth'] }
  await startInstance({
    locations: [
      top,
      { ...region, reservationRules: [atMost(60, forDesks)] },
      { ...building, reservationRules: [atMost(30, booths), atMost(90, forRooms)] },
    ],
    floors: [{ ...ground, reservationRules: [atMost(120, forRooms)] }],
    places: [room],
    people: [maya],
    as: maya,
  })
  const list = async ({ id }: { id: string }) =>
    findRulesInForce((await api.getResource(id)) as Resource, { withInside: true }).map(
      ({ value, sourceName = 'own' }) => `${value?.minutes} ${sourceName}`,
    )
  // The region's limit for desks stays, since neither of the building's rules is for desks.
  expect(await list(building)).toEqual(['30 own', '90 own', '60 Coast'])
  // The floor's 120 for rooms takes the place of the building's 90, but leaves the limit for desks
  // alone.
  expect(await list(ground)).toEqual(['120 own', '60 Coast'])
  // A room has nothing to do with desks, so what it inherits comes down to the floor's rule.
  expect(await list(room)).toEqual(['120 Ground floor'])
})

test('a desk that is opened to one group is found and booked by nobody else', async () => {
  const desk = place({
    name: 'Desk 1',
    type: 'Space',
    subType: 'Desk',
    locationId: building.id,
    accessControlPermissionSetting: 'Explicit',
    accessControlPermissions: [{ name: 'Potters', targetId: potters.id, targetType: 'UserGroup' }],
  })
  // A copy of Jonas with an id and an email of its own, so that a member and a non-member exist
  // side by side.
  const potter = { ...jonas, id: 'potter', email: 'potter@pellandry.example', groupIds: [potters.id] }
  const { signInAs } = await startInstance({
    locations: [top, region, building],
    places: [desk, room],
    userGroups: [potters],
    people: [maya, jonas, potter],
    as: jonas,
  })
  const time = { startAt: '2026-06-02T08:00:00Z', endAt: '2026-06-02T09:00:00Z' }
  const find = async () => {
    const { items } = await api.getReservableResourcesPost({ ...time, types: ['Room', 'Space'] } as never)
    return items.map(({ name }) => name).join()
  }
  // A function, so that each call books as whoever is signed in at that moment.
  const book = () => api.createReservation({ resources: [{ id: desk.id }], ...time })
  expect(await find()).toBe('Birch')
  // Leaving the desk out of the search isn't enough: booking it directly by its id has to fail
  // too.
  await expect(book()).rejects.toThrow()
  await signInAs(maya)
  expect(await find()).toBe('Birch')
  await expect(book()).rejects.toThrow()
  await signInAs(potter)
  // The same search and the same booking now succeed, so it was the group that made the difference
  // and not the time or the desk.
  expect(await find()).toBe('Desk 1,Birch')
  expect(await book()).toMatchObject({ events: [{ status: 'Pending' }] })
})
