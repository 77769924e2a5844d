import type { Locator } from 'playwright-core'
import { bench, beforeAll } from 'vitest'
import { openBrowser, signIn } from './browser'

const open = openBrowser()
let table: Locator

beforeAll(async () => {
  const { page } = await open('phone')
  await signIn(page, 'Maya', '#!/samplelayouts/kit?example=tables')
  table = page.getByRole('grid', { name: 'Many displays' })
  await table.waitFor()
})

bench(
  // A second at best; what is above it are late frames.
  'sixty frames through a table of 10,000 rows',
  () =>
    table.evaluate(async (element) => {
      let scroller: Element | null = element
      while (scroller && scroller.scrollHeight <= scroller.clientHeight + 1) scroller = scroller.parentElement
      if (!scroller) throw new Error('Nothing scrolls')
      for (let frame = 0; frame < 60; frame++) {
        scroller.scrollTop += 40
        await new Promise(requestAnimationFrame)
      }
    }),
  { iterations: 5, time: 0, warmupIterations: 1, warmupTime: 0 },
)
