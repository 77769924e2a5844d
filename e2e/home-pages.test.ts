import type { Locator } from 'playwright-core'
import { expect, test } from 'vitest'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const open = openBrowser()

test.each<[Size, string]>([
  ['phone', '#117744'],
  ['desk', '#774411'],
])('on a %s a home page is seen as its people will see it', async (size, chosen) => {
  const { page, complaints } = await open(size)
  await signIn(page, 'Maya', '#!/appconfig/homepages?search=Harbour%20House')
  await page.getByRole('row').first().click()
  const editor = page.getByRole('dialog', { name: 'Home page' })
  await editor.getByRole('button', { name: /^Widgets/ }).waitFor()
  await expectUsable(page)

  await editor.getByRole('button', { name: /^Design/ }).click()
  const colour = editor.getByRole('textbox', { name: 'First color' })
  await colour.fill(chosen)
  await colour.press('Tab')
  if (size === 'phone') await editor.getByRole('button', { name: 'Preview' }).click()
  await editor.getByRole('tab', { name: 'Phone' }).click()
  const preview = page.frameLocator('iframe[title=Preview]')
  const colourIn = (root: Element) => getComputedStyle(root).getPropertyValue('--qd-colors__brand1').trim()
  await expect.poll(() => preview.locator('html').evaluate(colourIn)).toBe(chosen)
  expect(await page.locator('html').first().evaluate(colourIn)).not.toBe(chosen)

  const click = async (part: Locator) => {
    const edges = await part.boundingBox()
    if (!edges) throw new Error('There is no preview.')
    await page.mouse.click(edges.x + edges.width / 2, edges.y + edges.height / 2)
  }
  // Phones show one column at a time.
  await click(preview.getByRole('tab', { name: 'For you' }))
  await preview.getByRole('tab', { name: 'For you', selected: true }).waitFor()
  // A click on a widget opens its form.
  await click(preview.locator('[data-widget]').first())
  await editor.getByRole('button', { name: 'All parts of the page' }).waitFor()
  await expectUsable(page)
  await editor.getByRole('button', { name: 'Save' }).click()
  await editor.getByRole('button', { name: 'Undo changes' }).waitFor({ state: 'detached' })
  await editor.getByRole('button', { name: 'Close' }).last().click()
  await editor.waitFor({ state: 'detached' })
  expect(complaints).toEqual([])
})
