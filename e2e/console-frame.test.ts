import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const open = openBrowser()

const menuOf = (page: Page) => page.getByRole('navigation', { name: 'Main menu' })

async function readMenu(person: string) {
  const { page, complaints } = await open('desk')
  await signIn(page, person)
  await page.getByRole('img', { name: 'Pellandry' }).waitFor()
  const menu = menuOf(page)
  const settings = menu.getByRole('button', { name: 'Settings' })
  if ((await settings.count()) > 0) await settings.click()
  await expectUsable(page)
  expect(complaints).toEqual([])
  return { page, entries: await menu.getByRole('link').allInnerTexts() }
}

test('an administrator finds what they may use, under headings and in the account’s colour; a publisher channels', async () => {
  const { page, entries } = await readMenu('Hannah')
  expect(entries).toEqual(expect.arrayContaining(['Dashboard', 'Pellandry Porto', 'Pretend phone']))
  await menuOf(page).getByRole('list', { name: 'Workplace' }).getByRole('link', { name: 'Pellandry Porto' }).waitFor()
  const ground = await page.evaluate(() => getComputedStyle(document.body).getPropertyValue('--navigation-ground'))
  expect(ground).toBe('#dcebea')

  const publishers = (await readMenu('Zainab')).entries
  const onlyTheirs = ['Audiences', 'Channels', 'Posts', 'Topics']
  expect(publishers).toEqual(expect.arrayContaining(onlyTheirs))
  expect(entries.filter((entry) => onlyTheirs.includes(entry))).toEqual([])
  expect(entries).toEqual(expect.arrayContaining(publishers.filter((entry) => !onlyTheirs.includes(entry))))
  expect(publishers).not.toContain('Pretend phone')
})

test('on a phone the menu opens from its button, holds the page still and gives the focus back', async () => {
  const { page, complaints } = await open('phone')
  await signIn(page, 'Hannah', '#!/dashboard')
  await page.getByRole('button', { name: 'Menu' }).click()
  await menuOf(page).waitFor()
  await expectUsable(page)
  const hasFocus = () => page.getByRole('dialog').evaluate((dialog) => dialog.contains(document.activeElement))
  expect(await hasFocus()).toBe(true)
  expect(await page.evaluate(() => getComputedStyle(document.documentElement).overflow)).toBe('hidden')

  await page.keyboard.press('Escape')
  await menuOf(page).waitFor({ state: 'detached' })
  await expect
    .poll(() => page.getByRole('button', { name: 'Menu' }).evaluate((it) => it === document.activeElement))
    .toBe(true)
  expect(complaints).toEqual([])
})

test.each<Size>(['phone', 'desk'])('on a %s people see who they are, and sign out', async (size) => {
  const { page, complaints } = await open(size)
  await signIn(page, 'Hannah', '#!/dashboard')
  // Its heading brings a menu button of its own.
  await page.getByRole('heading', { name: 'Hello Hannah Vogt' }).waitFor()
  if (size === 'phone') await page.getByRole('button', { name: 'Menu' }).click()
  await page.getByRole('button', { name: 'Hannah Vogt, your account' }).click()
  await page.getByText('Mill Yard').last().waitFor()
  await page.getByRole('link', { name: 'Employee app' }).waitFor()
  await expectUsable(page)
  await page.getByRole('link', { name: 'Sign out' }).click()
  await page.getByRole('heading', { name: 'Who is it today?' }).waitFor()
  expect(complaints).toEqual([])
})

test('a pane opens once, and stays while people go on to other pages', async () => {
  const { page } = await open('desk')
  await signIn(page, 'Maya', '#!/samplelayouts/kit?example=dialogs')
  const pane = page.getByText('Adding roof-party.mp4')
  for (const _ of [1, 2]) await page.getByRole('button', { name: 'Add a film' }).click()
  await pane.waitFor()
  expect(await pane.count()).toBe(1)

  await menuOf(page).getByRole('link', { name: 'Dashboard' }).click()
  await page.waitForURL('**/#!/dashboard')
  await page.getByRole('button', { name: 'Details', expanded: true }).click()
  await page.getByRole('progressbar', { name: 'Adding roof-party.mp4' }).waitFor({ state: 'detached' })
  await page.getByRole('button', { name: 'Close' }).click()
  await pane.waitFor({ state: 'detached' })
})
