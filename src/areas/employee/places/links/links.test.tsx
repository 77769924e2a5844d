import { screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeAll, expect, test } from 'vitest'
import { fromNow } from '~instance/core/times'
import { place } from '~instance/places/place'
import { resourceLink } from '~instance/places/resource-link'
import { booking } from '~instance/reservations/booking'
import { newRecord } from '~instance/core/table'
import { supportedActions } from '~/data/reservations/bookings/supported-actions'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { reservationApiService } from '~/data/reservations/reservation-api-service'
import { announceReturn } from '~/platform/browser/coming-back'
import { openDialogs, registerDialogs } from '~/platform/dialogs'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, routerService } from '~/platform/router/router'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '../routes'
import { type LaunchCommand, runCommand } from './launch-commands'

const birch = place({ name: 'Birch', locationId: harbourHouse.id })
const code = resourceLink({ resourceId: birch.id })
const review = booking({ title: 'Review', resourceIds: [birch.id], attendeeIds: [jonas.id, maya.id] })
const atKiln = { ...newRecord(), resourceId: birch.id, personIds: [] }

const start = () =>
  startInstance({
    locations,
    places: [birch],
    people: [jonas],
    bookings: [review],
    resourceLinks: [code],
    accessLinks: [atKiln],
    as: maya,
  })

beforeAll(() => {
  const page = () => Promise.resolve({ default: () => <h1>Home</h1> })
  registerRoutes([
    { name: 'browse', url: '/browse' },
    { name: 'browse.home', url: '/home', component: page },
    { name: 'browse.reservations', url: '/reservations?eventid', component: page },
    ...definedRoutes,
  ])
})

const places = { target: { state: 'browse.places' } }
const reservation = { state: 'browse.reservations', params: { eventid: review.id } }
const noReservation = { ...places, warning: 'Unable to find the reservation.' }

test.each<[string, LaunchCommand, object]>([
  ['a reservation', { command: 'ManageEvent', eventid: review.id }, { target: reservation }],
  [
    'the first time of a series',
    { command: 'manageevent', eventid: review.reservationId, eventtype: 'parent' },
    { target: reservation },
  ],
  ['a series without a time', { command: 'checkpoints', eventid: 'none', eventtype: 'parent' }, noReservation],
  ['a reservation that is gone', { command: 'attendance', eventid: 'none', status: 'accept' }, noReservation],
  ['a command without what it needs', { command: 'manageevent' }, places],
  ['no command that anybody knows', { command: 'constructor' }, places],
  [
    'a check-in that is refused',
    { command: 'checkin', eventid: review.id },
    { target: reservation, warning: 'Unable to check-in to the reservation.' },
  ],
  [
    'an answer that nobody can give',
    { command: 'attendance', eventid: review.id, status: 'cancel' },
    { target: reservation, warning: 'Unable to update attendance.' },
  ],
  [
    'an approval that nobody waits for',
    { command: 'approve', eventid: review.id },
    { ...places, warning: 'Unable to find the approval request.' },
  ],
  [
    'an invitation that is gone',
    { command: 'visitorinvite', accesscode: 'none' },
    { target: { state: 'browse.visitors' }, warning: 'Unable to find the invitation.' },
  ],
  [
    // Its drawer says so.
    'a place that is gone',
    { resourceid: 'none' },
    { target: { state: 'browse.places.workspaces', params: { resourceid: 'none' } } },
  ],
  [
    'a building',
    { resourceid: harbourHouse.id },
    { target: { state: 'browse.places.buildingpass', params: { resourceid: harbourHouse.id } } },
  ],
])('a link to %s', async (_, link, outcome) => {
  const { network } = await start()
  network.troubles.push({ request: 'checkin', effect: 'fails' })
  expect(await runCommand(link)).toEqual(outcome)
})

test('on a bad line a link waits, and then does what it says', async () => {
  const { data, network } = await start()
  network.troubles.push({ request: `GET /api/v3/reservation/events/${review.id}`, effect: 'fails' })
  const running = runCommand({ command: 'attendance', eventid: review.id, status: 'accept' })
  await waitFor(() => expect(network.troubles[0]?.times).toBe(1))
  network.troubles.length = 0
  announceReturn()
  expect(await running).toEqual({ target: reservation })
  expect(data.bookings.get(review.id).attendees.find(({ userId }) => userId === maya.id)?.status).toBe('Accepted')
})

test('a link approves a booking only once somebody has said yes', async () => {
  registerDialogs({ confirmationModal: async () => ({ default: () => null }) })
  const approval = { id: 'approval', category: 'Workflow', type: 'Approval', value: { approvers: [{ id: maya.id }] } }
  const loft = place({ name: 'Loft', locationId: harbourHouse.id, reservationRules: [approval] })
  const { signInAs } = await startInstance({ locations, places: [loft], people: [maya, jonas], as: jonas })
  const tomorrow = { startAt: fromNow({ days: 1 }), endAt: fromNow({ days: 1, minutes: 30 }) }
  await browseReservationUIService.createReservation({ title: 'Launch', resources: [{ id: loft.id }], ...tomorrow })
  await signInAs(maya)
  const readWaiting = async () => (await reservationApiService.getMyApprovalEvents()).items
  const eventid = (await readWaiting())[0]?.id
  const target = { state: 'browse.reservations.myapprovals', params: { eventid } }

  const refused = runCommand({ command: 'approve', eventid })
  await waitFor(() => expect(openDialogs).toHaveLength(1))
  void openDialogs[0]?.props.dismiss('cancel')
  expect(await refused).toEqual({ target })
  expect(await readWaiting()).toHaveLength(1)

  const approved = runCommand({ command: 'approve', eventid })
  await waitFor(() => expect(openDialogs).toHaveLength(1))
  openDialogs[0]?.props.close(true)
  expect(await approved).toEqual({ target, success: '“Launch” is approved.' })
  expect(await readWaiting()).toHaveLength(0)
  expect(await runCommand({ command: 'decline', eventid })).toEqual({ target })
})

test('whoever scans the code at a place stands there', async () => {
  await start()
  expect(await runCommand({ resourceid: birch.id })).toMatchObject({ target: { state: 'browse.places.workspaces' } })
  expect(supportedActions.getResourcePayload(birch.id)).toBeUndefined()
  await runCommand({ resourceid: birch.id, resourcelinkid: code.id })
  expect(supportedActions.getResourcePayload(birch.id)).toEqual({ resourceLinkId: code.id })
})

test('a link does what it says, and gives its place to the page where it ends', async () => {
  const { data } = await start()
  drawScreens()
  await routerService.navigate('browse.reservationcrosslaunch', {
    command: 'attendance',
    eventid: review.id,
    status: 'accept',
  })
  const places = window.history.length
  await waitFor(() => expect(window.location.hash).not.toContain('crosslaunch'))
  expect(window.history.length).toBe(places)
  expect(data.bookings.get(review.id).attendees.find(({ userId }) => userId === maya.id)?.status).toBe('Accepted')
  expect(toasts).toHaveLength(0)
})

test('somebody registers at a sensor, or hears that it didn’t work', async () => {
  const { data } = await start()
  drawScreens()
  await routerService.navigate('browse.iotuserregistration', { accessLinkId: atKiln.id })
  await screen.findByText(/know you as Maya Okafor/)
  await userEvent.click(screen.getByRole('button', { name: 'Register' }))
  await screen.findByRole('heading', { name: 'You are registered' })
  expect(data.accessLinks.get(atKiln.id).personIds).toEqual([maya.id])

  await routerService.navigate('browse.iotuserregistration', { accessLinkId: 'none' })
  await userEvent.click(await screen.findByRole('button', { name: 'Register' }))
  await screen.findByRole('heading', { name: 'You aren’t registered' })
})
