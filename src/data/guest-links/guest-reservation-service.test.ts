import { expect, test } from 'vitest'
import { place } from '~instance/places/place'
import { resourceLink } from '~instance/places/resource-link'
import { booking } from '~instance/reservations/booking'
import type { Organisation } from '~instance/core/data'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { guestAccessHelper } from '~/platform/session/guest-access'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations } from '~/testing/people'
import { guestReservationService } from './guest-reservation-service'

const { BadRequest, Forbidden, NotFound } = RAZEnums.ErrorType

const booth = place({
  name: 'Booth',
  locationId: harbourHouse.id,
  reservationRules: [
    { id: 'guests', name: 'Guests', category: 'Constraint', type: 'AllowGuestAccess', value: { passcode: 'KILN' } },
  ],
})
const link = resourceLink({ resourceId: booth.id })
const inMinutes = (minutes: number) => new Date(Date.now() + minutes * 60_000).toISOString()

async function start(more: Organisation = {}) {
  const instance = await startInstance({ as: jonas, locations, places: [booth], resourceLinks: [link], ...more })
  guestAccessHelper.setDetails({ parameters: { resourceLinkId: link.id } })
  return instance
}

test('a guest with the passcode books, keeps the place for longer, and leaves, without a login', async () => {
  const { data } = await start()
  await expect(guestReservationService.createSession('CLAY')).rejects.toMatchObject({ code: Forbidden })
  await expect(guestReservationService.createSession('')).rejects.toMatchObject({ code: Forbidden })
  expect(await guestReservationService.createSession('kiln')).toMatchObject({ resource: { name: 'Booth' } })

  await guestReservationService.createReservation({ startAt: inMinutes(-1), endAt: inMinutes(30) })
  const session = await guestReservationService.getSession()
  const id = session?.currentEvent?.id ?? ''
  const later = inMinutes(60)
  expect(await guestReservationService.extendEvent({ id, endAt: later })).toMatchObject({ id })
  expect(data.bookings.get(id).endAt).toBe(later)
  await guestReservationService.endEvent(id)
  expect((await guestReservationService.getSession())?.currentEvent).toBeNull()
})

test('a guest may not touch what others have booked, and goes on in the same session', async () => {
  const own = booking({ resourceIds: [booth.id], attendeeIds: [jonas.id] })
  const { data } = await start({ bookings: [own] })
  const session = await guestReservationService.createSession('KILN')
  await expect(guestReservationService.cancelEvent({ id: own.id })).rejects.toMatchObject({ code: NotFound })
  expect(data.bookings.get(own.id).cancelledAt).toBeUndefined()
  expect(guestAccessHelper.getDetails()?.session).toMatchObject({ id: session?.id })
})

test('a session that is over asks for the passcode again, and takes no newer one along', async () => {
  const { data, network } = await start()
  const first = await guestReservationService.createSession('KILN')
  data.linkSessions.remove(first?.id ?? '')
  // The refusal comes after the guest has typed the passcode again.
  network.troubles.push({
    request: `GET /api/v3/reservation/links/${link.id}/sessions/${first?.id}`,
    effect: 'takes five seconds',
  })
  const [refused, second] = await Promise.all([
    guestReservationService.endEvent('any').catch((failure: unknown) => failure),
    guestReservationService.createSession('KILN'),
  ])
  expect(refused).toMatchObject({ code: Forbidden })
  expect(guestAccessHelper.getDetails()?.session).toMatchObject({ id: second?.id })

  data.linkSessions.remove(second?.id ?? '')
  await expect(guestReservationService.endEvent('any')).rejects.toMatchObject({ code: Forbidden })
  expect(guestAccessHelper.getDetails()).toEqual({ parameters: { resourceLinkId: link.id } })
})

test('without what it needs, nothing is sent', async () => {
  const { network } = await start()
  network.troubles.push({ request: 'GET /api/v3/reservation', effect: 'fails' })
  await expect(guestReservationService.getSession()).rejects.toMatchObject({ code: Forbidden })
  await expect(guestReservationService.extendEvent({ id: '' })).rejects.toMatchObject({ code: BadRequest })
  guestAccessHelper.setDetails({ type: 'visitor' })
  await expect(guestReservationService.createSession('KILN')).rejects.toMatchObject({ code: NotFound })
  expect(guestAccessHelper.getDetails()).toBeUndefined()
})
