import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { location } from '~instance/locations/location'
import { endTabletLogins, signTabletIn } from '~instance/visitors/tablet'
import { visit } from '~instance/visitors/visit'
import { visitor } from '~instance/visitors/visitor'
import { visitClient } from '~/data/visitors/visit-client'
import { consoleState } from '~/platform/console-state'
import type { KioskHost } from '~/platform/hosts/kiosk-host'
import { change } from '~/platform/records'
import { getDestination } from '~/platform/router/page-address'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { authorizationService } from '~/platform/session/authorization-service'
import { isLoggedIn } from '~/platform/session/login-details'
import { sessionService } from '~/platform/session/session-service'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { startUp } from './start-up'

const [harbour, mill] = [location({ name: 'Harbour House' }), location({ name: 'Mill Yard' })]
const elif = visitor({ firstName: 'Elif', lastName: 'Sarı' })
const here = visit({ hostId: jonas.id, resourceId: harbour.id, visitorIds: [elif.id] })
const elsewhere = visit({ hostId: jonas.id, resourceId: mill.id, visitorIds: [elif.id] })

const screen = async () => ({ default: () => null })
registerRoutes([
  { name: 'guests', url: '/guests', component: screen },
  { name: 'guests.visitors', url: '/visitors', component: screen },
  { name: 'guests.visitors.preregistration', url: '/pre-registration', component: screen },
  { name: 'guests.visitors.kiosk', url: '/kiosk', component: screen },
  { name: 'guests.visitors.kiosk.welcome', url: '/welcome', component: screen },
  { name: 'browse', url: '/browse', component: screen },
])

/** The tablet's program, before its client starts. */
async function stand(others: Partial<KioskHost> = {}) {
  const { data } = await startInstance({
    locations: [harbour, mill],
    visitors: [elif],
    visits: [here, elsewhere],
    people: [maya, jonas],
    as: maya,
  })
  sessionStorage.clear()
  const requestBrenvaleTokens = vi.fn(async () => signTabletIn(harbour.id, data))
  const onError = vi.fn()
  window.orvantiKiosk = {
    getGuestInfo: () => ({ state: 'guests.visitors.kiosk' }),
    requestBrenvaleTokens,
    onError,
    ...others,
  }
  return { data, requestBrenvaleTokens, onError }
}

async function open(address = '/console/') {
  change(consoleState, { isConsoleReady: false, hasFailed: false })
  window.history.replaceState(null, '', address)
  await startUp()
}

beforeEach(() => void vi.spyOn(console, 'error').mockReturnValue())
afterEach(() => {
  delete window.orvantiKiosk
  vi.restoreAllMocks()
})

test('a tablet starts with its program’s login, and opens nothing but its own pages', async () => {
  await stand()
  await open('/console/#!/guests/visitors/kiosk/welcome')
  await vi.waitFor(() => expect(router.globals.current.name).toBe('guests.visitors.kiosk'))
  expect(sessionService.getUserSession().currentNetworkId).toBe(harbour.id)
  expect((await visitClient.getEvents({ limit: 9 })).items.map(({ id }) => id)).toEqual([here.id])

  await routerService.navigate('guests.visitors.kiosk.welcome')
  await expect(routerService.navigate('guests.visitors.preregistration')).rejects.toBeDefined()
  await expect(routerService.navigate('browse')).rejects.toBeDefined()
  expect(router.globals.current.name).toBe('guests.visitors.kiosk.welcome')
})

test('a login that the server has ended is followed by another, and what was asked is answered', async () => {
  const { data, requestBrenvaleTokens, onError } = await stand()
  await open()
  endTabletLogins(harbour.id, data)
  const answers = await Promise.all([visitClient.getEvent(here.id), visitClient.getEvents({ limit: 9 })])
  expect(answers).toMatchObject([{ id: here.id }, { size: 1 }])
  expect(requestBrenvaleTokens).toHaveBeenCalledTimes(2)

  // While the program has none either, whoever asks hears of it, and nobody has to sign in.
  endTabletLogins(harbour.id, data)
  requestBrenvaleTokens.mockRejectedValueOnce(new TypeError('Offline'))
  await expect(visitClient.getEvent(here.id)).rejects.toMatchObject({ error: { status: 401 } })
  expect(onError).toHaveBeenCalled()
  expect(await visitClient.getEvent(here.id)).toMatchObject({ id: here.id })
  expect(getDestination()).toBeUndefined()
})

test('after a night without a server it starts by itself, also with a login that has ended', async () => {
  const { data } = await stand()
  const old = signTabletIn(harbour.id, data)
  Object.assign(window.orvantiKiosk ?? {}, { getBrenvaleTokens: () => old })
  const { fetch } = globalThis
  globalThis.fetch = () => Promise.reject(new TypeError('Failed to fetch'))
  await open()
  expect(consoleState).toMatchObject({ isConsoleReady: false, hasFailed: true })

  await fetch(`${window.location.origin}/api/v3/authentication/logout`, {
    method: 'POST',
    headers: { token: old.accessToken },
  })
  globalThis.fetch = fetch
  window.dispatchEvent(new Event('online'))
  await vi.waitFor(() => expect(consoleState.isConsoleReady).toBe(true))
  expect(authorizationService.getCurrentUser()?.name).toBe('Tablet at Harbour House')
})

test('a badge’s frame uses the login of the page around it, and leaves it there when it can’t start', async () => {
  const { requestBrenvaleTokens } = await stand()
  await open()
  sessionStorage.removeItem('jwt')
  const { fetch } = globalThis
  globalThis.fetch = () => Promise.reject(new TypeError('Failed to fetch'))
  await open('/console/?skipload=true#!/print/visitor-badge')
  globalThis.fetch = fetch
  expect(isLoggedIn()).toBe(true)
  expect(requestBrenvaleTokens).toHaveBeenCalledOnce()
})
