import { beforeAll, expect, test, vi } from 'vitest'
import { getDestination } from '~/platform/router/page-address'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { storeLoginDetails } from '~/platform/session/login-details'
import { holdAccessToken } from '~/testing/access-token'
import { extensionService } from './extension-service'

const screen = async () => ({ default: () => null })
const own = [
  { Id: 5, Name: 'Room list & more', Type: 'ext-legacy', ExtensionURL: '/app/rooms.aspx' },
  { Id: 'handbook', Name: 'Handbook', Type: 'link', Target: '_blank', ExtensionURL: 'https://handbook.example/' },
  { Id: 'trap', Name: 'Trap', Type: 'link', State: 'posts', Target: '_blank', ExtensionURL: 'javascript:alert(1)' },
  { Id: 'Library', Name: 'Anything', Type: 'ext-legacy' },
  { Id: 'maps', Name: 'Another map', Type: 'module' },
]

beforeAll(() => {
  registerRoutes([
    { name: 'console', url: '/' },
    { name: 'dashboard', url: '/dashboard', component: screen },
    { name: 'devices', url: '/devices', component: screen },
    { name: 'devices.edit', url: '/{id}', component: screen },
    { name: 'posts', url: '/posts', component: screen },
    { name: 'ext', url: '/ext/{name}', params: { id: {} }, component: screen },
  ])
  router.urlService.listen()
})

async function signIn(permissions: string[]): Promise<void> {
  holdAccessToken({ permissions, extensions: own })
  await extensionService.refreshExtensions()
}
const shown = async () =>
  (await extensionService.getExtensions()).items.filter(({ show }) => show !== false).map(({ id }) => id)

test('people see what they may use and what has a screen, in the order of the menu', async () => {
  await signIn(['A.#'])
  expect(await shown()).toEqual(['Dashboard', 'Library', 'posts', 'devices', '5', 'handbook'])
  expect(extensionService.getExtension('Library')?.name).toBe('Library (Legacy)')
  expect(['Displays', 'Devices', 'nothing'].map((name) => extensionService.getExtensionByName(name)?.id)).toEqual([
    'devices',
    'devices',
    undefined,
  ])
  expect(extensionService.getExtension('maps')).toMatchObject({ name: 'Locations', show: false })

  await signIn(['A.feeds.community.any.rw'])
  expect(await shown()).toEqual(['Dashboard', 'posts', '5', 'handbook'])
  expect(extensionService.getDefaultExtension()?.id).toBe('Dashboard')
})

test('people with nothing to do in the console start in the employee app, once it has a screen', async () => {
  await signIn([])
  expect(await shown()).not.toContain('Dashboard')
  expect(extensionService.getDefaultExtension()?.id).toBe('Dashboard')

  registerRoutes([{ name: 'browse', url: '/browse', component: screen }])
  await extensionService.refreshExtensions()
  expect(extensionService.getDefaultExtension()?.id).toBe('browse')
})

test('the current extension follows the address, also from one older page to another', async () => {
  registerRoutes([{ name: 'devices.settings', url: '/devicesettings', component: screen }])
  await signIn(['A.#'])
  await routerService.navigate('devices.edit', { id: '1' })
  expect(extensionService.getCurrentExtension()?.id).toBe('devices')
  await routerService.navigate('devices.settings')
  expect(extensionService.getCurrentExtension()?.name).toBe('Display Settings')

  extensionService.gotoExtension('5')
  await vi.waitFor(() => expect(window.location.hash).toBe('#!/ext/Room-list-more'))
  expect(extensionService.getCurrentExtension()?.id).toBe('5')
  expect(router.globals.params.id).toBe('5')

  extensionService.gotoExtension('Library')
  await vi.waitFor(() => expect(extensionService.getCurrentExtension()?.id).toBe('Library'))
})

test('another instance opens in this window, but not the one that is on show', async () => {
  await storeLoginDetails({ session_token: 'T', session_instanceaccessguid: 'A1' })
  const other = { Id: 'B', Name: 'B', Type: 'instance', ExtensionURL: '/console/?instanceAccessGuid=B2' }
  holdAccessToken({ extensions: [other, { ...other, Id: 'A', ExtensionURL: '/console/?instanceAccessGuid=A1' }] })
  await extensionService.refreshExtensions()
  extensionService.gotoExtension('A')
  expect(getDestination()).toBeUndefined()
  extensionService.gotoExtension('B')
  expect(getDestination()).toBe(other.ExtensionURL)
})

test('links open beside the console, unless they would run in it', async () => {
  await signIn(['A.#'])
  const open = vi.spyOn(window, 'open').mockReturnValue(null)
  for (const id of ['trap', 'maps', 'nobody', 'handbook']) extensionService.gotoExtension(id)
  expect(open.mock.calls.map(([address]) => address)).toEqual(['https://handbook.example/'])
})

test('whoever is held back on the way elsewhere still has the menu of where they are', async () => {
  await signIn(['A.#'])
  await routerService.navigate('posts')
  const stop = router.transitionService.onStart({ to: 'devices' }, () => false)
  await routerService.navigate('devices').catch(() => {})
  stop()
  expect(extensionService.getCurrentExtension()?.id).toBe('posts')
})

test('the menu marks where somebody goes at once, and the frame stays that of the page on show', async () => {
  await signIn(['A.#'])
  await routerService.navigate('posts')
  let arrive = () => {}
  const stop = router.transitionService.onStart({ to: 'devices' }, () => new Promise<void>((done) => (arrive = done)))
  const way = routerService.navigate('devices')
  await vi.waitFor(() => expect(extensionService.getCurrentExtension()?.id).toBe('devices'))
  expect(extensionService.getShownExtension()?.id).toBe('posts')
  arrive()
  await way
  stop()
  expect(extensionService.getShownExtension()?.id).toBe('devices')
})
