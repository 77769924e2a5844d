import { act, cleanup, fireEvent, screen, waitFor } from '@testing-library/react'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { createInstance } from '~instance/instance'
import type { Person } from '~instance/core/person'
import type { LoginInfo } from '~/platform/phone/mobile-app'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { getDestination } from '~/platform/router/page-address'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { failedStarts } from '~/platform/session/failed-starts'
import { guestAccessHelper } from '~/platform/session/guest-access'
import { getLoginDetails, isLoggedIn } from '~/platform/session/login-details'
import { signInOnPage, startPhone } from '~/testing/phone'
import '../routes'
// A first load takes longer than a test waits.
import './mobile-login-screen'
import { jonas, maya } from '~/testing/people'
import { drawScreens } from '~/testing/screens'

const [mill, harbour] = ['https://mill.example', 'https://harbour.example']
const page = '/console/#!/news/12?tab=all'
const wayBack = `ReturnUrl=${encodeURIComponent(page)}`

const people = [maya, jonas]
let servers: Record<string, ReturnType<typeof createInstance>>
let phone: Awaited<ReturnType<typeof startPhone>>

beforeAll(() => {
  const news = { name: 'browse.page', url: '/news/{id}?tab', component: async () => ({ default: () => <h1>News</h1> }) }
  registerRoutes([{ name: 'browse' }, news, ...definedRoutes.filter(({ name }) => name === 'login')])
  router.urlService.listen()
})
beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true })
  servers = { [mill]: createInstance({ people }), [harbour]: createInstance({ people }) }
  phone = await startPhone(servers)
  phone.setConnection(true)
})
afterEach(() => {
  leavePage()
  vi.useRealTimers()
})

/** After a while the page may leave again. */
const leavePage = () => vi.advanceTimersByTime(5000)

async function openLogin(info: Partial<LoginInfo> = {}) {
  cleanup()
  await act(() => routerService.navigate('browse.page', { id: '1' }))
  drawScreens()
  await act(() => routerService.navigate('login', { ...info }))
}

const press = async (name: string | RegExp) => fireEvent.click(await screen.findByRole('button', { name }))
const namesShown = () => screen.queryAllByText(/^(Maya Okafor|Jonas Lindqvist|Guest)$/).map((one) => one.textContent)
const userAt = (server: string) => mobileAppHelper.getUsers().find(({ serverUrl }) => serverUrl === server)

/** A server that takes its time, until the answer is called. */
function holdAnswers(server: string): () => void {
  const instance = servers[server]!
  const { fetch } = instance
  let letAnswer = () => {}
  const isReady = new Promise<void>((resolve) => (letAnswer = resolve))
  servers[server] = { ...instance, fetch: async (request) => isReady.then(() => fetch(request)) }
  return letAnswer
}

/** Signs somebody in at an address that they type, and does what the client does when it has started then. */
async function signIn(server: string, person: Person) {
  await openLogin({ type: 'AddNewUser' })
  fireEvent.change(await screen.findByLabelText('Your organization’s address'), { target: { value: server } })
  await press('Continue')
  await waitFor(() => expect(phone.state.window?.url).toContain(server))
  await signInOnPage(person)
  await waitFor(() => expect(getDestination()).toBeDefined())
  const { id, displayName, firstName } = person
  mobileAppHelper.registerUserProfile({ id, firstName, name: displayName }, { accountName: new URL(server).host })
  leavePage()
}

test('people at two organisations change places without a password, and each comes to the page they wanted', async () => {
  await signIn(mill, maya)
  await signIn(harbour, jonas)
  const used = userAt(mill)?.loginDetails
  await openLogin({ returnUrl: page })
  expect(namesShown()).toEqual(['Jonas Lindqvist', 'Maya Okafor'])

  await press(/Maya Okafor/)
  await waitFor(() => expect(getDestination()).toContain(wayBack))
  expect(phone.state.window).toBeUndefined()
  expect(mobileAppHelper.getDetails()).toMatchObject({ config: { apiUrl: mill }, loginDetails: getLoginDetails() })
  // The server doesn't take the old tokens again.
  expect(userAt(mill)).toMatchObject({ isSelected: true, loginDetails: getLoginDetails() })
  expect(getLoginDetails().brenvale_tokens).not.toEqual(used?.brenvale_tokens)
})

test.each([
  ['Default', {}, ['Maya Okafor'], undefined],
  ['Logout', {}, ['Maya Okafor'], undefined],
  ['SessionTimeout', { returnUrl: page }, ['Maya Okafor'], 'Session Timeout'],
  ['ReLogin', {}, ['Maya Okafor'], 'Authorization Failed'],
  ['AddNewUser', {}, [], undefined],
])('%s shows the list as it should be', async (type, info, names, error) => {
  await signIn(mill, maya)
  await openLogin({ type, ...info })
  await screen.findByRole('heading', { level: 1 })
  expect(namesShown()).toEqual(names)
  expect(screen.queryByRole('alert')?.textContent).toBe(error)
  expect(isLoggedIn()).toBe(type !== 'Logout')
  expect(userAt(mill)?.loginDetails === undefined).toBe(type === 'Logout')
})

test('a login that has run out is renewed unseen, until the client fails to start twice in a row', async () => {
  await signIn(mill, maya)
  failedStarts.add()
  await openLogin({ type: 'ReLogin', returnUrl: page })
  await waitFor(() => expect(getDestination()).toContain(wayBack))
  leavePage()

  failedStarts.add()
  await openLogin({ type: 'ReLogin', returnUrl: page })
  expect((await screen.findByRole('alert')).textContent).toBe('Something wrong. Try again.')
  expect(namesShown()).toEqual(['Maya Okafor'])
  expect(getDestination()).toBeUndefined()
})

test('whoever the server doesn’t know any more signs in on its page, or thinks better of it', async () => {
  await signIn(mill, maya)
  const { logins } = servers[mill]!.data
  logins.all().forEach(({ id }) => logins.change(id, { hasEnded: true }))
  await openLogin()
  await press('Continue as Maya')
  await waitFor(() => expect(phone.state.window?.url).toContain(`${mill}/app/login.aspx`))
  phone.closeWindow()

  await waitFor(() => expect(screen.getByRole('button', { name: 'Continue as Maya' }).ariaBusy).toBe('false'))
  expect(screen.queryByRole('alert')).toBeNull()
  expect(userAt(mill)?.loginDetails).toBeUndefined()
})

test('a guest goes on as such, and somebody who may not open the link’s page comes back there', async () => {
  await signIn(mill, maya)
  const guestPage = `${window.location.origin}/console/#!/guests/visitors`
  const originalUrlInfo = { origin: harbour, fullPath: '/console/#!/guests/visitors' }
  guestAccessHelper.setDetails({ path: 'guests/visitors', originalUrlInfo })
  await openLogin({ type: 'Intent' })
  expect(namesShown()).toEqual(['Guest', 'Maya Okafor'])
  await press('Continue as Guest')
  await waitFor(() => expect(getDestination()).toBe(guestPage))

  leavePage()
  await mobileAppHelper.logoutByUser(userAt(mill)!)
  await openLogin({ type: 'Intent' })
  await press(/Maya Okafor/)
  await waitFor(() => expect(getDestination()).toBe(`${guestPage}?error=Unauthorized`))
})

test('a mistyped address is said to be unreachable, where it can be put right', async () => {
  await openLogin()
  const field = await screen.findByLabelText('Your organization’s address')
  expect(screen.getByText('https://yourcompany.cloud.example')).toBeTruthy()
  fireEvent.change(field, { target: { value: 'Mil' } })
  expect(screen.getByText('https://mil.cloud.example')).toBeTruthy()
  await press('Continue')
  expect(await screen.findByText('Custom domain is unreachable')).toBeTruthy()
  expect(field.ariaInvalid).toBe('true')
})

test('online again, people are on the page where they were, or their interrupted sign-in goes on', async () => {
  await signIn(mill, maya)
  await openLogin()
  await act(() => routerService.navigate('browse.page', { id: '12' }))
  phone.setConnection(false)
  vi.advanceTimersByTime(2000)
  await act(() => routerService.navigate('login', { type: 'NoConnection' }))
  expect((await screen.findByRole('heading')).textContent).toBe('No Internet Connection')
  act(() => phone.setConnection(true))
  expect(await screen.findByRole('heading', { name: 'News' })).toBeTruthy()

  phone.setConnection(false)
  vi.advanceTimersByTime(2000)
  await act(() => routerService.navigate('login', { type: 'ReLogin', returnUrl: page }))
  expect((await screen.findByRole('heading')).textContent).toBe('No Internet Connection')
  act(() => phone.setConnection(true))
  await waitFor(() => expect(getDestination()).toContain(wayBack))
})

test('a link signs in whom it is for', async () => {
  await signIn(mill, maya)
  await signIn(harbour, jonas)
  await openLogin({ type: 'Logout' })
  await screen.findByRole('button', { name: 'Continue as Jonas' })
  phone.openLink(`orvanti://${btoa(mill + page)}`)
  await waitFor(() => expect(getDestination()).toContain(wayBack))
  expect(mobileAppHelper.getDetails()).toMatchObject({ config: { apiUrl: mill }, loginDetails: getLoginDetails() })
})

test('a link to an organisation that the phone doesn’t know brings its address', async () => {
  await openLogin()
  phone.openLink(`orvanti://${btoa(mill + page)}`)
  await screen.findByDisplayValue(mill)
  await press('Continue')
  await waitFor(() => expect(phone.state.window?.url).toContain(mill))
})

test('a link for somebody else overtakes a sign-in under way', async () => {
  await signIn(mill, maya)
  await signIn(harbour, jonas)
  await openLogin({ returnUrl: '/console/#!/elsewhere' })
  const letAnswer = holdAnswers(harbour)
  await press('Continue as Jonas')
  phone.openLink(`orvanti://${btoa(mill + page)}`)
  await waitFor(() => expect(mobileAppHelper.getLastIntent()).toBeUndefined())
  letAnswer()
  await waitFor(() => expect(getDestination()).toContain(wayBack))
  expect(mobileAppHelper.getDetails()).toMatchObject({ config: { apiUrl: mill }, loginDetails: getLoginDetails() })
})

test('somebody who no longer uses this phone is taken off it, and off the server', async () => {
  await signIn(mill, maya)
  await signIn(harbour, jonas)
  await openLogin()
  await press('Edit')
  await press('Remove Maya Okafor')
  await waitFor(() => expect(namesShown()).toEqual(['Jonas Lindqvist']))
  await waitFor(() => expect(servers[mill]?.data.userDevices.all()).toEqual([]))
  expect(servers[harbour]?.data.userDevices.all()).toHaveLength(1)
})
