import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { channel } from '~instance/channels/channel'
import { content, folder, library } from '~instance/library/content'
import { contentIn } from '~instance/playlists/playlist'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { expectUsable, openBrowser, signIn } from './browser'

const lunch = channel({ name: 'Lunch', playlist: { sorting: RAZEnums.Sorting.Custom } })
const canteen = library({ name: 'Canteen' })
const menus = folder({ name: 'Menus', libraryId: canteen.id })
const picture = (name: string) => content({ name, libraryId: canteen.id, folderId: menus.id, picture: 'lunch.svg' })
const meals = Array.from({ length: 32 }, (_, index) => picture(`Meal ${index + 1}`))
const open = openBrowser({
  channels: [lunch],
  libraries: [canteen],
  folders: [menus],
  contents: [...meals, picture('Soup of the day'), picture('Squash')],
  playlistSources: meals.map((meal) => contentIn(lunch, meal)),
})

test('on a phone two pictures come into a long playlist and are in sight, one gets its hours, and another is dragged to the top', async () => {
  const { page, complaints } = await open('phone')
  await signIn(page, 'Maya', `#!/channels/${lunch.id}/edit/playlist/edit`)
  const card = (name: string) => page.getByRole('row', { name: new RegExp(name) })
  await card('Meal 1').first().waitFor()
  await expectUsable(page)

  await page.getByRole('button', { name: 'Add content' }).click()
  await page.getByRole('menuitem', { name: 'From the library' }).click()
  const picker = page.getByRole('dialog')
  for (const name of ['Soup of the day', 'Squash']) {
    await picker.getByRole('searchbox').fill(name)
    await picker.getByRole('row', { name, exact: true }).click()
    await picker.getByRole('row', { name, exact: true, selected: true }).waitFor()
  }
  await picker.getByRole('button', { name: 'Add', exact: true }).click()
  await picker.waitFor({ state: 'detached' })

  const isInSight = async (name: string) => {
    const { y = -1, height = 0 } = (await card(name).boundingBox()) ?? {}
    return y >= 0 && y + height <= 844
  }
  await card('Squash').waitFor()
  await expect.poll(() => isInSight('Soup of the day')).toBe(true)
  expect(await isInSight('Squash')).toBe(true)

  await page.getByRole('button', { name: 'More for Squash' }).click()
  await page.getByRole('menuitem', { name: 'When and how it plays' }).click()
  await page.getByRole('button', { name: 'Choose hours' }).click()
  // Workdays are chosen already.
  await page.getByRole('button', { name: 'Add hours' }).click()
  await page.getByRole('spinbutton', { name: 'hour, From' }).click()
  await page.keyboard.type('11')
  await page.getByRole('spinbutton', { name: 'hour, Until' }).click()
  await page.keyboard.type('2')
  await page.getByRole('button', { name: 'Apply' }).click()
  await page.getByRole('button', { name: 'Save' }).click()
  await card('Squash').getByRole('img', { name: 'Plays on specific days' }).waitFor()
  await card('Squash').getByRole('button', { name: /8s/ }).click()
  await page.getByText(/Friday 11:00\sAM – 2:00\sPM/).waitFor({ state: 'attached' })
  await page.keyboard.press('Escape')

  await page.getByRole('button', { name: 'Previous page' }).click()
  const handle = page.getByRole('button', { name: 'Move Meal 28' })
  // Only what is in sight is in the page.
  await expect.poll(() => page.mouse.wheel(0, 2000).then(() => handle.count())).toBe(1)
  await handle.scrollIntoViewIfNeeded()
  await dragToTop(page, await handle.boundingBox())
  await expect.poll(() => firstName(page)).toBe('Meal 28')
  await page.reload()
  await expect.poll(() => firstName(page)).toBe('Meal 28')
  expect(complaints).toEqual([])
})

const firstName = (page: Page) => page.locator('[data-item="0"] bdi').first().textContent()

/** The list scrolls by itself while the finger stays at its upper edge. */
async function dragToTop(page: Page, box: { x: number; y: number } | null): Promise<void> {
  if (!box) throw new Error('The handle isn’t in sight.')
  const session = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...points: { x: number; y: number }[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: points })
  const [x, y] = [box.x + 22, box.y + 22]
  await touch('touchStart', { x, y })
  for (let step = 1; step <= 10; step++) await touch('touchMove', { x, y: y + ((10 - y) * step) / 10 })
  await page.getByText('Position 1 of').waitFor({ state: 'attached' })
  await touch('touchEnd')
}
