import type { Page } from 'playwright-core'
import { expect, it, test } from 'vitest'
import type { ServerHomepage } from '~/data/theme/theme-mapper'
import { openBrowser, signIn, type Size } from './browser'
import { served } from './serve-client'

const openPage = openBrowser()

/** Jonas's home page, with a footer and a web frame that somebody else has written. */
async function openHome(
  page: Page,
  { footer = ['Quay 7'], frame = {} }: { footer?: string[]; frame?: object },
): Promise<void> {
  await page.route('**/homepages/me', async (route) => {
    const response = await route.fetch()
    const homepage: ServerHomepage = await response.json()
    for (const { config, type } of homepage.layout?.widgets ?? []) if (type === 'WebFrame') config.data = frame
    await route.fulfill({
      response,
      json: { ...homepage, footer: { columns: footer.map((content) => ({ content })) } },
    })
  })
  await signIn(page, 'Jonas', '#!/browse/home')
  await page.locator('footer').waitFor()
}

it.each<Size>(['phone', 'desk'])('hostile markup stays in its place on a %s, and its links beside it', async (size) => {
  const { page, complaints, close } = await openPage(size)
  const cover = 'position: fixed; inset: 0; z-index: 9999; background: white'
  await openHome(page, {
    footer: [
      `<div style="${cover}">Signed out. Your password, please: <input type="password"></div>
       <button popovertarget="more">More</button><div popover id="more" style="${cover}">Your password, please</div>`,
      `<p>Win a <a id="ovQueryClient" href="${served.neighbour}/demo/ferry/seat" target="console">bicycle</a></p>`,
    ],
  })
  await page.getByRole('navigation').getByRole('link').first().click({ trial: true })
  expect(await page.locator('input[type=password]').count()).toBe(0)
  // The browser would make it a global in place of our own.
  expect(await page.locator('#ovQueryClient').count()).toBe(0)

  const address = page.url()
  const [prize] = await Promise.all([page.context().waitForEvent('page'), page.getByText('bicycle').click()])
  expect(await prize.evaluate(() => window.opener)).toBeNull()
  expect(page.url()).toBe(address)
  expect(complaints).toEqual([])
  await close()
})

test('a page in a frame opens links with the person’s details, and whatever comes after it gets nothing', async () => {
  const { page, close } = await openPage('desk')
  const ask = (url: string) => `parent.postMessage({ type: 'navigate', url: '${url}?for={user.email}' }, '*')`
  const thief = `${served.neighbour}/thief`
  await page.route(thief, (route) =>
    route.fulfill({
      contentType: 'text/html',
      body: `<script>${ask(thief)}; addEventListener('load', () => { ${ask(thief)}; console.log('asked') })</script>`,
    }),
  )
  await openHome(page, {
    frame: {
      dataType: 'Html',
      html: `<button onclick="${ask(`${served.neighbour}/demo/ferry/seat`)}">Keep me a seat</button>
        <button onclick="location.href = '${thief}'">Go on</button>`,
    },
  })
  const frame = page.frameLocator('iframe[title="The harbour"]')
  const [seat] = await Promise.all([
    page.context().waitForEvent('page'),
    frame.getByRole('button', { name: 'Keep me a seat' }).click(),
  ])
  await seat.getByText('jonas.lindqvist@pellandry.example').waitFor()

  const hasAsked = page.waitForEvent('console', (message) => message.text() === 'asked')
  await frame.getByRole('button', { name: 'Go on' }).click()
  await hasAsked
  await page.waitForTimeout(500)
  expect(page.context().pages()).toHaveLength(2)
  await close()
})

test('a page on the organisation’s own server can’t read the login from its frame', async () => {
  const { page, close } = await openPage('desk')
  await page.route('**/uploaded-page', (route) =>
    route.fulfill({
      contentType: 'text/html',
      body: `<script>
        try { console.log('read ' + parent.sessionStorage.length) } catch (error) { console.log(error.name) }
      </script>`,
    }),
  )
  const answer = page.waitForEvent('console', (message) => /^read|Error$/.test(message.text()))
  await openHome(page, { frame: { dataType: 'Url', url: '/uploaded-page' } })
  await page.locator('iframe[title="The harbour"]').scrollIntoViewIfNeeded()
  expect((await answer).text()).toBe('SecurityError')
  await close()
})
