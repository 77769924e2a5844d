import type { Page, Route } from 'playwright-core'
import { expect, test } from 'vitest'
import { expectUsable, openBrowser, type Size } from './browser'
import { served } from './serve-client'

const open = openBrowser()

test('the page behind the icon on a home screen shows its splash, then the console', async () => {
  const { page, complaints } = await open('phone')
  const consoleRequest = new Promise<Route>((hold) => void page.route('**/console/', hold, { times: 1 }))
  await page.goto(`${served.client}/console/mobile`, { waitUntil: 'commit' })
  const splash = page.getByRole('status', { name: 'Loading' })
  await splash.waitFor()
  expect(await page.locator('iframe').isVisible()).toBe(false)

  await (await consoleRequest).continue()
  const console = page.frameLocator('iframe')
  await console.getByRole('button', { name: 'Maya' }).click()
  await console.getByRole('heading', { level: 1 }).last().waitFor()
  expect(await splash.isVisible()).toBe(false)
  expect(await page.evaluate(() => document.activeElement?.tagName)).toBe('IFRAME')

  const turned = { width: 844, height: 390 }
  await page.setViewportSize(turned)
  await expect.poll(() => page.locator('iframe').boundingBox()).toEqual({ x: 0, y: 0, ...turned })
  // The frame's limits keep the app from being led away by accident; against our own page they needn't hold.
  expect(complaints.filter((text) => !text.includes('can escape its sandboxing'))).toEqual([])
})

test.each<[string, Size]>([
  ['images/covidform', 'phone'],
  ['html/covid', 'desk'],
])('%s reports a confirmed yes, and the last no', async (path, size) => {
  const { page, complaints } = await open(size)
  await page.goto(`${served.client}/console/${path}`)
  await expectUsable(page)

  const questions = await frameIt(page)
  const answer = (name: 'Yes' | 'No', index: number) => questions.getByRole('radio', { name }).nth(index)
  await answer('Yes', 1).check()
  await questions.getByRole('button', { name: 'Go back' }).click()
  await expect.poll(() => answer('Yes', 1).isChecked()).toBe(false)
  for (const index of [2, 0]) await answer('No', index).check()
  expect(await reports(page)).toEqual([])

  await answer('Yes', 1).check()
  await questions.getByRole('button', { name: 'Continue' }).click()
  await answer('No', 1).check()
  await expect.poll(() => reports(page)).toEqual(['FAIL', 'PASS'])
  expect(complaints).toEqual([])
})

/** Puts the page into a frame of itself, as the screen does on which somebody books. */
async function frameIt(page: Page) {
  await page.evaluate(() => {
    const reports: string[] = []
    Object.assign(window, { reports })
    window.addEventListener('message', ({ data }) => reports.push(data.status))
    document.body.innerHTML = '<iframe src="?framed" style="width: 100%; height: 90vh"></iframe>'
  })
  return page.frameLocator('iframe')
}

const reports = (page: Page) => page.evaluate(() => (window as unknown as { reports: string[] }).reports)
