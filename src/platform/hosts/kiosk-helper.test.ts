import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { router } from '~/platform/router/router'
import type { KioskHost, Listener } from './kiosk-host'

/** The bridge remembers whom it follows, so each test loads its own. */
async function loadHelper() {
  vi.resetModules()
  return (await import('./kiosk-helper')).kioskHelper
}
const stand = (host: KioskHost) => Object.assign(window, { orvantiKiosk: host })

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  delete window.orvantiKiosk
  window.history.replaceState(null, '', '/console/')
})

test('a kiosk hears when its page is there, unless that page only prints', async () => {
  const notifyOnLoad = vi.fn()
  stand({ getGuestInfo: () => ({ state: 'nobody.has.this' }), notifyOnLoad })
  const helper = await loadHelper()
  helper.load()
  await vi.runAllTimersAsync()
  expect(notifyOnLoad).toHaveBeenCalledOnce()
  expect(router.globals.current.name).toBe('')

  window.history.replaceState(null, '', '/console/?skipload=true')
  helper.load()
  await vi.runAllTimersAsync()
  expect(notifyOnLoad).toHaveBeenCalledOnce()
})

test('two listeners hear the same colour, though the host answers at once and only to one', async () => {
  const followers: Listener<string>[] = []
  stand({
    subscribeToBackgroundColor(listener) {
      followers.push(listener)
      listener('#0C7E78')
    },
  })
  const helper = await loadHelper()
  const [first, second] = [vi.fn(), vi.fn()]
  helper.subscribeToBackgroundColor(first)
  helper.subscribeToBackgroundColor(second)
  expect([first.mock.calls, second.mock.calls]).toEqual([[['#0C7E78']], [['#0C7E78']]])
  expect(followers).toHaveLength(1)

  helper.unsubscribeBackgroundColor(first)
  followers[0]?.('#1D2C9A')
  expect(first).toHaveBeenCalledOnce()
  expect(second).toHaveBeenLastCalledWith('#1D2C9A')
})

test('without a kiosk there is nothing to do', async () => {
  const helper = await loadHelper()
  helper.load()
  helper.subscribeToWelcomeTitle(() => {})
  expect([helper.isEnabled(), helper.isScreenshot(), helper.getGuestInfo()]).toEqual([false, false, undefined])
  await expect(helper.getBrenvaleTokens()).rejects.toThrow('No kiosk')
  await expect(helper.requestBrenvaleTokens()).rejects.toMatchObject({ code: 'InvalidToken' })
})
