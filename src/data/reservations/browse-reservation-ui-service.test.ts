import { expect, test, vi } from 'vitest'
import { fromNow } from '~instance/core/times'
import { place } from '~instance/places/place'
import { booking } from '~instance/reservations/booking'
import { concierge } from '~instance/concierges/concierge'
import { openDialogs, registerDialogs } from '~/platform/dialogs'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations, maya, millYard, top, zainab } from '~/testing/people'
import type { ReservationDomainEvent } from './bookings/reservation-events'
import { getUpcomingReservations } from './bookings/upcoming-reservations'
import { browseReservationUIService } from './browse-reservation-ui-service'
import { reservationApiService } from './reservation-api-service'

const booth = place({ name: 'Nutshell', locationId: harbourHouse.id, subType: 'PhoneBooth' })
const nutshell = booth.id
const desk = place({ name: 'Desk 2.14', locationId: harbourHouse.id, type: 'Space', subType: 'Desk' })
const now = { startAt: fromNow({ minutes: -20 }), checkedInAt: fromNow({ minutes: -20 }) }
const house = {
  locations,
  places: [booth, desk],
  bookings: [
    booking({ resourceIds: [nutshell], attendeeIds: [jonas.id], ...now }),
    booking({ resourceIds: [desk.id], attendeeIds: [maya.id] }),
  ],
  concierges: [concierge({ personId: hannah.id, locationId: millYard.id })],
  people: [hannah, zainab, jonas],
}

registerDialogs({ confirmationModal: async () => ({ default: () => null }) })

const isFree = async (id: string) => {
  const { items } = await reservationApiService.getReservableResources()
  return items.find((place) => place.id === id)?.reservableStatus === 'Available'
}

test('ending a booking asks first, frees the place, and tells subscribers', async () => {
  await startInstance({ ...house, as: jonas })
  const heard: ReservationDomainEvent[] = []
  const stop = browseReservationUIService.subscribe((event) => heard.push(event))
  const [call] = (await getUpcomingReservations()).filter(({ resource }) => resource?.id === nutshell)
  if (!call) throw new Error('There is no call to end.')
  expect([call.status, await isFree(nutshell)]).toEqual(['Active', false])

  const unwanted = browseReservationUIService.endEvent(call)
  void openDialogs.at(-1)?.props.dismiss('cancel')
  await unwanted
  expect([heard.length, await isFree(nutshell)]).toEqual([0, false])

  const wanted = browseReservationUIService.endEvent(call)
  openDialogs.at(-1)?.props.close(true)
  await wanted
  expect(heard.map(({ state }) => state)).toEqual(['success'])
  expect(await isFree(nutshell)).toBe(true)
  expect((await getUpcomingReservations()).map(({ id }) => id)).not.toContain(call.id)
  stop()
})

test('checks in once, and says when it doesn’t work', async () => {
  const { network } = await startInstance({ ...house, as: maya })
  const booked = (await getUpcomingReservations()).find(({ status }) => status === 'Checkin')
  if (!booked) throw new Error('There is nothing to check in to.')
  network.troubles = [{ request: '/checkin', effect: 'fails' }]
  await expect(browseReservationUIService.checkinEvent(booked)).rejects.toThrow()
  expect(toasts.at(-1)?.message).toBe('Failed to checkin the reservation.')

  network.troubles = []
  expect((await browseReservationUIService.checkinEvent(booked))?.status).toBe('Active')
  expect((await browseReservationUIService.checkinEvent(booked))?.status).toBe('Active')
  expect(toasts.map(({ message }) => message)).not.toContain('Failed to checkin the reservation.')
})

test('knows who has booked nothing, and who looks after others’ bookings', async () => {
  const { signInAs } = await startInstance({ ...house, as: zainab })
  expect(await getUpcomingReservations()).toEqual([])
  expect((await reservationApiService.getMyConciergePermissions()).items).toEqual([])
  await signInAs(hannah)
  expect((await reservationApiService.getMyConciergePermissions()).items).toHaveLength(1)
})

test('finds what people can book where they work, and asks only once', async () => {
  await startInstance({ ...house, as: jonas })
  const requests = vi.spyOn(globalThis, 'fetch')
  const { getMyHomeBuilding } = browseReservationUIService
  const home = await getMyHomeBuilding(harbourHouse.id)
  expect(home).toMatchObject({ isBuilding: true, hasReservableWorkspaces: true, building: { name: 'Harbour House' } })
  const count = requests.mock.calls.length
  expect(await getMyHomeBuilding(harbourHouse.id)).toBe(home)
  expect(requests).toHaveBeenCalledTimes(count)
  expect(await getMyHomeBuilding(top.id)).toMatchObject({ isBuilding: false })
  expect((await getMyHomeBuilding(millYard.id))?.location.name).toBe('Mill Yard')
})

test('says to all lists how booking went, and to whoever comes second that the place is gone', async () => {
  await startInstance({ ...house, as: jonas })
  const heard: ReservationDomainEvent[] = []
  const stop = browseReservationUIService.subscribe((event) => heard.push(event))
  const time = { startAt: fromNow({ days: 1 }), endAt: fromNow({ days: 1, minutes: 30 }) }
  const standUp = { title: 'Stand-up', resources: [{ id: desk.id }], ...time }
  const reservation = await browseReservationUIService.createReservation(standUp)
  expect(reservation).toMatchObject({ title: 'Stand-up', events: [{ title: 'Stand-up' }] })
  await expect(browseReservationUIService.createReservation(standUp)).rejects.toThrow()
  expect(heard.map(({ type, state, item }) => [type.split('.').at(-1), state, item?.id])).toEqual([
    ['ReservationCreate', 'start', undefined],
    ['ReservationCreate', 'success', reservation?.id],
    ['ReservationCreate', 'start', undefined],
    ['ReservationCreate', 'error', undefined],
  ])
  expect(toasts.at(-1)?.message).toBe(
    'Failed to create the reservation. The resource is unavailable for the selected period.',
  )
  stop()
})

test('a search by pages brings each place once, with what stands against it in plain words', async () => {
  const rule = { id: 'limit', category: 'Constraint', type: 'MaxReservationDuration', value: { minutes: 60 } }
  const attic = place({ name: 'Attic', locationId: harbourHouse.id, reservationRules: [rule] })
  await startInstance({ ...house, places: [booth, desk, attic], as: jonas })
  const query = {
    limit: 2,
    types: ['room', 'space'],
    startAt: fromNow({ days: 1 }),
    endAt: fromNow({ days: 1, minutes: 90 }),
  }
  const first = await reservationApiService.getReservableResourcesPost(query)
  const second = await reservationApiService.getReservableResourcesPost({ ...query, page: first.nextPage })
  expect([first.isEndOfPage, second.isEndOfPage]).toEqual([false, true])
  const found = [...first.items, ...second.items].map(({ name, reservableStatus, constraintValidationResult }) => {
    const errors = constraintValidationResult?.errors ?? []
    return [name, reservableStatus, ...errors.map(browseReservationUIService.getConstraintErrorLabel)].join()
  })
  expect(found.toSorted()).toEqual([
    'Attic,Unavailable,Book at most 1 hour.',
    'Desk 2.14,Available',
    'Nutshell,Available',
  ])
})
