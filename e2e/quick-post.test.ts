import { readFileSync } from 'node:fs'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { community } from '~instance/feeds/feed'
import { jonas, maya } from '~/testing/people'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const gardeners = community({ name: 'Roof gardeners', memberIds: [maya.id, jonas.id] })
const open = openBrowser({ feeds: [gardeners] })
const garden = `#!/browse/community/${gardeners.id}`

const icon = readFileSync('public/console/images/logo.png')
const photos = ['beans', 'peas', 'kale'].map((name) => ({ name: `${name}.png`, mimeType: 'image/png', buffer: icon }))

const text = (page: Page) => page.getByRole('textbox', { name: 'What’s new?' })

test.each<Size>(['phone', 'desk'])(
  'somebody posts three photos on a %s over a bad line, and they stand on top of the news',
  async (size) => {
    const { page, complaints } = await open(size)
    await signIn(page, 'Jonas', garden)
    await page.getByRole('heading', { name: gardeners.name, level: 1 }).waitFor()
    let sent = 0
    // The server refuses the second photo at first, and the line breaks for the third.
    await page.route(/workspace\/.*\/files/, (route) => {
      sent++
      return sent === 2 ? route.fulfill({ status: 400 }) : sent === 3 ? route.abort() : route.continue()
    })
    const chooser = page.waitForEvent('filechooser')
    await page.getByRole('button', { name: 'Add a picture' }).click()
    await (await chooser).setFiles(photos)
    const words = `The first beans of the ${size}`
    await text(page).fill(words)
    await page.getByText('A file wasn’t uploaded.').waitFor()
    const tryAgain = page.getByRole('button', { name: 'Try again: peas.png' })
    // By then the dialog has risen.
    await tryAgain.click({ trial: true })
    await expectUsable(page)
    await tryAgain.click()
    const more = page.getByRole('dialog').getByRole('button', { name: 'More', exact: true })
    await more.click()
    await page.getByText('Visible until').waitFor()
    await expectUsable(page)
    await page.getByRole('button', { name: 'Post', exact: true }).click()
    await page.getByRole('dialog').waitFor({ state: 'detached' })
    await page.getByRole('article').first().getByText(words).waitFor()
    expect(complaints.filter((complaint) => !/ERR_FAILED|400/.test(complaint))).toEqual([])
  },
)

test('what somebody has begun is there after the page was ended, and goes only when they say so', async () => {
  const { page, complaints } = await open('phone')
  await signIn(page, 'Jonas', garden)
  const begin = async (prompt = 'Go on writing') => {
    await page.getByRole('button', { name: prompt }).click()
    await text(page).waitFor()
  }
  const isClosed = () => page.getByRole('dialog').waitFor({ state: 'detached' })
  await begin('What’s new?')
  await text(page).pressSequentially('Who waters on')
  await expect.poll(() => page.evaluate(() => JSON.stringify(localStorage))).toContain('Who waters on')
  // Nothing asks when a phone ends a page.
  page.on('dialog', (dialog) => void dialog.accept())
  await page.reload()
  await begin()
  await text(page).getByText('Who waters on').waitFor()

  await page.goBack()
  await isClosed()
  await begin()
  await text(page).getByText('Who waters on').waitFor()
  await page.getByRole('dialog').getByRole('button', { name: 'More', exact: true }).click()
  await page.getByRole('button', { name: 'Discard' }).click()
  await isClosed()
  await begin('What’s new?')
  expect(await text(page).textContent()).toBe('')
  expect(complaints).toEqual([])
})
