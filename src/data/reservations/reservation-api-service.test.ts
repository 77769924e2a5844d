import { expect, test, vi } from 'vitest'
import { person } from '~instance/people/person'
import { place } from '~instance/places/place'
import { fromNow } from '~instance/core/times'
import { concierge } from '~instance/concierges/concierge'
import { booking } from '~instance/reservations/booking'
import { serviceUtils } from '~/platform/requests/service-utils'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations, maya, millYard } from '~/testing/people'
import type { ReservationEvent } from './bookings/reservation'
import { reservationApiService } from './reservation-api-service'

const pictured = [maya, hannah, jonas].map((somebody) => ({ ...somebody, picture: 'people/maya.svg' }))
const zoe = person({ firstName: 'Zoë', lastName: 'Müller' })
const desk = place({ name: 'Desk 2.14', locationId: harbourHouse.id })
const nextDesk = place({ name: 'Desk 2.15', locationId: harbourHouse.id })
const kiln = place({ name: 'Kiln room', locationId: millYard.id })

const bookings = (
  [
    [desk, [jonas, zoe], '08', '12'],
    [desk, [maya], '12', '16'],
    [kiln, [hannah], '08', '16'],
  ] as const
).map(([{ id }, people, start, end]) =>
  booking({
    resourceIds: [id],
    attendeeIds: people.map((person) => person.id),
    startAt: `2026-05-14T${start}:00:00Z`,
    endAt: `2026-05-14T${end}:00:00Z`,
  }),
)

test.each([
  [harbourHouse.id, '08:00', '12:00', undefined, 'Jonas Lindqvist,Zoë Müller'],
  [harbourHouse.id, '11:30', '12:30', undefined, 'Maya Okafor,Jonas Lindqvist,Zoë Müller'],
  [harbourHouse.id, '08:00', '16:00', 'zoe', 'Zoë Müller'],
  [millYard.id, '08:00', '16:00', undefined, 'Hannah Vogt'],
  [nextDesk.id, '08:00', '16:00', undefined, ''],
])('at %s from %s to %s, keyword %s, are: %s', async (place, start, end, keyword, expected) => {
  await startInstance({ locations, places: [desk, nextDesk, kiln], people: [...pictured, zoe], bookings, as: maya })
  const { items } = await reservationApiService.getAttendeesToResourceByDate(
    place,
    `2026-05-14T${start}:00Z`,
    `2026-05-14T${end}:00Z`,
    keyword,
  )
  const profiles = items.flatMap(({ attendeeProfiles }) => attendeeProfiles)
  expect(profiles.map(({ name }) => name).join()).toBe(expected)
  expect(profiles.every(({ id, avatar }) => (id === zoe.id ? avatar === null : avatar?.includes(id)))).toBe(true)
})

/** What goes over the wire, whatever the instance makes of it. */
async function sentBy(ask: () => Promise<unknown>): Promise<string> {
  const requests = vi.spyOn(globalThis, 'fetch').mockClear()
  await ask().catch(() => undefined)
  return requests.mock.calls
    .filter(([url]) => String(url).includes('/reservation/'))
    .map(([url, { method = 'GET', body } = {}]) => {
      const [, path] = decodeURIComponent(String(url)).split('/reservation/')
      return [method, path, body].filter(Boolean).join(' ')
    })
    .join()
}

const api = reservationApiService

test.each<[string, () => Promise<unknown>]>([
  ['GET resources/birch?includesourceobject=true', () => api.getResource('birch')],
  [
    'GET resources/birch?includeHealthInfo=true&includesourceobject=true',
    () => api.getResource('birch', { includeHealthInfo: true }),
  ],
  ['GET resources/reservable?page=0&limit=20', () => api.getReservableResources({ limit: 20 })],
  ['GET resources/reservable?page=next&limit=20', () => api.getReservableResources({ limit: 20, cursor: 'next' })],
  [
    'POST resources/reservable?sort=-type {"limit":6,"reservableStatus":["available","unavailable","checkin"]}',
    () =>
      api.getReservableResourcesPost({ limit: 6 }, { criteria: { sortBy: '-type' }, options: { noMaxResult: true } }),
  ],
  ['DELETE locks/resources {"resourceIds":["birch"]}', () => api.unlockResources(['birch'])],
  ['GET attendees?includeUninvited=true&limit=10&keyword=Salt & Sail', () => api.getAttendees('Salt & Sail')],
  ['GET attendees?includeUninvited=false&limit=10', () => api.getAttendees('', true)],
  ['POST events/call/checkin', () => api.checkinEvent({ id: 'call' }, null)],
  ['POST events/call/approval/decline', () => api.declineEvent('call', '')],
  [
    'POST events/call/cancel {"resourceLinkId":"link","updateOption":"AllEvents"}',
    () => api.cancelEvent('call', 'AllEvents', { resourceLinkId: 'link' }),
  ],
  ['POST events/call/delete', () => api.deleteEvent('call')],
  ['POST events/call/delete {"isDeletingFromOrvantiOnly":true}', () => api.deleteEvent('call', null, true)],
  [
    'GET reservations/series/checkpoints?ruleId=shoes&excludeOrganizer=true&limit=999',
    () => api.getReservationCheckpoints({ ruleId: 'shoes', excludeOrganizer: true }, 'series'),
  ],
  ['GET userpermissions?role=Concierge&limit=999', () => api.getConcierges()],
  ['GET delegates?delegateeId=jonas&limit=20', () => api.getDelegates({ delegateeId: 'jonas', limit: 20 })],
  [
    'POST providers/calendar/resources/search {"mappings":[],"rules":[],"limit":100,"start":200}',
    () => api.getProviderResourcesByMappings('calendar', [], [], { currentPage: 3, itemsPerPage: 100, limit: 0 }),
  ],
  ['POST resources/links/batch {"resourceIds":["birch"]}', () => api.createResourceQRCodeLinks(['birch'])],
  [
    'GET resources/me/permissions?start=100&page=2&limit=100',
    () => api.getMyResourceManagementPermission({ start: 100, limit: 100 }),
  ],
  ['POST events/call/accept', () => api.updateEventAttendance('call', 'Accept')],
  // A link may hold any word, and these would run.
  ['', () => api.updateEventAttendance('call', 'cancel')],
  ['', () => api.updateReservationAttendance('series', 'delete')],
])('sends "%s"', async (request, ask) => {
  await startInstance({ as: jonas })
  vi.spyOn(console, 'error').mockReturnValue()
  expect(await sentBy(ask)).toBe(request)
})

test('an answer to an invitation that nobody can give fails', async () => {
  await expect(api.updateEventAttendance('call', 'cancel')).rejects.toThrow()
})

test('people answer invitations, and can leave', async () => {
  const call = booking({ resourceIds: [desk.id], attendeeIds: [maya.id, jonas.id], startAt: fromNow({ days: 1 }) })
  await startInstance({
    locations,
    places: [desk],
    people: [maya],
    bookings: [{ ...call, endAt: fromNow({ days: 2 }) }],
    as: jonas,
  })
  const answerOf = (event: ReservationEvent | null) => event?.attendees.find(({ id }) => id === jonas.id)?.status
  expect(answerOf(await api.updateEventAttendance(call.id, 'tentative'))).toBe('Tentative')
  expect(answerOf(await api.updateEventAttendance(call.id, 'remove'))).toBeUndefined()
})

test('lists for those who care for others’ bookings say how long they are', async () => {
  const [early, late] = ['08', '12'].map((hour) =>
    booking({
      resourceIds: [kiln.id],
      attendeeIds: [jonas.id],
      startAt: `2030-05-14T${hour}:00:00Z`,
      endAt: `2030-05-14T${hour}:30:00Z`,
    }),
  )
  await startInstance({
    locations,
    places: [kiln],
    people: [{ ...jonas, managerId: hannah.id }],
    bookings: [early!, late!],
    concierges: [concierge({ personId: hannah.id, locationId: millYard.id })],
    as: hannah,
  })
  const page = { limit: 1, start: 0 }
  const lists = [
    api.getMyConciergeEvents(page),
    api.getMyConciergeEventsPost(page),
    api.getMyManagerEvents(page),
    api.searchMyManagerEvents(page),
  ]
  for (const { size, items } of await Promise.all(lists)) expect([size, items.length]).toEqual([2, 1])
  const all = await serviceUtils.getAllItemsPaged(api.getMyConciergeEvents, { limit: 1 })
  expect(all.items.map(({ id }) => id).toSorted()).toEqual([early!.id, late!.id].toSorted())
})

test('concierges find a place free that is open to others alone', async () => {
  const forGlazers = { targetId: 'glazers', targetType: 'UserGroup', name: 'Glazers' } as const
  await startInstance({
    locations,
    places: [{ ...kiln, accessControlPermissions: [forGlazers] }],
    concierges: [concierge({ personId: jonas.id, locationId: millYard.id })],
    as: jonas,
  })
  const { items } = await api.getConciergeReservableResources({ limit: 9 })
  expect(items.filter(({ id }) => id === kiln.id)).toMatchObject([{ reservableStatus: 'Available' }])
})
