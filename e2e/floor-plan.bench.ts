import { setTimeout } from 'node:timers/promises'
import type { CDPSession, Page } from 'playwright-core'
import { beforeAll, bench } from 'vitest'
import { openBrowser, signIn } from './browser'

const open = openBrowser()
let page: Page
let browser: CDPSession
let middle = { x: 0, y: 0 }

beforeAll(async () => {
  ;({ page } = await open('phone'))
  await signIn(page, 'Maya', '#!/samplelayouts/kit?example=floor-plans')
  const plan = page.getByRole('application', { name: 'Plan of a large floor' })
  await plan.waitFor()
  const box = await plan.boundingBox()
  if (!box) throw new Error('The plan can’t be seen')
  middle = { x: box.x + box.width / 2, y: box.y + box.height / 2 }
  // While all of the plan is in sight, it stays where it is.
  for (const key of ['+', '+', '+']) await plan.press(key)
  browser = await page.context().newCDPSession(page)
  await browser.send('Emulation.setCPUThrottlingRate', { rate: 4 })
})

const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...points: { x: number; y: number }[]) =>
  browser.send('Input.dispatchTouchEvent', { type, touchPoints: points.map((point, id) => ({ ...point, id })) })

/** Counts what was drawn, since callbacks go on while a slow phone shows nothing new. */
async function countFrames(name: string, gesture: (step: number) => Promise<unknown>) {
  let frames = 0
  const count = ({ value }: { value: { name?: string }[] }) => {
    frames += value.filter((event) => event.name === 'DrawFrame').length
  }
  browser.on('Tracing.dataCollected', count as never)
  const isOver = new Promise((resolve) => browser.once('Tracing.tracingComplete', resolve))
  await browser.send('Tracing.start', {
    categories: 'disabled-by-default-devtools.timeline.frame,devtools.timeline.frame',
  })
  const start = performance.now()
  const moves: Promise<unknown>[] = []
  // As a finger does, which waits for no answer.
  for (let step = 0; performance.now() - start < 2000; step++) {
    moves.push(gesture(step))
    await setTimeout(8)
  }
  await Promise.all(moves)
  const seconds = (performance.now() - start) / 1000
  await browser.send('Tracing.end')
  await isOver
  browser.off('Tracing.dataCollected', count as never)
  await touch('touchEnd')
  if (frames === 0) throw new Error(`${name} moved nothing`)
  console.info(`${name}: ${Math.round(frames / seconds)} frames a second`)
}

const sway = (step: number) => Math.sin(step / 40) * 100
const once = { iterations: 3, time: 0, warmupIterations: 0, warmupTime: 0 }

bench(
  'two seconds of panning 2,000 places on a slow phone',
  async () => {
    await touch('touchStart', middle)
    await countFrames('Panning', (step) => touch('touchMove', { x: middle.x + sway(step), y: middle.y + sway(step) }))
  },
  once,
)

bench(
  'two seconds of pinching them',
  async () => {
    const fingers = (apart: number) => [
      { x: middle.x - apart, y: middle.y },
      { x: middle.x + apart, y: middle.y },
    ]
    await touch('touchStart', ...fingers(60))
    await countFrames('Pinching', (step) => touch('touchMove', ...fingers(60 + Math.abs(sway(step)) / 2)))
  },
  once,
)
