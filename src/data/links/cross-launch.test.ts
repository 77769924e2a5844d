import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { broadcast } from '~instance/broadcasts/broadcast'
import { community } from '~instance/feeds/feed'
import { post } from '~instance/posts/post'
import { openDialogs, registerDialogs } from '~/platform/dialogs'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { browseCrosslaunchService } from './cross-launch'

const component = async () => ({ default: () => null })
const runners = community({ name: 'Harbour runners' })
const kiln = post({ title: 'The kiln is warm' })
const storm = broadcast({ title: 'Windows shut, please' })
const flood = broadcast({ title: 'The cellar is wet' }, { run: undefined })

beforeAll(() => {
  registerRoutes([
    { name: 'browse', url: '/browse', redirectTo: 'browse.home', component },
    { name: 'browse.home', url: '/home', component },
    { name: 'browse.community', url: '/community/{id}', component },
    { name: 'browse.content', url: '/content/{pid}?id&ci&cgid&sort&filter&comment', component },
  ])
  registerDialogs({ broadcastNotificationModal: () => new Promise<never>(() => {}) })
})
beforeEach(() => startInstance({ feeds: [runners], posts: [kiln], broadcasts: [storm, flood], as: jonas }))

test('feeds and posts open on their pages, a notice above the home page', async () => {
  await browseCrosslaunchService.processCrossLaunch('openfeed', runners.id)
  expect(router.globals.current.name).toBe('browse.community')
  await browseCrosslaunchService.processCrossLaunch('openpost', kiln.id)
  expect([router.globals.current.name, routerService.getParameter('pid')]).toEqual(['browse.content', kiln.id])
  await browseCrosslaunchService.processCrossLaunch('openbroadcast', storm.id)
  expect(router.globals.current.name).toBe('browse.home')
  expect(openDialogs.map(({ props }) => props.resolve)).toMatchObject([{ model: { selectedId: storm.id } }])
})

test.each([
  ['openfeed', 'gone', 'This channel is no longer there'],
  ['openpost', 'gone', 'This post is no longer there'],
  ['openbroadcast', flood.id, 'This notice is over.'],
  ['', '', 'This link is incomplete.'],
])('%s says what is over and shows the home page', async (command, id, words) => {
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  await routerService.navigate('browse.community', { id: runners.id })
  await browseCrosslaunchService.openFromOutside(command, id)
  vi.runAllTimers()
  vi.useRealTimers()
  expect(router.globals.current.name).toBe('browse.home')
  expect(toasts.at(-1)?.message).toContain(words)
})

test('whoever has gone elsewhere meanwhile stays there', async () => {
  await routerService.navigate('browse.home')
  const opening = browseCrosslaunchService.openFromOutside('openpost', kiln.id)
  await routerService.navigate('browse.community', { id: runners.id })
  await opening
  expect(router.globals.current.name).toBe('browse.community')
})
