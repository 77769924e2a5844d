import { expect, test } from 'vitest'
import { openBrowser, signIn } from './browser'

const open = openBrowser()

test('an older page gets a token, and changes the name that the client shows', async () => {
  const { page, complaints } = await open('desk')
  await signIn(page, 'Maya', '#!/ext/Name-badge')
  const badge = page.locator('#extLegacy').contentFrame()
  await badge.getByRole('button', { name: 'Show the code for the printer' }).click()
  await badge.getByText(/^Code \S{6}$/).waitFor()

  await badge.getByLabel('The name on your badge').fill('Maya the Great')
  await badge.getByRole('button', { name: 'Print it' }).click()
  await page.getByText('Maya the Great').first().waitFor()
  expect(page.url()).toContain('Name-badge')
  expect(complaints).toEqual([])
})
