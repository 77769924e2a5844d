import { setTimeout } from 'node:timers/promises'
import type { CDPSession, Page } from 'playwright-core'
import { bench, describe } from 'vitest'
import { openBrowser, signIn, type Size } from './browser'
import { largeBuilding } from './large-building'

const open = openBrowser(largeBuilding)

/** So many rooms pass in four seconds. */
const rooms = 125
const seconds = 4

describe.each<{ size: Size; room: number }>([
  { size: 'desk', room: 96 },
  { size: 'phone', room: 80 },
])('a calendar of 400 rooms', ({ size, room }) => {
  let page: Page
  let touch: CDPSession
  bench(
    `${rooms} of them pass on a ${size}`,
    async () => {
      const frames = await page.evaluateHandle(watchFrames)
      await (size === 'desk' ? turnWheel(page, room) : swipe(touch, room))
      const { count, late, empty } = await frames.evaluate((watch) => watch.stop())
      console.info(`${size}: ${late} of ${count} frames were late, and ${empty} had a room without its bookings`)
    },
    {
      iterations: 2,
      time: 0,
      warmupIterations: 0,
      warmupTime: 0,
      async setup() {
        if (page) return
        ;({ page } = await open(size))
        touch = await page.context().newCDPSession(page)
        await signIn(page, 'Solveig', '#!/browse/concierge')
        await page.getByRole('button', { name: 'Show Spinning mill' }).click()
        await page.locator('[data-event]').first().waitFor()
      },
    },
  )
})

async function turnWheel(page: Page, room: number): Promise<void> {
  await page.mouse.move(900, 600)
  const start = performance.now()
  for (let turned = 0; turned < rooms * room;) {
    const due = Math.min(((performance.now() - start) / (seconds * 1000)) * rooms * room, rooms * room)
    await page.mouse.wheel(0, due - turned)
    turned = due
    await setTimeout(12)
  }
}

/** One swipe after the other, each as long as the screen is wide. */
async function swipe(browser: CDPSession, room: number): Promise<void> {
  const swipes = Math.ceil((rooms * room) / 300)
  for (let index = 0; index < swipes; index++) {
    await browser.send('Input.synthesizeScrollGesture', {
      x: 340,
      y: 500,
      xDistance: -300,
      speed: (rooms * room) / seconds,
      preventFling: true,
      gestureSourceType: 'touch',
    })
  }
}

/** Counts frames that took longer than one and a half, and those in which a row in sight had nothing in it. */
function watchFrames() {
  const box = document.querySelector('[role=region]')
  let [count, late, empty, last, isOn] = [0, 0, 0, performance.now(), true]
  const look = (now: number) => {
    if (!isOn) return
    count++
    if (now - last > 25) late++
    last = now
    const { top = 0, bottom = 0, left = 0, right = 0 } = box?.getBoundingClientRect() ?? {}
    const rows = [...(box?.querySelectorAll('[role=group]') ?? [])].filter((row) => {
      const place = row.getBoundingClientRect()
      return place.top < bottom && place.bottom > top && place.left < right && place.right > left
    })
    if (rows.length === 0 || rows.some((row) => row.querySelectorAll('[data-event], i').length < 12)) empty++
    requestAnimationFrame(look)
  }
  requestAnimationFrame(look)
  return {
    stop: () => {
      isOn = false
      return { count, late, empty }
    },
  }
}
