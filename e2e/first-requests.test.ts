import type { Page, Request } from 'playwright-core'
import { expect, test } from 'vitest'
import { openBrowser, signIn } from './browser'
import { served } from './serve-client'

const open = openBrowser()
const greeting = (page: Page) => page.getByText('Good').first().waitFor()

/** Which addresses the page asks the API for while it does something, with the login that it sends along. */
async function listAsks(page: Page, act: () => Promise<unknown>) {
  const asks: { address: string; login: string | undefined }[] = []
  const note = (request: Request) => {
    const { token, authorization } = request.headers()
    if (request.url().includes('/api/')) asks.push({ address: request.url(), login: token ?? authorization })
  }
  page.on('request', note)
  await act()
  page.off('request', note)
  return asks
}

test('the home page’s data is asked for before the client is there, once, and only of the organisation’s server', async () => {
  const { page, complaints } = await open('phone')
  await signIn(page, 'Jonas', '#!/browse/home')
  await greeting(page)
  for (const _ of [1, 2]) {
    const asks = await listAsks(page, async () => {
      await page.reload()
      await greeting(page)
      await page.waitForLoadState('networkidle')
    })
    const addresses = asks.map(({ address }) => address)
    expect(addresses).toEqual([...new Set(addresses)])
  }
  expect(complaints).toEqual([])

  // From here on only the page's first script comes.
  await page.route('**/assets/{console,libraries,start}-*.js', (route) => route.abort())
  const reload = () =>
    listAsks(page, async () => {
      await page.reload()
      await page.waitForLoadState('networkidle')
    })
  const login = await page.evaluate(() => JSON.parse(atob(sessionStorage.getItem('loginDetails') ?? '')))
  const storeLogin = (details: object) =>
    page.evaluate((text) => sessionStorage.setItem('loginDetails', btoa(text)), JSON.stringify(details))
  expect(await reload()).toContainEqual({ address: `${served.client}/api/v3/users/me`, login: login.session_token })

  await storeLogin({ ...login, brenvale_tokens: { accessToken: 'another-kind' } })
  expect((await reload()).map(({ login }) => login)).toContain('Bearer another-kind')
  await storeLogin({ session_token: `x.${btoa('{"exp":1}')}.x` })
  expect(await reload()).toEqual([])
  await storeLogin(login)

  const configuration = '**/console/config.json'
  await page.route(configuration, (route) => route.fulfill({ json: { apiUrl: served.neighbour } }))
  expect(await reload()).toEqual([])
  await page.unroute(configuration)
  await page.route(configuration, (route) => route.abort())
  expect(await reload()).toEqual([])
  await page.unroute(configuration)

  await page.unroute('**/assets/{console,libraries,start}-*.js')
  await page.reload()
  await greeting(page)
  await page.evaluate(() => void setTimeout(() => (window.location.hash = '#!/logout')))
  await page.getByText('You’re signed out.').waitFor()
  expect(await page.evaluate(() => sessionStorage.getItem('homeAsks'))).toBeNull()
})
