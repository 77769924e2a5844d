import { act, cleanup, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeAll, expect, test } from 'vitest'
import { newRecord } from '~instance/core/table'
import type { Organisation } from '~instance/core/data'
import { fromNow } from '~instance/core/times'
import { visit } from '~instance/visitors/visit'
import { visitor } from '~instance/visitors/visitor'
import { reservationSettings } from '~/data/reservations/settings/reservation-settings'
import { checkVisitors } from '~/data/visitors/check-visitors'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import { visitClient } from '~/data/visitors/visit-client'
import '~/kit/dialogs'
import { announceReturn } from '~/platform/browser/coming-back'
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import { definedRoutes } from '~/platform/router/route-table'
import type { States } from '~/platform/router/states'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { toasts } from '~/platform/toasts'
import { closeDialogs } from '~/testing/close-dialogs'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations, maya, ownAccount } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '../dialogs'
import '../routes'
import './visitors-page'
import '../visit/visit-drawer'

const person = (firstName: string, lastName: string) =>
  visitor({ firstName, lastName, email: `${lastName.toLowerCase()}@visitors.example` })
const ida = person('<i>Ida</i>', 'Berg')
const ben = person('Ben', 'Cole')
const cleo = person('Cleo', 'Dahl')
const wren = person('Wren', 'Abernathy')
const to = (host: typeof jonas, visitorIds: string[], details: Partial<ReturnType<typeof visit>> = {}) =>
  visit({ hostId: host.id, resourceId: harbourHouse.id, visitorIds, ...details })

const toJonas = to(jonas, [ida.id])
const party = to(jonas, [ben.id, cleo.id])
const toMaya = to(maya, [wren.id], { dropIn: 'waits' })
const reception = {
  ...newRecord(),
  locationId: harbourHouse.id,
  targets: [{ id: hannah.id }],
  permissions: Object.values(VisitorsEnums.GatekeeperPermission),
}

beforeAll(() => {
  const home = () => Promise.resolve({ default: () => <h1>Home</h1> })
  registerRoutes([
    { name: 'browse', url: '/browse' },
    { name: 'browse.home', url: '/home', component: home },
    ...definedRoutes,
  ])
})
afterEach(async () => {
  await closeDialogs()
  cleanup()
  await routerService.navigate('browse.home')
})

async function start(as = jonas, more: Organisation = {}, parameters: States['browse.visitors'] = {}) {
  const started = await startInstance({
    as,
    people: [maya, jonas, hannah],
    locations,
    visitors: [ida, ben, cleo, wren],
    visits: [toJonas, party, toMaya],
    gatekeepers: [reception],
    ...more,
  })
  await routerService.navigate('browse.visitors', parameters)
  drawScreens()
  return started
}

const user = userEvent.setup()
const press = async (name: string | RegExp) => user.click(await screen.findByRole('button', { name }))
const listNames = (list = document.body) =>
  within(list)
    .getAllByRole('row')
    .map((row) => row.getAttribute('aria-label'))
    .filter(Boolean)
const countOf = (name: string) =>
  within(screen.getByRole('region', { name: 'Visitors by status' })).getByText(name).nextSibling?.textContent
const sayings = () => toasts.map(({ message }) => message)

test('people see their own visitors, by name exactly as written, and follow them without a reload', async () => {
  const { data } = await start()
  await screen.findByText('<i>Ida</i> Berg')
  expect(listNames()).toEqual(['<i>Ida</i> Berg', 'Ben Cole and 1 more'])
  await waitFor(() => expect(countOf('Expected')).toBe('3'))
  screen.getByText('2 visits')
  await routerService.changeParameters({ search: 'Ben' })
  await screen.findByText('1 of 2 visits')
  await routerService.changeParameters({ search: null })
  await screen.findByText('2 visits')

  await user.click(screen.getByText('<i>Ida</i> Berg'))
  await user.click(await within(await screen.findByRole('dialog')).findByRole('button', { name: 'Check in' }))
  await waitFor(() => expect(countOf('Checked in')).toBe('1'))
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull())
  expect(screen.getAllByText(/^Checked in \d/)).toHaveLength(1)

  // At the reception, while Jonas looked elsewhere.
  data.visits.remove(party.id)
  act(announceReturn)
  await screen.findByText('1 visit')
  await waitFor(() => expect(countOf('Total Visitor')).toBe('1'))
})

test('the reception sees everybody’s, and does with several at once only what applies', async () => {
  const { data } = await start(hannah)
  await screen.findByText('with Maya Okafor', { exact: false })
  for (const box of await screen.findAllByRole('checkbox')) await user.click(box)
  const bar = await screen.findByRole('toolbar', { name: '3 selected' })
  within(bar).getByRole('button', { name: 'Check in 3' })
  const idas = await visitClient.getEvent(toJonas.id)
  if (idas) await checkVisitors('checkin', [idas])
  await user.click(await within(bar).findByRole('button', { name: 'Check in 2' }))
  await waitFor(() => expect(sayings()).toContain('2 visitors are checked in.'))
  expect(data.visitGuests.all().filter(({ checkedInAt }) => checkedInAt)).toHaveLength(3)
  expect(screen.queryByRole('toolbar')).toBeNull()
  await screen.findByText('2 of 2 are here')

  await user.click(screen.getByText('Wren Abernathy'))
  await press('Confirm the visit')
  await waitFor(() => expect(sayings()).toContain('The drop-in request has been confirmed.'))
  expect(data.visits.get(toMaya.id).dropIn).toBe('confirmed')
})

test('today comes first, also for those who are here since yesterday; the days before open from one row', async () => {
  const past = to(jonas, [wren.id], { startAt: fromNow({ days: -4 }), endAt: fromNow({ days: -3 }) })
  const staying = to(jonas, [ben.id], { startAt: fromNow({ days: -1 }), endAt: fromNow({ days: 1 }) })
  await start(jonas, { visits: [past, staying, toJonas] }, { from: fromNow({ days: -8 }).slice(0, 10) })
  await screen.findByText('Ben Cole')
  expect(screen.getAllByRole('row')[0]?.textContent).toBe('Today')
  expect(listNames()).toEqual(['Ben Cole', '<i>Ida</i> Berg'])
  await press('1 visit before today')
  const earlier = await screen.findByRole('grid', { name: 'Earlier visitors' })
  expect(listNames(earlier)).toEqual(['Wren Abernathy'])
})

test('a party opens with its list, and each of its people above it', async () => {
  await start(jonas, {}, { eventid: party.id })
  const list = await screen.findByRole('grid', { name: 'Who’s coming' })
  await user.click(within(list).getByText('Cleo Dahl'))
  const drawer = await screen.findByRole('dialog', { name: 'Cleo Dahl' })
  expect(within(drawer).queryByRole('button', { name: 'Cancel visit' })).toBeNull()
  expect(within(drawer).getByRole('button', { name: 'Check in' })).toBeTruthy()
})

test('a link opens its visitor, also on the page that is there; one to a visit that is gone says so', async () => {
  await start(jonas, {}, { eventid: party.id, visitorid: ben.id })
  await screen.findByRole('dialog', { name: 'Ben Cole' })
  await user.keyboard('{Escape}')
  await waitFor(() => expect(routerService.getParameter('eventid')).toBe(''))
  await routerService.changeParameters({ eventid: toJonas.id })
  await screen.findByRole('dialog', { name: '<i>Ida</i> Berg' })
  await user.keyboard('{Escape}')
  await waitFor(() => expect(routerService.getParameter('eventid')).toBe(''))
  await routerService.changeParameters({ eventid: 'none' })
  await waitFor(() => expect(sayings()).toContain('Unable to find the reservation.'))
})

test('list and numbers that didn’t load say so, and come with the next try', async () => {
  const { network } = await start(jonas, { visits: [] })
  await screen.findByText('Nobody is expected')
  network.troubles.push({ request: 'GET /api/v3/visitors/events', effect: 'fails' })
  eaVisitorsService.fireEvent({ type: 'Visitors.InviteCreate', state: 'success', item: undefined })
  await screen.findByText('The newest numbers didn’t load.')
  const tries = await screen.findAllByRole('button', { name: 'Try again' })
  expect(tries).toHaveLength(2)
  network.troubles.length = 0
  for (const again of tries) await user.click(again)
  await screen.findByText('Nobody is expected')
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Try again' })).toBeNull())
  expect((await visitClient.getMyEvents()).size).toBe(0)
})

test('the list is there also when nobody can say how long it is', async () => {
  const { data } = await start()
  await screen.findByText('Ben Cole', { exact: false })
  const send = globalThis.fetch
  globalThis.fetch = async (input, init) => {
    const { searchParams } = new URL(new Request(input, init).url)
    return searchParams.get('limit') === '0' ? new Response(null, { status: 503 }) : send(input, init)
  }
  data.visits.add(to(jonas, [wren.id]))
  eaVisitorsService.fireEvent({ type: 'Visitors.InviteCreate', state: 'success', item: undefined })
  await screen.findByText('Wren Abernathy')
  expect(screen.queryByRole('button', { name: 'Try again' })).toBeNull()
})

test('where nobody can be invited the page leads home, also when that is known late', async () => {
  const account = {
    ...ownAccount,
    reservations: { resourceReservationConfiguration: { isWorkspaceReservationEnabled: true } },
  }
  await start(jonas, { accounts: [account] })
  await screen.findByText('<i>Ida</i> Berg')
  await reservationSettings.refreshReservationConfiguration()
  await waitFor(() => expect(router.globals.current.name).toBe('browse'))
})
