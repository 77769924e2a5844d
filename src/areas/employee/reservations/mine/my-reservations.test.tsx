import { act, cleanup, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeAll, beforeEach, expect, test } from 'vitest'
import { newRecord } from '~instance/core/table'
import { onDay } from '~instance/core/times'
import { place } from '~instance/places/place'
import { type Booking, booking } from '~instance/reservations/booking'
import { checkpoint } from '~instance/reservations/checkpoint'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { reservationSettings } from '~/data/reservations/settings/reservation-settings'
import '~/kit/dialogs'
import '~/parts/reservations/dialogs'
import { announceReturn } from '~/platform/browser/coming-back'
import { modalService, openDialogs } from '~/platform/dialogs'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { toasts } from '~/platform/toasts'
import { closeDialogs } from '~/testing/close-dialogs'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations, maya, ownAccount } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '../../booking/dialogs'
import '../../booking/event/event-drawer'
import '../routes'
import '../reservations-frame'
import './my-approvals'
import '../pages/delegators-page'
import '../pages/team-page'

const birch = place({ name: 'Birch', locationId: harbourHouse.id })
const review = booking({
  title: 'Review',
  resourceIds: [birch.id],
  attendeeIds: [jonas.id],
  startAt: onDay(1, '10:00'),
  endAt: onDay(1, '11:00'),
})

beforeAll(() => registerRoutes([{ name: 'browse', url: '/browse' }, ...definedRoutes]))
beforeEach(() => routerService.navigate('browse'))
afterEach(async () => {
  await closeDialogs()
  cleanup()
})

async function start(as: typeof jonas, bookings: Booking[], more = {}) {
  const started = await startInstance({ locations, places: [birch], people: [maya, jonas], bookings, as, ...more })
  await reservationSettings.refreshReservationConfiguration()
  drawScreens()
  return started
}
const openIds = () => openDialogs.map(({ props }) => Reflect.get(props.resolve, 'model').item.id)

test('a link opens its booking, and the address forgets it however the drawer closes', async () => {
  await start(jonas, [review])
  await routerService.navigate('browse.reservations', { eventid: review.id })
  await waitFor(() => expect(openIds()).toEqual([review.id]))
  openDialogs[0]?.props.close([])
  await waitFor(() => expect(routerService.getParameter('eventid')).toBe(''))

  await userEvent.click(await screen.findByRole('button', { name: /^Review/ }))
  await waitFor(() => expect(routerService.getParameter('eventid')).toBe(review.id))
  expect(openIds()).toEqual([review.id])
  // Whoever goes on isn't called back.
  const leaving = routerService.navigate('browse')
  await modalService.dismissAll('state change')
  await leaving
  expect(router.globals.current.name).toBe('browse')

  await routerService.navigate('browse.reservations', { eventid: 'gone' })
  await waitFor(() => expect(toasts.at(-1)?.message).toBe('Unable to find the reservation.'))
  await waitFor(() => expect(routerService.getParameter('eventid')).toBe(''))
  await screen.findByRole('button', { name: /^Review/ })
})

test('whoever comes back to the page sees what has changed meanwhile, and a link opens once the line is back', async () => {
  const { data, network } = await start(jonas, [review])
  network.troubles.push({ request: `GET /api/v3/reservation/events/${review.id}`, effect: 'fails' })
  await routerService.navigate('browse.reservations', { eventid: review.id })
  await screen.findByRole('button', { name: /^Review/ })
  expect(openIds()).toEqual([])
  network.troubles.length = 0
  act(announceReturn)
  const drawer = within(await screen.findByRole('dialog', { name: 'Review' }))

  data.bookings.change(review.id, { title: 'Tasting' })
  act(announceReturn)
  await drawer.findByRole('heading', { name: 'Tasting' })
  await screen.findByRole('button', { name: /^Tasting/, hidden: true })
})

test('whoever opens the page again sees their bookings before the server answers, unless one may have changed', async () => {
  const { network } = await start(jonas, [review])
  await routerService.navigate('browse.reservations')
  await screen.findByRole('button', { name: /^Review/ })
  await routerService.navigate('browse')
  network.troubles.push({ request: 'GET /api/v3/reservation/users/me/events', effect: 'fails' })
  await routerService.navigate('browse.reservations')
  await screen.findByRole('button', { name: /^Review/ })

  await routerService.navigate('browse')
  announceReturn()
  await routerService.navigate('browse.reservations')
  await screen.findByText('The list didn’t load')
  expect(screen.queryByRole('button', { name: /^Review/ })).toBeNull()
})

test('a search finds a booking and leaves the list as it is', async () => {
  await start(jonas, [review, { ...review, id: 'tasting', reservationId: 'tasting', title: 'Tasting' }])
  await routerService.navigate('browse.reservations')
  await screen.findByRole('button', { name: /^Review/ })
  await userEvent.type(screen.getByRole('combobox'), 'tast')
  await userEvent.click(await screen.findByRole('option', { name: /Tasting/ }))
  await waitFor(() => expect(openIds()).toEqual(['tasting']))
  await closeDialogs()
  await screen.findByRole('button', { name: /^Review/ })
})

test('a link to the team leads somebody without one to their own reservations', async () => {
  await start(jonas, [review])
  await routerService.navigate('browse.reservations.myteam')
  await screen.findByRole('button', { name: /^Review/ })
  expect(router.globals.current.name).toBe('browse.reservations')
})

test('whoever books for others finds those people, not a team of their own', async () => {
  await start(jonas, [], {
    people: [maya, jonas, { ...hannah, managerId: jonas.id }],
    delegates: [{ ...newRecord(), id: maya.id, delegateeIds: [jonas.id] }],
  })
  await routerService.navigate('browse.reservations.mydelegators')
  await userEvent.click(await screen.findByRole('button', { name: 'Search the calendar' }))
  await userEvent.type(screen.getByRole('combobox'), 'a')
  expect(await screen.findByRole('option', { name: /Maya/ })).toBeTruthy()
  expect(screen.queryByRole('option', { name: /Hannah/ })).toBeNull()
})

test('an approver reads who asks, and a request leaves their list when they cancel it', async () => {
  const rule: ReservationRule = {
    id: 'approval',
    category: 'Workflow',
    type: ReservationEnums.WorkflowRule.RequireApproval,
    value: { approvers: [{ id: maya.id, type: 'User' }] },
  }
  const { reservationId } = review
  const { data } = await start(maya, [review], {
    checkpoints: [checkpoint({ reservationId, resourceId: birch.id, rule })],
  })
  await routerService.navigate('browse.reservations.myapprovals')
  await userEvent.click(await screen.findByRole('button', { name: /^Review.*Jonas Lindqvist/ }))
  await userEvent.click(await screen.findByRole('button', { name: 'Cancel reservation' }))
  const question = within(await screen.findByRole('dialog', { name: /^Cancel “Review”/ }))
  await userEvent.click(question.getByRole('button', { name: 'Cancel reservation' }))
  await screen.findByText('Nothing is waiting for you')
  expect(data.bookings.get(review.id).cancelledAt).toBeDefined()
})

test.each([
  ['with a team', { isEnabled: true }, maya.id, 1],
  ['without one', { isEnabled: true }, undefined, 0],
  ['where managers have no such view', { isEnabled: false }, maya.id, 0],
])('a manager %s', async (_, managerViewConfiguration, managerId, tabCount) => {
  sessionStorage.removeItem('browseReservationsLastManagerUserCount')
  await start(maya, [], {
    accounts: [{ ...ownAccount, reservations: { managerViewConfiguration } }],
    people: [maya, { ...jonas, managerId }],
  })
  await routerService.navigate('browse.reservations')
  await screen.findByText('You have nothing booked')
  await waitFor(() => expect(screen.queryAllByRole('tab', { name: 'My team' })).toHaveLength(tabCount))
})
