import { expect, test } from 'vitest'
import { expectUsable, signIn, openBrowser, type Size } from './browser'

const open = openBrowser()

test.each<Size>(['phone', 'desk'])('every control can be used on a %s, without a complaint', async (size) => {
  const { page, complaints } = await open(size)
  await signIn(page, 'Maya', '#!/samplelayouts/kit')
  const links = page.locator('a[href*="example="]')
  await links.nth(20).waitFor()
  const examples = await links.evaluateAll((all) => all.map((link) => link.getAttribute('href') ?? ''))
  await expectUsable(page)

  for (const example of examples) {
    await page.goto(`${page.url().split('#')[0]}${example}`)
    await page.waitForLoadState('networkidle')
    await expectUsable(page)
  }
  expect(complaints).toEqual([])
})
