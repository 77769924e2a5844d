import type { Page } from 'playwright-core'
import { expect, it } from 'vitest'
import { openBrowser, signIn, type Size } from './browser'

const openPage = openBrowser()

async function openHome(size: Size) {
  const { page, complaints, close } = await openPage(size)
  await signIn(page, 'Jonas', '#!/browse/home')
  await page.getByRole('heading', { name: 'Summer starts on the roof' }).first().waitFor()
  return { page, complaints, close }
}

/** Where the four blocks begin, from the corner of the first. */
const places = (page: Page) =>
  page.locator('ul[data-count="4"] > li').evaluateAll((blocks) => {
    const [first] = blocks.map((block) => block.getBoundingClientRect())
    return blocks.map((block) => {
      const { left, top } = block.getBoundingClientRect()
      return [left - (first?.left ?? 0), top - (first?.top ?? 0)].map(Math.round)
    })
  })

it('shows three of the banner’s four blocks beside the first on a desk', async () => {
  const { page, complaints, close } = await openHome('desk')
  const [, ...others] = await places(page)
  const [column] = others[0] ?? []
  expect(column).toBeGreaterThan(0)
  expect(others.map(([left]) => left)).toEqual([column, column, column])
  expect(others[0]?.[1]).toBe(0)
  expect(others[2]?.[1]).toBeGreaterThan(others[1]?.[1] ?? 0)
  expect(complaints).toEqual([])
  await close()
})

it('shows them on a phone as a strip that comes to rest at a block', async () => {
  const { page, complaints, close } = await openHome('phone')
  const [, second] = await places(page)
  expect(second?.[1]).toBe(0)
  const rest = await page.locator('ul[data-count="4"]').evaluate((strip) => {
    strip.scrollBy({ left: 250, behavior: 'instant' })
    return Math.round(strip.scrollLeft)
  })
  expect(rest).toBe(second?.[0])
  expect(complaints).toEqual([])
  await close()
})
