import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openBrowser, signIn, type Size, waitForPageBelow } from './browser'

const open = openBrowser()

const titles = (page: Page) => page.locator('[role=dialog] h2').allInnerTexts()
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click()

test.each<Size>(['phone', 'desk'])('on a %s only the top one of several dialogs leaves', async (size) => {
  const { page, complaints } = await open(size)
  const expectTitles = (expected: string[]) => expect.poll(() => titles(page)).toEqual(expected)
  await signIn(page, 'Maya', '#!/samplelayouts/kit?example=dialogs')
  await press(page, 'Your visitor')
  await press(page, 'Book a desk beside you')
  await press(page, 'Give up the desk')
  await expectTitles(['Your visitor', 'Desk 2.14', 'Give up desk 2.14?'])
  await page.keyboard.press('Escape')
  await expectTitles(['Your visitor', 'Desk 2.14'])

  await press(page, 'Show a toast above')
  await page.getByRole('region', { name: 'Messages' }).getByRole('button').click()
  await expect.poll(() => page.getByText('The plan didn’t load').count()).toBe(0)
  await expectTitles(['Your visitor', 'Desk 2.14'])
  await page.mouse.click(20, 20)
  await expectTitles(['Your visitor'])

  await page.getByLabel('Name').fill('Elif')
  await page.mouse.click(20, 20)
  await expectTitles(['Your visitor', 'You have unsaved changes'])
  await press(page, 'Leave without saving')
  await expectTitles([])
  expect(complaints).toEqual([])
})

test.each<Size>(['phone', 'desk'])('on a %s “back” closes what lies on top, then leaves the page', async (size) => {
  const { page, complaints } = await open(size)
  const expectTitles = (expected: string[]) => expect.poll(() => titles(page)).toEqual(expected)
  // Browsers of older phones don't name the places of their history.
  if (size === 'phone')
    await page.addInitScript(() => Object.defineProperty(window, 'navigation', { value: undefined }))
  // Nothing of the client lies behind its first screen.
  await signIn(page, 'Maya', '#!/samplelayouts/kit?example=menus')
  await press(page, 'Harbour House')
  await page.getByRole('menu').waitFor()
  await page.goBack()
  await page.getByRole('menu').waitFor({ state: 'detached' })

  await page.evaluate(() => (window.location.hash = '#!/samplelayouts/kit?example=dialogs'))
  await press(page, 'Your visitor')
  await page.getByLabel('Name').fill('Elif')
  await press(page, 'Book a desk beside you')
  await expectTitles(['Your visitor', 'Desk 2.14'])
  await page.goBack()
  await expectTitles(['Your visitor'])
  await page.goBack()
  await expectTitles(['Your visitor', 'You have unsaved changes'])
  await page.goBack()
  await expectTitles(['Your visitor'])
  await page.goBack()
  await press(page, 'Leave without saving')
  await expectTitles([])
  expect(page.url()).toContain('example=dialogs')

  await page.goBack()
  await page.getByRole('button', { name: 'Harbour House', exact: true }).waitFor()
  await page.goBack()
  await page.getByRole('heading', { name: 'Who is it today?' }).waitFor()
  expect(complaints).toEqual([])
})

test('the second tap of two on what closes a dialog reaches neither the page nor the dialog below, also without motion', async () => {
  const { page } = await open('phone')
  await signIn(page, 'Maya', '#!/samplelayouts/kit?example=dialogs')
  await press(page, 'Your visitor')
  await page.evaluate(() =>
    document.getElementById('ov-body-inner-scroll')?.addEventListener('click', () => document.body.append('Hit')),
  )
  // However slow the machine, the second tap comes while the dialog is leaving.
  await page.addStyleTag({ content: '[data-exiting] { animation-duration: 60s !important }' })
  await page.evaluate(() =>
    document.addEventListener('animationstart', () => {
      if (document.querySelector('[data-exiting]')) document.getAnimations().forEach((one) => one.pause())
    }),
  )
  const closeWithTwoTaps = async () => {
    const close = page.getByRole('dialog').last().getByRole('button', { name: 'Close', exact: true })
    // On its way up, a tap would miss it.
    await page.evaluate(() => Promise.allSettled(document.getAnimations().map(({ finished }) => finished)))
    const box = await close.boundingBox()
    const tap = () => page.mouse.click((box?.x ?? 0) + 20, (box?.y ?? 0) + 20)
    await tap()
    await page.waitForFunction(() => document.getAnimations().some(({ playState }) => playState === 'paused'))
    await tap()
    await page.evaluate(() => document.getAnimations().forEach((one) => one.finish()))
    return tap
  }
  await press(page, 'Book a desk beside you')
  await expect.poll(() => titles(page)).toHaveLength(2)
  await closeWithTwoTaps()
  await waitForPageBelow(page)
  expect(await titles(page)).toEqual(['Your visitor'])
  const tap = await closeWithTwoTaps()
  await expect.poll(() => titles(page)).toEqual([])
  expect(await page.getByText('Hit').count()).toBe(0)
  // From then on the page takes taps again.
  await tap()
  expect(await page.getByText('Hit').count()).toBe(1)
})

test('a menu rises from below at 667 px and stands beside its button at 668 px', async () => {
  const { page } = await open('desk')
  await signIn(page, 'Maya', '#!/samplelayouts/kit?example=menus')
  const widthAt = async (width: number) => {
    await page.setViewportSize({ width, height: 800 })
    await press(page, 'Harbour House')
    const menu = await page.getByRole('menu').boundingBox()
    await page.keyboard.press('Escape')
    return menu?.width
  }
  expect(await widthAt(667)).toBeGreaterThan(600)
  expect(await widthAt(668)).toBeLessThan(300)

  // A mouse opens it with the press, and the release hits what has risen there.
  const button = page.getByRole('button', { name: 'Harbour House', exact: true })
  await page.setViewportSize({ width: 500, height: 800 })
  const { y = 0, height = 0 } = (await button.boundingBox()) ?? {}
  await page.setViewportSize({ width: 500, height: Math.round(y + height) + 20 })
  await button.click({ delay: 200 })
  await page.getByRole('menuitem').first().click()
  await page.getByRole('menu').waitFor({ state: 'detached' })
})

test('what opens without a connection says so, and the page stays', async () => {
  const { page } = await open('phone')
  await signIn(page, 'Maya', '#!/samplelayouts/kit?example=dialogs')
  await page.route('**/pane-host*.js', (route) => route.abort())
  await press(page, 'Add a film')
  await page.getByText('This didn’t open.').waitFor()
  await page.unroute('**/pane-host*.js')
  await press(page, 'Add a film')
  await page.getByText('Adding roof-party.mp4').waitFor()
})
