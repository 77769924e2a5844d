import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest'
import { getDestination } from '~/platform/router/page-address'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { getAccessToken } from './access-token'
import { authenticationService } from './authentication-service'
import { authorizationService } from './authorization-service'
import { getLoginDetails, isLoggedIn, storeLoginDetails } from './login-details'

const minutes = 60_000

beforeAll(
  () => void vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] }),
)
// After a while the page may leave again.
afterEach(() => void vi.advanceTimersByTime(5000))
afterAll(() => void vi.useRealTimers())

/** Signs Jonas in and notes what is asked of the server from then on, as "POST /jwt/core". */
async function signIn() {
  const { data } = await startInstance({ as: jonas })
  const asked: string[] = []
  const send = globalThis.fetch
  globalThis.fetch = (input, init) => {
    const { method, url } = new Request(input, init)
    asked.push(`${method} ${new URL(url).pathname.replace('/api/v3/authorization', '')}`)
    return send(input, init)
  }
  const endLogin = () => data.logins.all().forEach(({ id }) => data.logins.change(id, { hasEnded: true }))
  return { data, asked, endLogin }
}

/** Such as people have who came with a code, or on the phone. */
async function useTokenSet() {
  const { accessToken, idToken, refreshToken } = await authorizationService.createCloudToken()
  await storeLoginDetails({ ...getLoginDetails(), brenvale_tokens: { accessToken, idToken, refreshToken } })
  return accessToken
}

test('calls at the same time share one access token, and a refused one leaves nothing behind', async () => {
  const { asked } = await signIn()
  await Promise.all([authenticationService.createCoreJWT(), authenticationService.createCoreJWT()])
  await authenticationService.createCoreJWT()
  expect(asked).toEqual(['POST /jwt/core', 'POST /jwt/core'])

  const login = getLoginDetails()
  sessionStorage.clear()
  await expect(authenticationService.createCoreJWT()).rejects.toThrow('Token is null.')
  await storeLoginDetails(login)
  await expect(authenticationService.createCoreJWT()).resolves.toMatchObject({ status: 200 })
})

test('an access token that runs out is renewed unseen, as soon as there is a connection', async () => {
  const { endLogin } = await signIn()
  const first = getAccessToken()
  await vi.advanceTimersByTimeAsync(11 * minutes)
  await vi.waitFor(() => expect(getAccessToken()).not.toBe(first))
  const second = getAccessToken()
  expect(authenticationService.isJWTStillValid()).toBe(true)

  const online = globalThis.fetch
  globalThis.fetch = () => Promise.reject(new TypeError('Failed to fetch'))
  await vi.advanceTimersByTimeAsync(15 * minutes)
  expect([isLoggedIn(), getAccessToken(), getDestination()]).toEqual([true, second, undefined])

  globalThis.fetch = online
  window.dispatchEvent(new Event('online'))
  await vi.waitFor(() => expect(authenticationService.isJWTStillValid()).toBe(true))

  endLogin()
  await vi.advanceTimersByTimeAsync(11 * minutes)
  await vi.waitFor(() => expect(isLoggedIn()).toBe(false))
})

test('a token set is renewed once for all who need it, before it runs out', async () => {
  const { asked } = await signIn()
  const accessToken = await useTokenSet()
  expect(await authenticationService.getHeaderToken()).toEqual({ Authorization: `Bearer ${accessToken}` })

  vi.setSystemTime(Date.now() + 59.5 * minutes)
  asked.length = 0
  const [one, other] = await Promise.all([
    authenticationService.getHeaderToken(),
    authenticationService.getHeaderToken(),
  ])
  expect(one).toEqual(other)
  expect(one.Authorization).not.toContain(accessToken)
  expect(one.Authorization).toContain(getLoginDetails().brenvale_tokens?.accessToken)
  expect(asked).toEqual(['POST /token/refresh'])
})

test('people sign in again when their token set can’t be renewed, and only then', async () => {
  const { endLogin } = await signIn()
  await useTokenSet()
  vi.setSystemTime(Date.now() + 61 * minutes)

  const online = globalThis.fetch
  globalThis.fetch = () => Promise.reject(new TypeError('Failed to fetch'))
  await expect(authenticationService.getHeaderToken()).rejects.toThrow('Failed to fetch')
  expect(isLoggedIn()).toBe(true)

  globalThis.fetch = online
  endLogin()
  await expect(authenticationService.getHeaderToken()).rejects.toMatchObject({ code: 'InvalidToken' })
  await vi.waitFor(() => expect(getDestination()).toContain('/app/login.aspx?timeout=true'))
})

test('a set that came back too late changes nothing about the next login', async () => {
  await signIn()
  await useTokenSet()
  vi.setSystemTime(Date.now() + 61 * minutes)
  const renewal = authenticationService.getHeaderToken()
  await storeLoginDetails({ session_token: 'somebody else’s', brenvale_tokens: { accessToken: 'theirs' } })
  await renewal
  expect(getLoginDetails().brenvale_tokens).toEqual({ accessToken: 'theirs' })
})

test('what the server changes about somebody holds after its next answer', async () => {
  const { data } = await signIn()
  await authorizationService.validateJWT('first')
  data.people.change(jonas.id, { displayName: 'Jonas L.' })
  expect(authorizationService.getCurrentUser()?.name).toBe(jonas.displayName)
  await authorizationService.validateJWT('second')
  expect(authorizationService.getCurrentUser()?.name).toBe('Jonas L.')
})

test('start-up hears that somebody hasn’t accepted the terms', async () => {
  await expect(startInstance({ as: { ...jonas, hasAcceptedTerms: false } })).rejects.toMatchObject({
    error: { status: 403, data: { code: 'EulaNotAccepted' } },
  })
})
