import { beforeAll, expect, test } from 'vitest'
import { validateRoutePermission } from '~/platform/router/permissions'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import type { StateName } from '~/platform/router/states'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'

import.meta.glob('./**/routes.ts', { eager: true })
const screen = async () => ({ default: () => null })
let signInAs: Awaited<ReturnType<typeof startInstance>>['signInAs']

beforeAll(async () => {
  ;({ signInAs } = await startInstance({ people: [maya, jonas], as: jonas }))
  // Only the addresses matter here.
  registerRoutes(definedRoutes.map((row) => (row.component ? { ...row, component: screen } : row)))
  router.urlService.listen()
})

const isOpen = (state: string) => validateRoutePermission(router.stateRegistry.get(state) ?? {})

async function open(address: string) {
  const arrived = new Promise((resolve) => router.transitionService.onSuccess({}, resolve, { invokeLimit: 1 }))
  window.history.pushState(null, '', `#!${address}`)
  window.dispatchEvent(new PopStateEvent('popstate'))
  await arrived
  return { state: router.globals.current.name, params: { ...router.globals.params } }
}

test('people without the right see why when they open an address, and stay where they are otherwise', async () => {
  expect(await open('/audiences/?path=a/b')).toMatchObject({ state: 'error', params: { code: 'Unauthorized' } })
  // Nothing in the console is for them.
  expect(await open('/dashboard')).toMatchObject({ state: 'browse.home' })
  await expect(routerService.navigate('audiences')).rejects.toMatchObject({ detail: 'Insufficient permissions' })
  expect(router.globals.current.name).toBe('browse.home')

  const states = [
    'posts',
    'posts.directory.view',
    'broadcasts.settings.general',
    'map.theme',
    'dashboard',
    'profile.user',
  ]
  expect(states.filter(isOpen)).toEqual(['dashboard', 'profile.user'])
  await signInAs(maya)
  expect(states.filter(isOpen)).toEqual(states)
  expect(await open('/audiences/?path=a/b')).toMatchObject({ state: 'audiences', params: { path: 'a/b' } })
})

test.each([
  ['/broadcasts', 'broadcasts.directory.list', { type: null }],
  ['/broadcasts?search=red%20tea', 'broadcasts.directory.list', { type: null, search: 'red tea' }],
  ['/broadcasts/sent', 'broadcasts.directory.list', { type: 'sent' }],
  ['/broadcasts/overview', 'broadcasts.directory.overview', {}],
  ['/broadcasts/settings', 'broadcasts.settings.general', {}],
  ['/dashboard/me', 'dashboard', {}],
  ['/dashboard/products', 'dashboard', {}],
  ['/diagnostics', 'diagnostics.transactions', { id: null }],
  ['/ext/device-locations', 'ext', { name: 'device-locations', id: null, extensionurl: null }],
  ['/guests', 'guests.reservations', {}],
  ['/guests/broadcast', 'guests.broadcast.activation', { id: null }],
  [
    '/guests/visitors/pre-registration?visitorid=7',
    'guests.visitors.preregistration',
    { visitorid: '7', eventId: null },
  ],
  ['/locations/theme', 'map.theme', {}],
  ['/locations/123/floor/9', 'map.location.floor', { networkid: '123', floorid: '9' }],
  ['/network?networkid=4', 'network.assignchannel', { networkid: null }],
  ['/plugins/calendar', 'plugins.calendar.search', {}],
  ['/posts', 'posts.directory.view', { view: null }],
  [
    '/posts?search=red%20tea&status=Draft%2CExpired',
    'posts.directory.view',
    { search: 'red tea', status: 'Draft,Expired' },
  ],
  ['/posts/settings', 'posts.settings', {}],
  ['/profile/user/12', 'profile.user', { id: '12', name: null }],
  ['/reservationservices', 'reservationServices.services', {}],
  ['/reservationservices/5', 'reservationServices.service', { serviceId: '5' }],
  ['/reservationservices/5/menus/8', 'reservationServices.menu', { serviceId: '5', menuId: '8' }],
  ['/spaces', 'spaces.directory', { type: null, view: null }],
  ['/samplelayouts/layout1/edit', 'samplelayouts.layout1.edit', {}],
])('%s opens %s', async (address, state, params) => {
  await signInAs(maya)
  await routerService.navigate('error', { code: 'NotFound' })
  expect(await open(address)).toMatchObject({ state, params })
})

test.each<[StateName, object, object]>([
  ['spaces.directory', { type: 'all', view: 'list' }, { view: 'grid', location: '3' }],
  ['spaces.insights', { charttype: 'posts' }, { charttype: 'likes', startdate: '2024-05-01' }],
  ['diagnostics.transactions', {}, { id: '9' }],
  ['posts.directory.view', {}, { search: 'tea', status: 'Draft,Expired' }],
])('%s keeps its screen while its address changes', async (state, before, after) => {
  await routerService.navigate(state, before)
  const address = window.location.hash
  await routerService.changeParameters(after)
  expect(router.globals.successfulTransitions.peekTail()?.entering()).toEqual([])
  expect(window.location.hash).not.toBe(address)
})
