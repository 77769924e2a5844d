import { screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, test } from 'vitest'
import { concierge } from '~instance/concierges/concierge'
import { place } from '~instance/places/place'
import { type Booking, booking } from '~instance/reservations/booking'
import { checkpoint } from '~instance/reservations/checkpoint'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { eventClient } from '~/data/reservations/bookings/event-client'
import type { EventDrawerOptions } from '~/data/reservations/dialogs/drawer-options'
import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import '~/kit/dialogs'
import DialogHost from '~/kit/overlays/dialog-host'
import '~/parts/reservations/dialogs'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { __env } from '~/platform/environment'
import { change } from '~/platform/records'
import { registerRoutes } from '~/platform/router/router'
import { closeDialogs } from '~/testing/close-dialogs'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations, maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '../dialogs'
import './event-drawer'

const alder = place({ name: 'Alder', locationId: harbourHouse.id })
const scan: ReservationRule = {
  id: 'scan',
  category: 'Constraint',
  type: 'InPersonQRCodeActions',
  value: { actions: ['CheckIn', 'Edit'] },
}
const birch = place({ name: 'Birch', locationId: harbourHouse.id, reservationRules: [scan] })
const approval: ReservationRule = {
  id: 'approval',
  category: 'Workflow',
  type: ReservationEnums.WorkflowRule.RequireApproval,
  value: { approvers: [{ id: hannah.id, type: 'User' }] },
}
const inDays = (days: number, minutes = 0) => new Date(Date.now() + days * 86_400_000 + minutes * 60_000).toISOString()
const tomorrow = { startAt: inDays(1), endAt: inDays(1, 60) }
const review = booking({ title: 'Review', resourceIds: [alder.id], attendeeIds: [maya.id], ...tomorrow })
const invitation: Booking = { ...review, attendees: [{ userId: maya.id, status: 'Accepted' }, { userId: jonas.id }] }

afterEach(closeDialogs)

const start = (as: typeof jonas, event: Booking, more = {}) =>
  startInstance({ locations, places: [alder, birch], people: [maya, jonas, hannah], bookings: [event], as, ...more })

function open(event: { id: string }, options?: EventDrawerOptions) {
  drawWithTexts(<DialogHost />)
  return reservationSidebarHelper.openEventSidebar({ id: event.id }, options)
}
const press = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }))
const listButtons = async () => {
  await screen.findByText('Who’s coming')
  return within(screen.getByRole('dialog'))
    .getAllByRole('button')
    .map((button) => button.textContent)
    .filter(Boolean)
}

test.each<[string, typeof jonas, EventDrawerOptions | undefined, string[]]>([
  ['whoever comes answers, and changes nothing', jonas, undefined, ['Yes', 'Maybe', 'No', 'Remove me']],
  ['the organizer', maya, undefined, ['Edit', 'Cancel reservation']],
  ['the building’s concierge', hannah, undefined, ['Edit', 'Cancel reservation']],
  [
    'a calendar without the right to cancel',
    hannah,
    { actionButtons: { showAttendeeList: true, showEditButtons: true } },
    ['Edit'],
  ],
])('%s', async (_, as, options, buttons) => {
  await start(as, invitation, { concierges: [concierge({ personId: hannah.id, locationId: harbourHouse.id })] })
  open(invitation, options)
  expect(await listButtons()).toEqual(buttons)
})

const kolkata = { startAt: '2030-05-06T03:30:00Z', endAt: '2030-05-06T04:30:00Z', timeZone: 'Asia/Kolkata' }
const missed: ReservationRule = { id: 'missed', category: 'Constraint', type: 'ZombieEventRule' }
test.each<[string, Booking, string]>([
  ['the clocks there', { ...review, ...kolkata }, 'May 6, 2030 at 9:00 AM - 10:00 AM (Kolkata)'],
  ['a conflict', { ...review, unavailableReason: 'ProviderResourceDecline' }, 'The place’s own calendar said no.'],
  [
    'a place that went to others',
    { ...review, createdAt: inDays(-1), startAt: inDays(0, -30), endAt: inDays(0, 30) },
    'This reservation was canceled automatically.',
  ],
  [
    'a meeting online',
    { ...review, conference: { providerType: 'Teams', url: 'https://meetings.example/1' } },
    'Join the meeting',
  ],
])('people are told of %s', async (_, event, text) => {
  await start(maya, event, { places: [{ ...alder, reservationRules: [missed] }] })
  open(event)
  await screen.findByText(text)
})

test('an answer that fails goes back to what it was', async () => {
  const { network } = await start(jonas, invitation)
  open(invitation)
  const isChosen = () => screen.getByRole('button', { name: 'No' }).getAttribute('aria-pressed')
  network.troubles.push({ request: 'decline', effect: 'fails' })
  await press('No')
  await waitFor(() => expect(isChosen()).toBe('false'))
  network.troubles.length = 0
  await press('No')
  await waitFor(() => expect(isChosen()).toBe('true'))
  expect((await eventClient.getEvent(invitation.id))?.attendees[1]?.status).toBe('Declined')
})

test('of a series, nothing is answered until people say how much they mean', async () => {
  const recurrence = {
    pattern: { type: 'Daily', interval: 1 },
    range: { type: 'Numbered', numberOfOccurrences: 2 },
  } as const
  const next = { ...invitation, id: 'next', startAt: inDays(2), endAt: inDays(2, 60), recurrence }
  await start(jonas, { ...invitation, recurrence }, { bookings: [{ ...invitation, recurrence }, next] })
  const readAnswers = () =>
    Promise.all([invitation, next].map(async ({ id }) => (await eventClient.getEvent(id))?.attendees[1]?.status))
  open(invitation)
  await press('Yes')
  await press('Cancel')
  expect(await readAnswers()).toEqual([undefined, undefined])
  await press('Yes')
  await userEvent.click(await screen.findByRole('radio', { name: 'The whole series' }))
  await press('Save')
  await waitFor(async () => expect(await readAnswers()).toEqual(['Accepted', 'Accepted']))
})

test('where a decision fails, the reason is still there', async () => {
  change(__env, { platformVersion: '8.3.0' })
  const waiting = checkpoint({ reservationId: review.reservationId, resourceId: alder.id, rule: approval })
  const { network, signInAs } = await start(maya, review, { checkpoints: [waiting] })
  const drawer = open(review)
  await screen.findByText(/is waiting for approval/)
  await drawer.dismiss()

  await signInAs(hannah)
  const { result } = reservationSidebarHelper.openEventSidebar({ id: review.id })
  const reason = await screen.findByRole('textbox', { name: /Reason/ })
  await userEvent.type(reason, 'The glaze isn’t dry')
  network.troubles.push({ request: 'decline', effect: 'fails' })
  await press('Decline')
  await waitFor(() => expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Decline' }).disabled).toBe(false))
  expect(reason).toHaveProperty('value', 'The glaze isn’t dry')
  network.troubles.length = 0
  await press('Decline')
  await expect(result).rejects.toBeUndefined()
  expect((await eventClient.getEvent(review.id))?.status).toBe('Cancelled')
})

test('a change shows at once, a failure offers another try, and what is gone says so', async () => {
  const { data, network } = await start(maya, review)
  network.troubles.push({ request: 'GET /api', effect: 'fails' })
  open(review)
  await screen.findByText(/didn’t load/)
  network.troubles.length = 0
  await press('Try again')
  await screen.findByText('Review')
  await browseReservationUIService.patchEvent({ id: review.id, title: 'Review of the glazes' })
  await screen.findByText('Review of the glazes')

  data.bookings.remove(review.id)
  browseReservationUIService.fireEvent({ type: 'Reservations.ReservationUpdate', state: 'success', item: review })
  await screen.findByText('This reservation is gone')
})

test('people check in at the places where they can do it from here', async () => {
  const now = booking({ title: 'Review', resourceIds: [alder.id, birch.id], attendeeIds: [maya.id] })
  await start(maya, now)
  const { result } = open(now)
  const isDisabled = async (name: string) => (await screen.findByRole<HTMLButtonElement>('button', { name })).disabled
  expect(await isDisabled('Check in: Birch')).toBe(true)
  expect(await isDisabled('Check in: Alder')).toBe(false)
  screen.getByText(/Scan the code/)
  await press('Check in')
  await expect(result).rejects.toBeUndefined()
  expect((await eventClient.getEvent(now.id))?.resources.map(({ status }) => status)).toEqual(['Confirmed', 'Checkin'])
})

test('a room has a code that leads to the booking, and a building may do without', async () => {
  registerRoutes([{ name: 'browse' }, { name: 'browse.reservations', url: '/reservations?eventid' }])
  const pass = { ...review, id: 'pass', title: 'Pass', resourceIds: [harbourHouse.id] }
  await start(maya, review, {
    bookings: [review, pass],
    locations: locations.map((one) => (one === harbourHouse ? { ...one, qrCodeSettings: 'Disabled' } : one)),
  })
  const drawer = open(review)
  await press('Show the code')
  await screen.findByRole('img', { name: 'QR code of Review' })
  await drawer.dismiss()
  reservationSidebarHelper.openEventSidebar(pass)
  await screen.findByText('Pass')
  expect(screen.queryByRole('button', { name: 'Show the code' })).toBeNull()
})

test('whoever looks after the place sees who still owes the health form', async () => {
  const rule: ReservationRule = { id: 'health', name: 'Health form', category: 'Checkpoint', type: 'Form' }
  const asked = { reservationId: invitation.reservationId, resourceId: alder.id, rule }
  const checkpoints = [
    checkpoint({ ...asked, personId: maya.id, status: 'Pass', completedAt: inDays(-1) }),
    checkpoint({ ...asked, personId: jonas.id }),
  ]
  const concierges = [concierge({ personId: hannah.id, locationId: harbourHouse.id })]
  await start(hannah, invitation, { checkpoints, concierges })
  open(invitation, { isConcierge: true })
  const section = within(await screen.findByRole('region', { name: 'Before they come' }))
  const [done, owed] = [maya, jonas].map(({ displayName }) =>
    section.getByRole('heading', { name: displayName }).parentElement?.textContent?.replace(displayName, ''),
  )
  expect(done).toMatch(/Health form.*Completed/)
  expect(owed).toMatch(/Health form.*To be done/)
})

test('whoever leaves no longer comes', async () => {
  await start(jonas, invitation)
  const { result } = open(invitation)
  await press('Remove me')
  await userEvent.click(within(await screen.findByRole('dialog', { name: 'Remove attendance' })).getByText('Remove me'))
  await expect(result).rejects.toBeUndefined()
  expect((await eventClient.getEvent(invitation.id))?.attendees).toHaveLength(1)
})
