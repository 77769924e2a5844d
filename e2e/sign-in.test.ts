/*
 * Signs people in on their way to a certain page and checks that they arrive there, also after a
 * reload and after their login has become worthless.
 */
import { expect, test } from 'vitest'
import { signIn, openBrowser } from './browser'

const open = openBrowser()

test('whoever signs in comes back to where they wanted to go, and stays signed in', async () => {
  const { page, complaints } = await open('phone')
  await signIn(page, 'Jonas', '#!/samplelayouts/kit?example=buttons')
  await page.getByRole('heading', { name: 'Buttons' }).waitFor()
  expect(page.url()).not.toMatch(/token|guid/i)

  await page.reload()
  await page.getByRole('heading', { name: 'Buttons' }).waitFor()
  expect(complaints).toEqual([])
})

test('a login that the server no longer accepts leads through the sign-in page back to the same place', async () => {
  const { page } = await open('desk')
  await signIn(page, 'Maya', '#!/browse/people')
  await page.getByRole('heading', { name: 'People' }).waitFor()
  // Session storage survives a reload, so the client starts with a token that the server never
  // gave out. The other entry goes too, so that it can't stand in for the login.
  await page.evaluate(() => {
    sessionStorage.setItem('loginDetails', btoa('{"session_token":"forged"}'))
    sessionStorage.removeItem('jwt')
  })
  await page.reload()
  await page.getByRole('button', { name: 'Maya' }).click()
  await page.getByRole('heading', { name: 'People' }).waitFor()
})
