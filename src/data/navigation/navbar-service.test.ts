/*
 * Checks where the navbar's step back leads, using a real router with empty screens and the
 * browser's history. Tests open states one after another, step back through the service or the
 * browser, and compare the state on show. Router, service and history are shared by all tests, so
 * each begins by opening `browse`. Transitions are asynchronous, so `after` waits for arrival
 * before anything is compared.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import type { StateName } from '~/platform/router/states'
import { browseNavbarService } from './navbar-service'

/**
 * Taken off the service, so these methods have to work without it as `this`.
 */
const { goBack, hasBack, getView, setView } = browseNavbarService

beforeAll(() => {
  const component = async () => ({ default: () => null })
  const pages = ['channels', 'content', 'group', 'search', 'reservations', 'event', 'events', 'events.article']
  registerRoutes([
    { name: 'dashboard', url: '/dashboard', component },
    { name: 'devices', url: '/devices/{id}?tab', params: { tab: { quiet: true } }, component },
    { name: 'browse', url: '/browse', component },
    { name: 'browse.applinks', url: '/applinks', component },
    { name: 'browse.applinks.inline', url: '/inline?id', component },
    ...pages.map((page) => ({ name: `browse.${page}`, url: `/${page}?id&keyword`, component })),
  ])
  // Makes the router follow changes of the address, which the tests of the browser's own back rely
  // on.
  router.urlService.listen()
  routerService.trackUrlChange()
})
beforeEach(() => open('browse'))

const open = async (state: StateName, params = {}) => void (await routerService.navigate(state, params))
const onShow = () => [router.globals.current.name, router.globals.params.id].filter(Boolean).join(' ')
/**
 * The keyword is also the `id` because `onShow` prints only that, giving "browse.search desk".
 */
const search = (keyword: string): [StateName, object] => ['browse.search', { id: keyword, keyword }]

/** The screen that a step leads to. */
async function after(step: () => void) {
  // Listens before the step is taken, so that a quick arrival isn't missed. The hook removes
  // itself, or it would stay for later transitions.
  const hasArrived = new Promise((resolve) => {
    const stop = router.transitionService.onSuccess({}, () => {
      stop()
      resolve(undefined)
    })
  })
  step()
  await hasArrived
  return onShow()
}

test('back leads past leafed posts and apps to where people came from, and out of the app at home', async () => {
  await open('browse.channels')
  await open('browse.content', { id: 'first' })
  // Takes the place of the first post on the way: back from here leads to the channels.
  await open('browse.content', { id: 'second' })
  expect(hasBack()).toBe(true)
  await open('browse.applinks.inline', { id: 'lunch' })
  // False although a step back still leads to the second post, so `hasBack` doesn't tell whether
  // `goBack` has somewhere to go.
  expect(hasBack()).toBe(false)

  // Array items are evaluated in order, so `hasBack` is asked only after the arrival.
  expect([await after(goBack), hasBack()]).toEqual(['browse.content second', true])
  expect([await after(goBack), hasBack()]).toEqual(['browse.channels', false])
  expect(await after(goBack)).toBe('browse')
  expect(goBack()).toEqual({ canCloseApp: true, hasBack: false, viewTitle: null })
})

test('the browser’s own back takes screens off the way', async () => {
  await open('browse.channels')
  await open('browse.group', { id: 'canteen' })
  await open('browse.content', { id: 'noodles' })
  // Goes round `goBack`, yet the service has to drop the post from the way. Otherwise the next
  // step back couldn't be trusted to lead from the group to the channels.
  expect(await after(() => window.history.go(-1))).toBe('browse.group canteen')
  expect(await after(goBack)).toBe('browse.channels')

  // A section begins the way anew, but the browser still knows what was before.
  await open('browse.content', { id: 'noodles' })
  await open('browse.reservations')
  expect(await after(() => window.history.back())).toBe('browse.content noodles')
  expect(await after(goBack)).toBe('browse')
})

test('a step back that is refused, or only changes what a screen shows, leaves the way as it was', async () => {
  await open('dashboard')
  await open('devices', { id: 'lobby' })
  // Changes only the quiet `tab`, so it must not add a step: back still leads to the dashboard.
  await open('devices', { id: 'lobby', tab: 'log' })
  // A hook that returns false aborts the transition. Calling `stay` later removes the hook.
  const stay = router.transitionService.onStart({}, () => false)
  goBack()
  // An aborted transition rejects, which is expected here and must not fail the test.
  await router.globals.transition?.promise.catch(() => {})
  stay()
  expect(onShow()).toBe('devices lobby')
  expect(await after(goBack)).toBe('dashboard')
})

// Repeating a search after returning to the group adds nothing to the way, so back leads to the
// group. Different keywords are separate steps, so back from "lamp" leads to "desk".
test.each([
  ['a section that was reached directly', [['browse.reservations']], 'browse'],
  ['an article of the section of events', [['browse.event'], ['browse.events.article']], 'browse.event'],
  ['the same search twice', [['browse.group'], search('desk'), ['browse.group'], search('desk')], 'browse.group'],
  ['one search after another', [search('desk'), search('lamp')], 'browse.search desk'],
] satisfies [string, [StateName, object?][], string][])('back from %s', async (_, steps, destination) => {
  // One at a time, since a navigation that starts before the last has finished would supersede it.
  for (const [state, params] of steps) await open(state, params)
  expect(await after(goBack)).toBe(destination)
})

test('a screen’s title holds until people leave, and is there again when they come back', async () => {
  await open('browse.group', { id: 'canteen' })
  setView({ title: 'Canteen' })
  await open('browse.content', { id: 'noodles' })
  expect(getView()).toBeNull()
  // The title comes back at once with the answer, while `getView` is checked only when the
  // transition is over.
  expect(goBack().viewTitle).toBe('Canteen')
  await router.globals.transition?.promise
  expect(getView()).toEqual({ title: 'Canteen' })
})
