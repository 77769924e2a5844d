import type { Locator } from 'playwright-core'
import { expect, test } from 'vitest'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const open = openBrowser()

test('fingers pinch, pan and tap a floor plan, and scroll the page over one that stands still', async () => {
  const { page, complaints } = await open('phone')
  await signIn(page, 'Maya', '#!/samplelayouts/kit?example=floor-plans')
  const plan = page.getByRole('application', { name: 'Plan of a large floor' })
  await plan.waitFor()
  const session = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...points: { x: number; y: number }[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: points.map((point, id) => ({ ...point, id })) })
  const desk = plan.locator('[data-item="1025"]')
  const { x, y, width } = await middleOf(desk)

  const fingers = (apart: number) => [
    { x: x - apart, y },
    { x: x + apart, y },
  ]
  await touch('touchStart', ...fingers(20))
  for (let apart = 20; apart <= 120; apart += 10) await touch('touchMove', ...fingers(apart))
  await touch('touchEnd')
  await expect.poll(async () => (await middleOf(desk)).width).toBeGreaterThan(width * 4)

  await touch('touchStart', { x, y })
  for (let step = 0; step <= 60; step += 10) await touch('touchMove', { x: x + step, y: y + step })
  await touch('touchEnd')
  await expect.poll(async () => (await middleOf(desk)).x).toBeGreaterThan(x + 40)
  const panned = await middleOf(desk)
  await page.touchscreen.tap(panned.x, panned.y)
  await page.getByText('desk 21.25 is picked').waitFor()

  const still = page.getByRole('group', { name: 'Where desk 1.27 is' })
  await still.scrollIntoViewIfNeeded()
  const before = await middleOf(still)
  await touch('touchStart', before)
  for (let step = 0; step <= 150; step += 15) await touch('touchMove', { x: before.x, y: before.y + step })
  await touch('touchEnd')
  await expect.poll(async () => (await middleOf(still)).y).toBeGreaterThan(before.y + 50)
  expect(complaints).toEqual([])
})

test.each<Size>(['phone', 'desk'])(
  'a tap on a floor plan picks what is under it on a %s, also after a pan',
  async (size) => {
    const { page, complaints } = await open(size)
    await signIn(page, 'Maya', '#!/samplelayouts/kit?example=floor-plans')
    const plan = page.getByRole('application', { name: 'Plan of a large floor' })
    await plan.waitFor()
    const desk = plan.locator('[data-item="1025"]')

    const before = await middleOf(desk)
    await page.mouse.move(before.x, before.y)
    for (let turn = 0; turn < 8; turn++) {
      const { width } = await middleOf(desk)
      await page.mouse.wheel(0, -100)
      await expect.poll(async () => (await middleOf(desk)).width).toBeGreaterThan(width)
    }
    expect((await middleOf(desk)).width).toBeGreaterThan(before.width * 3)
    const zoomed = await middleOf(desk)
    // Browsers tell a wheel’s place in whole pixels, which the zoom makes larger.
    expect(Math.hypot(zoomed.x - before.x, zoomed.y - before.y), 'stays under the pointer').toBeLessThan(6)

    await page.mouse.down()
    await page.mouse.move(before.x + 70, before.y + 40, { steps: 5 })
    await page.mouse.up()
    await expect.poll(async () => Math.round((await middleOf(desk)).x - zoomed.x)).toBe(70)
    expect(await page.getByText('is picked').count(), 'a pan picks nothing').toBe(0)

    const { x, y } = await middleOf(desk)
    await page.mouse.click(x, y)
    await page.getByText('desk 21.25 is picked').waitFor()

    await plan.press('ArrowRight')
    await plan.press('ArrowRight')
    await plan.press('Enter')
    const read = await plan.getByRole('status').textContent()
    await page.getByText(`desk ${read?.split(',')[0]} is picked`).waitFor()
    await expectUsable(page)
    expect(complaints).toEqual([])
  },
)

test('one finger draws a place and pulls its corner, two move the plan', async () => {
  const { page, complaints } = await open('phone')
  await signIn(page, 'Maya', '#!/samplelayouts/kit?example=floor-plan-editor')
  const plan = page.getByRole('application', { name: 'Small floor' })
  await plan.waitFor()
  const session = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...points: { x: number; y: number }[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: points.map((point, id) => ({ ...point, id })) })
  const drag = async ({ x, y }: { x: number; y: number }, right: number, down: number) => {
    await touch('touchStart', { x, y })
    for (const share of [0.3, 0.6, 1]) await touch('touchMove', { x: x + right * share, y: y + down * share })
    await touch('touchEnd')
  }
  const places = plan.locator('[data-item]')
  const before = await places.count()
  const { x, y } = await middleOf(plan)

  await page.getByRole('button', { name: 'Draw desks' }).first().tap()
  await touch('touchStart', { x, y })
  await touch('touchMove', { x: x + 30, y: y + 30 })
  for (const apart of [60, 90, 120]) await touch('touchMove', { x: x - 20, y }, { x: x + apart, y })
  await touch('touchEnd')
  expect(await places.count()).toBe(before)
  await drag({ x: x + 20, y: y + 20 }, 90, 60)
  await expect.poll(() => places.count()).toBe(before + 1)
  const stop = page.getByRole('button', { name: 'Stop drawing' })
  await stop.tap()
  await stop.waitFor({ state: 'hidden' })

  const place = places.last()
  const drawn = await middleOf(place)
  expect(drawn).toMatchObject({ x: expect.closeTo(x + 65, -1), width: expect.closeTo(90, -1) })
  await page.touchscreen.tap(drawn.x, drawn.y)
  await expectUsable(page)
  await drag(await middleOf(page.getByRole('button', { name: 'Corner 3 of 4' })), 30, 30)
  await expect.poll(async () => (await middleOf(place)).width).toBeGreaterThan(110)
  expect(complaints).toEqual([])
})

async function middleOf(place: Locator) {
  const box = await place.boundingBox()
  if (!box) throw new Error('It can’t be seen')
  return { x: box.x + box.width / 2, y: box.y + box.height / 2, width: box.width }
}
