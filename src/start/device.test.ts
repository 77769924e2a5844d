import { afterEach, beforeEach, expect, test, vi, type MockInstance } from 'vitest'

let listen: MockInstance<typeof window.addEventListener>

beforeEach(() => {
  vi.resetModules()
  listen = vi.spyOn(window, 'addEventListener')
  vi.useFakeTimers()
  document.body.innerHTML = '<div id="ov-body-overlay"></div>'
  document.documentElement.removeAttribute('style')
})
afterEach(() => {
  listen.mock.calls.forEach(([type, listener]) => window.removeEventListener(type, listener))
  vi.useRealTimers()
  vi.restoreAllMocks()
})

async function startOn(userAgent: string, height: number) {
  vi.spyOn(window.navigator, 'userAgent', 'get').mockReturnValue(userAgent)
  window.innerHeight = height
  const { deviceClasses, watchDevice } = await import('./device')
  watchDevice()
  expect(document.getElementById('ov-body-overlay')?.className).toBe(deviceClasses.join(' '))
  return deviceClasses.map((name) => name.replace('device-', '')).join(' ')
}
const property = (name: string) => document.documentElement.style.getPropertyValue(name)

test.each([
  ['iPhone', 844, 'ios ios-iphone ios-iphone-notch', '15px'],
  ['iPhone', 667, 'ios ios-iphone', ''],
  ['iPad', 1180, 'ios ios-ipad', ''],
  ['Linux; Android 15', 844, 'android', ''],
  ['X11; Linux', 900, '', ''],
])('%s, %i px high: %s', async (userAgent, height, classes, margin) => {
  expect(await startOn(userAgent, height)).toBe(classes)
  expect(property('--iphone-bottom-margin')).toBe(margin)
})

test.each([
  ['X11; Linux', 0],
  ['iPhone', 250],
])('on %s the height follows after %i ms, and never to nothing', async (userAgent, delay) => {
  await startOn(userAgent, 844)
  vi.advanceTimersByTime(delay)
  for (const height of [500, 0]) {
    const before = property('--vh')
    window.innerHeight = height
    window.dispatchEvent(new Event('resize'))
    expect(property('--vh')).toBe(delay ? before : '5px')
    vi.advanceTimersByTime(delay)
    expect(property('--vh')).toBe('5px')
  }
})
