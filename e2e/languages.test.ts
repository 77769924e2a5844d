import { expect, test } from 'vitest'
import { openBrowser, signIn } from './browser'
import { lena } from './organisation'

const open = openBrowser({ people: [lena] })

test('the page itself asks for the person’s language on the next visit, and the client takes that answer', async () => {
  const { page, complaints } = await open('phone')
  await signIn(page, 'Lena', '#!/browse/home')
  const home = page.locator('html[lang=de] main h2').first()
  await home.waitFor()
  await page.reload()
  await home.waitFor()
  const askedBy = await page.evaluate(() =>
    (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(({ name }) => name.includes('/lang/de.json'))
      .map(({ initiatorType }) => initiatorType),
  )
  expect(askedBy).toEqual(['link'])
  expect(complaints).toEqual([])
})
