import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { signSessionToken } from '~instance/core/tokens'
import { launch } from '~instance/launches/launch'
import { person } from '~instance/people/person'
import { consoleState } from '~/platform/console-state'
import { openDialogs } from '~/platform/dialogs'
import { __env } from '~/platform/environment'
import { change } from '~/platform/records'
import { getDestination, readQuery } from '~/platform/router/page-address'
import { authorizationService } from '~/platform/session/authorization-service'
import { isLoggedIn } from '~/platform/session/login-details'
import { isExploreSupported } from '~/platform/session/platform-version'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import '~/kit/dialogs'
import { startUp } from './start-up'

const chat = { type: 'microsoftteamsemployeeapp', action: 'crossLaunchEmployeeApp' }
const readTheNews = launch('read-the-news', chat, jonas.id)
const newcomer = person({ firstName: 'Noah', lastName: 'Whitfield', hasAcceptedTerms: false })

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] })
  vi.spyOn(console, 'error').mockReturnValue()
})
afterEach(() => {
  // After a while the page may leave again.
  vi.advanceTimersByTime(5000)
  vi.useRealTimers()
  vi.restoreAllMocks()
})

/** Opens the client at an address, in a tab where nobody is signed in. */
async function open(address: string, people = [maya, jonas]) {
  const { data } = await startInstance({ launches: [readTheNews], people, as: maya })
  sessionStorage.clear()
  await openAgain(address)
  return data
}

async function openAgain(address: string): Promise<void> {
  change(consoleState, { isConsoleReady: false, hasFailed: false })
  window.history.replaceState(null, '', address)
  await startUp()
}

const signedInAt = async (address: string, { id }: { id: string } = jonas) =>
  address.replace('?', `?coretoken=${signSessionToken(id)}&cloudtoken=${signSessionToken(id)}&`)

test('whoever comes from the sign-in page is in, with no token left in the address, and stays in', async () => {
  await open(await signedInAt('/console/?instanceaccessguid=1&view=big#!/browse?post=7'))
  expect(window.location.href).toBe('http://127.0.0.1/console/?view=big#!/browse?post=7')
  expect(authorizationService.getCurrentUser()?.name).toBe('Jonas Lindqvist')
  expect(consoleState).toMatchObject({ isConsoleReady: true, hasFailed: false })

  await openAgain('/console/#!/browse')
  expect(consoleState.isConsoleReady).toBe(true)
  expect(getDestination()).toBeUndefined()
})

test('a link with somebody else’s login asks first', async () => {
  await open(await signedInAt('/console/?'))
  const name = () => authorizationService.getCurrentUser()?.name
  const openLink = async (answer: boolean) => {
    const start = openAgain(await signedInAt('/console/?', maya))
    await vi.waitFor(() => expect(openDialogs).toHaveLength(1))
    if (answer) openDialogs[0]?.props.close(true)
    else await openDialogs[0]?.props.dismiss()
    await start
    expect(window.location.search).toBe('')
  }
  await openLink(false)
  expect(name()).toBe('Jonas Lindqvist')
  await openAgain('/console/?coretoken=forged')
  expect(name()).toBe('Jonas Lindqvist')
  await openLink(true)
  expect(name()).toBe('Maya Okafor')
})

test('whoever adds a second person on the phone isn’t asked', async () => {
  await open(await signedInAt('/console/?'))
  const postMessage = vi.fn<(message: string) => void>()
  window.mobileApp = { postMessage }
  await openAgain(await signedInAt('/console/?', maya))
  delete window.mobileApp
  expect(JSON.parse(postMessage.mock.lastCall?.[0] ?? '').detail).toMatchObject({ status: 'LoginSuccess' })
  expect(authorizationService.getCurrentUser()?.name).toBe('Maya Okafor')
})

test.each([
  ['/console/#!/error/404?data=Maps', 'timeout=false&ReturnUrl=%2Fconsole%2F%23!%2Ferror%2F404%3Fdata%3DMaps'],
  ['/console/?view=big', 'timeout=false&ReturnUrl=%2Fconsole%2F%3Fview%3Dbig'],
  ['/console/#!/logout', 'timeout=false&ReturnUrl=%2Fconsole%2F'],
])('signed out, %s leads to the sign-in page and names the way back', async (address, query) => {
  await open(address)
  expect(getDestination()).toBe(`http://127.0.0.1/app/login.aspx?${query}`)
  expect(consoleState.isConsoleReady).toBe(false)
})

test('whoever hasn’t accepted the terms is sent to do so', async () => {
  await open(await signedInAt('/console/?#!/browse', newcomer), [newcomer])
  expect(getDestination()).toMatch(/login\.aspx\?enableRememberMe=false&ReturnUrl=%2Fconsole%2F/)
  expect(isLoggedIn()).toBe(false)
})

test('a page for people without a login opens as such, and may close its window', async () => {
  const close = vi.spyOn(window, 'close').mockReturnValue()
  const page = '#!/information/BuiltInIntegrationLoggedOut?isBuiltInIntegration=true'
  await open(`/console/${page}&closeWindowTimeout=500`)
  expect(consoleState.isConsoleReady).toBe(true)
  expect(window.location.hash).toBe(page)
  expect(close).not.toHaveBeenCalled()
  vi.advanceTimersByTime(500)
  expect(close).toHaveBeenCalledOnce()
})

test('without an answer from the server people are still signed in, and the start goes on by itself', async () => {
  await open(await signedInAt('/console/?'))
  sessionStorage.removeItem('jwt')
  const { fetch } = globalThis
  globalThis.fetch = () => Promise.reject(new TypeError('Failed to fetch'))
  await openAgain('/console/')
  expect(consoleState).toMatchObject({ isConsoleReady: false, hasFailed: true })

  globalThis.fetch = fetch
  window.dispatchEvent(new Event('online'))
  await vi.waitFor(() => expect(consoleState).toMatchObject({ isConsoleReady: true, hasFailed: false }))
})

test('nobody waits long for version and preferences, which count as soon as they come', async () => {
  await open(await signedInAt('/console/?'))
  change(__env, { platformVersion: undefined })
  const { fetch } = globalThis
  const untilGivenUp = ({ signal }: RequestInit = {}) =>
    new Promise<never>((_, reject) => signal?.addEventListener('abort', () => reject(signal.reason)))
  globalThis.fetch = (input, init) =>
    /platform\/version|userpreference/.test(String(input)) ? untilGivenUp(init) : fetch(input, init)
  const start = openAgain('/console/')
  await vi.advanceTimersByTimeAsync(10_000)
  await start
  expect([consoleState.isConsoleReady, isExploreSupported()]).toEqual([true, false])

  globalThis.fetch = fetch
  await vi.advanceTimersByTimeAsync(60_000)
  await vi.waitFor(() => expect(isExploreSupported()).toBe(true))
})

test.each([
  ['/console/#!/error/404?data=Maps', 'http://127.0.0.1/console/#!/error/404?data=Maps'],
  ['https://trap.example/console/#!/browse', 'http://127.0.0.1/console/#!/browse'],
  ['/console/', undefined],
  ['app/default.aspx', undefined],
  ['http://[/console/', undefined],
])('the return address %s leads to %s', async (returnAddress, destination) => {
  await open(await signedInAt(`/console/?ReturnUrl=${encodeURIComponent(returnAddress)}`))
  expect(getDestination()).toBe(destination)
  expect(consoleState.isConsoleReady).toBe(destination === undefined)
})

const comeWith = (code: string) => `/console/?authorizationCode=${code}&integrationType=microsoftteamsemployeeapp`

// From here on the page serves a launch, which lasts as long as the page.
test('an outside program’s code signs in, and a refused one ends on its error page', async () => {
  await open(comeWith('read-the-news'))
  expect(authorizationService.getCurrentUser()?.name).toBe('Jonas Lindqvist')
  expect(window.location.search).toBe('')

  await open(comeWith('long-gone'))
  const destination = await vi.waitUntil(getDestination)
  expect(destination).toContain('/console/#!/error/AuthorizationFailed?')
  expect(readQuery(destination)).toMatchObject({ data: 'Microsoft Teams', isbuiltinintegration: 'true' })
  expect(isLoggedIn()).toBe(false)
})

test('somebody else’s code asks whoever is signed in, as their login does', async () => {
  await startInstance({ launches: [readTheNews], people: [maya, jonas], as: maya })
  const start = openAgain(comeWith('read-the-news'))
  await vi.waitFor(() => expect(openDialogs).toHaveLength(1))
  await openDialogs[0]?.props.dismiss()
  await start
  expect(authorizationService.getCurrentUser()?.name).toBe('Maya Okafor')
  expect(consoleState.isConsoleReady).toBe(true)
})

test('an outside program’s code waits for the line', async () => {
  await startInstance({ launches: [readTheNews], people: [maya, jonas], as: maya })
  sessionStorage.clear()
  const { fetch } = globalThis
  globalThis.fetch = () => Promise.reject(new TypeError('Failed to fetch'))
  await openAgain(comeWith('read-the-news'))
  expect(consoleState).toMatchObject({ isConsoleReady: false, hasFailed: true })

  globalThis.fetch = fetch
  window.dispatchEvent(new Event('online'))
  await vi.waitFor(() => expect(consoleState.isConsoleReady).toBe(true))
  expect(authorizationService.getCurrentUser()?.name).toBe('Jonas Lindqvist')
  expect(window.location.search).toBe('')
})

test('nobody’s account is connected with an outside one by a link alone', async () => {
  const stranger = { ...launch('let-me-in', { type: 'outlookplugin' }), refusal: 'UserNotLinked' }
  const link = `/authorization?authorizationCode=${stranger.id}&type=userlinking&integrationType=outlookplugin`
  const { data } = await startInstance({ launches: [stranger], people: [maya, jonas], as: maya })
  const followLink = async (answer: boolean) => {
    const start = openAgain(`/console/?ReturnUrl=${encodeURIComponent(link)}`)
    await vi.waitFor(() => expect(openDialogs).toHaveLength(1))
    if (answer) openDialogs[0]?.props.close(true)
    else await openDialogs[0]?.props.dismiss()
    await start
    return data.launches.get(stranger.id)?.personId
  }
  expect(await followLink(false)).toBeUndefined()
  expect(consoleState.isConsoleReady).toBe(true)
  expect(await followLink(true)).toBe(maya.id)
})
