import { expect, test } from 'vitest'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

// Windows that no click has opened stay away, as they do for people.
const open = openBrowser({}, [], ['--disable-popup-blocking'])

test.each<[Size, string]>([
  ['phone', 'Webex'],
  ['desk', 'Zoom'],
])('on a %s an account is connected, although its window was closed halfway', async (size, application) => {
  const { page, complaints } = await open(size)
  const next = () => page.context().waitForEvent('page')
  await signIn(page, 'Maya', '#!/integrations/passport')
  await page.getByRole('button', { name: 'Add passport' }).first().click()
  const dialog = page.getByRole('dialog')
  await dialog.getByRole('button', { name: /Application/ }).click()
  await page.getByRole('option', { name: application }).click()
  await expectUsable(page)
  const [first] = await Promise.all([next(), dialog.getByRole('button', { name: `Connect ${application}` }).click()])
  await first.getByRole('button', { name: /^house@/ }).click()
  await first.getByLabel('Code').waitFor()
  await expectUsable(page)
  await first.close()

  const [second] = await Promise.all([next(), dialog.getByRole('button', { name: 'Open it again' }).click()])
  await second.getByRole('button', { name: /^ferry@/ }).click()
  await second.getByLabel('Code').fill('1234')
  await second.getByRole('button', { name: 'Sign in' }).click()
  await page.getByText('ferry@pellandry.example').waitFor()
  await expectUsable(page)
  await page.getByRole('link', { name: 'Back' }).click()
  const rows = page.getByRole('row', { name: new RegExp(application) })
  await rows.first().waitFor()
  expect(await rows.count()).toBe(1)
  expect(complaints).toEqual([])
})
