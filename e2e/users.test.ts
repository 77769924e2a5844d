import { expect, test } from 'vitest'
import { expectUsable, openBrowser, signIn, waitForPageBelow } from './browser'

const openPage = openBrowser()

test.each(['phone', 'desk'] as const)(
  'an owner finds somebody while typing, looks at their details, and suspends two at once, on a %s',
  async (size) => {
    const { page, complaints, close } = await openPage(size)
    await signIn(page, 'Maya', '#!/users')
    const [first = '', second = ''] = size === 'phone' ? ['Priya Raman', 'Kofi Mensah'] : ['Jin Park', 'Mei Tanaka']
    await page.getByRole('searchbox').fill(first)
    await page.getByText(second).waitFor({ state: 'detached' })
    await page.waitForURL(/userlibrary\?search=/)
    await page.getByRole('row', { name: first }).click()
    await page.getByRole('dialog').getByText(first).first().waitFor()
    await page.waitForURL(/userlibrary\/user\//)
    await page.goBack()
    await page.waitForURL(/userlibrary\?search=/)
    await waitForPageBelow(page)

    await page.getByRole('searchbox').fill('')
    await page.getByRole('button', { name: 'Show as rows' }).click()
    for (const name of [first, second]) await page.getByRole('checkbox', { name }).click()
    await expectUsable(page)
    await page.getByRole('toolbar', { name: '2 selected' }).getByRole('button', { name: 'Suspend' }).click()
    await page.getByRole('dialog').getByRole('button', { name: 'Suspend' }).click()
    await waitForPageBelow(page)

    if (size === 'phone') await page.getByRole('button', { name: 'Everyone' }).click()
    await expectUsable(page)
    await page.getByRole('treeitem', { name: 'Suspended' }).click()
    for (const name of [first, second]) await page.getByRole('row', { name }).waitFor()
    expect(complaints).toEqual([])
    await close()
  },
)
