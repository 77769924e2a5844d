import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const open = openBrowser()
const both: Size[] = ['phone', 'desk']

const fieldOf = (page: Page) => page.getByRole('searchbox', { name: 'Search' })
const hitOf = (page: Page, name: RegExp) => page.getByRole('listitem').getByRole('button', { name })

async function openField(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Create' }).waitFor()
  await page.getByRole('button', { name: 'Search', exact: true }).click()
  expect(await fieldOf(page).evaluate((field) => field === document.activeElement)).toBe(true)
}

test.each(both)('on a %s a few letters find a post, which opens above the results, and a room', async (size) => {
  const { page, complaints } = await open(size)
  await signIn(page, 'Jonas')
  await openField(page)
  await page.keyboard.type('mill', { delay: 30 })
  const story = hitOf(page, /^The old mill opens its doors/)
  await story.click()
  await page.getByRole('dialog').getByRole('heading', { name: 'The old mill opens its doors' }).waitFor()
  await page.keyboard.press('Escape')
  await story.waitFor()
  await expectUsable(page)

  await fieldOf(page).fill('birch')
  await hitOf(page, /^Birch/).click()
  await page.getByRole('dialog').getByText('Birch').first().waitFor()
  await page.keyboard.press('Escape')
  expect(complaints).toEqual([])
})

test('on a phone the address keeps the search, and back leads to the page before it', async () => {
  const { page, complaints } = await open('phone')
  await signIn(page, 'Jonas')
  await openField(page)
  await page.keyboard.type('lunc')
  await hitOf(page, /^Lunch/).click()
  await page.waitForURL(/channelpage/)
  await page.goBack()
  await hitOf(page, /^Lunch/).waitFor()
  expect(await fieldOf(page).inputValue()).toBe('lunc')
  await page.goBack()
  await page.waitForURL(/browse\/home/)

  await openField(page)
  await page.getByRole('button', { name: 'lunc', exact: true }).waitFor()
  await page.getByRole('button', { name: 'Clear history' }).click()
  await page.getByText('Find anything').waitFor()
  expect(complaints).toEqual([])
})

test('on a desk the keyboard alone leads through the panel, and to all results', async () => {
  const { page, complaints } = await open('desk')
  await signIn(page, 'Jonas')
  await openField(page)
  const focused = page.locator(':focus')
  await page.keyboard.type('old mil')
  // Nothing is there yet.
  await page.keyboard.press('ArrowDown')
  await page.locator('[data-search=list] :focus').waitFor()
  await hitOf(page, /^The old mill/).waitFor()
  // The answer to the last letter takes away the suggestion that the key leads to.
  await page.keyboard.type('l')
  await page.keyboard.press('ArrowDown')
  await expect.poll(() => focused.innerText()).toMatch(/^The old mill/)
  await page.keyboard.press('ArrowRight')
  await expect.poll(() => page.getByRole('complementary', { name: 'Preview' }).locator(':focus').count()).toBe(1)
  await page.keyboard.press('ArrowLeft')
  await page.keyboard.press('ArrowUp')
  await expect.poll(() => focused.innerText()).toBe('Kind')
  await page.keyboard.press('ArrowUp')
  await page.keyboard.press('Enter')

  await page.getByRole('tab', { name: 'Posts' }).click()
  await page.waitForURL(/keyword=old%20mill&types=/)
  await page.reload()
  await page.getByRole('tab', { name: 'Posts', selected: true }).waitFor()
  await hitOf(page, /^The old mill/).waitFor()
  await expectUsable(page)
  expect(complaints).toEqual([])
})

test('without a connection the search says what it lacks, which comes by itself once there is one', async () => {
  const { page } = await open('desk')
  await signIn(page, 'Jonas', '#!/browse/search')
  await fieldOf(page).fill('birch')
  await hitOf(page, /^Birch/).waitFor()
  await page.context().setOffline(true)
  await fieldOf(page).fill('mill')
  await page.getByText('News, pages and people couldn’t be searched.').waitFor()
  await expectUsable(page)
  await page.context().setOffline(false)
  await hitOf(page, /^The old mill opens its doors/).waitFor()
})
