import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { content, folder, library } from '~instance/library/content'
import { expectUsable, openBrowser, signIn } from './browser'

const attic = library({ name: 'Attic' })
const albums = folder({ name: 'Albums', libraryId: attic.id })
const summer = folder({ name: 'Summer', libraryId: attic.id })
const best = folder({ name: 'The best', libraryId: attic.id })
const photo = (name: string, folderId: string) =>
  content({ name, libraryId: attic.id, folderId, picture: 'lake.svg', width: 1200, height: 800 })
const open = openBrowser({
  libraries: [attic],
  folders: [albums, summer, best],
  contents: [
    ...Array.from({ length: 400 }, (_, index) => photo(`Photo ${index + 1}`, albums.id)),
    ...['Beach', 'Boat', 'Dunes', 'Harbour'].map((name) => photo(name, summer.id)),
  ],
})

const at = ({ id }: { id: string }) => `#!/library/browser/folder?libraryid=${attic.id}&folderid=${id}`
const cardOf = (page: Page, name: string) => page.getByRole('row', { name, exact: true })

test('a band over several screens ticks all that it passes, and the bar counts them', async () => {
  const { page, complaints } = await open('desk')
  await signIn(page, 'Maya', at(albums))
  const list = page.getByRole('grid', { name: 'Contents' })
  await list.locator('[data-item]').first().waitFor()
  const { x = 0, y = 0, width = 0 } = (await list.boundingBox()) ?? {}
  await page.mouse.move(x + 2, y - 3)
  await page.mouse.down()
  await page.mouse.move(x + width - 4, 500, { steps: 4 })
  const scrollOn = () => page.mouse.wheel(0, 2000)
  await expect.poll(() => scrollOn().then(() => countTicked(page))).toBeGreaterThan(100)
  // Held at the lower edge, the page scrolls by itself.
  const place = async () => (await list.boundingBox())?.y ?? 0
  const before = await place()
  await page.mouse.move(x + width - 4, 890)
  await expect.poll(place).toBeLessThan(before)
  await page.mouse.move(x + width - 4, 500)
  await page.mouse.up()
  const count = await countTicked(page)
  const ticked = list.locator('[aria-selected=true]')
  const places = await ticked.evaluateAll((cards) =>
    cards.map((card) => ({ index: Number(card.getAttribute('data-item')), top: card.getBoundingClientRect().top })),
  )
  expect(count).toBe(Math.max(...places.map(({ index }) => index)) + 1)
  expect(Math.max(...places.map(({ top }) => top))).toBeLessThan(500)
  expect(complaints).toEqual([])
})

test('pictures are dragged into a folder of the tree; where they can’t lie, people learn why', async () => {
  const { page, complaints } = await open('desk')
  await signIn(page, 'Maya', at(summer))
  const drag = async (name: string, to: string) => {
    await cardOf(page, name).hover({ position: { x: 60, y: 60 } })
    await page.mouse.down()
    const { x = 0, y = 0 } = (await page.getByRole('treeitem', { name: to, exact: true }).boundingBox()) ?? {}
    await page.mouse.move(x + 120, y + 60, { steps: 4 })
    await page.mouse.move(x + 100, y + 20, { steps: 4 })
    await page.mouse.up()
  }
  // The tree opens as its folders come.
  await page.getByRole('treeitem', { name: 'The best', exact: true }).waitFor()
  await drag('Beach', 'Summer')
  await page.getByText("You can't drag content to the same folder.").waitFor()
  await cardOf(page, 'Boat').getByRole('checkbox').check()
  await drag('Beach', 'The best')
  await cardOf(page, 'Beach').waitFor({ state: 'detached' })
  await cardOf(page, 'Boat').waitFor({ state: 'detached' })
  await page.getByRole('treeitem', { name: 'The best', exact: true }).click()
  await cardOf(page, 'Beach').waitFor()
  await cardOf(page, 'Boat').waitFor()
  expect(complaints).toEqual([])
})

test('on a phone “Select” in a menu brings boxes, and the keyboard ticks anywhere', async () => {
  const { page, complaints } = await open('phone')
  await signIn(page, 'Maya', at(summer))
  await cardOf(page, 'Dunes').getByRole('button', { name: 'More for Dunes' }).tap()
  await page.getByRole('menuitem', { name: 'Select' }).tap()
  await cardOf(page, 'Harbour').tap()
  expect(await countTicked(page)).toBe(2)
  await expectUsable(page)
  await cardOf(page, 'Harbour').focus()
  await page.keyboard.press('Space')
  expect(await countTicked(page)).toBe(1)
  expect(complaints).toEqual([])
})

const countTicked = async (page: Page): Promise<number> =>
  parseInt((await page.getByRole('toolbar', { name: 'selected' }).getAttribute('aria-label')) ?? '0', 10)

test('a file that opens beside the library finds nobody’s login', async () => {
  const { page } = await open('desk')
  await signIn(page, 'Maya', at(summer))
  // As from a server that lets uploaded files run their scripts.
  const contentType = 'text/html'
  await page.context().route(/\/contents\//, (route) => route.fulfill({ contentType, body: 'A plan' }))
  await page.getByRole('button', { name: 'More for Dunes' }).click()
  const [tab] = await Promise.all([
    page.context().waitForEvent('page'),
    page.getByRole('menuitem', { name: 'Preview' }).click(),
  ])
  await tab.getByText('A plan').waitFor()
  expect(await tab.evaluate(() => [Object.keys(sessionStorage), window.opener])).toEqual([[], null])
})
