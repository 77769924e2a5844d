import { readFileSync } from 'node:fs'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { channel } from '~instance/channels/channel'
import { content, library } from '~instance/library/content'
import { top } from '~/testing/people'
import { expectUsable, openBrowser, signIn } from './browser'

const attic = library({ name: 'Attic' })
const wall = channel({ name: 'Canteen wall', networkId: top.id })
const lunch = content({
  name: 'Lunch',
  libraryId: attic.id,
  fileName: 'lunch.jpg',
  storedFile: 'canteen-photo.jpg',
  width: 1600,
  height: 1067,
})
const open = openBrowser({ libraries: [attic], channels: [wall], contents: [lunch] })
const photo = readFileSync(new URL('../instance/files/canteen-photo.jpg', import.meta.url))

const libraryPage = `#!/library/browser?libraryid=${attic.id}`
const openTab = async (page: Page, name: string) => {
  await page.getByRole('tab', { selected: true }).waitFor()
  const tab = page.getByRole('tab', { name: new RegExp(`^${name}`) })
  if (!(await tab.isVisible())) await page.getByRole('dialog').locator('[aria-haspopup]').first().click()
  await tab.or(page.getByRole('menuitemradio', { name })).click()
}

/** On a phone, a field with suggestions opens a sheet. */
const searchFor = async (page: Page, field: string, text: string) => {
  await page.getByRole('button', { name: new RegExp(`^${field}`) }).click()
  await page.getByRole('dialog', { name: field }).getByRole('combobox').fill(text)
}

test('on a phone, three photos go up with a tag, and on to a channel', async () => {
  const { page, complaints } = await open('phone')
  await signIn(page, 'Maya', libraryPage)
  const choosing = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: 'New', exact: true }).click()
  await page.getByRole('menuitem', { name: 'Add files' }).click()
  const files = ['Monday', 'Tuesday', 'Friday'].map((day) => ({
    name: `${day}.jpg`,
    mimeType: 'image/jpeg',
    buffer: photo,
  }))
  await (await choosing).setFiles(files)
  await page.getByRole('dialog').getByText('Friday').waitFor()
  await expectUsable(page)

  await openTab(page, 'Info')
  await searchFor(page, 'Tags', 'menu')
  await page.keyboard.press('Enter')
  await page.getByRole('button', { name: 'Done' }).click()
  await openTab(page, 'Schedule')
  await searchFor(page, 'Channel', 'Cant')
  await page.getByRole('option', { name: wall.name }).click()
  await expectUsable(page)
  await page.getByRole('button', { name: 'Save' }).click()
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  // They go up while the library is on show.
  await page.getByRole('row', { name: 'Friday' }).click()
  await openTab(page, 'Channels')
  await page.getByRole('tabpanel').getByText(wall.name).waitFor()
  expect(complaints).toEqual([])
})

test('a photo is made smaller and brighter, and nobody loses what they have begun', async () => {
  const { page, complaints } = await open('desk')
  await signIn(page, 'Maya', libraryPage)
  await page.getByRole('row', { name: 'Lunch' }).click()
  await page.getByRole('textbox', { name: 'Width' }).fill('800')
  await page.getByRole('slider', { name: 'Brightness' }).fill('70')
  await openTab(page, 'Article')
  await page.getByRole('textbox', { name: 'Article' }).fill('Soup is ready.')
  await openTab(page, 'Edit')
  await expect.poll(() => page.getByRole('textbox', { name: 'Height' }).inputValue()).toBe('534')
  await expectUsable(page)

  await page.keyboard.press('Escape')
  await page.getByRole('button', { name: 'Continue editing' }).click()
  await page.getByRole('button', { name: 'Save' }).click()
  await page.getByRole('dialog').waitFor({ state: 'detached' })

  await page.reload()
  await page.getByRole('row', { name: 'Lunch' }).click()
  await expect.poll(() => page.getByRole('textbox', { name: 'Width' }).inputValue()).toBe('800')
  await openTab(page, 'Article')
  await page.getByText('Soup is ready.').first().waitFor()
  expect(complaints).toEqual([])
})
