import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeAll, beforeEach, expect, test } from 'vitest'
import { callsTo } from '~instance/core/call-log'
import { person } from '~instance/people/person'
import { accountService } from '~/data/accounts/account-service'
import { extensionService } from '~/data/extensions/extension-service'
import type { TransactionRecord } from '~/data/transactions/transaction'
import { transactionMapper } from '~/data/transactions/transaction-mapper'
import { transactionService } from '~/data/transactions/transaction-service'
import { modalService } from '~/platform/dialogs'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, routerService } from '~/platform/router/router'
import { getLoginDetails } from '~/platform/session/login-details'
import { closeDialogs } from '~/testing/close-dialogs'
import { startInstance } from '~/testing/instance'
import { pretendDesk } from '~/testing/desk'
import { harbourHouse, jonas, locations, maya } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '../dashboard/routes'
import './dialogs'
import './routes'
import { writeRate } from './events'

const wanjiru = person({
  firstName: 'Wanjiru',
  lastName: 'Kamau',
  rights: ['#', '#.#'],
  homeNetworkId: harbourHouse.id,
})
const base = { locations, people: [maya, jonas, wanjiru], as: wanjiru }

beforeAll(() => registerRoutes(definedRoutes))
beforeEach(() => pretendDesk())
afterEach(closeDialogs)

const refuse = () => accountService.getAccount('nobody').catch(() => {})
const table = (name: string) => screen.findByRole('grid', { name })

test('people find their own refused call among all others, and nowhere the login that the log holds', async () => {
  const { data } = await startInstance(base)
  await refuse()
  const session = getLoginDetails().session_token ?? ''
  const { items } = await transactionService.getTransactions({
    maxResults: 1,
    filters: [{ key: 'verb', value: 'GET' }],
  })
  expect(items[0]?.sessionToken).toBe(session)

  await routerService.navigate('diagnostics.transactions')
  drawScreens()
  const user = userEvent.setup()
  await table('Transactions')
  await user.click(within(screen.getByRole('search')).getByRole('button', { name: 'Response' }))
  await user.click(await screen.findByRole('menuitemradio', { name: 'All but 200' }))
  const path = await screen.findByText('/api/v3/account/nobody')
  expect(within(await table('Transactions')).queryByRole('gridcell', { name: '200' })).toBeNull()

  await user.click(path)
  const dialog = await screen.findByRole('dialog')
  await within(dialog).findByText('404')
  const id = callsTo(data).find(({ url }) => url.endsWith('/nobody'))?.id
  expect(routerService.getParameter('id')).toBe(id)
  expect(document.documentElement.outerHTML + window.location.href).not.toContain(session)

  await user.keyboard('{Escape}')
  await waitFor(() => expect(routerService.getParameter('id')).toBe(''))
  await user.click(screen.getByRole('button', { name: 'Errors' }))
  await screen.findByText('Nothing found')
  screen.getByRole('button', { name: '500' })
})

test('a link opens a call by its id alone, without the tokens that were in its address', async () => {
  const { data } = await startInstance(base)
  await fetch(`${location.origin}/api/v3/account?guestToken=open-sesame&field=name&next=%3Fsession%3Dabc`)
  const id = callsTo(data).at(-1)?.id
  await routerService.navigate('diagnostics.transactions', { id })
  drawScreens()
  const dialog = await screen.findByRole('dialog')
  await within(dialog).findByText('guestToken')
  expect(dialog.textContent).toContain('401')
  expect(dialog.textContent).not.toMatch(/open-sesame|abc/)
})

test('a call is marked while the log lacks some of its messages', async () => {
  await startInstance(base)
  await refuse()
  const { items } = await transactionService.getTransactions({ maxResults: 1 })
  drawScreens()
  const open = (messageCallCount: number) =>
    act(() => {
      // The server couldn’t make anything of the address.
      const { apiPath: _path, ...call } = items[0] ?? ({} as TransactionRecord)
      const transaction = transactionMapper.mapTransaction({ ...call, messageCallCount })
      modalService.open({ component: 'transactionModal', resolve: { transaction } })
    })
  open(0)
  const dialog = await screen.findByRole('dialog')
  await within(dialog).findByText('Messages')
  expect(within(dialog).queryByLabelText(/The log has/)).toBeNull()
  open(3)
  await screen.findByLabelText('The log has 0 of them')
})

test('whoever is signed in leads to their own calls', async () => {
  const { signInAs } = await startInstance({ ...base, as: jonas })
  await refuse()
  await signInAs(wanjiru)
  await routerService.navigate('diagnostics.users')
  drawScreens()
  const users = await table('Users')
  await within(users).findByText('Portal Admin')
  const link = within(users).getByRole<HTMLAnchorElement>('link', { name: 'Jonas Lindqvist' })
  expect(link.hash).toBe(routerService.getHref('diagnostics.transactions', { user_id: jonas.id }))
  await act(() => routerService.navigate('diagnostics.transactions', { user_id: jonas.id }))
  const calls = await table('Transactions')
  await screen.findByRole('button', { name: 'Jonas Lindqvist' })
  expect(within(calls).queryByText('Wanjiru Kamau')).toBeNull()
})

test('the newest calls are there, although the clock of the device is slow', async () => {
  const { data } = await startInstance(base)
  await refuse()
  const call = callsTo(data).at(-1)
  if (call) call.startedAt = new Date(Date.now() + 60_000)
  await routerService.navigate('diagnostics.transactions')
  drawScreens()
  await screen.findByText('/api/v3/account/nobody')
})

test('a log that grows while people read it has no call twice', async () => {
  await startInstance(base)
  const callAs = (name: string) =>
    Promise.all(Array.from({ length: 30 }, (_, index) => fetch(`${location.origin}/api/v3/account/${name}-${index}`)))
  await callAs('early')
  await routerService.navigate('diagnostics.transactions', { search: 'account/' })
  drawScreens()
  const readPaths = () => screen.getAllByText(/^.api.v3.account.early/).map(({ textContent }) => textContent)
  await table('Transactions')
  const first = readPaths()
  await callAs('late')
  await userEvent.click(screen.getByRole('button', { name: 'Next page' }))
  await waitFor(() => expect(readPaths()).toHaveLength(5))
  expect(new Set([...first, ...readPaths()]).size).toBe(first.length + 5)
})

test('an event opens with its details, and clearing the filters leaves the time window', async () => {
  const createdAt = new Date(Date.now() - 2 * 3_600_000).toISOString()
  const details = { metaData: [{ key: 'appName', value: 'Ferry times' }] }
  const event = { id: 'opened', name: 'AppLinkOpen', personId: jonas.id, details, createdAt, updatedAt: createdAt }
  await startInstance({ ...base, analyticsEvents: [event] })
  await routerService.navigate('diagnostics.analytics', { daterange: '360', accountid: 'gone' })
  drawScreens()
  const user = userEvent.setup()
  await user.click(await screen.findByRole('button', { name: /Clear/ }))
  await user.click(await screen.findByText('AppLinkOpen'))
  expect((await screen.findByRole('dialog', { name: 'AppLinkOpen' })).textContent).toContain('Jonas Lindqvist')
  screen.getByText('Last 6 hours')
  expect([0, 30 / 60, 90 / 60].map(writeRate)).toEqual(['0', '0.5', '2'])
})

test('owners aren’t let in, neither by the page nor by the server', async () => {
  await startInstance({ ...base, as: maya })
  await expect(transactionService.getTransactions()).rejects.toMatchObject({ error: { status: 403 } })
  await extensionService.refreshExtensions()
  await routerService.navigate('diagnostics')
  drawScreens()
  await waitFor(() => expect(extensionService.getCurrentState()).toBe('dashboard'))
})
