import { setTimeout } from 'node:timers/promises'
import type { CDPSession } from 'playwright-core'
import { beforeAll, bench } from 'vitest'
import { openBrowser, signIn } from './browser'

type Point = { x: number; y: number }

const open = openBrowser()
const viewer = { example: 'floor-plans', name: 'Plan of a large floor' }
const editor = { example: 'floor-plan-editor', name: 'Large floor' }
let viewed: Awaited<ReturnType<typeof openPlan>>
let edited: Awaited<ReturnType<typeof openPlan>>

beforeAll(async () => {
  viewed = await openPlan(viewer)
  edited = await openPlan(editor)
}, 60_000)

async function openPlan({ example, name }: typeof viewer) {
  const { page } = await open('phone')
  await signIn(page, 'Maya', `#!/samplelayouts/kit?example=${example}`)
  const plan = page.getByRole('application', { name })
  await plan.waitFor()
  await plan.scrollIntoViewIfNeeded()
  // While all of the plan is in sight, it stays where it is.
  for (const key of ['+', '+', '+']) await plan.press(key)
  const middle = middleOf(await plan.boundingBox())
  const browser = await page.context().newCDPSession(page)
  await browser.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  return { page, plan, browser, middle }
}

const touch = (browser: CDPSession, type: 'touchStart' | 'touchMove' | 'touchEnd', ...points: Point[]) =>
  browser.send('Input.dispatchTouchEvent', { type, touchPoints: points.map((point, id) => ({ ...point, id })) })

/** Counts what was drawn, since callbacks go on while a slow phone shows nothing new. */
async function countFrames(browser: CDPSession, name: string, fingersAt: (sway: number) => Point[]) {
  let frames = 0
  const count = ({ value }: { value: { name?: string }[] }) => {
    frames += value.filter((event) => event.name === 'DrawFrame').length
  }
  browser.on('Tracing.dataCollected', count as never)
  const isOver = new Promise((resolve) => browser.once('Tracing.tracingComplete', resolve))
  await touch(browser, 'touchStart', ...fingersAt(0))
  await browser.send('Tracing.start', {
    categories: 'disabled-by-default-devtools.timeline.frame,devtools.timeline.frame',
  })
  const start = performance.now()
  const moves: Promise<unknown>[] = []
  // As a finger does, which waits for no answer.
  for (let step = 0; performance.now() - start < 2000; step++) {
    moves.push(touch(browser, 'touchMove', ...fingersAt(Math.sin(step / 40) * 100)))
    await setTimeout(8)
  }
  await Promise.all(moves)
  const seconds = (performance.now() - start) / 1000
  await browser.send('Tracing.end')
  await isOver
  browser.off('Tracing.dataCollected', count as never)
  await touch(browser, 'touchEnd')
  if (frames === 0) throw new Error(`${name} moved nothing`)
  console.info(`${name}: ${Math.round(frames / seconds)} frames a second`)
}

const once = { iterations: 3, time: 0, warmupIterations: 0, warmupTime: 0 }

bench(
  'two seconds of panning 2,000 places on a slow phone',
  () => countFrames(viewed.browser, 'Panning', (sway) => [{ x: viewed.middle.x + sway, y: viewed.middle.y + sway }]),
  once,
)

bench(
  'two seconds of pinching them',
  () =>
    countFrames(viewed.browser, 'Pinching', (sway) => [
      { x: viewed.middle.x - 60 - Math.abs(sway) / 2, y: viewed.middle.y },
      { x: viewed.middle.x + 60 + Math.abs(sway) / 2, y: viewed.middle.y },
    ]),
  once,
)

bench(
  'two seconds of panning 3,000 places that can be edited',
  () =>
    countFrames(edited.browser, 'Panning while editing', (sway) => [
      { x: edited.middle.x + sway, y: edited.middle.y + sway },
    ]),
  once,
)

bench(
  'two seconds of dragging a corner among them',
  async () => {
    const corner = await pickCorner(edited)
    await countFrames(edited.browser, 'Dragging a corner', (sway) => [
      { x: corner.x + sway / 2, y: corner.y + sway / 2 },
    ])
  },
  once,
)

bench(
  'adding ten places in a row',
  async () => {
    const { page, plan } = edited
    await page.getByRole('button', { name: 'Draw desks' }).last().click()
    const slowest = await plan.evaluate(async (element) => {
      const times: number[] = []
      for (let count = 0; count < 10; count++) {
        const start = performance.now()
        element.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true }))
        await new Promise((resolve) => requestAnimationFrame(() => window.setTimeout(resolve)))
        times.push(performance.now() - start)
      }
      return Math.max(...times)
    })
    await page.getByRole('button', { name: 'Stop drawing' }).click()
    console.info(`Adding a place: ${Math.round(slowest)} ms at most until it is drawn`)
  },
  once,
)

async function pickCorner({ page, plan }: typeof edited) {
  // Panning may have left it anywhere.
  for (const key of ['-', '-', '-', '+', '+', '+']) await plan.press(key)
  const { x, y } = middleOf(await plan.locator('[data-item="26.31"]').boundingBox())
  await page.touchscreen.tap(x, y)
  return middleOf(await page.getByRole('button', { name: 'Corner 3 of 4' }).boundingBox())
}

function middleOf(box: { x: number; y: number; width: number; height: number } | null): Point {
  if (!box) throw new Error('It can’t be seen')
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 }
}
