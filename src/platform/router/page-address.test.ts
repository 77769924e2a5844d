import { expect, test, vi } from 'vitest'
import { loadPage } from './page-address'

test('a page that loads anew at another address shows nothing of it before', async () => {
  const moved = vi.fn<() => void>()
  for (const event of ['hashchange', 'popstate']) window.addEventListener(event, moved)
  loadPage('/console/#!/news')
  await new Promise((resolve) => setTimeout(resolve))
  expect(window.location.hash).toBe('#!/news')
  expect(moved).not.toHaveBeenCalled()
})
