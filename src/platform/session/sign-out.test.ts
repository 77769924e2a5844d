import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { rememberContainer } from '~/platform/hosts/container'
import { integrationDetails, type IntegrationSessionData } from '~/platform/hosts/integration-details'
import { getDestination } from '~/platform/router/page-address'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { authenticationService } from './authentication-service'
import { authorizationService } from './authorization-service'
import { getLoginDetails, isLoggedIn, storeLoginDetails } from './login-details'
import { logOut, reLogin } from './sign-out'

const page = 'http://127.0.0.1/console/?view=big&coretoken=secret#!/error/404?data=Maps&authorizationCode=secret'
const wayBack = encodeURIComponent('/console/?view=big#!/error/404?data=Maps')

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] })
  toasts.clear()
})
afterEach(() => {
  // After a while the page may leave again.
  vi.advanceTimersByTime(5000)
  vi.useRealTimers()
})

async function signInAt(address: string) {
  const instance = await startInstance({ as: jonas })
  window.history.replaceState(null, '', address)
  return instance
}

test('signing out ends the login on the server and leads to its sign-in page', async () => {
  const { data } = await signInAt(page)
  const hasLeft = logOut()
  // A page that is still loading asks for more, which the server would refuse.
  await expect(authenticationService.getHeaderToken()).rejects.toThrow('Token is null.')
  await hasLeft
  expect(getDestination()).toBe('http://127.0.0.1/app/login.aspx?logoff=true')
  expect(data.logins.all()).toMatchObject([{ personId: jonas.id, hasEnded: true }])
  expect(isLoggedIn()).toBe(false)
  expect(authorizationService.getCurrentUser()).toBeUndefined()
})

test('a login that has ended already leads to the sign-in page, and from there back to where somebody was', async () => {
  const { data } = await signInAt(page)
  data.logins.all().forEach(({ id }) => data.logins.change(id, { hasEnded: true }))
  await Promise.all([logOut(), logOut()])
  expect(getDestination()).toBe(`http://127.0.0.1/app/login.aspx?timeout=true&ReturnUrl=${wayBack}`)
  expect(toasts).toEqual([])

  reLogin()
  expect(getDestination()).toContain('timeout=true')
})

test('without a connection people are told so and stay signed in', async () => {
  await signInAt(page)
  globalThis.fetch = () => Promise.reject(new TypeError('Failed to fetch'))
  await logOut()
  expect(toasts).toMatchObject([{ type: 'error', message: 'There was an error logging out. Please try again.' }])
  expect(isLoggedIn()).toBe(true)
  expect(getDestination()).toBeUndefined()
})

test.each<[string, IntegrationSessionData, hasEnded: boolean, query: object]>([
  ['its name, and closes the window', {}, false, { data: 'Webex Control Hub', closeWindowTimeout: '5000' }],
  ['the same when the login has ended', {}, true, { data: 'Webex Control Hub', closeWindowTimeout: '5000' }],
  [
    'the way back to the program',
    { success_redirect_url: 'https://hub.example/?a=1&b=2' },
    false,
    { data: 'Webex Control Hub', redirectUrl: 'https://hub.example/?a=1&b=2' },
  ],
])('a launch from an outside program ends on a page with %s', async (_, session, hasEnded, query) => {
  const { data } = await signInAt(page)
  integrationDetails.write({ sessionData: { type: 'webexcontrolhub', action: 'setup', ...session } })
  if (hasEnded) data.logins.all().forEach(({ id }) => data.logins.change(id, { hasEnded }))
  await logOut()
  const [path, search] = getDestination()?.split('?') ?? []
  expect(path).toBe('http://127.0.0.1/console/#!/information/BuiltInIntegrationLoggedOut')
  expect(Object.fromEntries(new URLSearchParams(search))).toEqual({
    ...query,
    embed: 'true',
    isBuiltInIntegration: 'true',
  })
})

test('another login never takes over the access token of the one before', async () => {
  await signInAt(page)
  void storeLoginDetails({ ...getLoginDetails(), session_useremail: 'jonas@pellandry.example' })
  expect(authorizationService.getCurrentUser()?.id).toBe(jonas.id)
  void storeLoginDetails({ session_token: 'of somebody else' })
  expect(authorizationService.getCurrentUser()).toBeUndefined()
})

function openedBy(origin: string): void {
  sessionStorage.removeItem('containerOrigin')
  vi.spyOn(document, 'referrer', 'get').mockReturnValue(origin)
  rememberContainer()
}

// Last, since a page that has handed over never signs out again.
test('a program around the client ends the session itself, where the client may speak to it', async () => {
  const { data } = await signInAt(page)
  integrationDetails.write({ sessionData: { type: 'microsoftteamsemployeeapp' } })
  const sent: unknown[] = []
  const opener = { postMessage: (message: unknown, origin: string) => sent.push([message, origin]) }
  vi.stubGlobal('opener', opener)
  openedBy('https://elsewhere.example/')
  await logOut()
  expect(sent).toEqual([])
  expect(data.logins.all()).toMatchObject([{ hasEnded: true }])

  await signInAt(page)
  openedBy('http://127.0.0.1/')
  await logOut()
  reLogin(true)
  expect(sent).toEqual([[{ message: 'IntegrationContainer', eventName: 'Unlink' }, 'http://127.0.0.1']])
  expect(isLoggedIn()).toBe(false)
})
