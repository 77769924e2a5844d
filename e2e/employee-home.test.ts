import type { Page } from 'playwright-core'
import { expect, it } from 'vitest'
import { expectUsable, openBrowser, signIn, sizes } from './browser'

const openPage = openBrowser()

const section = (page: Page, name: string) => page.getByRole('region', { name, exact: true })
/** What the console says besides what belongs to the story. */
const othersThan = (expected: RegExp, complaints: string[]) => complaints.filter((line) => !expected.test(line))

it('shows one column on a phone, the others by tabs, and reloads when people pull it down', async () => {
  const { page, complaints, close } = await openPage('phone')
  const phone = await page.context().newCDPSession(page)
  await phone.send('Emulation.setUserAgentOverride', { userAgent: 'Mozilla/5.0 (Linux; Android 16) Mobile' })
  await signIn(page, 'Jonas', '#!/browse/home')
  await section(page, 'News for you').waitFor()
  expect(await section(page, 'Coming up').isVisible()).toBe(false)
  await expectUsable(page)

  await page.getByRole('tab', { name: 'In the house' }).tap()
  await section(page, 'Coming up').waitFor()
  expect(await section(page, 'News for you').isVisible()).toBe(false)
  await expectUsable(page)

  const isReloaded = page.waitForResponse((answer) => answer.url().endsWith('/homepages/me'))
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    phone.send('Input.dispatchTouchEvent', { type, touchPoints: y === undefined ? [] : [{ x: 200, y }] })
  await touch('touchStart', 120)
  for (const y of [160, 220, 280]) await touch('touchMove', y)
  await touch('touchEnd')
  expect((await isReloaded).status()).toBe(200)
  await section(page, 'Coming up').waitFor()
  expect(complaints).toEqual([])
  await close()
})

it('doesn’t jump on a first visit, however slow the phone', async () => {
  const { page, close } = await openPage('phone')
  await page.addInitScript(() => {
    const moves = Object.assign(globalThis, { moves: 0 })
    const observer = new PerformanceObserver((list) => {
      for (const shift of list.getEntries() as unknown as { value: number }[]) moves.moves += shift.value
    })
    observer.observe({ type: 'layout-shift', buffered: true })
  })
  const phone = await page.context().newCDPSession(page)
  await phone.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  await signIn(page, 'Jonas', '#!/browse/home')
  await section(page, 'News for you').waitFor()
  // Where it comes late, it waits out of sight.
  await page.getByText('Noodles until two').waitFor({ state: 'attached' })
  await section(page, 'News for you').getByText('Today in the canteen').waitFor()
  // Up to here, browsers call it good.
  expect(await page.evaluate(() => (globalThis as unknown as { moves: number }).moves)).toBeLessThan(0.1)
  await close()
})

it('says so when it doesn’t load; once the server answers, three columns and the footer come on a desk', async () => {
  const { page, complaints, close } = await openPage('desk')
  await page.route('**/homepages/me', (route) => route.fulfill({ status: 503 }))
  await signIn(page, 'Jonas', '#!/browse/home')
  await page.getByText('Your home page didn’t load').waitFor()
  await expectUsable(page)

  await page.getByRole('button', { name: 'Try again' }).waitFor()
  await page.unroute('**/homepages/me')
  for (const name of ['Your communities', 'News for you', 'Coming up']) await section(page, name).waitFor()
  const footer = page.locator('footer')
  await footer.waitFor()
  // The brand's second colour.
  expect(await footer.evaluate((element) => getComputedStyle(element).backgroundColor)).toBe('rgb(23, 50, 79)')
  await expectUsable(page)
  expect(othersThan(/503|theme of the employee app/, complaints)).toEqual([])
  await close()
})

it('is the classic one in an account on an older server, where a reservation ends after a question', async () => {
  const { page, complaints, close } = await openPage('desk')
  await signIn(page, 'Léa', '#!/browse/home')
  await page.getByRole('button', { name: 'Léa Fontaine' }).click()
  await page.getByRole('button', { name: 'Switch account' }).click()
  await page.getByRole('dialog').getByText('Kilnside').click()

  await section(page, 'News').getByText('The kiln is warm').waitFor()
  const menubar = page.getByRole('navigation', { name: 'Sections' })
  await menubar.getByText('Places').waitFor()
  expect(await menubar.getByRole('listitem').allInnerTexts()).toEqual(['Home', 'Places', expect.any(String), 'More'])
  await expectUsable(page)
  await page.setViewportSize(sizes.phone.viewport)
  await expectUsable(page)

  const reservations = section(page, 'Upcoming reservations')
  await reservations.getByRole('button', { name: 'End: Bowls for the market' }).click()
  await page.getByRole('dialog').getByRole('button', { name: 'End' }).click()
  await reservations.getByText('No reservations this week').waitFor()
  expect(othersThan(/404/, complaints)).toEqual([])
  await close()
})
