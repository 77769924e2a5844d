import { expect, test } from 'vitest'
import { content, folder, library } from '~instance/library/content'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const canteen = library({ name: 'Canteen' })
const menus = folder({ name: 'Menus', libraryId: canteen.id })
const picture = (name: string) => content({ name, libraryId: canteen.id, folderId: menus.id, picture: 'lunch.svg' })
const contents = { phone: ['Soup', 'Squash'], desk: ['Bread', 'Broth'] }
const open = openBrowser({
  libraries: [canteen],
  folders: [menus],
  contents: Object.values(contents).flat().map(picture),
})

test.each<Size>(['phone', 'desk'])(
  'on a %s somebody picks contents out of a folder and a search, and drops one again',
  async (size) => {
    const { page, complaints } = await open(size)
    const [first = '', second = ''] = contents[size]
    await signIn(page, 'Maya', '#!/browse/workplace')
    await page.getByRole('button', { name: 'Add a service' }).click()
    const picker = page.getByRole('dialog')
    const card = (name: string) => picker.getByRole('row', { name, exact: true })
    await card('Menus').click()
    await card(first).click()
    await picker.getByRole('searchbox').fill(second)
    await card(first).waitFor({ state: 'detached' })
    await card(second).click()
    await picker.getByRole('button', { name: '2 content items selected' }).waitFor()
    await expectUsable(page)
    if (size === 'phone') await picker.getByRole('button', { name: '2 content items selected' }).click()
    await picker.getByRole('button', { name: `Don’t take ${first}` }).click()
    await picker.getByRole('button', { name: 'Add', exact: true }).click()

    await page.getByRole('link', { name: second }).waitFor()
    expect(await page.getByRole('link', { name: first }).count()).toBe(0)
    expect(complaints).toEqual([])
  },
)
