import { expect, test } from 'vitest'
import { expectUsable, signIn, openBrowser, type Size } from './browser'

const open = openBrowser()

test.each<Size>(['phone', 'desk'])(
  'every control can be used on a %s, without a complaint',
  async (size) => {
    const { page, complaints } = await open(size)
    await signIn(page, 'Maya', '#!/samplelayouts/kit')
    const links = await page.getByRole('link').evaluateAll((all) => all.map((link) => link.getAttribute('href') ?? ''))
    const examples = links.filter((link) => link.includes('example='))
    expect(examples.length).toBeGreaterThan(20)
    await expectUsable(page)

    for (const example of examples) {
      await page.goto(`${page.url().split('#')[0]}${example}`)
      await page.waitForLoadState('networkidle')
      await expectUsable(page)
    }
    expect(complaints).toEqual([])
  },
  180_000,
)
