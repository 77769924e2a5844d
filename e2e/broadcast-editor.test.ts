import { expect, test } from 'vitest'
import { expectUsable, openBrowser, signIn, type Size, waitForPageBelow } from './browser'

const open = openBrowser()
const sizes: [Size][] = [['phone'], ['desk']]

test.each(sizes)('on a %s a message is written, aimed, sent, and corrected while it runs', async (size) => {
  const { page, complaints } = await open(size)
  await signIn(page, 'Maya', '#!/broadcasts')
  await page.getByRole('button', { name: 'New broadcast' }).first().click()
  const dialog = page.getByRole('dialog', { name: 'New broadcast' })
  const next = () => dialog.getByRole('button', { name: 'Next' }).click()
  const title = `Soup is out (${size})`
  await dialog.getByRole('textbox', { name: 'Title' }).fill(title)
  await dialog.getByRole('textbox', { name: 'Message' }).click()
  await page.keyboard.type('Noodles are left.')
  await expectUsable(page)
  await next()
  await dialog.getByText(/^(All|The only).* people of|^All people/).click()
  await expectUsable(page)
  await next()
  await next()
  await dialog.getByText('It goes out at once.').waitFor()
  await expectUsable(page)
  await dialog.getByRole('button', { name: 'Send now' }).click()
  await dialog.waitFor({ state: 'detached' })
  await waitForPageBelow(page)

  await page.getByRole('main').getByText(title).first().click()
  const stored = page.getByRole('dialog', { name: title })
  await stored.getByRole('textbox', { name: 'Title' }).fill('There is soup again')
  for (let step = 0; step < 3; step++) await stored.getByRole('button', { name: 'Next' }).click()
  await stored.getByText('It is running: your changes show at once.').waitFor()
  await stored.getByRole('button', { name: 'Save' }).click()
  await stored.waitFor({ state: 'detached' })
  await page.getByRole('main').getByText('There is soup again').first().waitFor()
  expect(complaints).toEqual([])
})
