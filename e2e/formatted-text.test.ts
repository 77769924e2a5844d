import { expect, test } from 'vitest'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const open = openBrowser()

test.each<Size>(['phone', 'desk'])(
  'an article reads well on a %s, by keyboard too, and a hostile one does nothing',
  async (size) => {
    const { page, complaints, close } = await open(size)
    page.on('dialog', (dialog) => complaints.push(dialog.message()))
    await signIn(page, 'Maya', '#!/samplelayouts/kit?example=rich-text')

    const picture = page.getByRole('button', { name: 'Mill Yard', exact: true })
    await picture.focus()
    await page.keyboard.press('Enter')
    const pictures = page.getByRole('dialog', { name: 'Pictures' })
    await pictures.getByText('The yard in spring').waitFor()
    await page.keyboard.press('Escape')
    await pictures.waitFor({ state: 'detached' })
    await expect.poll(() => picture.evaluate((button) => button === document.activeElement)).toBe(true)

    await page.getByText('May I bring my dog?').click()
    await page.getByText('Yes, but not into the kitchen.').waitFor()
    const arabic = page.getByRole('heading', { name: 'أحضر معك' })
    expect(
      await arabic.evaluate((heading) => getComputedStyle(heading).textAlign + getComputedStyle(heading).direction),
    ).toBe('startrtl')

    await page.getByText('Click here for free mugs').click()
    await page.getByText('<i>Win</i>').click()
    await page.getByText('mugs.exe').click()
    await expectUsable(page)
    expect(complaints).toEqual([])
    await close()
  },
)
