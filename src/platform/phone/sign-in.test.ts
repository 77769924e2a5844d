/*
 * Plays whole sign-ins on a simulated phone against two simulated servers, from the sign-in window
 * to the list of users and the registrations that the servers keep. signIn() follows the order
 * that the app needs: log in, register the device, store its tokens, then register the profile.
 * The tests then restart the phone, cut its connection or replace a server's `fetch`, and compare
 * what the phone has stored with what devicesAt() finds on the server.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createInstance } from '~instance/instance'
import type { Person } from '~instance/core/person'
import { registerRoutes, router } from '~/platform/router/router'
import { isLoggedIn, storeLoginDetails } from '~/platform/session/login-details'
import { sessionTimeout } from '~/platform/session/sign-out'
import { signInOnPage, startPhone } from '~/testing/phone'
import { jonas, maya } from '~/testing/people'
import { mobileAppHelper } from './mobile-app-helper'
import { userDeviceService } from './user-device-service'

const [mill, harbour] = ['https://mill.example', 'https://harbour.example']
const people = [maya, jonas]
let servers: Record<string, ReturnType<typeof createInstance>>
let phone: Awaited<ReturnType<typeof startPhone>>

beforeEach(async () => {
  // New servers for each test, so no registrations are left from the one before. Both know the
  // same people, so that a user's server matters and not just their id.
  servers = { [mill]: createInstance({ people }), [harbour]: createInstance({ people }) }
  phone = await startPhone(servers)
})
afterEach(() => vi.useRealTimers())

/** What the sign-in screen and the first page do. */
async function signIn(server: string, person: Person) {
  // Not awaited yet: the login settles only after somebody has signed in on the page in the
  // window, which happens two steps below.
  const login = mobileAppHelper.cloudLogin(server, person.email)
  await vi.waitFor(() => expect(phone.state.window?.url).toContain(server))
  await signInOnPage(person)
  const loginDetails = await login
  // createToken() reads the stored session token and throws without one, so it can't come before
  // the login. The device's id is split off because the login record keeps it beside the tokens,
  // as `userdevice_id`.
  const { id, ...tokens } = await userDeviceService.createToken()
  await storeLoginDetails({ ...loginDetails, brenvale_tokens: tokens, userdevice_id: id })
  return register(person)
}

/**
 * The fixed accountId gives a person the same key at each sign-in to one server, so a second
 * sign-in replaces the entry and doesn't add another.
 */
function register({ id, displayName, email }: Person) {
  const user = mobileAppHelper.registerUserProfile({ id, name: displayName, email }, { accountId: 'A' })
  if (!user) throw new Error('Nobody has signed in')
  return user
}

/**
 * Asks the server anew at each call, so a test can use it before and after a clean-up.
 */
const devicesAt = (server: string) => servers[server]?.data.userDevices.all() ?? []
const names = () => mobileAppHelper.getUsers().map(({ name, isSelected }) => (isSelected ? `${name} *` : name))

test('people at several organisations stay signed in side by side, also when the app starts again', async () => {
  await signIn(mill, maya)
  await signIn(harbour, jonas)
  expect(phone.state.window).toBeUndefined()
  phone = await startPhone(servers)

  // The selected person comes first, the others follow by their latest sign-in.
  expect(names()).toEqual(['Jonas Lindqvist *', 'Maya Okafor'])
  const [, user] = mobileAppHelper.getUsers()
  expect(user).toMatchObject({ serverUrl: mill, isPrivateCloud: true, config: { apiUrl: mill, version: '8.1' } })
  // Nobody asks for a password.
  const { accessToken } = await userDeviceService.refreshTokens(user!)
  // Only the renewed token goes along, so the answer shows that the server takes it as Maya's.
  const answer = await fetch(`${mill}/api/v3/users/me`, { headers: { Authorization: `Bearer ${accessToken}` } })
  expect(await answer.json()).toMatchObject({ id: maya.id })
})

test('when a session ends, the app shows its own sign-in screen, and keeps the login for its next start', async () => {
  // The router keeps only parameters that a route declares, and the test reads them below.
  registerRoutes([{ name: 'login', url: '/login', params: { type: {}, returnUrl: {}, user: {} } }])
  await signIn(mill, maya)
  const details = mobileAppHelper.getDetails()
  // Changes the address without loading a page, so that the returnUrl is known.
  window.history.replaceState(null, '', '/console/#!/browse')
  sessionTimeout()
  await vi.waitFor(() => expect(mobileAppHelper.isLoginPath()).toBe(true))
  expect(router.globals.params).toMatchObject({ type: 'SessionTimeout', returnUrl: '/console/#!/browse' })
  expect(isLoggedIn()).toBe(false)
  // The session is over for the page, yet the stored details stay untouched for the next start.
  expect(mobileAppHelper.getDetails()).toEqual(details)
})

test('renewed tokens are also those with which somebody comes back later', async () => {
  const { key } = await signIn(mill, maya)
  const loginDetails = mobileAppHelper.getDetails()?.loginDetails
  // The session token and device id stay the same, so this counts as the same login and Maya's
  // entry in the list gets the new tokens too.
  await storeLoginDetails({ ...loginDetails, brenvale_tokens: { accessToken: 'renewed' } })
  // From here on Jonas is the current user, and Maya's tokens can only come from the list.
  await signIn(harbour, jonas)
  const user = mobileAppHelper.getUsers().find((one) => one.key === key)
  expect(user?.loginDetails?.brenvale_tokens).toEqual({ accessToken: 'renewed' })
})

test('signing in again replaces the phone’s registration, and the server learns it, also after a time offline', async () => {
  await signIn(mill, maya)
  await signIn(harbour, jonas)
  // Taken before the second sign-in, which registers another device and puts this one among the
  // revoked users under its id.
  const [old] = devicesAt(mill)
  await signIn(mill, maya)
  expect(mobileAppHelper.getDetails()).toMatchObject({ config: { apiUrl: mill }, revokedUsers: { [old!.id]: {} } })
  expect(names()).toEqual(['Maya Okafor *', 'Jonas Lindqvist'])

  phone.setConnection(false)
  phone = await startPhone(servers)
  userDeviceService.cleanUsers()
  // cleanUsers() returns nothing to wait for. This turn lets it notice that there is no connection
  // and subscribe to the network.
  await new Promise((resolve) => setTimeout(resolve))
  // The old and the new registration are both there, as nothing could be deleted offline.
  expect(devicesAt(mill)).toHaveLength(2)
  phone.setConnection(true)
  await vi.waitFor(() => expect(mobileAppHelper.getDetails()?.revokedUsers).toEqual({}))
  expect(devicesAt(mill)).not.toContain(old)
  // What remains is one registration at each server.
  expect([...devicesAt(mill), ...devicesAt(harbour)]).toHaveLength(2)
})

test('a registration that a server can’t delete yet is tried again, and the others aren’t', async () => {
  const [first, second] = [await signIn(mill, maya), await signIn(harbour, jonas)]
  // Maya isn't the current user any more, so this only revokes her registration and takes the
  // login off her entry. Logging Jonas out also clears the current login.
  await mobileAppHelper.logoutByUser(first)
  await mobileAppHelper.logoutByUser(second)
  expect(mobileAppHelper.getUsers()).toMatchObject([{ isSelected: false }, { isSelected: false }])
  expect(mobileAppHelper.getDetails()?.loginDetails).toBeUndefined()

  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  const { fetch } = servers[mill]!
  // 503 is neither a success nor a refusal of the tokens (401 or 403), so the registration counts
  // as still known and stays on the list.
  servers[mill]!.fetch = () => new Response('', { status: 503 })
  userDeviceService.cleanUsers()
  await vi.waitFor(() => expect(devicesAt(harbour)).toEqual([]))
  await vi.waitFor(() => expect(Object.values(mobileAppHelper.getDetails()?.revokedUsers ?? {})).toHaveLength(1))
  servers[mill]!.fetch = fetch
  // After the first failure the pause is the base value times 2 ** 0, so these 5000 ms have to
  // cover it.
  await vi.advanceTimersByTimeAsync(5000)
  await vi.waitFor(() => expect(devicesAt(mill)).toEqual([]))
})

test('a server whose API has an address of its own is known by what stands beside its pages', async () => {
  const [pages, api] = ['http://127.0.0.1:8011', 'http://api.localhost:8011']
  const hostNames = { pages: '127.0.0.1', links: 'mill.localhost', api: 'api.localhost', uploads: 'files.localhost' }
  // One instance answers at both addresses, as the pages and the API belong to the same server.
  servers[pages] = servers[api] = createInstance({ people, hostNames })
  const login = mobileAppHelper.cloudLogin(pages)
  await vi.waitFor(() => expect(phone.state.window?.url).toContain(pages))
  // The window has opened, so the server was accepted. Closing it ends the login without a reason.
  phone.closeWindow()
  await expect(login).rejects.toBeUndefined()
})

test('a login is taken only from the server where somebody wanted to sign in', async () => {
  const login = mobileAppHelper.cloudLogin(mill)
  await vi.waitFor(() => expect(phone.state.window).toBeDefined())
  // Complete enough to be taken as a login, so the first message can fail only by its origin. The
  // second has the right origin but no session token.
  const forged = { message: 'Mobile', status: 'LoginSuccess', config: {}, loginDetails: { session_token: 'forged' } }
  phone.hear(JSON.stringify({ detail: forged }), 'https://elsewhere.example')
  phone.hear(JSON.stringify({ detail: { ...forged, loginDetails: {} } }), mill)
  phone.closeWindow()
  // Neither message has settled the login; closing the window did, hence no reason.
  await expect(login).rejects.toBeUndefined()
  expect(mobileAppHelper.getDetails()).toBeUndefined()
})

test.each([
  ['is old', () => Response.json({ version: '7.9.0' }), 'NotSupported'],
  ['is something else', () => new Response('Hello'), 'NotSupported'],
  ['doesn’t answer', () => Promise.reject(new TypeError('Failed to fetch')), 'ServerUnreachable'],
])('people hear at once that a server %s', async (_, fetch, code) => {
  // The server is asked before a window opens, so people get an error code and not a blank page.
  servers[mill]!.fetch = fetch
  await expect(mobileAppHelper.cloudLogin(mill)).rejects.toHaveProperty('code', code)
  expect(phone.state.window).toBeUndefined()
})

test.each([
  ['Mill', 'https://mill.cloud.example'],
  ['mill.example/console/?a=b', 'https://mill.example'],
  ['HTTP://Mill:8080/x', 'http://mill.cloud.example:8080'],
  ['', ''],
])('a typed server "%s" is at %s', (typed, address) => {
  expect(mobileAppHelper.resolvePrivateCloudUrl(typed)).toBe(address)
})
