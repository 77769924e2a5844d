import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { setGlobalConfigData } from '~/platform/environment'
import { connectRequests } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import { holdAccessToken } from '~/testing/access-token'
import { openQueue } from './analytics-ui-service'

/** What reached the server, which answers each with the next of these statuses; after them, all is well. */
let sent: { path: string; body: unknown }[]
let statuses: number[]
let whenSent: () => void

const realFetch = globalThis.fetch
beforeEach(() => {
  sent = []
  statuses = []
  whenSent = () => {}
  globalThis.fetch = async (url, init) => {
    sent.push({ path: new URL(String(url)).pathname, body: JSON.parse(String(init?.body)) })
    whenSent()
    return new Response(null, { status: statuses.shift() ?? 204 })
  }
  connectRequests({
    credentials: async () => ({}),
    validateToken: async () => {},
    leaveRefusedLogin: async () => false,
  })
  setGlobalConfigData({})
  configurationService.refreshUrls()
  vi.spyOn(console, 'error').mockReturnValue()
  vi.useFakeTimers({ now: 1_800_000_000_000 })
  holdAccessToken({ id: 'ada', accountId: 7 })
})
afterEach(() => {
  globalThis.fetch = realFetch
  vi.restoreAllMocks()
  vi.useRealTimers()
})

const after = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds)
const names = () => sent.map(({ body }) => (Array.isArray(body) ? body[0] : body).eventName)

test('quick repeats of one event are sent once, as they were last', async () => {
  const queue = openQueue()
  const event = { eventName: 'MediaOpen', metaData: { viewDuration: 1 } }
  const eventKey = await queue.createContentFeedAnalytic(event)
  await after(900)
  event.metaData.viewDuration = 2
  await queue.createContentFeedAnalytic(event)
  await queue.createContentFeedAnalytic({ eventName: 'MediaOpen', metaData: { viewDuration: 3 }, eventKey })
  await queue.createAnalytic({ eventName: 'Login', metaData: [{ key: 'loginType', value: 'Email' }] })
  await after(1000)
  expect(sent).toEqual([
    { path: '/api/v3/contentfeed/analytics/events', body: [{ eventName: 'MediaOpen', viewDuration: 3 }] },
    {
      path: '/api/v3/analytics/events',
      body: { eventName: 'Login', metaData: [{ key: 'loginType', value: 'Email' }] },
    },
  ])
})

test('what the server refuses is dropped, everything else is tried again with growing pauses', async () => {
  statuses = [404, 500, 502, 503, 500]
  const queue = openQueue()
  await queue.createAnalytic({ eventName: 'refused' }, { debounceTime: 0 })
  await after(60_000)
  await queue.createAnalytic({ eventName: 'kept' }, { debounceTime: 0 })
  const attempts = []
  for (const pause of [0, 1000, 5000, 30_000, 60_000, 60_000]) {
    await after(pause)
    attempts.push(sent.length - 1)
  }
  expect(attempts).toEqual([1, 2, 3, 4, 5, 5])
})

test('after a reload events go out, but only while their author is signed in', async () => {
  const queue = openQueue()
  await queue.createAnalytic({ eventName: "Ada's" })
  holdAccessToken({ id: 'bo', accountId: 7 })
  await queue.createAnalytic({ eventName: "Bo's" })
  vi.clearAllTimers()

  openQueue()
  await after(1000)
  expect(names()).toEqual(["Bo's"])

  holdAccessToken({ id: 'ada', accountId: 7 })
  openQueue()
  await after(1000)
  expect(names()).toEqual(["Bo's", "Ada's"])
})

test('the client starts while events still wait', async () => {
  await openQueue().createAnalytic({ eventName: 'waiting' })
  vi.resetModules()
  await expect(import('./analytics-ui-service')).resolves.toHaveProperty('analyticsUIService')
})

test('what is posted or taken back while its older self is on its way counts', async () => {
  const queue = openQueue()
  const eventKey = await queue.createAnalytic({ eventName: 'older' })
  whenSent = () => {
    whenSent = () => queue.cancelAnalyticEvent(eventKey)
    void queue.createAnalytic({ eventName: 'newer', eventKey })
  }
  statuses = [204, 500]
  await after(120_000)
  expect(names()).toEqual(['older', 'newer'])
})

test('beyond a thousand, the oldest is given up', async () => {
  const storageKey = 'orvanti.analyticsUiServiceEvents'
  const keys = Array.from({ length: 1000 }, (_, number) => `event_${1000 - number}_`)
  const event = { event: { eventName: 'stored' }, eventType: 'generic', retryCount: 0 }
  localStorage.setItem(storageKey, JSON.stringify(Object.fromEntries(keys.map((key) => [key, event]))))

  const eventKey = await openQueue().createAnalytic({ eventName: 'new' })
  const kept = Object.keys(JSON.parse(localStorage.getItem(storageKey) ?? ''))
  expect(kept.toSorted()).toEqual([...keys.slice(0, -1), eventKey].toSorted())
})
