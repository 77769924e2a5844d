import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { getElementsBoundary } from './boundaries'
import { loadScript } from './scripts'
import { getOperatingSystem } from './user-agent'
import { browserService } from './browser-service'
import { openPopupWindow, openTab, openTabFor, openWaitingWindow } from './windows'

let opened: (string | undefined)[][] = []

beforeEach(() => {
  vi.useFakeTimers()
  opened = []
  window.open = (...call) => {
    opened.push(call.map((part) => part?.toString()))
    return null
  }
})
afterEach(() => void vi.useRealTimers())

it('opens a small window in the middle of this one, and nothing that would run in our own page', () => {
  Object.assign(window, { outerWidth: 1200, outerHeight: 800, screenX: 0, screenY: 0 })
  openPopupWindow('https://example.com')
  openPopupWindow('javascript:alert(1)')
  openTab('javascript:alert(1)')
  vi.runAllTimers()
  expect(opened).toEqual([
    ['https://example.com', '_blank', expect.stringMatching(/top=125,left=250,width=700,height=550$/)],
  ])
})

it('hands no login to what opens before its address is known', async () => {
  const shown: string[][] = []
  window.open = () => {
    const stored = new Set(['login'])
    return {
      sessionStorage: { clear: () => stored.clear() },
      document: { body: {} },
      location: { replace: (url: string) => shown.push([url, ...stored]) },
    } as unknown as Window
  }
  await openTabFor(Promise.resolve('https://example.com/plan.svg'))
  openWaitingWindow('One moment').show('https://example.com/sign-in')
  expect(shown).toEqual([['https://example.com/plan.svg'], ['https://example.com/sign-in']])
})

it('tells once how large the window has become, until nobody wants to know', () => {
  const sizes: number[][] = []
  const note = (...size: number[]) => sizes.push(size)
  const resize = (innerWidth: number) => {
    Object.assign(window, { innerWidth, innerHeight: 600 })
    window.dispatchEvent(new Event('resize'))
  }
  browserService.subscribeToWindowResize(note)
  browserService.subscribeToWindowResize(note)
  resize(500)
  resize(400)
  vi.advanceTimersByTime(100)
  browserService.unsubscribeToWindowResize(note)
  resize(300)
  vi.advanceTimersByTime(100)
  expect(sizes).toEqual([[400, 600]])
})

it('says that a script could not be loaded, and may be asked again', async () => {
  const scripts = () => [...document.head.querySelectorAll('script')]
  const first = loadScript('/screens/a.js')
  scripts()[0]?.dispatchEvent(new Event('error'))
  await expect(first).rejects.toThrow('/screens/a.js')
  const second = loadScript('/screens/a.js')
  expect(scripts()).toHaveLength(1)
  scripts()[0]?.dispatchEvent(new Event('load'))
  await expect(second).resolves.toBeUndefined()
})

it('measures the box around several elements', () => {
  const elements = [
    [10, 50, 90, 20],
    [40, 60, 160, 20],
  ].map(([x, y, width, height]) =>
    Object.assign(document.createElement('i'), { getBoundingClientRect: () => new DOMRect(x, y, width, height) }),
  )
  expect(getElementsBoundary(elements)).toEqual({ l: 10, t: 50, r: 200, b: 80 })
  expect(getElementsBoundary(undefined)).toEqual({ l: null, t: null, r: null, b: null })
})

it.each([
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 18_0 like Mac OS X)', 'IOS'],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7)', 'MacOS'],
  ['Mozilla/5.0 (Windows NT 10.0; Win64; x64)', 'Windows'],
  ['Mozilla/5.0 (Linux; Android 15)', 'Android'],
  ['Mozilla/5.0 (X11; Linux x86_64)', 'Linux'],
  ['Mozilla/5.0', 'Unknown'],
])('%s is %s', (userAgent, system) => {
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(userAgent)
  expect(getOperatingSystem()).toBe(system)
})
