/*
 * Books, changes, approves and ends reservations against a simulated server, and checks what
 * callers, subscribers and toasts learn of it. Each test starts an instance with the two rooms or
 * a variation of them and signs somebody in. Several then set network.troubles to choose which
 * requests fail and which are carried out without an answer. A trouble stays in force until the
 * list is replaced, so the order of these assignments decides what each later call meets.
 */
import { expect, test } from 'vitest'
import { fromNow } from '~instance/core/times'
import { place } from '~instance/places/place'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya, ownAccount } from '~/testing/people'
import { browseReservationUIService as service } from '../browse-reservation-ui-service'
import { reservationApiService } from '../reservation-api-service'
import { onceForEvent } from './once-for-event'
import type { ReservationDomainEvent } from './reservation-events'

/**
 * Whatever is booked under this rule waits until Maya decides, so the tests sign in as her before
 * they approve or decline.
 */
const approval = { id: 'approval', category: 'Workflow', type: 'Approval', value: { approvers: [{ id: maya.id }] } }
const birch = place({ name: 'Birch', locationId: harbourHouse.id })
const loft = place({ name: 'Loft', locationId: harbourHouse.id, reservationRules: [approval] })
const house = { locations, places: [birch, loft], people: [maya, jonas] }
const tomorrow = { startAt: fromNow({ days: 1 }), endAt: fromNow({ days: 1, minutes: 30 }) }
const standUp = { title: 'Stand-up', resources: [{ id: birch.id }], ...tomorrow }
const saving = 'POST /api/v3/reservation/reservations'

test('a booking whose answer is lost has worked, and a second try doesn’t book again', async () => {
  const { data, network } = await startInstance({ ...house, as: jonas })
  network.troubles = [{ request: saving, effect: 'is done, but its answer is lost' }]
  const heard: ReservationDomainEvent[] = []
  const stop = service.subscribe((event) => heard.push(event))
  expect(await service.createReservation(standUp)).toMatchObject({ title: 'Stand-up' })
  // The lost answer never reaches subscribers as an error: the booking is looked up first, and
  // only then does the request settle.
  expect(heard.map(({ state }) => state)).toEqual(['start', 'success'])

  // This time nobody can look for it either, until people try again.
  const later = { ...standUp, startAt: fromNow({ days: 2 }), endAt: fromNow({ days: 2, minutes: 30 }) }
  // Added beside the first trouble, which still holds: the server makes the booking, but neither
  // the answer nor the search can prove it, so the call rejects.
  network.troubles.push({ request: 'GET /api/v3/reservation', effect: 'fails' })
  await expect(service.createReservation(later)).rejects.toThrow()
  network.troubles = []
  expect(await service.createReservation(later)).toMatchObject({ title: 'Stand-up' })
  // One booking for tomorrow and one for the day after. A third would mean that the retry had
  // booked again.
  expect(data.bookings.all()).toHaveLength(2)

  // A pass for a day is found by its day, and not by that of another pass.
  const pass = (days: number) => ({ resources: [{ id: harbourHouse.id }], startAt: fromNow({ days }), isAllDay: true })
  const first = await service.createReservation(pass(4))
  network.troubles = [{ request: saving, effect: 'is done, but its answer is lost' }]
  const second = await service.createReservation(pass(5))
  // The second pass has one event and an id other than the first's, so the search didn't settle
  // for the pass of day 4. Two stand-ups and two passes make 4.
  expect([second?.events.length, second?.id === first?.id, data.bookings.all().length]).toEqual([1, false, 4])

  // Whatever was refused has not been done.
  network.troubles = [{ request: saving, effect: 'fails' }]
  const last = { ...standUp, startAt: fromNow({ days: 3 }), endAt: fromNow({ days: 3, minutes: 30 }) }
  await expect(service.createReservation(last)).rejects.toThrow()
  expect(data.bookings.all()).toHaveLength(4)
  stop()
})

test('what was done is done, also when its answer is lost or it was done before', async () => {
  const { network, signInAs } = await startInstance({ ...house, as: jonas })
  // Books half an hour that starts so many minutes from now, and hands back the event rather than
  // the reservation, because the actions below need the event's id.
  const book = async (minutes: number, room = birch) => {
    const request = {
      ...standUp,
      resources: [{ id: room.id }],
      startAt: fromNow({ minutes }),
      endAt: fromNow({ minutes: minutes + 30 }),
    }
    const event = (await service.createReservation(request))?.events[0]
    if (!event) throw new Error('Nothing was booked.')
    return event
  }
  // Awaited one after another, at 0, 60 and 120 minutes, so that the half hours in Birch don't
  // overlap.
  const [now, later, last] = [await book(0), await book(60), await book(120)]
  const [wanted, unwanted] = [await book(60, loft), await book(120, loft)]

  // It starts only in an hour, so it can't be ended yet. This real refusal has to come through
  // while the network still works.
  await expect(onceForEvent.endEvent(later.id)).rejects.toThrow()
  // Matches by the start of the address, so it covers check-in, end, cancel, delete, approve and
  // decline, which are all sent as POST below the events. Removing a whole reservation is a DELETE
  // and needs the trouble added further down.
  network.troubles = [{ request: 'POST /api/v3/reservation/events', effect: 'is done, but its answer is lost' }]
  expect(await onceForEvent.checkinEvent(now)).toMatchObject({ id: now.id })
  // Resolving isn't enough: an answer of null or undefined fails here too.
  const isKept = (action: PromiseLike<unknown>) => expect(action).resolves.toBeTruthy()
  await isKept(onceForEvent.endEvent(now.id))
  await isKept(onceForEvent.cancelEvent(later.id))
  await isKept(onceForEvent.deleteEvent(last.id))
  const whole = await service.createReservation({ ...standUp, resources: [{ id: birch.id }] })
  network.troubles.push({ request: 'DELETE /api/v3/reservation', effect: 'is done, but its answer is lost' })
  await isKept(service.deleteReservation(whole?.id ?? ''))
  await signInAs(maya)
  await isKept(onceForEvent.approveEvent(wanted.id))
  await isKept(onceForEvent.declineEvent(unwanted.id))

  network.troubles = []
  // The network works again and the event is already declined. Asking for what already holds
  // counts as success.
  await isKept(onceForEvent.declineEvent(unwanted.id))
  // This one was approved, so a decline would contradict what was done, and the refusal is passed
  // on.
  await expect(onceForEvent.declineEvent(wanted.id)).rejects.toThrow()
  await signInAs(jonas)
  await isKept(onceForEvent.cancelEvent(later.id))
})

test('a decision that fails says so to its caller, and names in toasts are read as they were typed', async () => {
  const { network, signInAs } = await startInstance({ ...house, as: jonas })
  const plates = { ...standUp, title: 'Plates <b>& cups', resources: [{ id: loft.id }] }
  expect(service.getEventStatus((await service.createReservation(plates)) ?? {})).toBe('PendingApproval')
  await signInAs(maya)
  const [waiting] = (await reservationApiService.getMyApprovalEvents()).items
  if (!waiting) throw new Error('Nothing waits for Maya.')
  expect(service.getEventStatus(waiting)).toBe('PendingApproval')

  // Without a method, and only a piece of the address, because the event's id stands before it.
  // Approvals still get through.
  network.troubles = [{ request: '/approval/decline', effect: 'fails' }]
  // Resolves with false instead of rejecting, so the caller can keep the typed reason. The event
  // still waits, which lets the approval below work.
  expect(await service.declineEvent(waiting, 'Too many plates')).toBe(false)
  expect(toasts.at(-1)?.type).toBe('error')
  expect(await service.approveEvent(waiting)).toBe(true)
  expect(toasts.at(-1)?.message).toBe('You have approved <b>Plates &lt;b&gt;&amp; cups</b>.')
  // The error of the failed decline is gone, because each decision clears the earlier failure
  // before it waits for its own answer.
  expect(toasts.filter(({ type }) => type === 'error')).toEqual([])
})

test('a change is told to all lists, and a place that is gone is named as the reason', async () => {
  await startInstance({ ...house, as: jonas })
  const reservation = await service.createReservation(standUp)
  const event = reservation?.events[0]
  if (!event) throw new Error('Nothing was booked.')
  const heard: (string | undefined)[] = []
  // Writes each event as one line: the last part of its type, its state, and its title. A deletion
  // carries nothing but the reservation's id, so that stands in for the title.
  const stop = service.subscribe(({ type, state, item }) =>
    heard.push([type.split('.').at(-1), state, item?.title ?? item?.reservationId].join(' ')),
  )
  await service.patchReservation({ id: reservation.id, title: 'Sit-down' })
  await service.patchEvent({ id: event.id, title: 'Lie-down' })
  await service.deleteReservation(reservation.id)
  expect(heard).toEqual([
    'ReservationUpdate start Sit-down',
    'ReservationUpdate success Sit-down',
    'ReservationUpdate start Lie-down',
    'ReservationUpdate success Lie-down',
    `ReservationDelete start ${reservation.id}`,
    `ReservationDelete success ${reservation.id}`,
  ])
  // The event went with its reservation, so the change is refused. The message has no second
  // sentence, as that is added only when the resource is taken.
  await expect(service.patchEvent({ id: event.id })).rejects.toThrow()
  expect(toasts.at(-1)?.message).toBe('Failed to update the reservation.')
  stop()
})

test('whoever is refused reads why, but nothing of what goes wrong inside the server', async () => {
  const scan = { id: 'scan', category: 'Constraint', type: 'InPersonQRCodeActions', value: { actions: ['CheckIn'] } }
  const den = place({ name: 'Den', locationId: harbourHouse.id, reservationRules: [scan] })
  const { data, network } = await startInstance({ ...house, places: [birch, den], accounts: [ownAccount], as: jonas })
  const soon = {
    ...standUp,
    resources: [{ id: den.id }],
    startAt: fromNow({ minutes: 1 }),
    endAt: fromNow({ days: 1 }),
  }
  const event = (await service.createReservation(soon))?.events[0]
  if (!event) throw new Error('Nothing was booked.')
  // Gives the title and message of the newest toast once the action has rejected. The title holds
  // the server's reason, the message says what didn't work.
  const readAfter = async (action: PromiseLike<unknown>) => {
    await expect(action).rejects.toThrow()
    return [toasts.at(-1)?.title, toasts.at(-1)?.message]
  }
  expect(await readAfter(service.checkinEvent(event))).toEqual([
    'Scan the code at Den first.',
    'Failed to checkin the reservation.',
  ])
  const resourceReservationConfiguration = { isWorkspaceReservationEnabled: false, isBuildingReservationEnabled: true }
  // Changed only now, since the booking in Den had to succeed first.
  data.accounts.change(ownAccount.id, { reservations: { resourceReservationConfiguration } })
  const failed = 'Failed to create the reservation.'
  expect(await readAfter(service.createReservation(standUp))).toEqual(['Nobody can book this here.', failed])
  // Now the request itself breaks down instead of being refused. There is no reason fit for people
  // to read, so the title stays empty.
  network.troubles = [{ request: saving, effect: 'fails' }]
  expect(await readAfter(service.createReservation(standUp))).toEqual(['', failed])
})

test('finds where somebody sits among several places', async () => {
  await startInstance({ ...house, as: jonas })
  // Jonas sits in the second of the two places, so taking simply the first one would give Birch
  // and fail.
  const reservation = await service.createReservation({
    ...standUp,
    resources: [{ id: birch.id }, { id: loft.id }],
    attendees: [{ userId: jonas.id, resourceIds: [loft.id] }],
  })
  const { attendees = [], resources = [] } = reservation?.events[0] ?? {}
  const seat = service.processEventAttendeeResource(jonas.id, attendees, resources)
  expect(seat).toMatchObject({ resourceName: 'Loft', isBuildingPass: false, location: 'Harbour House' })
  // Maya isn't among the attendees, so there is no seat to find.
  expect(service.processEventAttendeeResource(maya.id, attendees, resources)).toBeUndefined()
})
