import { render } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { ServerPage } from './server-page'

afterEach(() => void vi.useRealTimers())

test('the session of older pages stays alive as long as one of them is open', async () => {
  await startInstance({ as: maya })
  const fetch = vi.spyOn(globalThis, 'fetch')
  const countTouches = () => fetch.mock.calls.filter(([url]) => String(url).includes('/app/keepalive.aspx?ts=')).length
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] })
  const { unmount } = render(<ServerPage title="Plans" address="about:blank" />)
  vi.advanceTimersByTime(11 * 60_000)
  expect(countTouches()).toBe(2)
  unmount()
  vi.advanceTimersByTime(11 * 60_000)
  expect(countTouches()).toBe(2)
})
