import { expect, test } from 'vitest'
import { person } from '~instance/people/person'
import { serveClient } from '~instance/serve'
import { openBrowser, signIn } from './browser'
import { organisation } from './organisation'

const open = openBrowser()
const crowd = Array.from({ length: 9999 }, (_, index) =>
  person({ firstName: 'Colleague', lastName: String(index + 1) }),
)

test('a grid of 10,000 people shows no blank stretch while it is scrolled, and works from the keyboard', async () => {
  const people = [...(organisation.people ?? []), ...crowd]
  const site = await serveClient({ folder: 'dist', port: 0, organisation: { ...organisation, people } })
  const { page, complaints, close } = await open('desk')
  await page.goto(`${site.address}/console/#!/samplelayouts/kit`)
  await page.getByRole('button', { name: 'Maya' }).click()
  await page.getByRole('link', { name: 'Lists with a search' }).click()
  const grid = page.getByRole('grid', { name: 'Everybody' })
  await grid.getByText('Aylin Demir').waitFor()
  await grid.scrollIntoViewIfNeeded()

  const blankFrames = await grid.evaluate(async (element) => {
    let scroller = element.parentElement
    while (scroller && scroller.scrollHeight <= scroller.clientHeight + 1) scroller = scroller.parentElement
    if (!scroller) throw new Error('Nothing scrolls')
    let blank = 0
    for (let frame = 0; frame < 120; frame++) {
      scroller.scrollTop += 240
      await new Promise(requestAnimationFrame)
      await new Promise(requestAnimationFrame)
      const { top, bottom } = scroller.getBoundingClientRect()
      const isShown = [...element.querySelectorAll('[data-item]'), ...scroller.querySelectorAll('[aria-hidden] *')]
        .map((shown) => shown.getBoundingClientRect())
        .some((box) => box.top < (top + bottom) / 2 && box.bottom > (top + bottom) / 2 - 40)
      if (!isShown) blank++
    }
    return blank
  })
  expect(blankFrames).toBe(0)

  await grid.locator('[data-item]').nth(6).focus()
  const place = () => page.evaluate(() => Number(document.activeElement?.getAttribute('data-item')))
  const before = await place()
  await page.keyboard.press('ArrowDown')
  expect(await place()).toBeGreaterThan(before)
  await page.keyboard.press('Space')
  expect(await grid.locator('[aria-selected=true]').count()).toBe(1)
  expect(complaints).toEqual([])
  await close()
  await site.close()
})

test('cards that come and grow leave what somebody has moved to in sight', async () => {
  const { page, close } = await open('desk')
  await signIn(page, 'Maya', '#!/samplelayouts/kit?example=grids')
  const grid = page.getByRole('grid', { name: 'Many displays' })
  await grid.locator('[data-item]').first().focus()
  for (let step = 0; step < 2; step++) {
    await page.keyboard.press('End')
    await page.waitForTimeout(500)
    const isInSight = await page.evaluate(async () => {
      const focused = document.activeElement
      const [entry] = await new Promise<IntersectionObserverEntry[]>((resolve) => {
        if (focused) new IntersectionObserver(resolve).observe(focused)
      })
      return entry?.isIntersecting
    })
    expect(isInSight).toBe(true)
  }
  await close()
})
