import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const open = openBrowser()
const both: Size[] = ['phone', 'desk']
/** Where the field stays. */
const newest = '#!/browse/search'

const fieldOf = (page: Page) => page.getByRole('combobox', { name: 'Search news, rooms, reservations' })
const suggestionsOf = (page: Page) => page.getByRole('listbox', { name: 'Suggestions' })

test.each(both)('on a %s an employee finds a channel, a room and all contents from one field', async (size) => {
  const { page, complaints } = await open(size)
  await signIn(page, 'Jonas')
  await page.getByRole('button', { name: 'Search', exact: true }).click()
  const field = fieldOf(page)
  await field.pressSequentially('lunc')
  await suggestionsOf(page).getByText('Channels').waitFor()
  await suggestionsOf(page).getByText('What Aylin cooks today.').waitFor()
  await expectUsable(page)
  await page.keyboard.press('Escape')
  await suggestionsOf(page).waitFor({ state: 'detached' })
  expect(await field.inputValue()).toBe('lunc')

  await field.fill('birch')
  await suggestionsOf(page).getByText('Floor 2, Harbour House').waitFor()

  await field.fill('the')
  await page.keyboard.press('Enter')
  await page.getByRole('heading', { name: 'Results for “the”' }).waitFor()
  await page.getByRole('heading', { name: 'The old mill opens its doors' }).waitFor()
  await page.reload()
  await field.fill('')
  await field.click()
  await suggestionsOf(page).getByRole('option', { name: 'the', exact: true }).waitFor()
  // From the field, this leads to the last one: "Clear recent searches".
  for (const key of ['ArrowUp', 'Enter']) await page.keyboard.press(key)
  await field.click()
  await page.getByText('A word or two will do.').waitFor()
  expect(complaints).toEqual([])
})

test('the newest contents go on while people scroll; a word that nobody wrote finds none', async () => {
  const { page, complaints } = await open('phone')
  await signIn(page, 'Jonas', newest)
  const last = page.getByRole('heading', { name: 'Into the woods' })
  await page.getByRole('heading', { name: 'Today in the canteen' }).waitFor()
  expect(await last.count()).toBe(0)
  await expect
    .poll(
      async () => {
        await page.mouse.wheel(0, 1500)
        return last.count()
      },
      { timeout: 20_000 },
    )
    .toBe(1)

  await fieldOf(page).click()
  await fieldOf(page).pressSequentially('zeppelin')
  await page.getByText(/Nothing found/).waitFor()
  await page.keyboard.press('Enter')
  await page.getByText('No news about “zeppelin”').waitFor()
  await expectUsable(page)
  await page.getByRole('button', { name: 'Show the newest' }).click()
  await page.getByRole('heading', { name: 'Today in the canteen' }).waitFor()
  expect(complaints).toEqual([])
})

test('without a connection field and list say so, and the list comes by itself once there is one', async () => {
  const { page } = await open('desk')
  await signIn(page, 'Jonas', newest)
  await page.getByRole('heading', { name: 'Today in the canteen' }).waitFor()
  await page.context().setOffline(true)
  await fieldOf(page).fill('mill')
  await page.getByText('The list didn’t load').waitFor()
  await page.keyboard.press('Enter')
  await page.getByRole('heading', { name: 'Results for “mill”' }).waitFor()
  await page.getByRole('button', { name: 'Try again' }).waitFor()
  await expectUsable(page)
  await page.context().setOffline(false)
  await page.getByRole('heading', { name: 'The old mill opens its doors' }).waitFor()
})
