/*
 * Checks which contents get tokens, where those tokens are put, how long they are shared and how a
 * subscription renews them. Each test starts an instance with `jonas` signed in and then works on
 * a fake clock, since expiry and renewal both hang on time. The service keeps its tokens and
 * subscribers in module state, which outlives a single test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { contentTokenService, type ContentToShow, type TokenInfo } from './content-token-service'

const scopes = (record: object) => [{ key: 'context.brenvalescopes', value: JSON.stringify(record) }]
const byMessage = { key: 'context.usepostmessagefortokentransfer', value: 'true' }
const url = 'https://cards.example/menu.html'

beforeEach(async () => {
  await startInstance({ as: jonas })
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout'] })
})
afterEach(() => void vi.useRealTimers())

/**
 * A fresh id for each card keeps tokens left by earlier tests from being reused, as the service
 * stores them by id and context.
 */
let lastId = 0
const card = (details: Partial<ContentToShow> = {}): ContentToShow => ({
  id: `card ${++lastId}`,
  type: 'card',
  url,
  ...details,
})

// An empty entry falls back to `default`, whereas scopes for `edit` alone give nothing to a card
// shown in `preview`.
test.each<[string, Partial<ContentToShow>, hasTokens: boolean]>([
  ['that names scopes for where it is shown', { metadata: scopes({ preview: 'read' }), context: 'preview' }, true],
  ['that names scopes for everywhere', { metadata: scopes({ preview: ' ', default: 'read' }), context: 'edit' }, true],
  ['with an empty entry there', { metadata: scopes({ preview: '', default: 'read' }), context: 'preview' }, true],
  ['that names them for another place', { metadata: scopes({ edit: 'read' }), context: 'preview' }, false],
  ['without scopes', {}, false],
  ['with broken scopes', { metadata: [{ key: 'context.cloudscopes', value: '{' }] }, false],
  ['that isn’t one', { type: 'image', metadata: scopes({ default: 'read' }) }, false],
])('a card %s: %o', async (_, details, hasTokens) => {
  const info = await contentTokenService.generateTokenInfo(card(details))
  expect(info.brenvaleToken !== undefined).toBe(hasTokens)
  expect(info.url !== url).toBe(hasTokens)
})

test('tokens stand in the address, behind what is there, unless the card wants a message', async () => {
  const metadata = scopes({ default: 'read' })
  const { url: address, brenvaleToken } = await contentTokenService.generateTokenInfo(
    card({ url: `${url}?a=1`, metadata }),
  )
  expect(Object.fromEntries(new URL(address).searchParams)).toEqual({ a: '1', ...brenvaleToken })

  const quiet = await contentTokenService.generateTokenInfo(card({ metadata: [...metadata, byMessage] }))
  expect(quiet).toMatchObject({ url, brenvaleToken: { accessToken: expect.any(String) } })
})

test('tokens are shared until some time before they run out', async () => {
  const content = card()
  const [one, other] = await Promise.all([1, 2].map(() => contentTokenService.generateTokenInfo(content, true)))
  // The tokens last 3600 seconds, and the service takes off its margin of 500.
  expect(one?.expiresIn).toBe(3100)
  expect(other?.brenvaleToken).toEqual(one?.brenvaleToken)
  vi.setSystemTime(Date.now() + 100_000)
  const later = await contentTokenService.generateTokenInfo(content, true)
  expect(later).toMatchObject({ expiresIn: 3000, brenvaleToken: one?.brenvaleToken })
  // With the 100 seconds before, all 3100 are used up, and at 0 seconds left the service no longer
  // reuses the tokens.
  vi.setSystemTime(Date.now() + 3_000_000)
  expect((await contentTokenService.generateTokenInfo(content, true)).brenvaleToken).not.toEqual(one?.brenvaleToken)
})

test('a card on show gets new tokens in time, and soon again when that fails', async () => {
  const heard: TokenInfo[] = []
  const callback = (info: TokenInfo) => heard.push(info)
  const content = card({ metadata: scopes({ default: 'read' }) })
  await contentTokenService.subscribe(content, callback)
  // Subscribing the same callback again replaces it, so a renewal is heard once, not twice.
  await contentTokenService.subscribe(content, callback)
  heard.length = 0

  const online = globalThis.fetch
  let failures = 0
  globalThis.fetch = () => Promise.reject(new TypeError(`Failed to fetch ${++failures}`))
  await vi.advanceTimersByTimeAsync(3_100_000)
  expect(failures).toBe(1)
  await vi.advanceTimersByTimeAsync(40_000)
  // Retries follow after 5, 10 and 20 seconds, so 35 seconds bring three more failures, and the
  // next pause of 40 ends beyond this point.
  expect(failures).toBe(4)

  globalThis.fetch = online
  // The fourth retry is due 75 seconds after the first failure, within the 80 that have now
  // passed.
  await vi.advanceTimersByTimeAsync(40_000)
  await vi.waitFor(() => expect(heard).toHaveLength(1))

  // No timer has run while the laptop slept.
  vi.setSystemTime(Date.now() + 4_000_000)
  window.dispatchEvent(new Event('online'))
  // Coming back asks for a renewal with a delay of 0, which the service raises to 1000
  // milliseconds.
  await vi.advanceTimersByTimeAsync(1000)
  await vi.waitFor(() => expect(heard).toHaveLength(2))

  contentTokenService.clearSubscription(callback)
  expect(vi.getTimerCount()).toBe(0)
})
