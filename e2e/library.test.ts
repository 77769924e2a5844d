import { expect, test } from 'vitest'
import { folder, library } from '~instance/library/content'
import { expectUsable, openBrowser, signIn, type Size, waitForPageBelow } from './browser'

const canteen = library({ name: 'Canteen' })
const recipes = folder({ name: 'Recipes', libraryId: canteen.id })
const open = openBrowser({ libraries: [canteen], folders: [recipes] })

const dot = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg=='
const photo = (name: string) => ({ name: `${name}.png`, mimeType: 'image/png', buffer: Buffer.from(dot, 'base64') })
let walks = 0

test.each<Size>(['phone', 'desk'])(
  'on a %s a publisher makes a folder, fills it with photos, finds one again, renames it and puts it away',
  async (size) => {
    const { page, complaints } = await open(size)
    // All walks meet on the same shelves.
    const [menus, soup, squash] = [`Menus ${++walks}`, `Soup ${walks}`, `Squash ${walks}`]
    const card = (name: string) => page.getByRole('row', { name, exact: true })
    const goTo = async (name: string) => {
      if (size === 'phone') await page.getByRole('button', { name: /^(Canteen|Menus.*|Recipes)$/ }).click()
      await page.getByRole('treeitem', { name, exact: true }).click()
    }
    const choose = async (action: string) => {
      await page.getByRole('button', { name: 'New', exact: true }).click()
      await page.getByRole('menuitem', { name: action }).click()
    }
    await signIn(page, 'Maya', '#!/library')
    await choose('New folder')
    await page.getByRole('textbox', { name: /folder/ }).fill(menus)
    await page.keyboard.press('Enter')
    await card(menus).waitFor()
    await expectUsable(page)
    await goTo(menus)

    const choosing = page.waitForEvent('filechooser')
    await card(menus).waitFor({ state: 'detached' })
    if (size === 'phone') await choose('Add files')
    else await page.getByRole('button', { name: 'Add files' }).first().click()
    const plates = Array.from({ length: 19 }, (_, index) => `Plate ${index + 1}`)
    await (await choosing).setFiles([soup, ...plates].map(photo))
    await page.getByRole('dialog').getByRole('button', { name: 'Save' }).click()
    await page.getByRole('dialog').waitFor({ state: 'detached' })
    // They go up while people do something else.
    await page.evaluate(() => (window.location.hash = '#!/dashboard'))
    await page.getByRole('heading', { name: 'Library' }).waitFor({ state: 'detached' })
    await page.goBack()
    await page.getByRole('heading', { name: 'Library 20' }).waitFor()
    await card('Plate 19').waitFor()

    const search = page.getByRole('searchbox')
    await search.fill(soup)
    await card('Plate 19').waitFor({ state: 'detached' })
    await page.getByRole('button', { name: `More for ${soup}` }).click()
    await page.getByRole('menuitem', { name: 'Rename' }).click()
    await page.getByRole('dialog').getByRole('textbox').fill(squash)
    await page.keyboard.press('Enter')
    await page.getByRole('dialog').waitFor({ state: 'detached' })
    await waitForPageBelow(page)
    await card(squash).waitFor()
    await expectUsable(page)
    await search.fill('')
    await card('Plate 19').waitFor()

    if (size === 'phone') {
      await page.getByRole('button', { name: `More for ${squash}` }).click()
      await page.getByRole('menuitem', { name: 'Move', exact: true }).click()
      const picker = page.getByRole('dialog')
      await picker.getByRole('treeitem', { name: 'Recipes' }).click()
      await picker.getByRole('button', { name: 'Move' }).click()
    } else {
      await card(squash).hover()
      await page.mouse.down()
      await page.mouse.move(600, 400)
      await page.mouse.move(500, 400)
      await page.getByRole('treeitem', { name: 'Recipes' }).hover()
      await page.mouse.up()
    }
    await card(squash).waitFor({ state: 'detached' })
    await goTo('Recipes')
    await card(squash).waitFor()
    await page.reload()
    await card(squash).waitFor()
    expect(complaints).toEqual([])
  },
)
