import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { consoleState } from '~/platform/console-state'
import { getDestination } from '~/platform/router/page-address'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, millYard } from '~/testing/people'
import { authenticationService } from './authentication-service'
import { guestAccessHelper } from './guest-access'
import { isLoggedIn } from './login-details'
import { sessionService } from './session-service'

beforeEach(() => void vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout'] }))
afterEach(() => {
  vi.advanceTimersByTime(5000)
  vi.useRealTimers()
})

test('the session is there once somebody is signed in, and follows them to another location', async () => {
  await startInstance({ as: jonas, locations })
  const waiting = sessionService.getUserSessionAsync()
  await sessionService.refreshUserSession()
  expect(await waiting).toMatchObject({ currentNetworkId: harbourHouse.id, currentLanguage: 'en' })

  await sessionService.updateUserSession({ currentNetworkId: millYard.id })
  expect(sessionService.getUserSession()).toMatchObject({
    currentNetworkId: millYard.id,
    currentNetworkName: 'Mill Yard',
  })
  await authenticationService.getCoreJWT()
  expect(await sessionService.refreshUserSession()).toMatchObject({ currentNetworkId: millYard.id })
})

test('guests have the session that their link brought, unless somebody signs in', async () => {
  guestAccessHelper.setDetails({ session: { currentAccountId: 'A' } })
  expect(sessionService.getUserSession()).toEqual({ currentAccountId: 'A' })
  await startInstance({ as: jonas, locations })
  await sessionService.refreshUserSession()
  expect(sessionService.getUserSession()).toMatchObject({ currentNetworkId: harbourHouse.id })
})

test('older pages hear once who is signed in; when they refuse, people sign in again', async () => {
  const { data, signInAs } = await startInstance({ as: jonas })
  data.logins.all().forEach(({ id }) => data.logins.change(id, { hasEnded: true }))
  const refused = sessionService.performSessionHandshake()
  expect(consoleState.isPerformingSessionHandshake).toBe(true)
  await expect(refused).rejects.toBe(false)
  expect(getDestination()).toContain('/app/login.aspx?timeout=true')
  expect([isLoggedIn(), consoleState.isPerformingSessionHandshake]).toEqual([false, false])

  await signInAs(jonas)
  // The laptop has slept for longer than the access token lasts. The login is good for a day.
  vi.setSystemTime(Date.now() + 20 * 60_000)
  const send = vi.spyOn(globalThis, 'fetch')
  await Promise.all([sessionService.performSessionHandshake(), sessionService.performSessionHandshake()])
  await expect(sessionService.performSessionHandshake()).resolves.toBe(true)
  expect(send.mock.calls.map(([address]) => new URL(String(address)).pathname)).toEqual([
    '/api/v3/authorization/jwt/core/me',
    '/app/session-handshake.aspx',
  ])
  expect(isLoggedIn()).toBe(true)
})
