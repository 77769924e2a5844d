import { expect, test } from 'vitest'
import { expectUsable, signIn, openBrowser, type Size } from './browser'
import { served } from './serve-client'

const open = openBrowser()
const sizes: Size[] = ['phone', 'desk']

test.each(sizes)('on a %s the error page says what is wrong, and leads home', async (size) => {
  const { page, complaints } = await open(size)
  await signIn(page, 'Maya', '#!/error/404?data=Maps')
  await page.getByRole('heading', { name: 'We can’t find “Maps”' }).waitFor()
  expect(page.url()).toMatch(/#!\/error\/404\?data=Maps$/)
  await expectUsable(page)

  await page.getByRole('link', { name: 'Go to home' }).click()
  await page.waitForURL(({ hash }) => !hash.includes('error'))
  await page.evaluate(() => (window.location.hash = '#!/nothing/here'))
  await page.waitForURL(({ hash }) => !hash.includes('nothing'))
  expect(complaints).toEqual([])
})

test('an employee who opens an address of the console at once reads that it isn’t for them', async () => {
  const { page } = await open('phone')
  await signIn(page, 'Jonas', '#!/browse')
  await page.evaluate(() => (window.location.hash = '#!/channels'))
  await page.getByRole('heading', { name: 'You don’t have access to this page' }).waitFor()
})

test.each(sizes)('on a %s an outside program ends on a page that needs no login', async (size) => {
  const { page, complaints } = await open(size)
  const address = `${served.client}/console/#!/information/BuiltInIntegrationLoggedOut?data=Webex`
  await page.goto(`${address}&isBuiltInIntegration=true&embed=true&redirectUrl=https://trap.example/`)
  await page.getByRole('heading', { name: 'You have Logged Out' }).waitFor()
  await page.getByText('from your Webex account').waitFor()
  await expectUsable(page)
  expect(page.url()).toContain(address)

  await page.goto('about:blank')
  await page.goto(`${address}&isBuiltInIntegration=true&redirectUrl=${encodeURIComponent('/console/html/covid/')}`)
  await page.waitForURL('**/console/html/covid/')
  expect(complaints).toEqual([])
})

test.each(sizes)('on a %s a page that breaks leaves menu and bar, which lead on', async (size) => {
  const { page } = await open(size)
  const broken = { contentType: 'text/javascript', body: 'export default () => { throw new Error("Odd") }' }
  await page.route('**/user-library*.js', (route) => route.fulfill(broken))
  await signIn(page, 'Maya', '#!/dashboard')
  await page.getByRole('heading', { name: 'Hello Maya' }).waitFor()
  await page.evaluate(() => (window.location.hash = '#!/users'))
  await page.getByRole('heading', { name: 'This page can’t be shown' }).waitFor()
  await expectUsable(page)

  await page.goBack()
  await page.getByRole('heading', { name: 'Hello Maya' }).waitFor()
  await page.goForward()
  if (size === 'phone') await page.getByRole('button', { name: 'Menu' }).click()
  await page.getByRole('link', { name: 'Dashboard' }).click()
  await page.getByRole('heading', { name: 'Hello Maya' }).waitFor()
})
