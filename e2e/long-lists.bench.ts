import type { Locator } from 'playwright-core'
import { bench, describe } from 'vitest'
import { openBrowser, signIn, type Size } from './browser'

const open = openBrowser()

// A second at best; what is above it are late frames.
describe.each<{ size: Size; example: string; speed: number }>([
  { size: 'phone', example: 'tables', speed: 40 },
  { size: 'desk', example: 'tables', speed: 240 },
  { size: 'desk', example: 'grids', speed: 240 },
])('sixty frames through 10,000 displays', ({ size, example, speed }) => {
  let list: Locator
  bench(`${example} on a ${size}, ${speed} px a frame`, () => list.evaluate(scroll, speed), {
    iterations: 5,
    time: 0,
    warmupIterations: 1,
    warmupTime: 0,
    async setup() {
      if (list) return
      const { page } = await open(size)
      await signIn(page, 'Maya', `#!/samplelayouts/kit?example=${example}`)
      list = page.getByRole('grid', { name: 'Many displays' })
      await list.waitFor()
      await list.scrollIntoViewIfNeeded()
    },
  })
})

async function scroll(list: Element, speed: number): Promise<void> {
  let scroller: Element | null = list
  while (scroller && scroller.scrollHeight <= scroller.clientHeight + 1) scroller = scroller.parentElement
  if (!scroller) throw new Error('Nothing scrolls')
  for (let frame = 0; frame < 60; frame++) {
    scroller.scrollTop += speed
    await new Promise(requestAnimationFrame)
  }
}
