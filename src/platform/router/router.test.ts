import { RejectType } from '@uirouter/core'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { connectLaterTables } from '~/platform/later-tables'
import { requirePermission } from './permissions'
import { prepareScreen } from './prepare-screen'
import { defineRoutes } from './route-table'
import { findState, registerRoutes, router, routerService } from './router'
import { patienceForCode } from './screen-code'

declare module './states' {
  interface States {
    test: { place?: string }
    'test.device': { id: string; tab?: string; q?: string }
    testOffline: object
  }
}

const screen = async () => ({ default: () => null })
const nextTurn = () => new Promise((resolve) => setTimeout(resolve))
/** How many screens are being waited for that take a while. */
let slowOnes = 0
const takeLong = async () => {
  slowOnes++
  for (let turns = 0; turns < 20; turns++) await nextTurn()
  slowOnes--
}
let handshakes = 0

beforeAll(() => {
  registerRoutes([
    { name: 'console', url: '/' },
    { name: 'error', url: '/error/{code}', component: screen },
    { name: 'test', url: '/devices?place', component: screen },
    { name: 'test.device', url: '/{id}?tab&q', params: { tab: { quiet: true } }, component: screen },

    { name: 'users', url: '/users', redirectTo: 'users.list', waitsFor: async () => handshakes++, component: screen },
    { name: 'users.list', url: '/{type}', params: { type: {} }, component: screen },
    { name: 'users.settings', url: '/settings', component: screen },
    { name: 'audiences', url: '/audiences', waitsFor: () => requirePermission(false), component: screen },
    { name: 'testOffline', url: '/offline', waitsFor: () => Promise.reject(false), component: screen },

    {
      name: 'slow',
      url: '/slow',
      waitsFor: takeLong,
      component: screen,
    },

    { name: 'films', url: '/films', redirectTo: 'films.list', component: screen },
    { name: 'films.list', url: '/{kind}?type', params: { kind: {} }, component: screen },

    { name: 'halls', url: '/halls', redirectTo: 'halls.edit', component: screen },
    { name: 'halls.edit', url: '/edit', waitsFor: takeLong, component: screen },

    { name: 'maps', url: '/maps', redirectTo: 'maps.list', component: screen },
    { name: 'posts.settings', url: '/settings', component: screen },
    { name: 'network', url: '/network', redirectTo: 'network.channels' },
    { name: 'older', url: '/older', redirectTo: 'posts' },
    { name: 'stuck', url: '/stuck', redirectTo: () => new Promise(() => {}) },
  ])
  router.urlService.listen()
  router.urlService.sync()
})
beforeEach(async () => void (await routerService.navigate('console')))

const behindHash = () => window.location.href.split('#!')[1]
const current = () => router.globals.current.name

const isMoving = () => Boolean(router.globals.transition) && slowOnes === 0

/** What a link does, a reload or somebody who pastes the address. Doesn’t wait for screens that take a while. */
async function openAddress(address: string) {
  window.history.pushState(null, '', address)
  window.dispatchEvent(new PopStateEvent('popstate'))
  do await nextTurn()
  while (isMoving())
}

test.each(['12', 'Zoë & co', 'a/b', '50%', 'x#y?z=1', '~'])(
  'an id of any kind survives its address: %s',
  async (id) => {
    const href = routerService.getHref('test.device', { id, q: id })
    expect(href).toMatch(/#!\/devices\/[^/?#]+\?q=[^?#]+$/)

    await openAddress(href ?? '')
    expect(router.globals.params).toMatchObject({ id, q: id })
  },
)

test('links and moves lead to the same place from every screen', async () => {
  await routerService.navigate('test.device', { id: '1', place: 'lobby', q: 'red' })
  expect(routerService.getHref('test.device', { id: 2 })).toBe('#!/devices/2')
  expect(routerService.getHref('test', { place: 'canteen' })).toBe('#!/devices?place=canteen')

  await routerService.changeParameters({ q: null, tab: 'log' })
  expect(behindHash()).toBe('/devices/1?place=lobby&tab=log')
  await routerService.navigate('test.device', { id: '2' })
  expect(behindHash()).toBe('/devices/2')
})

test('whoever is on their way elsewhere isn’t called back by the screen that they leave', async () => {
  await routerService.navigate('test')
  routerService.makeWayFor({ state: 'test.device', params: { id: '1' } })
  await expect.poll(current).toBe('test.device')

  await openAddress('#!/slow')
  routerService.makeWayFor({ state: 'test.device', params: { id: '2' } })
  await expect.poll(current).toBe('slow')
})

test('names that no table declares don’t compile', () => {
  void [
    // @ts-expect-error -- misspelt
    () => routerService.getHref('testt'),
    // @ts-expect-error -- misspelt
    () => routerService.getHref('test.device', { id: '1', tabb: 'log' }),
    // @ts-expect-error -- whose tab?
    () => routerService.getHref('test.device', { tab: 'log' }),
    // @ts-expect-error -- the address lacks `place`
    () => defineRoutes([{ name: 'test', url: '/devices', component: screen }]),
    // @ts-expect-error -- misspelt
    () => defineRoutes([{ name: 'testOffline', redirectTo: 'testt' }]),
    // @ts-expect-error -- nobody has declared `room`
    () => defineRoutes([{ name: 'test', url: '/devices?place&room', component: screen }]),
  ]
})

test('a move inside the client adds one step to go back, and a quiet parameter keeps the screen', async () => {
  await routerService.navigate('test.device', { id: '1' })
  const steps = window.history.length
  await routerService.navigate('test.device', { id: '1', tab: 'log' })
  expect(behindHash()).toBe('/devices/1?tab=log')
  expect(window.history.length).toBe(steps + 1)
  expect(router.globals.successfulTransitions.peekTail()?.entering()).toEqual([])
})

test.each([
  ['one that leads nowhere', '#!/nothing-here%E0%'],
  ['one inside a state that isn’t there', '#!/posts/settings'],
  ['one that only leads to a screen that isn’t there', '#!/network'],
  ['one whose screen leads on to such a one', '#!/maps'],
])('an address leads to the root: %s', async (_, address) => {
  await routerService.navigate('test')
  await openAddress(address)
  expect(current()).toBe('console')
})

test('an address waits for the table that knows it, and leads to the root when none does', async () => {
  const { fetch } = globalThis
  globalThis.fetch = () => Promise.reject(new TypeError('Failed to fetch'))
  let isOnline = false
  connectLaterTables(async () => {
    if (!isOnline) throw new TypeError('Failed to fetch')
    registerRoutes([{ name: 'late', url: '/late/{id}', component: screen }])
  })
  const failures = vi.fn()
  router.stateService.defaultErrorHandler(failures)

  await openAddress('#!/devices')
  await openAddress('#!/late/7')
  await expect.poll(() => failures.mock.lastCall?.[0]).toMatchObject({ type: RejectType.ERROR })
  expect(current()).toBe('test')

  isOnline = true
  await openAddress('#!/devices')
  await openAddress('#!/late/7')
  expect([current(), router.globals.params.id, behindHash()]).toEqual(['late', '7', '/late/7'])
  await openAddress('#!/nothing-here')
  expect(current()).toBe('console')
  globalThis.fetch = fetch
})

test('nothing offers a state that no table has, and none that only leads to one', () => {
  expect(['posts', 'posts.settings', 'network', 'older', 'nowhere'].filter((state) => findState(state))).toEqual([])
  expect(routerService.getHref('posts')).toBeNull()
})

test('fixed text in an address wins over a parameter, and the ground that both stand on is laid once', async () => {
  await openAddress('#!/users')
  expect([current(), router.globals.params.type]).toEqual(['users.list', null])
  await openAddress('#!/users/guests')
  expect([current(), router.globals.params.type]).toEqual(['users.list', 'guests'])
  // From there, the first address leads where it leads from anywhere else.
  await openAddress('#!/users')
  expect([current(), router.globals.params.type]).toEqual(['users.list', null])
  await openAddress('#!/users/settings')
  expect([current(), handshakes]).toEqual(['users.settings', 1])
})

test('a screen can be prepared before anybody goes there, with what it lies in and isn’t on show', async () => {
  const asked: string[] = []
  defineRoutes([
    { name: 'test', url: '/devices?place', ask: () => asked.push('devices') },
    { name: 'test.device', url: '/{id}?tab&q', ask: () => asked.push('device') },
  ])
  prepareScreen('#!/devices/7?tab=log')
  prepareScreen('#!/nothing-here')
  prepareScreen('')
  expect(asked).toEqual(['devices', 'device'])
  await routerService.navigate('test')
  prepareScreen('#!/devices/7?tab=log')
  expect(asked).toEqual(['devices', 'device', 'device'])
})

test('a page that never learns where it leads gives up', async () => {
  vi.useFakeTimers()
  const failure = router.stateService.go('stuck').catch((reason: unknown) => reason)
  await vi.advanceTimersByTimeAsync(patienceForCode)
  expect(await failure).toMatchObject({ type: RejectType.ERROR })
  vi.useRealTimers()
})

test('a refused move leaves the screen before, and nobody is told of a fault', async () => {
  await routerService.navigate('test')
  const refused = { type: RejectType.ABORTED }
  await expect(routerService.navigate('testOffline')).rejects.toMatchObject(refused)
  await expect(routerService.navigate('audiences')).rejects.toMatchObject({
    ...refused,
    detail: 'Insufficient permissions',
  })
  expect([current(), behindHash()]).toEqual(['test', '/devices'])
})

test('whoever goes back while the next screen is on its way stays, and may set off again', async () => {
  await openAddress('#!/devices')
  await openAddress('#!/slow')
  await openAddress('#!/devices')
  await expect.poll(() => slowOnes).toBe(0)
  expect([current(), behindHash()]).toEqual(['test', '/devices'])

  for (const address of ['#!/slow', '#!/devices', '#!/slow']) await openAddress(address)
  await expect.poll(current).toBe('slow')
  expect(behindHash()).toBe('/slow')
})

test('whoever can’t wait for a screen and taps on its tab comes there all the same', async () => {
  await openAddress('#!/halls')
  await openAddress('#!/halls/edit')
  await expect.poll(current).toBe('halls.edit')
  expect(behindHash()).toBe('/halls/edit')
})

test('a list follows the filters in its address, also when people go back', async () => {
  await openAddress('#!/films?type=short')
  for (const type of [null, 'long', null]) {
    await openAddress(type ? `#!/films?type=${type}` : '#!/films')
    expect([current(), router.globals.params.type]).toEqual(['films.list', type])
  }
})

test('leads back to the addresses that people left, one by one', async () => {
  routerService.trackUrlChange()
  const pages = ['1', '2', '3'].map((id) => routerService.getHref('test.device', { id }) ?? '')
  for (const page of pages) await openAddress(page)
  const pathOf = (address = '') => address.slice(address.indexOf('#'))

  expect(pathOf(routerService.getLastUrl(true))).toBe(pages[1])
  await openAddress(pages[1] ?? '')
  expect(pathOf(routerService.getLastUrl())).toBe(pages[0])
  // A link to an earlier page is a step like any other.
  await openAddress(pages[0] ?? '')
  expect(pathOf(routerService.getLastUrl())).toBe(pages[1])
})
